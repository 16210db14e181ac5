/*
 * Builds the bar, its icon, the number and the items that fly in, and hands them to the fields of
 * ValueReceiveDisplay.
 */
#include "collections/widgets/GainBar.h"

#include "engine/interface/ProgressBar.h"
#include "engine/scenes/Scene.h"

void GainBar::Build(const Settings& settings) {
  constexpr Vec2 kSize{212, 54};
  constexpr float kIcon = 50;  // of the bar is covered by it
  Rect::Of(*this).Hang(settings.at, kSize);
  const auto& bar = Add<ProgressBar>("Bar", {.size = kSize, .colour = settings.colour});
  m_fillImage = bar.Bar();
  m_ground = bar.object().FindChild("Track")->Get<Image>();
  m_targetMove = Add<Image>("Icon", {.at = At::Left(-22), .size = Vec2(76), .sprite = settings.icon}).transform();
  // The number is centred in what the icon and freeAtRight leave: with 8 it sits (50 - 8) / 2 = 21
  // right of the middle and is 212 - 50 - 8 = 154 wide.
  Add<Rect>("Total", {.at = {(kIcon - settings.freeAtRight) / 2, 0}}, [&] {
    m_valueTxt = Add<Text>({.size = {kSize.x - kIcon - settings.freeAtRight, 40}, .textSize = 34});
  });
  m_receiveValueSound = m_spawnValueSound = {};
  m_rest = 0.3f;
  extraGraphics = 1;
  Add<Rect>("Gains", {.at = {180, -400}}, [&] { AddItems(settings.icon, 8, 54); });
}
