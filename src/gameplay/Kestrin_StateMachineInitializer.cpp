#include "gameplay/Kestrin_StateMachineInitializer.h"

#include "characters/ShieldComponent.h"
#include "core/AudioManager.h"

void Kestrin_StateMachineInitializer::AddTransitions() {
  StateController->AddTransition(*m_trussClimbing, Get<DeathState>(), [this] { return m_killed; });
  PlinthPlayerStateSetup::AddTransitions();
}

void Kestrin_StateMachineInitializer::CheckKill(Collider& collider) {
  if (m_killed) return;
  const Tag tag = collider.object().tag();
  const bool held = tag == StateController->m_blackboard->m_killTag && ShieldComponent::isShield;
  if (!held && std::ranges::find(kKillingTags, tag) != kKillingTags.end()) Dead();
}

void Kestrin_StateMachineInitializer::Dead(Callback, bool) {
  if (m_killed) return;
  m_killed = true;
  m_returns = false;
  if (AudioManager::Instance) AudioManager::Instance->PlayDeadSound();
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
  Respawn(transform());
  ComeBack(then);
}

void Kestrin_StateMachineInitializer::Respawn(const Transform& where) {
  auto& motor = Get<CharacterMotor>();
  motor.SetBaseVelocity(kZero);
  motor.Place(where.Position(), Yaw(where.EulerAngles().y));
}

void Kestrin_StateMachineInitializer::TurnedOff() {
  if (AudioManager::Instance) AudioManager::Instance->SetTreadmillLoop(false);
}
