/*
 * Leads a rival through a circle of routines: StartAI begins Wander, a trigger replaces it with
 * Climb, and Climb ends in StartAI again. The routines set where he goes and wait, while Frame
 * moves him and writes the transform. m_life holds the routine that runs, and is stopped before
 * the next one starts.
 */
#include "props/climb/TrussClimberAI.h"

#include "characters/Character.h"
#include "characters/Layers.h"
#include "characters/player/OutOfTheWay.h"
#include "collections/pets/AIPetDisplay.h"
#include "engine/models/Figure.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "props/Labels.h"

Object& AddRivalBody(const std::string& name, Vec3 at, std::shared_ptr<AnimatorController> moves) {
  Physics::NeverTouch(kRunnerLayer, kRunnerLayer);
  Physics::NeverTouch(kRunnerLayer, kCharacterLayer);
  Object& body = AddObject(name, {.at = at});
  body.SetLayer(kRunnerLayer);
  body.SetTag(kBotTag);
  const Inside inside(body);
  auto& figure = Add<Figure>("Figure", {.model = "hero"});
  figure.With<Animator>().Use(std::move(moves));
  figure.With<OutOfTheWay>();
  Add<AIPetDisplay>("Pets");
  AddLabels("Name", {0, 2.1f, 0}, [&name] { AddLine(30).SetText(name); });
  return body;
}

TrussClimberAI& AddTrussClimber(const TrussClimberSettings& settings) {
  const auto moves = AnimatorController::Named("character")->Copy();
  // Changed on a copy, so that the clip is replaced for this rival alone.
  moves->ReplaceClip("climb", settings.climbs);
  Object& body = AddRivalBody(settings.name, settings.strollsIn->Position(), moves);
  body.With<CapsuleCollider>().SetCapsule(0.35f, 1.5f, {0, 0.75f, 0});
  auto& climber = body.With<TrussClimberAI>();
  // Needed before StartAI, as Wander asks the zone for points without a check.
  climber.m_wanderZone = settings.strollsIn;
  climber.m_trussCollider = settings.truss;
  return climber;
}

void TrussClimberAI::Wake() {
  ClimberAIBase::Wake();
  m_collider = Get<Collider>();
  m_aiPets = object().FindBelow<AIPetDisplay>(Search::All);
}

void TrussClimberAI::StartAI() {
  m_anim.Set("climbing", false);
  m_anim.Set("falling", false);
  m_isAirborne = false;
  m_life.Stop();
  m_life = Start(Wander());
  m_collider->Enable();
}

void TrussClimberAI::RestartAI() {
  Move(kZero, 0);
  StartAI();
}

void TrussClimberAI::Frame() {
  const float dt = Time::Delta();
  m_position += m_velocity * dt;
  // Stops him exactly at the top, which is what Climb waits for.
  m_position.y = std::min(m_position.y, m_highest);
  if (m_isAirborne) Fall(dt);
  Quat turn = transform().Rotation();
  if (m_faceDirection != kZero) turn = Slerp(turn, LookRotation(m_faceDirection), std::min(1.0f, dt * m_turnSpeed));
  transform().Place(m_position, turn);
}

void TrussClimberAI::Fall(float dt) {
  constexpr float kLetsGo = 10, kFalls = 50;  // metres a second, and what is added in each
  m_position.y -= m_verticalSpeed * dt;
  // With a gravity of 20 he reaches 10 m/s after half a second, then gains 50 in each. So a fall
  // from 2170 m takes about 10 s instead of 15.
  m_verticalSpeed += dt * (m_verticalSpeed < kLetsGo ? m_gravity : kFalls);
  if (m_position.y >= 0.1f) return;
  m_position.y = 0;
  m_isAirborne = false;
}

void TrussClimberAI::TriggerEntered(Collider& other) {
  if (!other.IsTrigger()) return;
  m_life.Stop();
  m_life = Start(Climb());
}

Routine TrussClimberAI::Wander() {
  constexpr float kNear = 0.3f;
  m_anim.Set("grounded", true);
  m_aiPets->SnapTo(false);
  while (true) {
    const Vec3 way = Flat(m_wanderZone->RandomPoint() - m_position);
    if (Length(way) > kNear) {
      Move(way, m_moveSpeed);
      m_faceDirection = m_moveDirection;
      // He stops at the point or earlier: 6 m at 2 m/s would take 3 s, but if chance gives 1.2 s
      // he only goes 2.4 m.
      co_await Seconds(std::min(Random::Between(0.2f, 3.0f), Length(way) / m_moveSpeed));
    }
    Move(kZero, 0);
    co_await Seconds(Random::Between(0.5f, 2.0f));
  }
}

Routine TrussClimberAI::Climb() {
  constexpr float kAway = 0.5f;  // from the truss, while he climbs
  // Off until StartAI, so that no other trigger starts the climb anew.
  m_collider->Enable(false);
  const Vec3 hold = m_trussCollider->Closest(m_position);
  const Vec3 way = Flat(hold - m_position);
  // Right at the hold there is no direction to normalize, so he faces forward.
  m_faceDirection = SquaredLength(way) > 0.0001f ? Normalized(way) : kForward;
  PlaceAt({hold.x - m_faceDirection.x * kAway, m_position.y, hold.z - m_faceDirection.z * kAway});
  m_anim.Set("grounded", false);
  m_aiPets->SnapTo(true);
  m_anim.Set("climbing", true);
  Move(kUp, ClimbSpeed());
  // Only the animation is limited; he himself rises at his full speed.
  m_anim.Set("climb speed", std::min(ClimbSpeed(), kFastestMoves));
  co_await Until([this] { return m_position.y >= m_highest; });

  // A metre back, so that he falls clear of the truss.
  PlaceAt(m_position - m_faceDirection);
  Move(kZero, 0);
  m_anim.Set("climbing", false);
  m_anim.Set("falling", true);
  // Cleared before the flag is set, or he would start with the speed of his last fall.
  m_verticalSpeed = 0;
  m_isAirborne = true;
  co_await Until([this] { return !m_isAirborne; });
  m_anim.Set("grounded", true);
  m_aiPets->SnapTo(false);
  m_anim.Set("falling", false);
  co_await Seconds(1);
  StartAI();
}
