/*
 * Multiplies the player's luck for as long as boosts last, and tells the popup which block he is
 * at.
 */
#include "games/lucky_conveyor/G_Find_LuckMultiplier.h"

#include "games/lucky_conveyor/G_Find_LuckyBlock_Popup.h"

void G_Find_LuckMultiplier::SetTarget(G_Find_LuckyBlock& block, bool inReach) {
  if (inReach) targetLuckyBlock = block;
  // Leaving counts only for the latest block: once he has come to B, going out of A must not hide
  // B's popup.
  if (!m_popup || targetLuckyBlock != &block) return;
  if (inReach) m_popup->Init(block.luckyBlockName, block.rarityWeight);
  m_popup->SetVisible(inReach);
}

void G_Find_LuckMultiplier::StartBoost(Boost G_Find_LuckMultiplier::*boost) {
  (this->*boost).timer = kSeconds;
  // Boosts multiply, so x2 and x5 together make 10; each Count divides its own factor out again
  // when it ends.
  multy *= (this->*boost).factor;
  Start(Count(boost));
}

bool G_Find_LuckMultiplier::AddX5Ad() {
  if (++x5TimerAdsCount < kAdsForX5) return false;
  x5TimerAdsCount = 0;
  StartBoost(&G_Find_LuckMultiplier::x5);
  return true;
}

Routine G_Find_LuckMultiplier::Count(Boost G_Find_LuckMultiplier::*boost) {
  Boost& running = this->*boost;
  for (; running.timer > 0; running.timer = std::max(running.timer - 1, 0)) {
    if (m_popup) m_popup->Refresh();
    co_await Seconds(1);
  }
  multy /= running.factor;
  if (m_popup) m_popup->Refresh();
}
