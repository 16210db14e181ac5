/*
 * Runs an offer that ends in one of two callbacks. Show starts CountDown, whose end leads to
 * Decline, as does "No thanks"; a watched advertisement leads to OnReviveRewarded. Both go on only
 * while isShow holds, and hide the popup before they call, so one showing gets one answer.
 * Callbacks have to be set before Show, which may decline at once.
 */
#include "gameplay/screen/Kestrin_RevivePopup.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"
#include "core/home/HomeUIController.h"
#include "engine/interface/Tweens.h"
#include "ui/buttons/TappedByKey.h"

void Kestrin_RevivePopup::Build() {
  constexpr float kRing = 190;
  AddDialog({.title = "Go on here?", .colour = Colours::Purple, .closes = false}, [this] {
    Add<Image>(
        "Clock", {.size = Vec2(kRing), .colour = Colours::Slate.WithAlpha(0.25f), .box = {.round = kRing / 2}}, [this] {
          // The white disc added after it covers all but a rim 22 wide, so what is left of the
          // time looks like a ring.
          fillerImage = Add<Image>("Left", {.at = At::Fill(), .colour = Colours::Purple, .box = {.round = kRing / 2}});
          fillerImage->SetFilling(Filling::Clockwise);
          Add<Image>("Middle", {.at = At::Fill(22), .colour = Colours::White, .box = {.round = kRing / 2}});
          timerText = Add<Text>("Seconds", {.text = "5", .textSize = 84, .colour = Colours::Slate});
        });
    Add<Row>({.gap = 28}, [this] {
      buttonNoThanks =
          Add<ButtonEffectLogic>("No thanks", {.size = {230, 100}, .text = "No thanks", .colour = Colours::Slate});
      buttonNoThanks->With<TappedByKey>();
      buttonRevive = Add<ButtonEffectLogic>(
          "Revive", {.size = {230, 100}, .text = "Go on", .icon = "film", .colour = Colours::Green});
    });
  });
}

void Kestrin_RevivePopup::Init() {
  // Needs the buttons that Build makes.
  if (Utils_UIController::on_off_reward_button())
    buttonRevive->OnClick.Add(*this, [this] { OnReviveClicked(); });
  else
    buttonRevive->object().SetActive(false);
  buttonNoThanks->OnClick.Add(*this, [this] { Decline(); });
}

void Kestrin_RevivePopup::SetCallbacks(Action revive, Action decline) {
  m_revive = std::move(revive);
  m_decline = std::move(decline);
}

void Kestrin_RevivePopup::ShowWithCallbacks(Action revive, Action decline) {
  SetCallbacks(std::move(revive), std::move(decline));
  Show();
}

void Kestrin_RevivePopup::Show() {
  if (!Utils_UIController::on_off_reward_button()) {  // there would be nothing but "No thanks"
    // Called through a copy: the callback may set new callbacks, which would destroy the function
    // while it runs.
    if (const Action decline = m_decline) decline();
    return;
  }
  HomeUIController::ClosePopups();  // its time would run out unseen
  MRecPopup::Show();
  // Shown again while it is open, it starts its time anew. Two countdowns side by side would let
  // the older one decline too early.
  m_countdown.Stop();
  m_countdown = Start(CountDown());
}

void Kestrin_RevivePopup::Hide() {
  m_countdown.Stop();
  StopTweens(*fillerImage);
  MRecPopup::Hide();
}

// The last number stays one second, and each one before it longer by the same growth, so that the
// sum is the given seconds. For 3 numbers in 6 seconds, growth is 2 * 3 / (3 * 2) = 1 and the
// steps are 1, 2 and 3. With as many numbers as seconds, growth is 0. Fewer than two numbers give
// a single step with all the time.
std::vector<float> Kestrin_RevivePopup::StepSeconds(int numbers, int seconds) {
  std::vector<float> steps(static_cast<std::size_t>(std::max(numbers, 1)), 1.0f);
  if (numbers < 2) return {static_cast<float>(seconds)};
  const float growth = 2.0f * static_cast<float>(seconds - numbers) / static_cast<float>(numbers * (numbers - 1));
  for (std::size_t i = 0; i < steps.size(); ++i) steps[i] += growth * static_cast<float>(i);
  return steps;
}

Routine Kestrin_RevivePopup::CountDown() {
  const std::vector<float> steps = StepSeconds(m_displayTimer, m_ogTimer);
  const auto count = static_cast<float>(steps.size());
  // Runs backwards, as steps begins with the last number. With 5 steps and m_lastNumber at 1 it
  // shows 5 down to 1, and the first step empties the ring from 5/5 to 4/5.
  for (std::size_t number = steps.size(); number > 0; --number) {
    const auto shown = static_cast<float>(number);
    timerText->Format("{}", static_cast<int>(number) - 1 + m_lastNumber);
    co_await Tween(*fillerImage)
        .FillTo((shown - 1) / count)
        .From(shown / count)
        .Ease(Ease::Linear)
        .For(steps[number - 1]);
  }
  timerText->Format("{}", 0);
  Decline();
}

void Kestrin_RevivePopup::Decline() {
  if (!isShow) return;
  // Copied, and called only after Hide: a callback that shows the popup again would otherwise have
  // it closed at once.
  const Action decline = m_decline;
  Hide();
  if (decline) decline();
}

void Kestrin_RevivePopup::OnReviveClicked() {
  ShowRewardedFor(*this, where::rw_revival, &Kestrin_RevivePopup::OnReviveRewarded);
}

void Kestrin_RevivePopup::OnReviveRewarded() {
  if (!isShow) return;  // it has said no meanwhile, and he is back already
  const Action revive = m_revive;
  Hide();
  if (revive) revive();
  // The function may not have been set; the room is then logged as 0.
  const auto& room = *CurrentRoomNumber;
  AnalyticsLogger::LogEvent(GameConstants::RewardedRevivalEventName(),
                            {{GameConstants::ParamRoomIndex, room ? room() : 0}});
}
