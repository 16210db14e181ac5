#pragma once

#include "ui/CollectibleRarity_SO.h"

#include <array>

// How rare the pets of an egg are, from the first to the fifth: their names and colours.
struct SO_Rarity {
  static constexpr std::array m_rarityColors{CollectibleRarityEnum::COMMON, CollectibleRarityEnum::RARE,
                                             CollectibleRarityEnum::EPIC, CollectibleRarityEnum::LEGENDARY,
                                             CollectibleRarityEnum::MYTHIC};

  static const CollectibleRarity_SO& Of(int rarityIndex) {
    return CollectibleRarity_SO::Of(m_rarityColors.at(static_cast<std::size_t>(rarityIndex)));
  }
};
