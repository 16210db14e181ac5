/*
 * An emptied ring asks for an advertisement, and watching it locks the house for 600 seconds.
 */
#include "games/base_stealing/houses/Reward_LockedBase.h"

#include "core/AnalyticsLogger.h"
#include "core/Utils_UIController.h"
#include "games/base_stealing/Pilferix_AudioManager.h"
#include "games/base_stealing/popups/WatchAd.h"

void Reward_LockedBase::Wake() {
  if (!Utils_UIController::on_off_reward_button()) object().SetActive(false);
}

void Reward_LockedBase::OnRingEmpty() {
  // Counts every emptied ring, while the event in LockForLonger counts only watched
  // advertisements.
  AnalyticsLogger::LogEvent("lock_base_pad");
  RefillRing();
  WatchAd(*this, where::rw_brainrot_lock_base, &Reward_LockedBase::LockForLonger);
}

void Reward_LockedBase::LockForLonger() {
  constexpr int kSeconds = 600;
  AnalyticsLogger::LogEvent(GameConstants::RewardedLockBaseEventName());
  Pilferix_AudioManager::PlayLocked();
  m_base->Lock(kSeconds, true);
}
