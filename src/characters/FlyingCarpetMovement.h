#pragma once

#include "characters/PlinthMovementState.h"

// Flies level as the stick says, and rises and sinks by two buttons.
class FlyingCarpetMovement : public PlinthMovementState {
 public:
  float verticalSpeed = 5;  // metres a second
  float planarSpeed = 20;
  float maxFlyHeight = 8;      // of what is counted; it may rise on
  float currentFlyHeight = 0;  // above where it took off
  bool canFly = false;         // while the gear is worn
  float BrakingSharpness = 25;
  float StableMovementSharpness = 15;
  float OrientationSharpness = 10;
  Ref<Component> trailRenderer;  // seen while it flies; may be missing
  Event<> onCarpetStarted;
  Event<> onCarpetUpdate;  // every frame of the flight
  Event<> onCarpetEnded;

  // The two buttons.
  void OnCarpetUpDown() { m_up = true; }
  void OnCarpetUpUp() { m_up = false; }
  void OnCarpetDownDown() { m_down = true; }
  void OnCarpetDownUp() { m_down = false; }

  bool IsFlyAllowed() const { return canFly && m_inputHolder->FlyHeld; }
  bool ShouldLeave() const { return !IsFlyAllowed(); }

  void OnEnter() override;
  void OnTick(float dt) override;
  void OnExit() override;
  void BeforeMotion(float dt) override;
  void UpdateRotation(Quat& rotation, float dt) override;
  void UpdateVelocity(Vec3& velocity, float dt) override;

 protected:
  void PhysicsStep() override;

 private:
  Vec3 m_move{0};
  float m_climb = 0;  // metres a second
  bool m_flying = false;
  bool m_up = false;
  bool m_down = false;
};
