/*
 * Makes one icon for each rival from a template, all starting at the player's icon.
 */
#include "gameplay/RaceIconBar.h"

#include "engine/scenes/Scene.h"

void RaceIconBar::Init(int rivals) {
  const auto face = [](const Image& icon) { return icon.object().Child(0).Find<Image>(); };
  for (int i = 0; i < rivals; ++i) {
    auto& icon = Copy(*m_iconTemplate, CopyTo{.parent = &m_iconParent->object()});
    Rect::Of(icon).SetAnchoredPosition(Rect::Of(*m_playerIcon).AnchoredPosition());
    // Both lists grow together, so an index means the same rival in each.
    m_icons.emplace_back(icon);
    m_raceImages.emplace_back(face(icon));
  }
  m_playerIcon->object().MoveLast();
  m_playerRaceImage = face(*m_playerIcon);
}
