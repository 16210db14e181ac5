/*
 * Builds the list of toy figures once, turns chances per tier into weighted lists of places in it,
 * and draws one place from those. All of it rests on one layout: places run tier by tier, three to
 * a tier, so tier 2 owns 6 to 8. A tier with fewer than three creatures would shift the places of
 * all tiers after it.
 */
#include "games/lucky_conveyor/ToyData.h"

#include "engine/maths/Random.h"
#include "gameplay/creatures/Brainrot_DataSO.h"

namespace {

constexpr int kTiers = 10, kOfEachTier = 3;
constexpr int kMostPoints = 101;

}  // namespace

const CollectibleDatas_SO& ToyFigures() {
  static const CollectibleDatas_SO figures = [] {
    CollectibleDatas_SO data;
    for (int tier = 0; tier < kTiers; ++tier) {
      const auto rarity = static_cast<CollectibleRarityEnum>(tier);
      int taken = 0;
      for (const Creature& creature : Creature::All())
        if (creature.tier == rarity && taken++ < kOfEachTier)
          data.m_data.push_back(
              {creature.name, "model/creatures/" + creature.model, &CollectibleRarity_SO::Of(rarity)});
    }
    return data;
  }();
  return figures;
}

std::vector<RarityWeight> ToyOdds(const std::vector<ToyChance>& chances) {
  std::vector<RarityWeight> odds;
  for (const ToyChance& chance : chances) {
    const int first = chance.tier * kOfEachTier;
    RarityWeight entry{.m_weight = chance.weight,
                       .m_rarity = &CollectibleRarity_SO::Of(static_cast<CollectibleRarityEnum>(chance.tier))};
    if (chance.only >= 0)
      entry.m_ids = {first + chance.only};
    else
      for (int i = 0; i < kOfEachTier; ++i) entry.m_ids.push_back(first + i);
    odds.push_back(std::move(entry));
  }
  return odds;
}

int DrawToy(const std::vector<RarityWeight>& odds, float luck) {
  // Luck of 1 leaves the roll as it is. A roll of 95 with luck 11 makes 105, cut to 101; weights
  // of 70 and 30 bring that down to 31, then 1, and with no entry left the answer is -1.
  int points = std::clamp(ToInt(static_cast<float>(Random::Between(1, 100)) + luck - 1), 1, kMostPoints);
  for (const RarityWeight& entry : odds) {
    if (points <= entry.m_weight) return entry.m_ids.empty() ? -1 : *Random::Pick(entry.m_ids);
    points -= entry.m_weight;
  }
  return -1;
}
