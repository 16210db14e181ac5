#include "games/lucky_block/Lucky_Carrying.h"

#include "characters/player/PlayerSpawnReset.h"
#include "games/lucky_block/Lucky_BrainrotController.h"
#include "games/lucky_block/Lucky_Effects.h"
#include "games/lucky_block/Lucky_Events.h"

namespace {
constexpr float kSlower = 3, kLazier = 4;
}

bool Lucky_BrainrotCarrier::CarryBrainrot(BrainrotInteract& creature) {
  if (!Lucky_BrainrotController::Here().IsActive(*creature.m_brainrot) || !BrainrotCarrier::CarryBrainrot(creature))
    return false;
  g_lucky->OnBrainrotTaken.Raise(creature, object());
  return true;
}

void Lucky_BrainrotCarrier::UnequipCarrier() {
  const bool drops = !m_stackedCarrierGear->m_brainrots.empty();
  BrainrotCarrier::UnequipCarrier();
  if (drops) g_lucky->OnBrainrotDropped.Raise(object());
}

void Lucky_BaseReturnZone::ReturnToBase(BrainrotCarrier& carrier, bool isPlayer) {
  if (const auto* user = carrier.Find<Lucky_InteractUser>(); user && user->IsHolding()) {
    g_lucky->OnBrainrotDelivered.Raise(*user->GetHeldBrainrot()->m_brainrot, carrier.object());
    if (isPlayer) Lucky_CamController::PunchFieldOfView();
  }
  BrainrotReturnToBase::ReturnToBase(carrier, isPlayer);
}

// --- What it does to who carries ---

void Lucky_InteractUser::Wake() {
  g_lucky->OnBrainrotTaken.Add(*this, [this](BrainrotInteract& creature, Object& who) {
    if (&who == &object()) Take(creature);
  });
  g_lucky->OnBrainrotDropped.Add(*this, [this](Object& who) {
    if (&who == &object()) LetGo();
  });
  g_lucky->OnBrainrotDelivered.Add(*this, [this](PlinthBaseBrainrot&, Object& who) {
    if (&who == &object()) LetGo();
  });
  g_lucky->OnBrainrotExpired.Add(*this, &Lucky_InteractUser::HandleBrainrotExpired);
}

void Lucky_InteractUser::Take(BrainrotInteract& creature) {
  m_held = creature;
  auto& walking = Get<PlinthNormalMovementState>();
  walking.AddMoveSpeed(-kSlower);
  walking.AddAcceleration(-kLazier);
}

// Once for each creature, however it goes.
void Lucky_InteractUser::LetGo() {
  if (!m_held) return;
  m_held = nullptr;
  auto& walking = Get<PlinthNormalMovementState>();
  walking.AddMoveSpeed(kSlower);
  walking.AddAcceleration(kLazier);
}

void Lucky_InteractUser::HandleBrainrotExpired(PlinthBaseBrainrot& creature) {
  if (!m_held || m_held->m_brainrot != &creature) return;
  Expired(creature);
  LetGo();
  Get<BrainrotCarrier>().ReleaseBrainrot(creature);
  g_lucky->OnBrainrotLost.Raise(object());
}

void Lucky_PlayerInteractUser::Wake() {
  Lucky_InteractUser::Wake();
  Instance = *this;
}

void Lucky_PlayerInteractUser::TeleportTo(const Transform& point) {
  PlayerSpawnReset::Instance->TeleportPlayer(point, true);
}
