/*
 * Kills the player on a deadly touch or when the spawn reset calls back, and keeps him dead until
 * a way back is taken. Dead sets m_killed and clears m_returns; the three ways back end in
 * ComeBack, which sets m_returns, and DeathOver passes to the base class only with that set.
 * PhysicsStep remembers his last firm footing for ReviveInPlace.
 */
#include "gameplay/Kestrin_StateMachineInitializer.h"

#include "characters/ShieldComponent.h"
#include "characters/moving/Ground.h"
#include "characters/player/PlayerSpawnReset.h"
#include "core/sound/AudioManager.h"

void Kestrin_StateMachineInitializer::Wake() {
  PlinthPlayerStateSetup::Wake();
  // Both are set here, so that a revival before the first step on firm ground has somewhere to go.
  m_firstPlace = m_lastPlace = Get<CharacterMotor>().Position();
  if (const auto& returns = PlayerSpawnReset::Instance)
    returns->m_bringBack = [self = Ref(*this)] {
      if (self) self->Dead();
    };
}

// Not where his middle is past an edge.
void Kestrin_StateMachineInitializer::PhysicsStep() {
  const auto& motor = Get<CharacterMotor>();
  if (motor.StableOnGround() && HasGround(motor.Position())) m_lastPlace = motor.Position();
}

void Kestrin_StateMachineInitializer::AddTransitions() {
  StateController->AddTransition(*m_trussClimbing, Get<DeathState>(), [this] { return m_killed; });
  PlinthPlayerStateSetup::AddTransitions();
}

void Kestrin_StateMachineInitializer::CheckKill(Collider& collider) {
  if (m_killed) return;
  const Tag tag = collider.object().tag();
  // A shield holds off the blackboard's kill tag alone; any other tag in kKillingTags kills in
  // spite of it.
  const bool held = tag == StateController->m_blackboard->m_killTag && ShieldComponent::isShield;
  if (!held && std::ranges::find(kKillingTags, tag) != kKillingTags.end()) Dead();
}

// Both arguments are ignored here: an override that wants the callback run has to hand it to one
// of the ways back.
void Kestrin_StateMachineInitializer::Dead(Callback, bool) {
  if (m_killed) return;
  m_killed = true;
  // Left over from the last return, it would let this death end without a decision.
  m_returns = false;
  AudioManager::PlayDeadSound();
}

// He stays down for as long as nobody has decided how he comes back.
void Kestrin_StateMachineInitializer::DeathOver() {
  if (m_returns) PlinthPlayerStateSetup::DeathOver();
}

void Kestrin_StateMachineInitializer::ComeBack(const Callback& then) {
  m_returns = true;
  if (then) then();
}

void Kestrin_StateMachineInitializer::RespawnWithoutRevive(Callback then) { ComeBack(then); }
void Kestrin_StateMachineInitializer::RespawnAfterDeclinedRevive(Callback then) { ComeBack(then); }
void Kestrin_StateMachineInitializer::ReviveInPlace(Callback then) {
  // What he stood on last may have moved on, or crumbled.
  const Vec3 here = Get<CharacterMotor>().Position();
  // The first place is the last resort, and is taken without looking for ground.
  StandAt(HasGround(here) ? here : HasGround(m_lastPlace) ? m_lastPlace : m_firstPlace, transform().EulerAngles().y);
  ComeBack(then);
}

void Kestrin_StateMachineInitializer::Respawn(const Transform& where) {
  StandAt(where.Position(), where.EulerAngles().y);
}

void Kestrin_StateMachineInitializer::StandAt(Vec3 position, float yaw) {
  auto& motor = Get<CharacterMotor>();
  motor.SetBaseVelocity(kZero);
  motor.Place(position, Yaw(yaw));
  m_lastPlace = position;  // he may stand in the air, and fall from there
}

void Kestrin_StateMachineInitializer::TurnedOff() { AudioManager::SetTreadmillLoop(false); }
