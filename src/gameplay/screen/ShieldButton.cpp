/*
 * Dresses the lent button as a shield and adds a countdown to it. The loan's beginning and end
 * both go through SetShieldActive, and the static flag set there, not the time left, decides
 * whether an advertisement may be asked for.
 */
#include "gameplay/screen/ShieldButton.h"

#include "core/AnalyticsLogger.h"
#include "core/AnalyticsTracker.h"
#include "core/GameConstants.h"
#include "engine/scenes/Scene.h"

void ShieldButton::Build(const Settings& settings) {
  AddButton({.at = settings.at,
             .size = settings.size,
             .icon = "shield",
             .colour = Colours::Blue,
             .left = Colours::Cyan.WithAlpha(0.45f)});
  shieldButton = Offer();
  shieldFiller = Left();
  shieldAdIcon = Film();
  shieldCountdownText = Add<Text>("Seconds", {.at = At::Bottom(-14), .textSize = 36});
  shieldCountdownText->object().SetActive(false);
}

void ShieldButton::OnShieldAdWatched() {
  AnalyticsLogger::LogEvent("rw_shield", {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetLocationLogName()}});
  // The base logs a second event only if m_event is set, then adds the seconds.
  LentForAd::Watched();
}

void ShieldButton::SetShieldActive(bool active) {
  // Set even without an instance, since MayAsk reads the flag alone.
  ShieldComponent::isShield = active;
  if (ShieldComponent::Instance) ShieldComponent::Instance->SetShield(active);
}

void ShieldButton::ShowLeft() {
  LentForAd::ShowLeft();
  if (!shieldCountdownText) return;
  // Rounds up, so 29.2 shows as 30 and the last second as 1. The thousandth taken off keeps a tiny
  // excess, such as 10.0004, from showing as 11.
  const int seconds = static_cast<int>(std::ceil(SecondsLeft() - 1e-3f));
  shieldCountdownText->object().SetActive(Runs());
  shieldCountdownText->Format("{}", seconds);
  shieldCountdownText->SetColour(seconds <= 10 ? Colours::Red : Colours::White);
}
