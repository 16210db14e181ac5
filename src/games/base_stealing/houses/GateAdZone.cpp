/*
 * Counts watched advertisements and starts the weather machine once adsRequired is reached, then
 * counts from zero.
 */
#include "games/base_stealing/houses/GateAdZone.h"

#include "core/AnalyticsLogger.h"
#include "core/Utils_UIController.h"
#include "games/base_stealing/popups/WatchAd.h"

void GateAdZone::Wake() {
  ShowCount();
  if (!Utils_UIController::on_off_reward_button()) object().SetActive(false);
}

void GateAdZone::OnRingEmpty() { WatchAd(*this, where::rw_brainrot_unlock_gate, &GateAdZone::OnAdWatched); }

void GateAdZone::OnAdWatched() {
  if (++m_adsWatched >= adsRequired) {
    // Cleared before ShowCount, so with two required the pad goes from 1/2 to 0/2.
    m_adsWatched = 0;
    AnalyticsLogger::LogEvent(GameConstants::RewardedUnlockGateEventName(),
                              {{GameConstants::ParamZoneIndex, int64_t{GateID}}});
    gateBrainrot->StartMachine(GateID);
  }
  ShowCount();
  OnCounted.Raise();
}
