/*
 * A slot of the house stays locked until an advertisement has been watched. The emptied pad asks
 * for it, and Unlock then saves the slot's number, hands the slot to the house and takes the cover
 * away. SetupReward has to give the number first, since Unlock saves under it.
 */
#include "games/base_stealing/houses/Reward_BaseSlot.h"

#include "core/AnalyticsLogger.h"
#include "core/Utils_UIController.h"
#include "core/saves/GamePrefs.h"
#include "engine/time/Tween.h"
#include "games/base_stealing/Pilferix_AudioManager.h"
#include "games/base_stealing/houses/BaseManager.h"
#include "games/base_stealing/popups/WatchAd.h"

void Reward_BaseSlot::Wake() {
  m_pad->OnEmpty.Add(*this, [this] { WatchAd(*this, where::rw_brainrot_unlock_base_slot, &Reward_BaseSlot::Unlock); });
}

void Reward_BaseSlot::SetupReward(int index, bool unlocked) {
  m_rewardIndex = index;
  ShowLocked(!unlocked);
  // A slot unlocked earlier loses its cover at once, without the shrinking that Unlock shows.
  if (unlocked) lodLocked->SetActive(false);
}

void Reward_BaseSlot::ShowLocked(bool locked) {
  _isLocked = locked;
  m_pad->object().SetActive(locked && Utils_UIController::on_off_reward_button());
  Plate->object().SetActive(!locked);
}

void Reward_BaseSlot::Unlock() {
  if (!_isLocked) return;  // two advertisements may have been asked for
  AnalyticsLogger::LogEvent(GameConstants::RewardedUnlockBaseSlotEventName(),
                            {{GameConstants::ParamSlotId, m_rewardIndex}});
  GamePrefs::SetRewardSlotUnlocked(m_rewardIndex);
  Pilferix_AudioManager::PlayUnlockSlot();
  // From here on a second Unlock returns early.
  ShowLocked(false);
  m_base->AddSlot(*this);
  if (unlockedParticle) unlockedParticle->Play();
  constexpr float kSeconds = 1.5f;
  Tween(lodLocked->transform()).ScaleTo(0).For(kSeconds).Ease(Ease::InBack).OnDone([cover = lodLocked] {
    cover->SetActive(false);
  });
}
