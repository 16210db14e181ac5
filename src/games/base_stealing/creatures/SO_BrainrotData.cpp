/*
 * Turns the catalogue into the numbered list of kinds and notes which numbers belong to each
 * rarity.
 */
#include "games/base_stealing/creatures/SO_BrainrotData.h"

SO_BrainrotData SO_BrainrotData::FromCatalogue() {
  constexpr int kOfEachRarity = 8, kDearer = 2;
  SO_BrainrotData data;
  for (const Creature& creature : Creature::All()) {
    // Position alone decides rarity: number 17 gives 17 / 8 = 2, Elite, and all from 48 on are
    // Secret. Reordering the catalogue therefore changes rarities and numbers.
    const auto rarity = static_cast<int>(data.brainrots.size()) / kOfEachRarity;
    Range& range = data.rarityRange.at(static_cast<std::size_t>(std::min(rarity, 6)));
    // An end of zero marks a range not yet begun; end is exclusive.
    if (!range.end) range.first = static_cast<int>(data.brainrots.size());
    data.brainrots.push_back({.brainrotName = creature.name,
                              .brainrotRarity = static_cast<Brainrot_Rarity>(std::min(rarity, 6)),
                              .brainrotIcon = Sprite("model/creatures/" + creature.model),
                              .m_model = "creatures/" + creature.model,
                              .audioBrainrot = creature.voice,
                              .price = ToInt(static_cast<double>(creature.Price() * kDearer)),
                              .profitMoney = ToInt(static_cast<double>(creature.Income()))});
    range.end = static_cast<int>(data.brainrots.size());
  }
  return data;
}
