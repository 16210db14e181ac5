/*
 * Shows a closing ring with two buttons: one returns the player to his last checkpoint after a
 * rewarded advertisement, the other closes the popup. Show starts the CountDown routine, which
 * redraws ring and number once a frame and calls Hide when the time is up. Hide stops the routine,
 * whichever way the popup is closed.
 */
#include "games/keyboard_tower/KeyboardTower_FallRespawnPopup.h"

#include "core/AnalyticsLogger.h"
#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"
#include "core/home/HomeUIController.h"
#include "engine/time/Time.h"
#include "games/keyboard_tower/KeyboardTower_GameManager.h"
#include "ui/buttons/TappedByKey.h"

void KeyboardTower_FallRespawnPopup::Build() {
  constexpr float kRing = 170;
  AddDialog({.title = "Back up?", .colour = Colours::Purple, .closes = false}, [this] {
    Add<Image>("Clock", {.size = Vec2(kRing), .colour = Colours::Slate.WithAlpha(0.25f), .box = {.round = kRing / 2}},
               [this] {
                 _countdownCircle =
                     Add<Image>("Left", {.at = At::Fill(), .colour = Colours::Purple, .box = {.round = kRing / 2}});
                 _countdownCircle->SetFilling(Filling::Clockwise);
                 // Lies over the middle of the coloured disc, so that just its rim is seen as a
                 // ring.
                 Add<Image>("Middle", {.at = At::Fill(20), .colour = Colours::White, .box = {.round = kRing / 2}});
                 _countdownText = Add<Text>("Seconds", {.text = "10", .textSize = 76, .colour = Colours::Slate});
               });
    Add<Text>({.text = "To your last flag, at once?", .textSize = 36, .colour = Colours::Slate});
    Add<Row>({.gap = 28}, [this] {
      continueButton = Add<ButtonEffectLogic>("Climb", {.size = {230, 100}, .text = "Climb", .colour = Colours::Slate});
      continueButton->With<TappedByKey>();
      respawnButton = Add<ButtonEffectLogic>(
          "Back", {.size = {230, 100}, .text = "Back", .icon = "film", .colour = Colours::Green});
    });
  });
}

void KeyboardTower_FallRespawnPopup::Init() {
  if (Utils_UIController::on_off_reward_button())
    respawnButton->OnClick.Add(
        *this, [this] { ShowRewardedFor(*this, where::rw_revival, &KeyboardTower_FallRespawnPopup::GoBack); });
  else
    respawnButton->object().SetActive(false);
  continueButton->OnClick.Add(*this, [this] { Hide(); });
}

void KeyboardTower_FallRespawnPopup::Show() {
  HomeUIController::ClosePopups();  // its time would run out unseen
  MRecPopup::Show();
  // If it is shown again while open, the old countdown would go on beside the new one and close
  // the popup too early.
  m_countdown.Stop();
  m_countdown = Start(CountDown());
}

void KeyboardTower_FallRespawnPopup::Hide() {
  m_countdown.Stop();
  MRecPopup::Hide();
}

Routine KeyboardTower_FallRespawnPopup::CountDown() {
  for (float elapsed = 0; elapsed < _countdownDuration; elapsed += Time::Delta()) {
    _countdownCircle->SetFill(1 - elapsed / _countdownDuration);
    // Rounded up: 9.2 seconds left read as 10, and a zero isn't shown, as the loop ends before it.
    _countdownText->SetText(std::to_string(static_cast<int>(std::ceil(_countdownDuration - elapsed))));
    co_await Frames(1);
  }
  Hide();
}

void KeyboardTower_FallRespawnPopup::GoBack() {
  KeyboardTower_GameManager& game = *KeyboardTower_GameManager::Instance;
  const int checkpoint = game.cpManager->GetPlayerCheckpoint();
  AnalyticsLogger::LogEvent(GameConstants::RewardedRevivalEventName(),
                            {{GameConstants::ParamCheckpointIndex, int64_t{checkpoint}}});
  // Goes through the game manager, which switches the pay off meanwhile, so a flag he is put back
  // to earns nothing.
  game.GoToCheckpoint(checkpoint);
  // The popup may have been closed before the reward came.
  if (isShow) Hide();
}
