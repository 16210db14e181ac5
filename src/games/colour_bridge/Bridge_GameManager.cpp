/*
 * Runs the turns in one endless routine: colour the tiles, choose the safe colour, count down,
 * drop the others, pause. It goes on while the bridge is off, but the events for a turn are raised
 * only while IsHeard holds. SetBridgeActive and Frame notice when that changes and use CallAnew to
 * bring listeners up to the running turn. SafeColorIndex, IsCountingDown and m_left hold where the
 * turn stands, so it can be picked up at any point.
 */
#include "games/colour_bridge/Bridge_GameManager.h"

#include "core/sound/AudioManager.h"
#include "engine/time/Time.h"

#include <fmt/format.h>

void Bridge_GameManager::Wake() {
  Instance = *this;
  if (!m_colorData || !KeyboardKeyManager::Instance) return;
  auto& palettes = KeyboardKeyManager::Instance->m_colors;  // the bridge's own come first: its tiles count from 0
  std::vector<KeyColours> own;
  for (const auto& entry : m_colorData->m_entries) own.push_back(entry.Keys());
  // Palettes that were there move up: with 6 entries, the former index 0 becomes 6. An index now
  // means the same colour here as in m_colorData.
  palettes.insert(palettes.begin(), own.begin(), own.end());
}

void Bridge_GameManager::RegisterTile(Bridge_Tile& tile) {
  // A tile that registers twice is kept once.
  if (std::ranges::find(m_tiles, Ref(tile)) == m_tiles.end()) m_tiles.emplace_back(tile);
}

int Bridge_GameManager::ColourCount() const {
  return static_cast<int>(m_colorData ? m_colorData->m_entries.size() : KeyboardKeyManager::Instance->m_colors.size());
}

Routine Bridge_GameManager::TakeTurns() {
  // A turn colours only the tiles registered by then, so the first one waits for the spawner, or
  // gives tiles a short while without one.
  if (m_spawner)
    co_await Until([this] { return m_spawner->IsComplete; });
  else
    co_await Frames(2);
  while (true) {
    const int colours = ColourCount();
    RandomizeTileColors(colours);
    // Comes after the colouring, as it picks among the colours that now lie near the player.
    SafeColorIndex = ChooseSafeColor(colours);
    m_safeColour = m_colorData
                       ? m_colorData->ColourAt(SafeColorIndex)
                       : KeyboardKeyManager::Instance->m_colors[static_cast<std::size_t>(SafeColorIndex)].front();
    m_safeName = m_colorData ? m_colorData->NameAt(SafeColorIndex) : fmt::format("Colour {}", SafeColorIndex);
    ++m_turn;
    IsCountingDown = true;
    m_left = 1;
    if (IsHeard()) OnTurnStart.Raise(m_safeColour, m_safeName);
    for (float passed = 0; passed < m_countdownDuration;) {
      passed += Time::Delta();
      // The last frame overshoots: 7.02 of 7 seconds would give less than 0. Half way, at 3.5, it
      // is 0.5.
      m_left = std::max(1 - passed / m_countdownDuration, 0.0f);
      if (IsHeard()) OnCountdownTick.Raise(m_left);
      co_await Frames(1);
    }
    // Cleared before the drop and the pause, so that a bridge switched on during these shows only
    // the safe tiles and calls nothing.
    IsCountingDown = false;
    if (IsHeard()) OnTurnHide.Raise();
    HideUnsafeTiles();
    co_await Seconds(m_afterDropDelay);
  }
}

void Bridge_GameManager::RandomizeTileColors(int colours) {
  for (const auto& tile : m_tiles) {
    // While the bridge is off, hidden tiles take their new colours but stay hidden.
    if (m_isActive) tile->Show();
    tile->SetColor(Random::Below(0, colours));
  }
}

// One that the player can reach, if there are any tiles near him.
int Bridge_GameManager::ChooseSafeColor(int colours) const {
  // Each colour goes in once, so five red tiles and one blue near him make both equally likely.
  std::vector<int> near;
  // Without a spawner 6 * 3 = 18 metres.
  const float reach = (m_spawner ? m_spawner->m_rowSpacing : 6) * static_cast<float>(m_maxSafeTileDistance);
  for (const auto& tile : m_tiles)
    if (m_playerTransform && Distance(tile->Position(), m_playerTransform->Position()) <= reach &&
        std::ranges::find(near, tile->ColorIndex) == near.end())
      near.push_back(tile->ColorIndex);
  // Nothing to pick from when there is no player or no tile near him; then any colour will do.
  const int* chosen = Random::Pick(near);
  return chosen ? *chosen : Random::Below(0, colours);
}

void Bridge_GameManager::SetBridgeActive(bool active) {
  m_isActive = active;
  OnBridgeActiveChanged->Raise(active);
  if (m_progressBar) m_progressBar->SetActive(active);
  if (!active) {
    SetAllTilesVisible(false);
    return;
  }
  // Noted here, so that Frame doesn't take the switch for a change and call a second time.
  m_wasHeard = IsHeard();
  if (m_wasHeard) CallAnew();
  RefreshTiles();
}

bool Bridge_GameManager::IsHeard() const {
  return m_isActive && (!m_playerTransform || m_playerTransform->Position().z < m_calledUntil);
}

void Bridge_GameManager::Frame() {
  if (!m_isActive) return;
  // Acts only on a change: crossing m_calledUntil hides the call, and coming back repeats it with
  // the time that is left.
  const bool wasHeard = std::exchange(m_wasHeard, IsHeard());
  if (m_wasHeard != wasHeard) m_wasHeard ? CallAnew() : OnTurnHide.Raise();
}

// As it stands by now.
void Bridge_GameManager::CallAnew() {
  if (!IsCountingDown) return OnTurnHide.Raise();
  OnTurnStart.Raise(m_safeColour, m_safeName);
  OnCountdownTick.Raise(m_left);
}

// Puts the tiles as the running turn has them: all during the countdown, only the safe ones after
// it. Uses Hide, not Drop, as these fell earlier.
void Bridge_GameManager::RefreshTiles() {
  if (IsCountingDown) {
    SetAllTilesVisible(true);
    return;
  }
  for (const auto& tile : m_tiles)
    if (tile->ColorIndex == SafeColorIndex)
      tile->Show();
    else
      tile->Hide();
}

void Bridge_GameManager::SetAllTilesVisible(bool visible) {
  for (const auto& tile : m_tiles)
    if (visible)
      tile->Show();
    else
      tile->Hide();
}

void Bridge_GameManager::HideUnsafeTiles() {
  if (IsHeard()) AudioManager::Play("tiles-drop");
  // Tiles that are hidden already, as on a bridge that is off, leave no falling block.
  for (const auto& tile : m_tiles)
    if (tile->ColorIndex != SafeColorIndex) tile->Drop();
}
