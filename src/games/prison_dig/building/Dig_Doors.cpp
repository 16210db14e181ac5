/*
 * Decides what happens when a lock or a door is used, be it directly or by a prisoner who walks
 * into the trigger around it. Doors end up in Toggle, which turns isOpen over and has Swing move
 * the leaf and switch the barrier. The trigger shuts only what it has opened itself.
 */
#include "games/prison_dig/building/Dig_Doors.h"

#include "core/AnalyticsLogger.h"
#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"
#include "core/home/HomeUIController.h"
#include "core/sound/AudioManager.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/time/Tween.h"

// --- Locks ---

void Dig_Lock::OnInteract() {
  if (buyType != Kestrin_BuyType::Ads) return Open();
  ShowRewardedFor(*this, where::rw_dig_prison_open_lock, [](Dig_Lock& lock) {
    AnalyticsLogger::LogEvent("rw_dig_prison_open_lock");
    lock.Open();
  });
}

// It falls through the floor, out of the way: what can be used touches nothing.
void Dig_Lock::Open() {
  constexpr float kGone = 3;  // seconds
  if (std::exchange(opened, true)) return;
  canInteract = false;
  AudioManager::Play("lock-opens");
  With<Body>();
  After(kGone, [this] { object().SetActive(false); });
}

// --- Doors ---

void Dig_DoorInteract::Wake() {
  m_voice = With<AudioSource>();
  m_voice->SetSpatial(4, 16);  // his own is as loud as if it were in his hand
}

void Dig_DoorInteract::TurnedOn() {
  Dig_BaseInteract::TurnedOn();
  // Nobody could pay for it now, so the whole door goes, barrier included, and the way is clear.
  if (buyType == Kestrin_BuyType::Ads && !Utils_UIController::on_off_reward_button()) object().SetActive(false);
}

void Dig_DoorInteract::OnInteract() {
  if (buyType == Kestrin_BuyType::Ads)
    return ShowRewardedFor(*this, where::rw_dig_prison_open_door, [](Dig_DoorInteract& self) {
      AnalyticsLogger::LogEvent("rw_dig_prison_open_door");
      self.buyType = Kestrin_BuyType::Free;  // else he would have to watch another one to get out
      self.Toggle();
    });
  const bool isFree = buyType == Kestrin_BuyType::None || buyType == Kestrin_BuyType::Free;
  if (isFree && lockItem && !lockItem->opened) return HomeUIController::ShowNotify("Open the lock first!");
  Toggle();
}

void Dig_DoorInteract::Toggle() {
  // Has to come first: Swing reads isOpen to set the barrier, which changes at once and not when
  // the leaf arrives.
  isOpen = !isOpen;
  isOpen ? OpenDoor() : CloseDoor();
}

void Dig_DoorInteract::OpenDoor() { Swing(localAngle); }
void Dig_DoorInteract::CloseDoor() { Swing(kZero); }

void Dig_DoorInteract::Swing(Vec3 angles) {
  constexpr float kSeconds = 0.5f;
  m_voice->PlayOnce("bars-open");
  if (m_barrier) m_barrier->Enable(!isOpen);
  // A leaf that is used again in mid-swing turns back from where it is.
  StopTweens(*door);
  Tween(*door).TurnLocalTo(Euler(angles)).For(kSeconds).Ease(Ease::Linear);
}

// --- Who passes ---

void Dig_AITriggerDoor::Came(Collider& who) {
  if (!who.HasTag(kBotTag)) return;
  // Whoever follows starts the wait anew. m_opened outlives the routine, so the door still shuts
  // after the last one.
  m_letsThrough.Stop();
  m_letsThrough = Start(LetThrough());
}

void Dig_AITriggerDoor::Went(Collider& who) {
  if (who.HasTag(kPlayerTag)) m_opened = false;
}

Routine Dig_AITriggerDoor::LetThrough() {
  constexpr float kPasses = 0.6f, kRests = 0.5f;  // seconds
  if (!door->IsOpen()) {
    door->Interact();
    m_opened = true;
  }
  co_await Seconds(kPasses);
  while (!Inside().empty()) co_await NextFrame();
  // A locked door stays shut although m_opened is set; without the second check the notice would
  // show again.
  if (std::exchange(m_opened, false) && door->IsOpen()) door->Interact();
  co_await Seconds(kRests);
}
