/*
 * Builds the button from inherited parts and, once an advertisement has been watched, logs it with
 * the player's location before the base class goes on.
 */
#include "gameplay/screen/CooldownButton.h"

#include "core/AnalyticsLogger.h"
#include "core/AnalyticsTracker.h"
#include "core/GameConstants.h"

void CooldownButton::Build(const Settings& settings) {
  AddButton(settings);
  m_button = Offer();
  m_fill = Left();
  m_adIcon = Film();
}

void CooldownButton::Watched() {
  AnalyticsLogger::LogEvent(GameConstants::RewardedDoubleTrainingEventName(),
                            {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetLocationLogName()}});
  LentForAd::Watched();
}
