#pragma once

#include "characters/moving/PlinthMovementState.h"

// Flies level as the stick says, and rises and sinks by two buttons: the core of carpets and jetpacks.
class HoveringState : public PlinthMovementState {
 public:
  float verticalSpeed = 5;  // metres a second
  float planarSpeed = 20;
  float maxFlyHeight = kInfinity;  // of what is counted; it may rise on
  float currentFlyHeight = 0;      // above where it took off
  float m_ceiling = kInfinity;     // a height in the world above which it doesn't rise
  float BrakingSharpness = 25;
  float StableMovementSharpness = 15;
  float OrientationSharpness = 10;
  Event<> onStarted;
  Event<> onUpdate;  // every frame of the flight
  Event<> onEnded;

  // The two buttons; up wins.
  void HoldUp(bool held) { m_up = held; }
  void HoldDown(bool held) { m_down = held; }

  void OnEnter() override;
  void OnTick(float dt) override;
  void OnExit() override;
  void UpdateRotation(Quat& rotation, float dt) override;
  void UpdateVelocity(Vec3& velocity, float dt) override;

 protected:
  virtual bool MayFly() const = 0;
  void PhysicsStep() override;

 private:
  Vec3 m_move{0};
  float m_climb = 0;  // metres a second
  bool m_flying = false;
  bool m_up = false;
  bool m_down = false;
};
