/*
 * Runs the player's side of the base-stealing game: what he can use around him and what follows
 * when he does. Frame looks around at most ten times a second and sorts what is inside the reach
 * trigger into m_nearbyBrainrots and m_nearbyDoor; the markers, Interact and UnlockNearestDoor
 * read these. A use ends with a fresh look, since it can change what is usable. Money and rebirths
 * go through the data manager, the slots of his house into the saved preferences.
 */
#include "games/base_stealing/Player.h"

#include "core/AnalyticsLogger.h"
#include "core/Utils_UIController.h"
#include "core/home/HomeUIController.h"
#include "core/saves/GamePrefs.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "games/base_stealing/BrainrotTutorialManager.h"
#include "games/base_stealing/Pilferix_AudioManager.h"
#include "games/base_stealing/Pilferix_GameManager.h"
#include "games/base_stealing/Pilferix_UIController.h"
#include "games/base_stealing/popups/WatchAd.h"

namespace Pilferix {

void Player::Wake() {
  CharacterStatus::Wake();
  Instance = *this;
}

void Player::Begin() {
  m_base->SetupBase(true);
  // Added after SetupBase, so nothing that it raises while it runs is written back by these
  // handlers. A sold slot is saved as -1, -1.
  m_base->onBrainrotSold.Add(*this, [](int slot) { GamePrefs::SetPilferixBaseSlot(slot, -1, -1); });
  m_base->onBrainrotBuy.Add(*this, [](int slot, BaseBrainrot& creature) {
    GamePrefs::SetPilferixBaseSlot(slot, creature.id, static_cast<int>(creature.Mutation()));
  });
}

// --- What is near ---

void Player::Frame() {
  constexpr float kLooks = 0.1f;  // seconds between two
  if ((m_sinceLook += Time::Delta()) < kLooks) return;
  // The rest is dropped, not carried over: with frames of 0.04 s the sum passes 0.1 on the third,
  // so a look comes every 0.12 s.
  m_sinceLook = 0;
  LookAround();
}
// In each frame and not only at a look, so that the markers keep up with creatures that walk.
void Player::LateFrame() { MoveMarkers(); }

// Refuses everything while he steals, a creature already on its way to his own house, and one with
// something of the default or fence layer between: the line runs from 1.5 above his position to
// 0.6 above the creature's.
bool Player::CanUse(const BaseBrainrot& brainrot) const {
  if (State() == PlayerState::STEALING || !(brainrot.IsForSale() || brainrot.IsInState(Brainrot_State::InBase)))
    return false;
  if (brainrot.IsInState(Brainrot_State::MovingToBase) && brainrot.OwnerBase() == m_base.Get()) return false;
  constexpr Vec3 kEyes{0, 1.5f, 0}, kMiddle{0, 0.6f, 0};
  return !Physics::Linecast(Position() + kEyes, brainrot.Position() + kMiddle, LayerMask(kDefaultLayer) | kFenceLayer);
}

// The nearest one first. One that the player has the button of keeps it until another is clearly nearer.
void Player::LookAround() {
  constexpr float kClearly = 0.6f;
  // Below it is only compared by address, never followed, so clearing the list does it no harm.
  const BaseBrainrot* before = NearestBrainrot();
  m_nearbyBrainrots.clear();
  m_nearbyDoor = nullptr;
  for (const Collider* thing : interactTriggerBox->Inside()) {
    if (auto* creature = thing->Find<BaseBrainrot>(); creature && CanUse(*creature))
      m_nearbyBrainrots.emplace_back(*creature);
    else if (thing->HasTag(kDoorTag) && Utils_UIController::on_off_reward_button())
      m_nearbyDoor = thing->Find<NoInteract>();
  }
  // The one before counts as 0.6 nearer: at 3.0 it sorts as 2.4, so a rival at 2.5 stays second
  // and one at 2.3 takes over. Without this, two creatures about equally far would swap the button
  // at each small step.
  std::ranges::stable_sort(m_nearbyBrainrots, {}, [&](const auto& creature) {
    return Distance(creature->Position(), Position()) - (creature == before ? kClearly : 0);
  });
  if (const BaseBrainrot* nearest = NearestBrainrot()) nearest->ShowInteractButton(*m_base);
  MoveMarkers();
}

void Player::MoveMarkers() {
  constexpr float kAbove = 3;  // over the labels
  const auto move = [](const Ref<TargetIndicator>& marker, const Component* thing) {
    // A marker may be unset. Without a thing to point at, it is hidden where it last stood.
    if (!marker) return;
    if (thing) marker->transform().SetPosition(thing->Position() + kUp * kAbove);
    marker->object().SetActive(thing);
  };
  move(waypointIndicator, NearestBrainrot());
  move(unlockDoorIndicator, m_nearbyDoor.Get());
}

// --- What he does ---

void Player::Interact(bool isAds) {
  BaseBrainrot* creature = NearestBrainrot();
  if (!creature || !CanUse(*creature)) return;  // an advertisement may have taken its time
  switch (creature->Interact(*m_base, isAds)) {
    case InteractResult::BuyDone: {
      Pilferix_AudioManager::PlayBrainrotVoice(creature->id, true);
      AdsManager::ShowInterstitialWithBreakNotice(Pilferix_DataManager::s_rebirthCount, where::inter_brainrot_buy);
      if (const auto& tutorial = BrainrotTutorialManager::Instance) {
        tutorial->CompleteTutorial(BrainrotTutorialManager::kBuy);
        tutorial->PauseGuidance();
      }
      break;
    }
    case InteractResult::FullSlot: HomeUIController::ShowNotify(GameConstants::TextNeedStorage); break;
    case InteractResult::NoMoney: {
      HomeUIController::ShowNotify(GameConstants::TextNeedMoney);
      const auto& screens = Pilferix_UIController::Instance;
      if (screens && screens->freeMoneyPopup) screens->freeMoneyPopup->Show();
      break;
    }
    default: break;
  }
  LookAround();
}

void Player::UnlockNearestDoor() {
  if (m_nearbyDoor) m_nearbyDoor->Interact();
  LookAround();
}

void Player::AddMoney(int64_t amount) {
  const auto& game = Pilferix_GameManager::Instance;
  // Without a game manager there is no boost: 250 stays 250, and becomes 500 only while bootsMoney
  // is set.
  Pilferix_DataManager::Gain(game && game->bootsMoney ? 2 * amount : amount);
}

void Player::RaiseStolenAlarm() {
  HomeUIController::ShowNotify(GameConstants::TextMonsterStolen);
  // The notice comes with each theft, the sound only when ready: thefts at 0, 2 and 5 s give three
  // notices but two warnings, at 0 and 5.
  if (!std::exchange(m_alarmReady, false)) return;
  constexpr float kPause = 4;
  Pilferix_AudioManager::PlayWarning();
  After(kPause, [this] { m_alarmReady = true; });
}

void Player::PlayBuySuccess() {
  for (const auto& particles : buySuccessParticle) particles->Play();
}

void Player::TeleportHomeByAd() {
  AnalyticsLogger::LogEvent(GameConstants::RewardedTeleportHomeEventName());
  WatchAd(*this, where::rw_brainrot_teleport_home, &Player::TeleportToBase);
}

void Player::Rebirth() {
  Pilferix_DataManager& data = *Pilferix_DataManager::Instance;
  // The count goes up first, because GetRebirth is asked with the new one: from 2 to 3, he gets
  // the bonuses of 3, on top of the lock time and multiplier that he has.
  Pilferix_DataManager::SetRebirthCount(Pilferix_DataManager::s_rebirthCount + 1);
  Pilferix_GameManager::LogRebirthEvent();
  const Pilferix::Rebirth& rebirth = data.GetRebirth(Pilferix_DataManager::s_rebirthCount);
  PlayBuySuccess();
  Pilferix_DataManager::SetBaseLockTime(Pilferix_DataManager::_userLockTime + rebirth.timeBaseLockBonus);
  Pilferix_DataManager::SetIncomeMultiplier(Pilferix_DataManager::GetIncomeMultiplier() + rebirth.multiMoneyBonus);
  Pilferix_DataManager::SetMoney(0);  // all that he had
  // Gain and not AddMoney, so a running boost doesn't double the start money.
  Pilferix_DataManager::Gain(rebirth.startMoney);
  if (hittable) hittable->ActivateShield();
  m_base->ResetForRebirth();
}

}  // namespace Pilferix
