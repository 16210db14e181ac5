#include "gameplay/screen/GainBoost.h"

#include "core/AnalyticsLogger.h"
#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"
#include "ui/buttons/ButtonEffectLogic.h"

void GainBoost::Build(const Settings& settings) {
  constexpr float kSize = 112;
  m_placement = settings.placement;
  m_event = settings.event;
  m_button = With<ButtonEffectLogic>();
  m_button->Build({.at = settings.at, .size = Vec2(kSize), .text = "x2", .colour = Colours::Purple});
  m_button->Face()->SetBox({.round = kSize / 2, .depth = 8});
  m_filler =
      Add<Image>("Left", {.at = At::Fill(), .colour = Colours::Yellow.WithAlpha(0.4f), .box = {.round = kSize / 2}});
  m_filler->SetFilling(Filling::Clockwise);
  m_filler->SetFill(0);
  Add<Image>("Gained", {.at = At::BottomLeft(-8, -4), .size = Vec2(52), .sprite = settings.icon});
  Add<Image>("Ad", {.at = At::TopRight(-10, -10), .size = Vec2(40), .sprite = "film"});
}

void GainBoost::Begin() {
  if (Utils_UIController::on_off_reward_button())
    m_button->OnClick.Add(*this, [this] { ShowRewardedFor(*this, m_placement, &GainBoost::AddTime); });
  else
    object().SetActive(false);
}

void GainBoost::AddTime() {
  if (m_event)
    AnalyticsLogger::LogEvent(m_event, {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetGameLogName()}});
  if (!Runs()) m_total = 0;
  m_total += kSeconds;
  m_left += kSeconds;
}

void GainBoost::Frame() {
  if (!Runs()) return;
  m_left = std::max(m_left - Time::Delta(), 0.0f);
  m_filler->SetFill(m_left / m_total);
}
