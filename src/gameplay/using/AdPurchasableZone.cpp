/*
 * The emptied ring, or the first touch if Instant, asks for an advertisement. Each one watched
 * raises the count, and the last one needed resets it and raises OnUnlock.
 */
#include "gameplay/using/AdPurchasableZone.h"

#include "core/AnalyticsTracker.h"
#include "core/GameConstants.h"
#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"

void AdPurchasableZone::Wake() {
  if (!Utils_UIController::on_off_reward_button()) object().SetActive(false);
}

void AdPurchasableZone::Init(int advertisements) {
  // At least 1, or the pad would read 0/0 and still ask for one.
  m_maxAd = std::max(advertisements, 1);
  ShowCount(0);
}

void AdPurchasableZone::ShowCount(int watched) {
  m_currentAd = watched;
  m_adText->Format("{}/{}", m_currentAd, m_maxAd);
}

void AdPurchasableZone::OnMotorEnter(CharacterMotor& motor) { Instant ? OnRingEmpty() : RingPad::OnMotorEnter(motor); }

void AdPurchasableZone::OnRingEmpty() {
  ShowRewardedFor(*this, where::rw_brainrot_item_in_map, &AdPurchasableZone::OnAdWatched);
}

void AdPurchasableZone::OnAdWatched() {
  ShowCount(m_currentAd + 1);
  // With 2 needed it reads 1/2 after the first; the second unlocks and leaves 0/2.
  if (m_currentAd >= m_maxAd) OnInteract();
}

void AdPurchasableZone::OnInteract() {
  // Comes before the event, so that it can't undo an Init called by a listener.
  ShowCount(0);
  OnUnlock.Raise();  // it may be the end of this
}
