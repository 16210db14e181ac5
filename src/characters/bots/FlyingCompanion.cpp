/*
 * Flies a creature towards a target that changes on arrival and at a fixed interval. Each frame
 * bends the heading towards the target or round an obstacle, moves along it with a bob, and then
 * turns the body and leans the graphic after it. m_direction leads, and the visible rotation
 * follows more slowly.
 */
#include "characters/bots/FlyingCompanion.h"

#include "engine/maths/Random.h"
#include "engine/physics/Physics.h"
#include "engine/program/Log.h"
#include "engine/time/Time.h"

void FlyingCompanion::Wake() {
  if (!graphicRoot) graphicRoot = transform();
  m_direction = transform().Forward();
  PickTarget();
}

void FlyingCompanion::Begin() {
  m_animator.Set("flying", true);
  Every(pickNewTargetInterval, &FlyingCompanion::PickTarget);
}

void FlyingCompanion::PickTarget() {
  if (!flightArea) {
    Log::Warning("'{}' has no area to fly in", object().Name());
    return;
  }
  const Bounds area = flightArea->WorldBounds();
  const bool visits = player && Random::Chance(visitPlayerChance);
  // The point near the player is pulled back into the area, so a player outside draws the creature
  // only as far as its edge.
  m_target = visits ? area.Closest(player->Position() + Random::InBall() * visitPlayerRadius) : Random::InBox(area);
}

void FlyingCompanion::Frame() {
  const float dt = Time::Delta();
  if (Distance(Position(), m_target) < targetReachedThreshold) PickTarget();
  // At 60 frames a second a strength of 3 turns it by 3 / 60, a twentieth of the way, each frame.
  m_direction = Slerp(m_direction, AvoidObstacles(Normalized(m_target - Position())), Clamp01(avoidStrength * dt));
  // It turns too slowly for corners: there it slides along.
  if (const auto wall = Physics::SphereCast(Position(), avoidCastRadius / 2, m_direction, 0.5f, obstacleMask))
    m_direction = Normalized(ProjectOnPlane(m_direction, wall->normal));

  m_bob += dt * bobFrequency;
  // Only the fraction matters to the sine, and a small number keeps its precision.
  m_bob -= std::floor(m_bob);
  const float bob = bobAmplitude * std::sin(360 * kRadians * m_bob);
  // The bob is a speed, not a height: at a quarter turn it adds 0.3 metres a second upwards, and
  // at three quarters it takes as much away.
  transform().Move((m_direction * moveSpeed + kUp * bob) * dt);
  // Flying almost straight up or down leaves no level heading to look along, so the rotation
  // stays.
  if (const Vec3 heading = Flat(m_direction); SquaredLength(heading) > 0.001f)
    transform().SetRotation(Slerp(transform().Rotation(), LookRotation(heading), Smoothing(turnSharpness, dt)));
  Lean();
}

bool FlyingCompanion::IsFree(Vec3 direction) const {
  return !Physics::SphereCast(Position(), avoidCastRadius, direction, avoidCastDistance, obstacleMask);
}

// Where something is in its way it feels for the free direction that leads away least, and else turns back.
Vec3 FlyingCompanion::AvoidObstacles(Vec3 direction) const {
  // A zero direction, right at the target, gives no rotation to build feelers from.
  if (direction == kZero || IsFree(direction)) return direction;
  constexpr float kTilt = 20;
  const Vec3 tilted = LookRotation(direction) * Euler({kTilt, 0, 0}) * kForward;
  Vec3 best = -direction;
  for (int i = 0; i < avoidFeelerCount; ++i) {
    // With six feelers these are turns of 0, 60, 120, 180, 240 and 300 degrees about the vertical,
    // all from the same tilted start.
    const Vec3 feeler = Yaw(static_cast<float>(i) * 360 / static_cast<float>(avoidFeelerCount)) * tilted;
    // The angle is compared first, which saves the cast for feelers that couldn't win anyway.
    if (Angle(feeler, direction) < Angle(best, direction) && IsFree(feeler)) best = feeler;
  }
  return best;
}

void FlyingCompanion::Lean() {
  // This is how far the heading is ahead of the body, so the lean fades as the body catches up.
  // Fully to the right is 1 and aims at -20 degrees, half of it at -10.
  const float side = std::clamp(transform().DirectionToLocal(m_direction).x, -1.0f, 1.0f);
  m_lean += (-side * maxLeanAngle - m_lean) * Smoothing(leanSharpness, Time::Delta());
  graphicRoot->SetLocalRotation(AngleAxis(m_lean, kForward));
}
