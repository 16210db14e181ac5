/*
 * Shows the player's height in the scale of m_fakeHeight, and writes the text only when the whole
 * number has changed.
 */
#include "gameplay/screen/HeightProgressBar.h"

#include "engine/scenes/Scene.h"

void HeightProgressBar::Build(Sprite goal) {
  RaceBar::Build(goal);
  m_playerHeight =
      Add<Text>("Height", {.at = {26, -46, {0, 0}, {0, 0}, {0, 0.5f}}, .textSize = 34, .align = Align::Left});
}

void HeightProgressBar::Frame() {
  if (!m_player) return;
  // At y = 25, with 100 and 12000 as the two heights, this is 3000. Below the ground it stays 0,
  // but above the top it goes on rising.
  const int height = std::max(0, static_cast<int>(m_player->Position().y / m_trussHeight * m_fakeHeight));
  if (std::exchange(m_shown, height) != height) m_playerHeight->Format("{} m", height);
}
