#pragma once

#include "characters/Visitors.h"
#include "core/MoneyGainEffect.h"
#include "engine/scenes/Scene.h"

// The cup at the end of a run. Whoever takes it has won; it is gone until the next run puts it back.
class CupPickup : public Visitors {
 public:
  struct Settings {
    Vec3 at{0};
    float yaw = 0;
    float size = 1;   // times that of the trophy, which is 1.5 m high
    float reach = 1;  // metres
    float width = 0;  // of a track that it bars, so that nobody runs past it; none: it is reached from all sides
  };
  void Build(const Settings& settings);

  Ref<MoneyGainEffect> m_cupAnimator;  // counts the player's cups
  Event<bool> OnChanged;               // whether it is there

  void SetCupMultiplier(int cups) { m_cupMultiplier = cups; }  // for each time
  void EnableCollider(bool there);
  bool IsThere() const { return m_there; }
  void Collect();  // from afar, for modes in which something else than his feet reaches it

 protected:
  void Came(Collider& who) override;

 private:
  bool m_there = true;
  int m_cupMultiplier = 1;
};
