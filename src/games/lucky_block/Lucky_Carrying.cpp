/*
 * Raises the quarry's carrying events and answers them. The carrier and the return zone raise what
 * was taken, dropped or delivered; each interact user listens and compares the object in the event
 * with its own, so that just the character concerned reacts. From Take to LetGo m_held is set and
 * its owner walks slower. The player's user adds to this a view that swings home and out again,
 * and a countdown.
 */
#include "games/lucky_block/Lucky_Carrying.h"

#include "characters/player/PlayerSpawnReset.h"
#include "characters/player/PlayerView.h"
#include "characters/player/PlinthPlayerBrain.h"
#include "core/home/HomeUIController.h"
#include "engine/data/Texts.h"
#include "games/lucky_block/Lucky_BrainrotController.h"
#include "games/lucky_block/Lucky_Effects.h"
#include "games/lucky_block/Lucky_Events.h"
#include "games/lucky_block/Quarry.h"

namespace {
// Taken off in Take and given back in LetGo, so both must use the same numbers or the walking
// speed drifts with each creature.
constexpr float kSlower = 3, kLazier = 4;
}

bool Lucky_BrainrotCarrier::CarryBrainrot(BrainrotInteract& creature) {
  // IsActive is asked first, so a creature that fails it never reaches the base class, and the
  // event goes out only once the base class has accepted it.
  if (!Lucky_BrainrotController::Here().IsActive(*creature.m_brainrot) || !BrainrotCarrier::CarryBrainrot(creature))
    return false;
  g_lucky->OnBrainrotTaken.Raise(creature, object());
  return true;
}

void Lucky_BrainrotCarrier::UnequipCarrier() {
  // Read before the base call, since the stack may be empty after it.
  const bool drops = !m_stackedCarrierGear->m_brainrots.empty();
  BrainrotCarrier::UnequipCarrier();
  if (drops) g_lucky->OnBrainrotDropped.Raise(object());
}

void Lucky_BaseReturnZone::ReturnToBase(BrainrotCarrier& carrier, bool isPlayer) {
  if (const auto* user = carrier.Find<Lucky_InteractUser>(); user && user->IsHolding()) {
    // Raised before the base call, while m_held still tells which creature it is. The listener in
    // Wake then runs LetGo, so a drop raised later for the same creature changes nothing.
    g_lucky->OnBrainrotDelivered.Raise(*user->GetHeldBrainrot()->m_brainrot, carrier.object());
    if (isPlayer) Lucky_CamController::PunchFieldOfView();
  }
  BrainrotReturnToBase::ReturnToBase(carrier, isPlayer);
}

// --- What it does to who carries ---

void Lucky_InteractUser::Wake() {
  // These events reach the user of every character, hence the comparison of objects here and
  // below.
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

// Expects empty hands: each call takes speed off, while LetGo gives it back once.
void Lucky_InteractUser::Take(BrainrotInteract& creature) {
  m_held = creature;
  auto& walking = Get<PlinthNormalMovementState>();
  walking.AddMoveSpeed(-kSlower);
  walking.AddAcceleration(-kLazier);
}

// Once for each creature, however it goes.
void Lucky_InteractUser::LetGo() {
  // One creature can end in more than one event, such as delivered and then dropped. Without this
  // test the second would leave its carrier 3 faster than he began.
  if (!m_held) return;
  m_held = nullptr;
  auto& walking = Get<PlinthNormalMovementState>();
  walking.AddMoveSpeed(kSlower);
  walking.AddAcceleration(kLazier);
}

void Lucky_InteractUser::HandleBrainrotExpired(PlinthBaseBrainrot& creature) {
  if (!m_held || m_held->m_brainrot != &creature) return;
  Expired(creature);
  // Comes before ReleaseBrainrot, so a drop raised from there finds nothing held. It also empties
  // m_held, which is why the parameter is used from here on. OnBrainrotLost goes last, when the
  // hands are empty.
  LetGo();
  Get<BrainrotCarrier>().ReleaseBrainrot(creature);
  g_lucky->OnBrainrotLost.Raise(object());
}

void Lucky_PlayerInteractUser::Wake() {
  Lucky_InteractUser::Wake();
  Instance = *this;
  g_lucky->OnBrainrotTaken.Add(*this, [this](BrainrotInteract&, Object& who) {
    if (&who == &object()) LookHomewards();
  });
}

void Lucky_PlayerInteractUser::LookHomewards() {
  const Vec3 way = Flat(Get<BrainrotCarrier>().m_owningBase->Position() - Position());
  // Kept so that LookOutAgain can tell whether the view still points where this swing left it.
  m_homewards = EulerAngles(LookRotation(way)).y;
  if (PlayerView::Instance) PlayerView::Instance->SwingTo(*m_homewards);
}

// Who has turned his view himself runs on.
void Lucky_PlayerInteractUser::LookOutAgain() {
  constexpr float kDoorstep = 2;
  const float z = Position().z;
  m_wasInside |= z < quarry::kBasesAt;
  // Having been inside is noted before the line and used up 2 past it, so wavering around the line
  // doesn't turn the view again and again. The exchange clears it even if the next test then
  // returns.
  if (z < quarry::kBasesAt + kDoorstep || !std::exchange(m_wasInside, false)) return;
  // DeltaAngle measures around the circle: 359.5 and 0 are half a degree apart and count as
  // unturned, though their plain difference is 359.5.
  if (IsHolding() || !m_homewards || std::abs(DeltaAngle(PlayerView::Instance->m_yaw, *m_homewards)) > 1) return;
  PlayerView::Instance->SwingTo(0);
  Get<PlinthPlayerBrain>().LetGo();
}

void Lucky_PlayerInteractUser::Frame() {
  constexpr int kSoon = 5;  // seconds
  LookOutAgain();
  // Stands before the return, or the text would stay on after the creature is gone.
  m_timeLeft->object().SetActive(IsHolding());
  if (!IsHolding()) return;
  const int left = GetHeldBrainrot()->m_brainrot->RemainingTime;
  m_timeLeft->Format("{}s", left);
  // 6 is still white, 5 is red.
  m_timeLeft->SetColour(left > kSoon ? Colours::White : Colours::Red);
}

void Lucky_PlayerInteractUser::Expired(PlinthBaseBrainrot& creature) {
  HomeUIController::ShowNotify(Format("Too late! {0} has run away.", creature.Data->Name));
}

void Lucky_PlayerInteractUser::TeleportTo(const Transform& point) {
  PlayerSpawnReset::Instance->TeleportPlayer(point, true);
}
