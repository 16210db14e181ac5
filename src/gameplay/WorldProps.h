#pragma once

#include "characters/Character.h"
#include "engine/cameras/Camera.h"
#include "engine/events/Event.h"
#include "engine/motion/CharacterMotor.h"
#include "engine/physics/Collider.h"
#include "engine/time/Tween.h"

// Small things that bring a scene to life, each a line in it.

// Turns about the first axis that is chosen, for ever.
class SpinAnimator : public Component {
 public:
  bool playStart = true;
  bool m_rotateX = false, m_rotateY = false, m_rotateZ = false;
  float m_timeDuration = 5;  // of a turn

  void Spin() {
    const Vec3 axis = m_rotateX ? kRight : m_rotateY ? kUp : m_rotateZ ? kForward : kZero;
    if (axis != kZero) Tween(transform()).Spin(axis, 360).For(m_timeDuration).Ease(Ease::Linear).Repeat(kEndless);
  }

 protected:
  void Begin() override {
    if (playStart) Spin();
  }
};

// A label that looks at the camera.
class FaceMainCamera : public Component {
 public:
  bool _lockY = true;  // it stays upright

 protected:
  void LateFrame() override {
    if (!m_camera) m_camera = FindCamera();
    if (!m_camera) return;
    Vec3 eye = m_camera->Position();
    if (_lockY) eye.y = Position().y;
    transform().LookAt(eye);
  }

 private:
  static Camera* FindCamera() {
    Object* camera = FindTagged(Camera::kMain);
    return camera ? camera->Find<Camera>() : nullptr;
  }
  Ref<Camera> m_camera;
};

// Says when the player comes into its trigger, and when he leaves.
class TriggerEventRelay : public Component {
 public:
  Event<> m_onEnter, m_onExit;

 protected:
  void TriggerEntered(Collider& other) override {
    if (other.HasTag(kPlayerTag)) m_onEnter.Raise();
  }
  void TriggerLeft(Collider& other) override {
    if (other.HasTag(kPlayerTag)) m_onExit.Raise();
  }
};

// Lies on the ground like whoever stands there.
class GroundAligner : public Component {
 public:
  Ref<CharacterMotor> m_motor;

 protected:
  void PhysicsStep() override {
    if (m_motor->Ground().any) transform().SetForward(-m_motor->Ground().normal);
  }
};

// A round shadow below somebody who stands.
class BlobShadow : public Component {
 public:
  Ref<CharacterMotor> Motor;
  Ref<Renderer> m_blob;

  void SetVisible(bool grounded) { m_blob->Enable(grounded); }

 protected:
  void Wake() override { Motor->OnGroundedChanged.Add(*this, &BlobShadow::SetVisible); }
};
