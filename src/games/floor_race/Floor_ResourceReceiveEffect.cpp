/*
 * Builds the gain bar with a level badge and fills it from the training progress, between the
 * start and the end of the current level.
 */
#include "games/floor_race/Floor_ResourceReceiveEffect.h"

#include "engine/scenes/Scene.h"
#include "games/floor_race/Floor_SpeedTrainingController.h"

void Floor_ResourceReceiveEffect::Build() {
  GainBar::Build({.at = At::TopLeft(62, 154), .freeAtRight = 54});
  Add<Image>("Badge",
             {.at = At::Right(-26), .size = {76, 54}, .colour = Colours::Purple, .box = {.round = 26, .depth = 5}},
             [this] { levelText = Add<Text>({.textSize = 30}); });
}

void Floor_ResourceReceiveEffect::ShowLevel(const Floor_SpeedTrainingController& progress) {
  m_stageStart = progress.GetLevelStart();
  // Levels are stored from 0 but shown from 1.
  levelText->Format("Lv.{}", progress.TrainingLevel() + 1);
  SetValueAndFill(progress.TrainedSpeed(), progress.GetLevelEnd());
}
