/*
 * Leads cellmates through the day: the bot turns each part of it into a goal, and its waypoint
 * state walks there. A goal waits in pendingPoint while he follows the ways out; where none is
 * left he is settled, and the goal becomes his next waypoint. While DigAround runs, walking
 * pauses, and the routine itself sends him on. A reset puts him at his respawn point and starts
 * the way to the day's goal anew.
 */
#include "games/prison_dig/inmates/Dig_Bots.h"

#include "engine/maths/Random.h"
#include "engine/time/Time.h"
#include "games/prison_dig/Dig_Events.h"
#include "games/prison_dig/Dig_GameManager.h"
#include "games/prison_dig/digging/Dig_CarpetInteract.h"
#include "games/prison_dig/digging/Dig_DigController.h"

// --- Where he goes ---

void Dig_FollowWaypointsAI::GoTo(const Ref<Dig_WaypointAI>& point) {
  // The pending one is used up on the way; the day's is kept, so that StartAnew can lead there
  // again.
  pendingPoint = m_dayPoint = point;
  auto* here = dynamic_cast<Dig_WaypointAI*>(m_currentWaypoint.Get());
  if (!here) return;
  here->Reset();
  if (!here->nextWaypointsGoOut) return;
  settled = false;
  // Cuts a wait short, so that he leaves now.
  m_waitComponent.IsRunning = false;
}

void Dig_FollowWaypointsAI::StartAnew() {
  // A routine left running would hold up OnTick, and later send him on from the wrong place.
  m_digs.Stop();
  Crouch(false);
  m_waitComponent.IsRunning = false;
  SetWaypoint(*m_start);
  pendingPoint = m_dayPoint;
  settled = false;
}

void Dig_FollowWaypointsAI::OnTick(float dt) {
  if (!m_digs.Running()) BotFollowWaypointsState::OnTick(dt);
}

void Dig_FollowWaypointsAI::AdvanceWaypoint() {
  auto* here = dynamic_cast<Dig_WaypointAI*>(m_currentWaypoint.Get());
  if (!here) return BotFollowWaypointsState::AdvanceWaypoint();
  Crouch(here->crouch);
  if (settled && !pendingPoint) return GoOn(*here);
  m_waitComponent.IsRunning = false;
  if (!settled) {
    // He leaves, so his next visit may have its detour again.
    here->Reset();
    if (here->nextWaypointsGoOut) return SetWaypoint(*here->nextWaypointsGoOut);
    settled = true;
  }
  // Emptied as it is taken, so that on arrival GoOn decides what he does.
  if (pendingPoint) SetWaypoint(*std::exchange(pendingPoint, nullptr));
}

void Dig_FollowWaypointsAI::GoOn(Dig_WaypointAI& here) {
  if (here.dig) {
    m_digs = Start(DigAround());
  } else if (here.nextWaypointsBuy && !here.detourTaken) {
    // Noted before he goes, so that he passes on when he comes back, instead of taking the detour
    // for ever.
    here.detourTaken = true;
    SetWaypoint(*here.nextWaypointsBuy);
  } else {
    BotFollowWaypointsState::AdvanceWaypoint();
  }
}

void Dig_FollowWaypointsAI::Crouch(bool crouches) {
  // Called at each waypoint, so it acts only on a change. Animation and input are set together,
  // else his looks and his movement would disagree.
  if (crouching == crouches) return;
  crouching = crouches;
  object().FindBelow<Animator>()->Set("crouching", crouches);
  m_brain->m_inputHolder->CrouchHeld = crouches;
}

// --- What he does there ---

// Now and then somebody lays the carpet back over the hole, whoever may be below.
Routine Dig_FollowWaypointsAI::DigAround() {
  constexpr float kRolls = 0.3f, kLaysBack = 0.1f, kDigs = 0.5f, kRests = 2;
  Dig_CarpetInteract& carpet = *Dig_MapController::Instance->carpet;
  bool digs = false;
  // If it is laid, he rolls it up and digs in 3 of 10 cases. If it is rolled up, he lays it back
  // in 1 of 10 and else digs in half of the rest, which makes 45 in 100.
  if (!carpet.IsRolled()) {
    carpet.Interact();
    co_await NextFrame();
    digs = Random::Chance(kRolls);
  } else if (Random::Chance(kLaysBack)) {
    carpet.Interact();
    co_await NextFrame();
  } else {
    digs = Random::Chance(kDigs);
  }
  if (digs) Digging();
  co_await Seconds(kRests);
  // Settled, he skips the override: it would end in GoOn and dig here again without end. If a new
  // goal came meanwhile, the override leads him out.
  settled && !pendingPoint ? BotFollowWaypointsState::AdvanceWaypoint() : AdvanceWaypoint();
}

void Dig_FollowWaypointsAI::Digging() {
  object().FindBelow<Animator>()->FadeTo("dig");
  const Vec3 direction = Dig_MapController::Instance->posBotDig->Position() - eye->Position();
  Dig_DigController::Instance->BotDig(eye->Position(), direction);
  // Turned without the height, so that he doesn't tip over towards the hole.
  m_blackboard->Motor->SetRotation(LookRotation(Flat(direction)), Drawn::Smoothly);
}

// --- The whole of him ---

void Dig_BotAI::Setup() {
  constexpr int kFrames = 3;  // until he stands where he belongs
  m_respawnPoint = Dig_GameManager::Instance->respawnPos;
  m_stuck.transform = transform();
  m_stuck.Motor = Get<CharacterMotor>();
  // The outline stays on from night to morning, the shovel from afternoon to morning.
  g_dig->OnMorning.Add(*this, [this] {
    followWaypoints->GoMorning();
    outlinable->Enable(false);
    Equip(false);
  });
  g_dig->OnLunch.Add(*this, [this] {
    followWaypoints->GoLunch();
    Equip(false);
  });
  g_dig->OnAfternoon.Add(*this, [this] {
    followWaypoints->GoAfternoon();
    Equip(true);
  });
  g_dig->OnNight.Add(*this, [this] {
    followWaypoints->GoNight();
    outlinable->Enable();
    Equip(true);
  });
  After(kFrames * Time::kFrame, &Dig_BotAI::ResetBot);
}

void Dig_BotAI::ResetBot() {
  Get<CharacterMotor>().SetPosition(m_respawnPoint->Position());
  Get<CharacterMotor>().SetRotation(m_respawnPoint->Rotation());
  // After the move, so that the check starts from the new place.
  m_stuck.ResetCheck();
  followWaypoints->StartAnew();
}

void Dig_BotAI::Frame() {
  // Until Setup has run there is no place to put him, and nothing is checked.
  if (m_respawnPoint && m_stuck.UpdateCheck(Time::Delta())) ResetBot();
}

void Dig_BotAI::Equip(bool digs) { modelShovel->SetActive(digs); }
