/*
 * Draws the race up the tower as a bar with icons on it. Build makes the bar, the text and the
 * icons; Begin lets Refresh run when the player's checkpoint changes and once a second besides, as
 * the rivals' progress is only looked up there.
 */
#include "games/keyboard_tower/KeyboardTower_ProgressBar.h"

#include "core/saves/GamePrefs.h"
#include "engine/scenes/Scene.h"

namespace {

constexpr float kWidth = 250, kPlayer = 50, kRival = 38;

Image& AddIcon(const char* name, float size, Colour rim) {
  return Add<Image>(name, {.at = At::Left(-size / 2), .size = Vec2(size), .colour = rim, .box = {.round = size / 2}},
                    [size] { Add<Image>("Face", {.size = Vec2(size - 8)}); });
}

// Centres the icon on its share of the bar: 0.5 of 250 is 125, less half the icon's width. Shares
// beyond 0 to 1 stay at the ends.
void Put(const Image& icon, float share) {
  icon.rect().SetAnchoredX(Clamp01(share) * kWidth - icon.rect().Width() / 2);
}

}  // namespace

void KeyboardTower_ProgressBar::Build() {
  Rect::Of(*this).Hang(At::Top(44, -60), {kWidth, 20});
  m_fillBar = Add<ProgressBar>({.size = {kWidth, 20}, .colour = Colours::Violet});
  m_checkpointText = Add<Text>("Flags", {.at = {0, -42}, .textSize = 32});
  m_icons = With<RaceIconBar>();
  m_icons->m_iconParent = Rect::Of(*this);
  m_icons->m_playerIcon = AddIcon("Player", kPlayer, Colours::White);
  const AsTemplate asTemplate;
  m_icons->m_iconTemplate = AddIcon("Rival", kRival, Colours::Pink);
}

void KeyboardTower_ProgressBar::Begin() {
  constexpr float kLooksAtRivals = 1;  // seconds
  // Has to come before the first Refresh, which expects an icon for each rival.
  m_icons->Init(static_cast<int>(m_ais.size()));
  m_checkpointManager->OnCheckpointChanged.Add(*this, &KeyboardTower_ProgressBar::Refresh);
  Every(kLooksAtRivals, &KeyboardTower_ProgressBar::Refresh, 0);
}

void KeyboardTower_ProgressBar::Refresh() {
  // The saved index counts from zero: index 3 of 10 reads 4/10 and fills 0.4 of the bar.
  const int reached = GamePrefs::GetSavedCheckpoint(m_checkpointManager->mapName) + 1;
  const auto count = static_cast<float>(m_checkpointManager->GetCheckpointCount());
  const float share = static_cast<float>(reached) / count;
  m_fillBar->SetValue(share);
  m_checkpointText->Format("{}/{}", reached, m_checkpointManager->GetCheckpointCount());
  Put(*m_icons->m_playerIcon, share);
  for (std::size_t i = 0; i < m_ais.size(); ++i)
    Put(*m_icons->m_icons[i], m_ais[i] ? static_cast<float>(m_ais[i]->CurrentCheckpointId) / count : 0);
}
