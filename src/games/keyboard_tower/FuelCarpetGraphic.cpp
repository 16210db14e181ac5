/*
 * Shows a bar and a number that run down while the carpet flies. StartCountdown drives Refresh
 * through a linear tween from 1 to 0, and Hide ends it, whether called from outside or by the
 * tween when done.
 */
#include "games/keyboard_tower/FuelCarpetGraphic.h"

#include "engine/scenes/Scene.h"
#include "engine/time/Tween.h"

void FuelCarpetGraphic::Build(const Settings& settings) {
  Rect::Of(*this).Hang(settings.at, {300, 44});
  Add<Image>("Frame", {.at = At::Fill(), .colour = Colours::Ink.WithAlpha(0.6f), .box = {.round = 22}});
  fillImage = Add<Image>("Left", {.at = At::Fill(6), .colour = Colours::Violet, .box = {.round = 16, .shine = 0.8f}});
  Add<Image>("Icon", {.at = At::Left(-34), .size = Vec2(80), .sprite = "model/flying-carpet"});
  countdownText = Add<Text>("Seconds", {.textSize = 34});
  object().SetActive(false);
}

void FuelCarpetGraphic::StartCountdown(float duration) {
  object().SetActive(true);
  m_duration = duration;
  IsRunning = true;
  // A countdown still running would otherwise hide the display in the middle of the new one.
  m_countdown.Stop();
  m_countdown =
      Tween(*this, 1, 0, [this](float share) { Refresh(share); }).For(duration).Ease(Ease::Linear).OnDone([this] {
        Hide();
      });
  Refresh(1);
}

void FuelCarpetGraphic::Refresh(float share) {
  constexpr float kRounding = 1e-3f;
  // Rounds up, so 2.5 seconds left read as 3. Taking off kRounding first keeps a float result just
  // above 3 from showing as 4.
  const int seconds = std::max(0, static_cast<int>(std::ceil(share * m_duration - kRounding)));
  if (fillImage) fillImage->SetFill(share);
  if (!countdownText) return;
  countdownText->Format("{}", seconds);
  countdownText->SetColour(static_cast<float>(seconds) <= warningSeconds ? warningColor : normalColor);
}

void FuelCarpetGraphic::Hide() {
  m_countdown.Stop();
  IsRunning = false;
  if (fillImage) fillImage->SetFill(0);
  if (countdownText) countdownText->SetColour(normalColor);
  object().SetActive(false);
}
