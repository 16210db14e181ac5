#pragma once

#include "characters/moving/IPlinthState.h"
#include "characters/moving/PlinthStateBlackboard.h"
#include "engine/motion/MotionController.h"

// A way for a character to move: walking, climbing, flying. While it is the current one, the motor does as it says.
class PlinthMovementState : public Component, public IPlinthState, public MotionController {
 public:
  std::shared_ptr<AnimatorController> m_stateAnimationController;  // none: as before
  std::vector<Ref<Collider>> IgnoredColliders;                     // to pass through
  Event<const MotorHit&> OnWallHitEvent;                           // floors and ceilings too
  Event<Collider&> OnTouchEvent;                                   // without moving there: its ground, what hits it

  void Initialize(std::shared_ptr<PlinthStateBlackboard> blackboard);  // by the state controller

  bool StateActive() const { return m_active; }

  void OnEnter() override;
  void OnExit() override { m_active = false; }
  bool CollidesWith(Collider& collider) override;
  void MovementHit(const MotorHit& hit) override { OnWallHitEvent.Raise(hit); }
  void GroundHit(const MotorHit& hit) override { OnTouchEvent.Raise(hit.collider); }
  void Overlapped(Collider& collider) override { OnTouchEvent.Raise(collider); }

 protected:
  Vec3 MoveInput() const;  // in the world, as seen by whoever gives it
  void TurnTowards(Vec3 direction, float sharpness, Quat& rotation, float dt) const;
  static void ComeUpright(float sharpness, Quat& rotation, float dt);

  std::shared_ptr<PlinthStateBlackboard> m_blackboard;
  std::shared_ptr<PlinthInputHolder> m_inputHolder;
  Ref<CharacterMotor> m_motor;

 private:
  bool m_active = false;
};
