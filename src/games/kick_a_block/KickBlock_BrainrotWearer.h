#pragma once

#include "characters/moving/DeadMovementState.h"
#include "gameplay/creatures/BrainrotCarrier.h"
#include "gameplay/creatures/BrainrotReturnToBase.h"

// Puts the player into the creature that he has won: he runs as that, and others that he carries ride on it. Tells when
// his run is over, by a delivery or by a death.
class KickBlock_BrainrotWearer : public Component {
 public:
  Ref<Transform> m_wearTransform;
  Ref<BrainrotCarrier> m_user;
  Ref<DeadMovementState> m_deathState;
  Ref<Object> m_skin;  // his own figure
  Event<> OnPlayerReset;

  void Wear();
  void TakeOff();  // what he has is on his head again
  bool Wears() const { return !m_skin->ActiveSelf(); }

 protected:
  void Wake() override;

 private:
  void Reset();
  void HandleDeath(bool dead);
};

// Below a runner: whatever hangs here hops along with him.
class KickBlock_CreatureSteps : public Component {
 public:
  Ref<CharacterMotor> m_motor;

 protected:
  void LateFrame() override;

 private:
  float m_steps = 0;
};
