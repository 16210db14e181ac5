/*
 * Draws a creature at random and brings it to the player's base. Each draw below Rare widens the
 * range of the next one; CreatureGift then makes the creature, keeps a slot for it and sends it
 * off on the conveyor.
 */
#include "games/base_stealing/popups/StreakRoll.h"

#include "engine/maths/Random.h"
#include "games/base_stealing/creatures/BrainrotSpawnerManager.h"
#include "games/base_stealing/creatures/Pilferix_BrainrotPool.h"
#include "games/base_stealing/houses/BaseManager.h"

StreakRoll::Drawn StreakRoll::Draw(const SO_BrainrotData& creatures) {
  const auto& second = creatures.Of(Brainrot_Rarity::Rare);
  // If Rare ends at 20 and the streak is 3, the bound is 23, or the number of creatures if that is
  // less.
  const int end = std::min(second.end + m_streak, static_cast<int>(creatures.brainrots.size()));
  Drawn drawn{.id = Random::Below(m_first + (m_firstRises ? m_streak : 0), end)};
  // A creature from Rare upwards ends the streak and comes without a mutation.
  if (drawn.id >= second.first) {
    m_streak = 0;
    return drawn;
  }
  ++m_streak;
  const float share = Random::Share();
  // A share of 0.75 gives Emerald, 0.95 gives Gold, and 0.5 leaves the default.
  if (share >= 0.7f) drawn.mutation = share < 0.9f ? Brainrot_Mutation::Emerald : Brainrot_Mutation::Gold;
  return drawn;
}

BaseBrainrot& CreatureGift::Make(StreakRoll::Drawn drawn, Vec3 at) {
  BaseBrainrot& gift = Pilferix_BrainrotPool::Instance->GetBrainrot(drawn.id);
  gift.Init(drawn.mutation);
  gift.SetState(Brainrot_State::None);
  gift.transform().SetPosition(at);
  gift.object().SetActive(true);
  return gift;
}

bool CreatureGift::Reserve(BaseBrainrot& gift, BaseManager& home) {
  // Asking again is harmless: a gift that is expected already isn't added twice.
  if (!home.Expects(gift) && !home.IsFull()) home.AddIncoming(gift);
  return home.Expects(gift);
}

void CreatureGift::SendHome(BaseBrainrot& gift, BaseManager& home) {
  BrainrotSpawnerManager::Instance->AddToConveyor(gift);
  gift.SetState(Brainrot_State::MovingInConveyor);
  gift.SendToBase(home);
}
