/*
 * Decides where a bot goes. OnEnter starts a wait; when OnTick has run it down, the bot takes a
 * tile of the safe colour or, by chance, a wrong one that it gives up after a while. OnTick also
 * replaces a target that has vanished and stops the bot on arrival, after which nothing more is
 * chosen until OnEnter. Tiles and the safe colour are read from Bridge_GameManager at the moment
 * of choosing.
 */
#include "games/colour_bridge/Bridge_AIBot.h"

#include "games/colour_bridge/Bridge_GameManager.h"

float Bridge_AIBot::ReactionDelay() const {
  // With the default values one time in five it takes 1.5 to 4 seconds, otherwise 0.2 to 0.4.
  return Random::Chance(m_difficulty.m_lapseChance)
             ? Random::Between(m_difficulty.m_lapseMinDelay, m_difficulty.m_lapseMaxDelay)
             : m_difficulty.m_normalDelay + Random::Between(-0.1f, 0.1f);
}

// One pass finds two tiles: the one within m_searchRadius that gains most towards the finish, and
// the nearest at any distance for when none is within it. A tile 12 metres ahead and 3 aside gains
// 12 and beats one 5 metres straight ahead. One that lies behind can win too, if nothing better is
// in reach.
Bridge_Tile* Bridge_AIBot::FindBestSafeTile() const {
  const Vec3 from = m_blackboard->Motor->Position();
  const Vec3 ahead = Normalized(Flat(m_finishPoint ? m_finishPoint->Position() - from : transform().Forward()));
  Bridge_Tile *nearest = nullptr, *best = nullptr;
  float shortest = kInfinity, farthest = -kInfinity;
  for (const auto& tile : Bridge_GameManager::Instance->Tiles()) {
    if (!tile->IsVisible() || tile->ColorIndex != Bridge_GameManager::Instance->SafeColorIndex) continue;
    const Vec3 way = Flat(tile->Position() - from);
    if (const float distance = Length(way); distance < shortest) {
      shortest = distance;
      nearest = tile.Get();
    }
    if (const float gained = dot(way, ahead); Length(way) <= m_searchRadius && gained > farthest) {
      farthest = gained;
      best = tile.Get();
    }
  }
  return best ? best : nearest;
}

// Null when no wrong tile is visible, as after a drop; OnTick then makes no mistake and goes for a
// safe one.
Bridge_Tile* Bridge_AIBot::FindNearestWrongTile() const {
  Bridge_Tile* nearest = nullptr;
  float shortest = kInfinity;
  for (const auto& tile : Bridge_GameManager::Instance->Tiles()) {
    if (!tile->IsVisible() || tile->ColorIndex == Bridge_GameManager::Instance->SafeColorIndex) continue;
    const float distance = FlatDistance(tile->Position(), m_blackboard->Motor->Position());
    if (distance >= shortest) continue;
    shortest = distance;
    nearest = tile.Get();
  }
  return nearest;
}

void Bridge_AIBot::SetTarget(Bridge_Tile* tile) {
  m_target = tile;
  if (!tile) return;
  // Scattered, so that bots with the same tile don't all head for its middle.
  const Vec2 aside = Random::InDisc() * m_difficulty.m_destinationRandomOffset;
  m_destination = tile->Position() + Vec3(aside.x, 0, aside.y);
}

void Bridge_AIBot::OnEnter() {
  m_target = nullptr;
  m_hasArrived = m_isMistaken = false;
  m_reaction = ReactionDelay();
  m_isWaiting = true;
}

void Bridge_AIBot::OnExit() {
  m_target = nullptr;
  m_isWaiting = m_hasArrived = m_isMistaken = false;
}

void Bridge_AIBot::OnTick(float dt) {
  OnTicked.Raise(dt);
  if (!Bridge_GameManager::Instance) return;
  if (m_isWaiting) {
    Stop();
    m_reaction -= dt;
    if (m_reaction > 0) return;
    m_isWaiting = false;
    Bridge_Tile* wrong = Random::Chance(m_difficulty.m_mistakeChance) ? FindNearestWrongTile() : nullptr;
    m_isMistaken = wrong;
    m_mistake = m_difficulty.m_mistakeRealizeDuration;
    SetTarget(wrong ? wrong : FindBestSafeTile());
  }
  if (m_hasArrived) return;
  if (m_isMistaken && (m_mistake -= dt) <= 0) {
    m_isMistaken = false;
    SetTarget(FindBestSafeTile());
  }
  // The tile may have been hidden on the way. A mistaken bot then stands until its mistake has run
  // out; any other looks for a new safe tile, and stands and tries again next tick if there is
  // none.
  if (!m_target || !m_target->IsVisible()) {
    if (!m_isMistaken) SetTarget(FindBestSafeTile());
    if (m_isMistaken || !m_target) {
      Stop();
      return;
    }
  }
  if (!IsNear(m_destination, m_difficulty.m_arrivalMargin, kInfinity)) return;
  m_hasArrived = true;
  Stop();
}
