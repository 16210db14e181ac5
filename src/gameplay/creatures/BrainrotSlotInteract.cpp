/*
 * Sells a slot's creature to the player for rewarded advertisements. When the slot fills,
 * HandleFilled starts a new count and GetRequiredAds sets the goal from the creature's profit.
 * Each press shows one advertisement, and each reward that still fits the creature raises the
 * count until the slot hands it over.
 */
#include "gameplay/creatures/BrainrotSlotInteract.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/ParticleManager.h"
#include "core/Utils_UIController.h"
#include "core/ads/AdsManager.h"

namespace {

// What a creature earns in a second, up to there, and the advertisements for it.
constexpr struct {
  // Exclusive, and the rows must rise: a profit of 99'999 costs 1 advertisement, 100'000 already
  // 2, and 10'000'000 falls past the table to kMostAds.
  int64_t below;
  int ads;
} kAds[] = {{100'000, 1},   {300'000, 2},   {500'000, 3},   {1'000'000, 4},  {1'500'000, 5},
            {2'000'000, 6}, {3'000'000, 7}, {5'000'000, 8}, {10'000'000, 10}};
constexpr int kMostAds = 15;

}  // namespace

void BrainrotSlotInteract::Wake() {
  m_slot->OnSlotActivated.Add(*this, [this](Brainrot_BaseSlot&) { HandleFilled(); });
  m_slot->OnSlotDeactivated.Add(*this, [this](Brainrot_BaseSlot&) { m_interact->Enable(false); });
  m_interact->Enable(!m_slot->isEmpty && Utils_UIController::on_off_reward_button());
  m_interact->m_hasAds = true;
  m_interact->OnEnterAction.Add(*this, [this] {
    m_interact->countAds = m_requiredAds;
    m_interact->curAds = m_watchedAds;
  });
  m_interact->InteractAction.Add(*this, &BrainrotSlotInteract::WatchStealAd);
}

void BrainrotSlotInteract::HandleFilled() {
  // What was watched for the creature before doesn't count for this one.
  m_watchedAds = 0;
  m_requiredAds = GetRequiredAds();
  m_interact->Enable(Utils_UIController::on_off_reward_button());
}

int BrainrotSlotInteract::GetRequiredAds() const {
  const PlinthBaseBrainrot* creature = m_slot->Creature();
  if (!creature) return 1;
  const auto row = std::ranges::find_if(kAds, [&](const auto& entry) { return creature->Profit < entry.below; });
  return row == std::end(kAds) ? kMostAds : row->ads;
}

void BrainrotSlotInteract::WatchStealAd() {
  // The creature is remembered at the press, so a reward can't be credited to its successor.
  const auto rewarded = [self = Ref(*this), creature = m_slot->BrainrotInteractComponent] {
    // Another one may stand there by now.
    if (self && creature && self->m_slot->BrainrotInteractComponent == creature) self->OnStealAdWatched();
  };
  AdsManager::ShowRewarded(AnalyticsTracker::GetCurrentMiniGameId(), rewarded, GameConstants::ShowWatchVideoFailedToast,
                           where::rw_pilferix);
}

void BrainrotSlotInteract::OnStealAdWatched() {
  // With 2 required, the first reward makes 1 and waits for another press; the second makes 2 and
  // goes on.
  if (++m_watchedAds < m_requiredAds) {
    if (m_interact->IsInRange()) m_interact->OnEnterRange();  // with the new count
    return;
  }
  // This empties the slot, whose OnSlotDeactivated then switches the interaction off.
  m_slot->TakeBrainrot(0);
  AnalyticsLogger::LogEvent(GameConstants::EventRewardedSteal);
  ParticleManager::PlayConfetti();
}
