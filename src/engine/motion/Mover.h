#pragma once

#include "engine/objects/Component.h"
#include "engine/physics/SteppedPlace.h"

// Tells a Mover where to be at the end of each physics step.
class MoverController {
 public:
  virtual ~MoverController() = default;
  // Both come with the present place.
  virtual void UpdateMovement(Vec3& goalPosition, Quat& goalRotation, float dt) = 0;
};

// A platform that moves in the physics step and is drawn smoothly in between. Characters ride on it.
class Mover : public Component {
 public:
  void SetController(MoverController* controller) { m_controller = controller; }
  Vec3 Position() const { return m_place.Started() ? m_place.position : transform().Position(); }  // of the last step
  Quat Rotation() const { return m_place.Started() ? m_place.rotation : transform().Rotation(); }

 protected:
  void TurnedOn() override;
  void TurnedOff() override;

 private:
  friend class Motion;
  void Step(float dt);

  Ref<MoverController> m_controller;
  SteppedPlace m_place;
};
