/*
 * Builds the screen of a floor race and keeps it in step with the game. Begin ties the training
 * button to the state machine; for a player who has never trained it also shows a hint and hides
 * what is in m_later, until ShowLater brings that back. So m_later has to be filled before Begin
 * runs. Frame asks the state machine whether he trains and words the button to match.
 */
#include "games/floor_race/Floor_UIController.h"

#include "core/saves/GamePrefs.h"
#include "engine/interface/Tweens.h"
#include "engine/scenes/Scene.h"
#include "games/floor_race/BaseFloor_StateMachineInitializer.h"

void Floor_UIController::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  Add<Image>(
      "Health",
      {.at = At::TopLeft(62, 226), .size = {212, 28}, .colour = Colours::Ink.WithAlpha(0.75f), .box = {.round = 14}},
      [this] {
        heathBar = Add<Image>("Left", {.at = At::Fill(4), .colour = {0, 1, 0}, .box = {.round = 10}});
        Add<Image>("Heart", {.at = At::Left(-18), .size = Vec2(46), .sprite = "heart"});
      });
  AddTrainingButton();
  buttonBoostSpeed = Add<GainBoost>("Twice", {.at = At::TopRight(24, 488), .placement = where::rw_floor_boost_speed});
}

void Floor_UIController::AddTrainingButton() {
  constexpr float kSize = 150;
  buttonTraining = Add<ButtonEffectLogic>(
      "Train",
      {.at = At::BottomRight(53, 384), .size = Vec2(kSize), .text = "Train", .colour = Colours::Green, .textSize = 40});
  // Rounded by half its size, the square button becomes a circle.
  buttonTraining->Face()->SetBox(
      {.round = kSize / 2, .depth = 12, .rim = 6, .rimColour = Colours::White.WithAlpha(0.85f)});
  auto& hint =
      Add<Row>("Hint", {.at = At::BottomRight(28, 562), .padding = 18, .colour = Colours::White, .box = {.round = 30}},
               [] { Add<Text>({.text = "Train to run\nfaster!", .textSize = 32, .colour = Colours::Slate}); });
  _tutorialTraining = hint.object();
  // Hidden at first; Begin shows it only to a player who hasn't trained yet.
  _tutorialTraining->SetActive(false);
}

void Floor_UIController::Wake() { Instance = *this; }

void Floor_UIController::Begin() {
  buttonTraining->OnClick.Add(*this, [] { BaseFloor_StateMachineInitializer::Instance->ToggleTraining(); });
  if (GamePrefs::HasTrainedForFloors()) return;
  SetTrainingHintVisible(true);
  for (const auto& thing : m_later) thing->SetActive(false);
}

void Floor_UIController::ShowLater() {
  for (const auto& thing : m_later) thing->SetActive(true);
}

void Floor_UIController::Frame() {
  const bool trains = BaseFloor_StateMachineInitializer::Instance->IsTraining();
  buttonTraining->SetText(trains ? "Stop" : "Train");
}

void Floor_UIController::SetTrainingHintVisible(bool visible) {
  _tutorialTraining->SetActive(visible);
  // Old tweens end first: the pulse repeats endlessly, so it would go on after hiding, and a
  // second call to show would start another on the same transform.
  StopTweens(*_tutorialTraining);
  if (visible)
    Tween(_tutorialTraining->transform())
        .ScaleTo(1.08f)
        .From(1)
        .For(0.5f)
        .Ease(Ease::InOutSine)
        .Repeat(kEndless, Cycle::ThereAndBack);
}

// Green and full, then red.
void Floor_UIController::SetHealthBar(float share) {
  // Clamped, so that neither the fill nor the colour leaves its range. A share of 0.25 fills a
  // quarter and gives {0.75, 0.25, 0}, mostly red.
  const float health = Clamp01(share);
  heathBar->SetFill(health);
  heathBar->SetColour({1 - health, health, 0});
}
