/*
 * Copies a picture for each rival from a template, and in LateFrame sets the height of each from
 * the progress of whom it follows. Pictures, faces and rivals are matched by index, so their lists
 * have to keep the same order. Faces can be set early, as they are kept and applied once the
 * pictures exist.
 */
#include "gameplay/screen/RaceIconBar.h"

#include "engine/scenes/Scene.h"
#include "gameplay/screen/PlayerAvatar.h"

void RaceIconBar::Follow(std::vector<Ref<Component>> rivals, Component* player, std::function<float(Vec3)> way) {
  // Counted before the list is moved away.
  Init(static_cast<int>(rivals.size()));
  m_rivals = std::move(rivals);
  m_player = player;
  m_way = std::move(way);
}

void RaceIconBar::LateFrame() {
  if (!m_way) return;
  for (std::size_t i = 0; i < m_icons.size(); ++i)
    Place(*m_icons[i], i < m_rivals.size() ? m_rivals[i].Get() : nullptr);
  Place(*m_playerIcon, m_player.Get());
}

void RaceIconBar::Place(Image& icon, const Component* who) const {
  icon.object().SetActive(who);
  // Progress isn't clamped: on a bar 400 high, 0.5 gives 200, but 1.2 gives 480, beyond its top.
  if (who) Rect::Of(icon).SetAnchoredY(m_way(who->Position()) * m_iconParent->Height());
}

void RaceIconBar::Init(int rivals) {
  const auto face = [](const Image& icon) { return icon.object().Child(0).Find<Image>(); };
  for (int i = 0; i < rivals; ++i) {
    auto& icon = Copy(*m_iconTemplate, CopyTo{.parent = &m_iconParent->object()});
    Rect::Of(icon).SetAnchoredPosition(Rect::Of(*m_playerIcon).AnchoredPosition());
    m_icons.emplace_back(icon);
    m_raceImages.emplace_back(face(icon));
  }
  // The copies were added behind the player's picture, and would cover it.
  m_playerIcon->object().MoveLast();
  m_playerRaceImage = face(*m_playerIcon);
  m_playerRaceImage->With<PlayerAvatar>();
  for (std::size_t i = 0; i < m_faces.size(); ++i) SetFace(static_cast<int>(i), m_faces[i]);
}

void RaceIconBar::SetFace(int rival, Sprite face) {
  const auto place = static_cast<std::size_t>(rival);
  if (place >= m_faces.size()) m_faces.resize(place + 1);
  m_faces[place] = face;
  // Setting rival 2 first leaves 0 and 1 empty; an empty face is skipped, so these keep the
  // template's.
  if (place < m_raceImages.size() && face) m_raceImages[place]->SetSprite(face);
}
