#include "games/floor_race/Floor_ResourceReceiveEffect.h"

#include "engine/interface/ProgressBar.h"
#include "engine/scenes/Scene.h"
#include "games/floor_race/Floor_SpeedTrainingController.h"

void Floor_ResourceReceiveEffect::Build() {
  constexpr Vec2 kSize{212, 54};
  Rect::Of(*this).Hang(At::TopLeft(62, 154), kSize);
  auto& bar = Add<ProgressBar>("Level", {.size = kSize, .colour = Colours::Cyan});
  m_fillImage = bar.Bar();
  m_targetMove = Add<Image>("Speed", {.at = At::Left(-22), .size = Vec2(76), .sprite = "speed"}).transform();
  Add<Rect>("Total", {.at = {-8, 0}}, [this] { m_valueTxt = Add<Text>({.size = {112, 40}, .textSize = 34}); });
  Add<Image>("Badge",
             {.at = At::Right(-26), .size = {76, 54}, .colour = Colours::Purple, .box = {.round = 26, .depth = 5}},
             [this] { levelText = Add<Text>({.textSize = 30}); });
  m_receiveValueSound = m_spawnValueSound = {};  // it gains every moment
  m_rest = 0.3f;
  extraGraphics = 1;
  Add<Rect>("Gains", {.at = {180, -400}}, [this] { AddItems("speed", 8, 54); });
}

void Floor_ResourceReceiveEffect::ShowLevel(const Floor_SpeedTrainingController& progress) {
  m_stageStart = progress.GetLevelStart();
  levelText->Format("Lv.{}", progress.TrainingLevel() + 1);
  SetValueAndFill(progress.TrainedSpeed(), progress.GetLevelEnd());
}
