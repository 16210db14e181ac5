#include "gameplay/screen/ShieldButton.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"
#include "engine/interface/Tweens.h"
#include "engine/scenes/Scene.h"

void ShieldButton::Build(const Settings& settings) {
  auto& button = With<ButtonEffectLogic>();
  button.Build({.at = settings.at, .size = settings.size, .icon = "shield"});
  shieldButton = button;
  const float round = settings.size.y / 2;
  button.Face()->SetBox({.round = round, .depth = 8});
  shieldFiller =
      Add<Image>("Left", {.at = At::Fill(), .colour = Colours::Cyan.WithAlpha(0.45f), .box = {.round = round}});
  shieldFiller->SetFilling(Filling::Clockwise);
  shieldFiller->SetFill(0);
  shieldAdIcon = Add<Image>("Ad", {.at = At::TopRight(-10, -10), .size = Vec2(40), .sprite = "film"}).object();
  shieldCountdownText = Add<Text>("Seconds", {.at = At::Bottom(-14), .textSize = 36});
  shieldCountdownText->object().SetActive(false);
}

void ShieldButton::Wake() {
  if (Utils_UIController::on_off_reward_button())
    shieldButton->OnClick.Add(*this, [this] { OnShieldClicked(); });
  else
    object().SetActive(false);
}

void ShieldButton::OnShieldClicked() {
  if (ShieldComponent::isShield) return;
  ShowRewardedFor(*this, where::rw_shield, &ShieldButton::OnShieldAdWatched);
}

void ShieldButton::OnShieldAdWatched() {
  AnalyticsLogger::LogEvent("rw_shield", {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetLocationLogName()}});
  StartShield(static_cast<float>(m_shieldDuration));
}

void ShieldButton::StartShield(float seconds) {
  m_fillTween.Stop();
  SetShieldActive(true);
  const auto show = [this, seconds](float share) {
    shieldFiller->SetFill(share);
    ShowSeconds(share * seconds);
  };
  show(1);
  m_fillTween = Tween(*this, 1, 0, show).For(seconds).Ease(Ease::Linear).OnDone([this] { SetShieldActive(false); });
}

void ShieldButton::SetShieldActive(bool active) {
  ShieldComponent::isShield = active;
  if (ShieldComponent::Instance) ShieldComponent::Instance->SetShield(active);
  shieldAdIcon->SetActive(!active);
  if (shieldCountdownText) shieldCountdownText->object().SetActive(active);
}

void ShieldButton::ShowSeconds(float left) {
  if (!shieldCountdownText) return;
  const int seconds = static_cast<int>(std::ceil(left - 1e-3f));
  shieldCountdownText->Format("{}", seconds);
  shieldCountdownText->SetColour(seconds <= 10 ? Colours::Red : Colours::White);
}
