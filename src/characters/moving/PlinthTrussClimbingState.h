#pragma once

#include "characters/moving/PlinthMovementState.h"
#include "engine/physics/BoxCollider.h"

// Climbs trusses: boxes on the truss layer.
class PlinthTrussClimbingState : public PlinthMovementState {
 public:
  enum class LadderState { CLIMBING, LEAVING_TOP, LEAVING_BOTTOM, LEAVING_NORMAL };

  float m_climbSpeed = 4;
  float m_verticalAcceleration = 40;
  Event<> StateExit;

  // Whether the character runs against a truss, which it then takes hold of.
  bool FindTruss(const MotorHit& hit);
  BoxCollider* CurrentTruss() const { return m_currentTruss.Get(); }
  void SetCurrentTruss(BoxCollider* truss) { m_currentTruss = truss; }
  // Asked once a frame while it climbs; goes on to the next truss where one follows.
  bool CanLeaveTruss();
  void StepOntoTop();  // of the current truss

  void OnEnter() override;
  void OnTick(float dt) override;
  void OnExit() override;
  void UpdateVelocity(Vec3& velocity, float dt) override;
  void AfterMotion(float dt) override;

 private:
  bool Leave(LadderState how) {
    m_leaveState = how;
    return true;
  }
  Ref<BoxCollider> m_currentTruss;
  LadderState m_leaveState = LadderState::CLIMBING;
  Vec3 m_move{0};
  float m_climbAngle = 1;  // between the way it faces and the way it is asked to go
  bool m_jumpRequested = false;
};
