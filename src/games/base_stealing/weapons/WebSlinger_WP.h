#pragma once

#include "characters/moving/Ragdoll.h"
#include "engine/effects/Line.h"
#include "engine/physics/Joint.h"
#include "games/base_stealing/CharacterStatus.h"
#include "games/base_stealing/weapons/Aimed_WP.h"

// Throws its target down and pulls it in on a rope, which tears when too much holds against it.
class WebSlinger_WP : public Aimed_WP {
 public:
  void Build(const Settings& settings);

  PlayerHitInfo m_hitboxStats;
  float m_pullSpeed = 5;     // metres a second
  float m_breakForce = 400;  // newtons
  Ref<Line> m_line;

  bool IsAttached() const { return bool(m_joint); }
  bool CanUse() override { return Aimed_WP::CanUse() && !IsAttached(); }
  void Tick(float dt) override;
  void Hide() override;

 protected:
  void WeaponAction() override;
  void Destroyed() override;

 private:
  void Attach(Ragdoll& ragdoll);
  void Release();

  Ref<Joint> m_joint;  // where the rope's end is
  Ref<Ragdoll> m_caught;
  Ref<CharacterStatus> m_targetStatus;
};
