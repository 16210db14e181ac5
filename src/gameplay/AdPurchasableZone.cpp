/*
 * Counts rewarded advertisements on a pad and raises OnUnlock when enough have been watched.
 * OnRingEmpty asks for a video, straight from the first touch when Instant is set; its reward
 * leads to OnAdWatched, which calls OnInteract at the goal.
 */
#include "gameplay/AdPurchasableZone.h"

#include "core/AdsManager.h"
#include "core/AnalyticsTracker.h"
#include "core/GameConstants.h"
#include "ui/Utils_UIController.h"

void AdPurchasableZone::Wake() {
  if (!Utils_UIController::on_off_reward_button()) object().SetActive(false);
}

void AdPurchasableZone::Init(int advertisements) {
  m_maxAd = std::max(advertisements, 1);
  m_currentAd = 0;
  m_adText->Format("{}/{}", m_currentAd, m_maxAd);
}

void AdPurchasableZone::OnMotorEnter(CharacterMotor& motor) { Instant ? OnRingEmpty() : RingPad::OnMotorEnter(motor); }

void AdPurchasableZone::OnRingEmpty() {
  // The video may outlast the pad: the reward holds a Ref and does nothing once the pad is gone.
  const auto reward = [self = Ref(*this)] {
    if (self) self->OnAdWatched();
  };
  AdsManager::ShowRewarded(AnalyticsTracker::GetCurrentMiniGameId(), reward, GameConstants::ShowWatchVideoFailedToast,
                           where::rw_brainrot_item_in_map);
}

void AdPurchasableZone::OnAdWatched() {
  // OnInteract zeroes the count before the text is written: with a goal of 3 it reads 1/3, 2/3,
  // then 0/3.
  if (++m_currentAd >= m_maxAd) OnInteract();
  m_adText->Format("{}/{}", m_currentAd, m_maxAd);
}

void AdPurchasableZone::OnInteract() {
  m_currentAd = 0;
  OnUnlock.Raise();
}
