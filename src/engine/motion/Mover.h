#pragma once

#include "engine/objects/Component.h"

// Tells a Mover where to be at the end of each physics step.
class MoverController {
 public:
  virtual ~MoverController() = default;
  // Both hold the present place.
  virtual void UpdateMovement(Vec3& goalPosition, Quat& goalRotation, float dt) = 0;
};

// A platform that moves in the physics step and is drawn smoothly in between. Characters ride on it.
class Mover : public Component {
 public:
  void SetController(MoverController* controller) { m_controller = controller; }
  Vec3 Position() const { return m_position; }  // of the last step
  Quat Rotation() const { return m_rotation; }

 protected:
  void TurnedOn() override;

 private:
  Ref<MoverController> m_controller;
  Vec3 m_position{0};
  Quat m_rotation = kNoRotation;
};
