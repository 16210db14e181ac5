/*
 * Follows one target at a time, chosen from the room's visitors as they come and go. Chase sets
 * the target and keeps a single routine in m_walk: one that heads for the target every few frames,
 * or one that walks back to the post and turns.
 */
#include "gameplay/chases/RoomGuard.h"

#include "engine/time/Time.h"

void RoomGuard::Begin() {
  if (!agent) agent = Get<NavAgent>();
  if (!myAnim) myAnim = object().FindBelow<Animator>();
  agent->m_acceleration = 60;
  agent->m_brakes = false;
  m_post = Position();
  m_postRotation = transform().Rotation();
  room->OnCame.Add(*this, [this](Collider& who) {
    if (Running() && !m_target) Notice(who.object());
  });
  room->OnWent.Add(*this, [this](Collider& who) { Left(who.object()); });
  // Whoever was inside before the subscription is picked up here.
  if (const std::vector<Collider*> here = room->Inside(); !here.empty()) Notice(here.front()->object());
}

void RoomGuard::TurnedOff() {
  m_target = nullptr;
  SetHunting(false);
}

void RoomGuard::Left(const Object& who) {
  if (m_target != &who) return;
  const std::vector<Collider*> others = room->Inside();
  Chase(others.empty() ? nullptr : &others.front()->object());
}

void RoomGuard::Chase(Object* who) {
  const bool chased = bool(m_target);
  m_target = who;
  // A chase under way reads m_target at each look, so a new target needs no new routine. It is
  // restarted only when going from chasing to returning or back.
  if (!Running() || (m_walk.Running() && chased == (who != nullptr))) return;
  m_walk.Stop();
  m_walk = Start(who ? ChaseRoutine() : ReturnRoutine());
}

void RoomGuard::HeadFor(Vec3 point) {
  agent->m_speed = m_speed;
  agent->SetDestination(point);
  ShowWalking(true);
}

Routine RoomGuard::ChaseRoutine() {
  while (m_target) {
    if (!WaitsForReader()) {
      HeadFor(m_target->Position());
      SetHunting(true);
    }
    co_await Frames(kLooksEvery);
  }
  m_walk = Start(ReturnRoutine());  // he is gone for good
}

Routine RoomGuard::ReturnRoutine() {
  SetHunting(false);
  if (teleportToInit) {
    WarpHome();
    co_return;
  }
  HeadFor(m_post);
  while (!Arrived()) co_await NextFrame();
  ShowWalking(false);
  constexpr float kTurns = 3, kThere = 0.1f;
  while (Angle(transform().Rotation(), m_postRotation) > kThere) {
    // At 60 frames a second each step takes 0.05 of the angle left, so it slows down and kThere
    // has to end it. The minimum keeps a long frame from turning too far.
    transform().SetRotation(Slerp(transform().Rotation(), m_postRotation, std::min(kTurns * Time::Delta(), 1.0f)));
    co_await NextFrame();
  }
}

void RoomGuard::WarpHome() {
  // Emptied, since OnCame passes over newcomers while there is a target.
  m_target = nullptr;
  m_walk.Stop();
  SetHunting(false);
  agent->Place(m_post);
  transform().SetRotation(m_postRotation);
  ShowWalking(false);
}
