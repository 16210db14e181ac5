#include "gameplay/screen/RaceIconBar.h"

#include "engine/scenes/Scene.h"
#include "gameplay/screen/PlayerAvatar.h"

void RaceIconBar::Init(int rivals) {
  const auto face = [](const Image& icon) { return icon.object().Child(0).Find<Image>(); };
  for (int i = 0; i < rivals; ++i) {
    auto& icon = Copy(*m_iconTemplate, CopyTo{.parent = &m_iconParent->object()});
    Rect::Of(icon).SetAnchoredPosition(Rect::Of(*m_playerIcon).AnchoredPosition());
    m_icons.emplace_back(icon);
    m_raceImages.emplace_back(face(icon));
  }
  m_playerIcon->object().MoveLast();
  m_playerRaceImage = face(*m_playerIcon);
  m_playerRaceImage->With<PlayerAvatar>();
  for (std::size_t i = 0; i < m_faces.size(); ++i) SetFace(static_cast<int>(i), m_faces[i]);
}

void RaceIconBar::SetFace(int rival, Sprite face) {
  const auto place = static_cast<std::size_t>(rival);
  if (place >= m_faces.size()) m_faces.resize(place + 1);
  m_faces[place] = face;
  if (place < m_raceImages.size() && face) m_raceImages[place]->SetSprite(face);
}
