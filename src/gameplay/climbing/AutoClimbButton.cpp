/*
 * Shows a button while the player climbs: a press first offers a rewarded advertisement, and once
 * that has unlocked it, switches climbing by itself on and off. Build has to run before Wake,
 * which uses the climbing state and the button made there.
 */
#include "gameplay/climbing/AutoClimbButton.h"

#include "core/AnalyticsLogger.h"
#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"

void AutoClimbButton::Build(const Settings& settings) {
  constexpr float kSize = 124;
  m_state = settings.climb;
  m_autoClimbButton = With<ButtonEffectLogic>();
  m_autoClimbButton->Build({.at = settings.at, .size = Vec2(kSize), .icon = "play", .colour = Colours::Slate});
  m_autoClimbButton->Face()->SetBox({.round = kSize / 2, .depth = 8});
  m_autoClimbButton->Icon()->transform().SetLocalEulerAngles({0, 0, 90});  // up
  m_adIcon = Add<Image>("Ad", {.at = At::TopRight(-6, -6), .size = Vec2(44), .sprite = "film"});
}

void AutoClimbButton::Wake() {
  m_autoClimbButton->OnClick.Add(*this, &AutoClimbButton::Press);
  m_state->OnStateChanged().Add(*this, [this](bool climbs) {
    // Until it is unlocked, it also needs on_off_reward_button to allow it.
    object().SetActive(climbs && (m_unlocked || Utils_UIController::on_off_reward_button()));
    // Each start or end of climbing switches it off, so a new climb begins by hand.
    SetAuto(false);
  });
  // The subscription above brings it back.
  object().SetActive(false);
}

void AutoClimbButton::SetAuto(bool on) {
  m_state->SetAutoClimb(m_auto = on);
  m_autoClimbButton->SetColour(on ? Colours::Green : Colours::Slate);
}

void AutoClimbButton::Press() {
  if (m_unlocked) return SetAuto(!m_auto);
  ShowRewardedFor(*this, where::rw_auto_climb, &AutoClimbButton::Unlock);
}

void AutoClimbButton::Unlock() {
  AnalyticsLogger::LogEvent("rw_auto_climb", {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetGameLogName()}});
  m_unlocked = true;
  m_adIcon->Enable(false);
  if (m_state->StateActive()) SetAuto(true);  // he may have let go meanwhile
}
