#include "gameplay/screen/AdSpeedBoostButton.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"
#include "engine/interface/Tweens.h"
#include "engine/scenes/Scene.h"

void AdSpeedBoostButton::Build(const Settings& settings) {
  auto& button = With<ButtonEffectLogic>();
  button.Build({.at = settings.at, .size = settings.size, .icon = settings.icon, .colour = Colours::Purple});
  m_button = button;
  const float round = settings.size.y / 2;
  button.Face()->SetBox({.round = round, .depth = 8});
  _imageFill =
      Add<Image>("Left", {.at = At::Fill(), .colour = Colours::Yellow.WithAlpha(0.4f), .box = {.round = round}});
  _imageFill->SetFilling(Filling::Clockwise);
  _imageFill->Enable(false);
  _adsImage = Add<Image>("Ad", {.at = At::TopRight(-10, -10), .size = Vec2(40), .sprite = "film"});
}

void AdSpeedBoostButton::Begin() {
  if (Utils_UIController::on_off_reward_button())
    m_button->OnClick.Add(*this, [this] { RequestBoost(); });
  else
    object().SetActive(false);
}

void AdSpeedBoostButton::RequestBoost() {
  if (!m_boosts) ShowRewardedFor(*this, m_placement, &AdSpeedBoostButton::StartBoost);
}

void AdSpeedBoostButton::StartBoost() {
  if (std::exchange(m_boosts, true)) return;
  AnalyticsLogger::LogEvent(m_event, {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetGameLogName()}});
  m_button->SetInteractable(false);
  _adsImage->Enable(false);
  _imageFill->Enable();
  ApplyBonus();
  boostTween =
      Tween(*_imageFill).FillTo(0).From(1).For(_timeDoubleSpeed).Ease(Ease::Linear).OwnedBy(*this).OnDone([this] {
        EndBoost();
      });
}

void AdSpeedBoostButton::EndBoost() {
  m_boosts = false;
  _imageFill->SetFill(1);
  _imageFill->Enable(false);
  m_button->SetInteractable(true);
  _adsImage->Enable();
  RemoveBonus();
}

void AdSpeedBoostButton::Destroyed() {
  if (m_boosts) RemoveBonus();  // the button may go before the runner does
}
