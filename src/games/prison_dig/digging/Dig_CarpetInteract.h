#pragma once

#include "engine/animation/ClipPlayer.h"
#include "engine/physics/BoxCollider.h"
#include "games/prison_dig/Dig_BaseInteract.h"

// Hides the hole: rolled up, and laid back, by whoever uses it. Laid, it bears who walks over it.
class Dig_CarpetInteract : public Dig_BaseInteract {
 public:
  void Build();

  bool IsRolled() const { return rolled; }
  bool HelpsLearner() const override { return !rolled; }

 protected:
  void Begin() override;
  void Frame() override;
  void OnInteract() override;

 private:
  void Turn();

  Ref<ClipPlayer> m_rolls;
  Ref<BoxCollider> myCollider, m_bears;
  bool rolled = false;
};
