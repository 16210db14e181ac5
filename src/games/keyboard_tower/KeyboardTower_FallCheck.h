#pragma once

#include "characters/KillableFlag.h"
#include "characters/Layers.h"
#include "characters/moving/WalkingState.h"
#include "engine/motion/CharacterMotor.h"

// On the player. A fall never kills him, but costs height: before a long one ends he is held in the air and offered a
// carpet, and once he has landed, the way back.
class KeyboardTower_FallCheck : public Component {
 public:
  float _fatalFallSpeed = 20, _warningFallSpeed = 8;  // metres a second, down
  LayerMask _groundLayer = kDefaultLayer;
  int _simulationSteps = 20;
  float _stepTime = 0.1f, _predictionCheckInterval = 0.15f;  // seconds

  bool PredictSafeLanding() const;
  void RestoreMovement();  // when he has chosen

 protected:
  void Wake() override;
  void PhysicsStep() override;
  void TurnedOff() override { RestoreMovement(); }

 private:
  void WatchFall();
  void OfferCarpet();

  Ref<CharacterMotor> _motor;
  Ref<KillableFlag> _deathToggler;
  Ref<WalkingState> _normalMovement;
  float m_timer = 0;
  bool m_isSafe = true, m_wasFatal = false, m_wasOffered = false, m_isHeld = false;
};
