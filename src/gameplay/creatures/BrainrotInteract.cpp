/*
 * Handles how a creature is picked up. A press goes to TryTake, which asks the carrier whether he
 * may and, for the player at a creature with m_hasAds, puts a rewarded advertisement in between.
 * Both ways end in Take, which changes the creature's state once the carrier has accepted it.
 */
#include "gameplay/creatures/BrainrotInteract.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/ads/AdsManager.h"
#include "core/sound/AudioManager.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"

void BrainrotInteract::Wake() {
  if (CanInteract) {
    m_interact->InteractAction.Add(*this, [this] { TryTake(0); });
    m_interact->CheckCanEnter = [this] {
      const BrainrotCarrier* player = BrainrotInteractUsers::Player();
      return player && player->CanCarry(*this);
    };
  }
  // Joined even without CanInteract, so a pause switches the interaction off and on there too.
  m_brainrot->RequestPause.Add(*this, [this](PlinthBaseBrainrot&, bool paused) { SetInteractable(!paused); });
}

void BrainrotInteract::SetInteractable(bool interactable) {
  m_interact->canInteract = interactable;
  m_interact->Enable(interactable);  // which also offers it, or no longer
}

bool BrainrotInteract::TryTake(int user) {
  const BrainrotCarrier* carrier = BrainrotInteractUsers::User(user);
  if (!carrier || !carrier->CanCarry(*this)) return false;
  if (user != 0 || !m_interact->m_hasAds) return Take(user);
  const auto rewarded = [self = Ref(*this), kind = m_brainrot->Data] {
    // In the meantime it may have become another one.
    if (!self || !self->object().Active() || self->m_brainrot->Data != kind || !self->Take(0)) return;
    AnalyticsLogger::LogEvent("rw_take_creature",
                              {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetGameLogName()}});
  };
  AdsManager::ShowRewarded(AnalyticsTracker::GetCurrentMiniGameId(), rewarded, GameConstants::ShowWatchVideoFailedToast,
                           where::rw_lucky_take_brainrot_map);
  // The reward calls Take itself later, so the caller must not read false as a final refusal.
  return false;
}

bool BrainrotInteract::Take(int user) {
  BrainrotCarrier* carrier = BrainrotInteractUsers::User(user);
  // A refusal leaves the creature untouched, so it can still be taken.
  if (!carrier || !carrier->CarryBrainrot(*this)) return false;
  m_brainrot->SetTaken(true);
  SetInteractable(false);
  if (carrier->IsPlayer() && m_brainrot->Data)
    AudioManager::PlayWithPitch(m_brainrot->Data->m_voice.sound, m_brainrot->Data->m_voice.pitch);
  // Raised last: listeners find it already carried, marked as taken and no longer on offer.
  OnBrainrotTaken.Raise(*m_brainrot);
  return true;
}
