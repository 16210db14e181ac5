#include "gameplay/screen/Kestrin_ProgressBar.h"

#include "engine/scenes/Scene.h"

void Kestrin_ProgressBar::Begin() {
  m_bar = Get<RaceIconBar>();
  m_bar->Init(static_cast<int>(mapController->ais.size()));
  m_height = m_bar->m_iconParent->Height();
  if (!m_player) m_player = FindInScene<CharacterMotor>();
  const bool fromEnd = static_cast<int>(axis) % 2 != 0;
  m_origin = Coordinate((fromEnd ? mapEnd : mapStart)->Position());
}

void Kestrin_ProgressBar::Frame() {
  for (std::size_t i = 0; i < m_bar->m_icons.size(); ++i)
    if (const auto& rival = mapController->ais[i])
      Rect::Of(*m_bar->m_icons[i]).SetAnchoredY(ToProgress(Coordinate(rival->Position())) * m_height);
  const float progress = ToProgress(Coordinate(m_player->Position()));
  UpdateProgress(progress);
  Rect::Of(*m_bar->m_playerIcon).SetAnchoredY(progress * m_height);
}
