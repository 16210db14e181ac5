/*
 * Lets the player earn one tool by watching advertisements. OnItemAdWatched counts each, updates
 * the popup and, once the tool is unlocked, clears the stands away and celebrates.
 */
#include "games/money_run/screen/G67_ItemsAds.h"

#include "core/AnalyticsLogger.h"
#include "core/ParticleManager.h"
#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"

void G67_ItemsAds::Begin() {
  const bool isOffered = Utils_UIController::on_off_reward_button() && !GearDataManager::GetEntries()[kTool].IsUnlocked;
  for (const Ref<Object>& stand : m_stands) stand->SetActive(isOffered);
  ShowCount();
}

void G67_ItemsAds::ShowCount() {
  const AdUnlockCounter& counter = m_BlockToolBar->m_dataHolder->GetCounter(kTool);
  _ADsPopup->SetAdCount(counter.m_current, counter.m_required);
}

void G67_ItemsAds::WatchAdForItem() { ShowRewardedFor(*this, where::rw_buy_gear, &G67_ItemsAds::OnItemAdWatched); }

void G67_ItemsAds::OnItemAdWatched() {
  // One more advertisement after the unlocking is neither counted nor celebrated again.
  if (GearDataManager::GetEntries()[kTool].IsUnlocked) return;
  m_BlockToolBar->m_dataHolder->AddAdWatched(kTool);
  ShowCount();
  // Asked a second time because the advertisement just counted may have been the last one needed.
  if (!GearDataManager::GetEntries()[kTool].IsUnlocked) return;
  for (const Ref<Object>& stand : m_stands) stand->SetActive(false);
  // Hide also sets the giants moving, so it is called only for an open popup.
  if (_ADsPopup->isShow) _ADsPopup->Hide();
  ParticleManager::PlayConfetti();
  AnalyticsLogger::LogEvent("money_run_buy_gear",
                            {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetGameLogName()}});
}
