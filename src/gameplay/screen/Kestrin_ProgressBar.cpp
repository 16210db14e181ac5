#include "gameplay/screen/Kestrin_ProgressBar.h"

#include "engine/scenes/Scene.h"

void Kestrin_ProgressBar::Begin() {
  if (!m_player) m_player = FindInScene<CharacterMotor>();
  const bool fromEnd = static_cast<int>(axis) % 2 != 0;
  m_origin = Coordinate((fromEnd ? mapEnd : mapStart)->Position());
  Get<RaceIconBar>().Follow({mapController->ais.begin(), mapController->ais.end()}, m_player.Get(),
                            [this](Vec3 position) { return ToProgress(Coordinate(position)); });
}

void Kestrin_ProgressBar::Frame() {
  if (m_player) UpdateProgress(ToProgress(Coordinate(m_player->Position())));
}
