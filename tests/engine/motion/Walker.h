/*
 * Gives the motion tests a character to steer and solids to put in its way. A test writes m_walk
 * and m_jump, and the motor, which Wake adds and ties to the walker, asks UpdateVelocity for the
 * velocity that follows from them. The other callbacks just note their names while m_writesDown is
 * set.
 */
#pragma once

#include "engine/motion/CharacterMotor.h"
#include "engine/motion/Mover.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scenes/Scene.h"

// A character of the simplest kind: it walks where it is told and falls.
class Walker : public Component, public MotionController {
 public:
  Vec3 m_walk{0};
  float m_jump = 0;  // speed of the next one
  Ref<CharacterMotor> m_motor;
  std::string m_calls;
  bool m_writesDown = false;

  Vec3 At() const { return m_motor->Position(); }

  void BeforeMotion(float) override { Called("before "); }
  void GroundHit(const MotorHit&) override { Called("ground "); }
  void AfterGrounding(float) override { Called("grounded "); }
  void UpdateRotation(Quat&, float) override { Called("turn "); }
  void UpdateVelocity(Vec3& velocity, float dt) override {
    Called("velocity ");
    const GroundReport& ground = m_motor->Ground();
    if (ground.stable) {
      // Multiplied by the length of the walk, so it keeps its full speed along a slope. A walk of
      // zero stops it at once.
      velocity = m_motor->AlongSurface(m_walk, ground.normal) * Length(m_walk);
    } else {
      // In the air the sideways speed nears the walk by a share in each step, while the fall adds
      // 30 a second.
      const float gain = Smoothing(15, dt);
      velocity += Vec3((m_walk.x - velocity.x) * gain, -30 * dt, (m_walk.z - velocity.z) * gain);
    }
    if (m_jump == 0) return;
    // Needed before the upward speed, as the motor would otherwise hold the walker to the ground.
    // The exchange then uses up the jump.
    m_motor->ForceUnground();
    velocity.y = std::exchange(m_jump, 0.0f);
  }
  void MovementHit(const MotorHit&) override { Called("hit "); }
  void AfterMotion(float) override { Called("after "); }

 protected:
  void Wake() override {
    m_motor = object().With<CharacterMotor>();
    m_motor->SetController(this);
  }

 private:
  void Called(const char* name) {
    if (m_writesDown) m_calls += name;
  }
};

inline BoxCollider& AddSolid(Vec3 at, Vec3 size, Vec3 turn = kZero) {
  return Add<BoxCollider>("solid", {.at = at, .turn = turn, .scale = size});
}
