/*
 * Runs a death and the way back from it. Die marks the character dead and raises the event;
 * Respawn, which Die doesn't call, waits and then hands over to AfterRespawn. Until ComeAlive has
 * cleared both flags, further deaths are ignored.
 */
#include "games/base_stealing/BaseRespawn.h"

#include "characters/moving/PlinthStateController.h"
#include "games/base_stealing/NormalMovement.h"

void BaseRespawn::Wake() {
  if (!character) character = Get<CharacterMotor>();
  if (!brain) brain = Get<PlinthBrain>();
  m_respawnPosition = character->Position();
  character->OnGroundedChanged.Add(*this, [this](bool lands) {
    // The landing may already have changed the motor's speed, so this passes the one stored in
    // PhysicsStep.
    if (lands && !m_dead) m_fallEvent.Raise(m_velocity);
  });
}

// Whoever was switched off on his way back has to wait again.
void BaseRespawn::TurnedOn() {
  if (m_respawning) Respawn();
}

void BaseRespawn::Die() {
  if (std::exchange(m_dead, true)) return;
  m_characterDeathEvent.Raise(*this);
  Died();
}

void BaseRespawn::DisableCharacter() {
  auto& movement = character->Get<NormalMovement>();
  character->Get<PlinthStateController>().ChangeState(movement);
  movement.SetUseGravity(false);
  brain->Enable(false);
  character->SetBaseVelocity(kZero);
  character->Enable(false);
}

void BaseRespawn::ShowCharacter() {
  if (m_graphicComponent) m_graphicComponent->SetActive(true);
  character->Get<NormalMovement>().SetUseGravity(true);
  character->Enable();
}

void BaseRespawn::Respawn() {
  // Ends a wait already running, so that two routines can't both bring him back. An inactive
  // object only keeps the flag, and TurnedOn starts the wait.
  StopRoutines();
  m_respawning = true;
  if (object().Active()) Start(RespawnRoutine());
}

Routine BaseRespawn::RespawnRoutine() {
  co_await Seconds(m_respawnTime);
  co_await AfterRespawn();
}

void BaseRespawn::PutAt(Vec3 position) {
  constexpr float kAbove = 0.3f;
  character->SetPosition(position + kUp * kAbove);
}

void BaseRespawn::TeleportTo(Vec3 position) {
  SetRespawnPosition(position);
  PutAt(position);
  if (character->Running()) brain->Enable();
}
