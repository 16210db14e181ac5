#include "gameplay/screen/HeightProgressBar.h"

#include "engine/scenes/Scene.h"

void HeightProgressBar::Build(Sprite goal) {
  RaceBar::Build(goal);
  m_playerHeight =
      Add<Text>("Height", {.at = {26, -46, {0, 0}, {0, 0}, {0, 0.5f}}, .textSize = 34, .align = Align::Left});
}

void HeightProgressBar::UpdateProgress(float progress) {
  const int height = std::max(0, static_cast<int>(std::floor(progress * m_fakeHeight)));
  if (std::exchange(m_shown, height) != height) m_playerHeight->Format("{} m", height);
}
