/*
 * Offers a rewarded advertisement and, once the reward is earned, rests for m_time seconds. The
 * running tween is both lock and display: while it runs requests are ignored, and it empties
 * m_fill. OnStart and OnEnd tell listeners when the rest begins and ends.
 */
#include "core/ads/CooldownButton.h"

#include "core/AnalyticsLogger.h"
#include "core/AnalyticsTracker.h"
#include "core/GameConstants.h"
#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"
#include "engine/interface/Tweens.h"

void CooldownButton::Wake() {
  if (Utils_UIController::on_off_reward_button())
    m_button->OnClick.Add(*this, [this] { Request(); });
  else
    m_button->object().SetActive(false);
}

void CooldownButton::Request() {
  if (cooldownTween.Running()) return;  // nobody watches an advertisement for nothing
  ShowRewardedFor(*this, where::rw_x2_tranining, &CooldownButton::Reward);
}

void CooldownButton::Reward() {
  AnalyticsLogger::LogEvent(GameConstants::RewardedDoubleTrainingEventName(),
                            {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetLocationLogName()}});
  StartCooldown();
}

void CooldownButton::StartCooldown() {
  if (cooldownTween.Running()) return;
  OnStart.Raise();
  // Linear, so the fill shows the time left: with m_time at 60 it is half empty after 30 seconds.
  cooldownTween = Tween(*m_fill)
                      .FillTo(0)
                      .From(1)
                      .For(static_cast<float>(m_time))
                      .Ease(Ease::Linear)
                      .OwnedBy(*this)
                      .OnDone([this] { OnEnd.Raise(); });
}
