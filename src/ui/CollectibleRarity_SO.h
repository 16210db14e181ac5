#pragma once

#include "engine/data/Asset.h"
#include "engine/graphics/Colour.h"

enum class CollectibleRarityEnum {
  COMMON, UNCOMMON, RARE, EPIC, LEGENDARY, MYTHIC, COSMIC, CELESTIAL, BRAINROT_GOD, SECRET, OG, HACKED, DIVINE, ETERNAL
};

// How the player sees that something is rare.
struct CollectibleRarity_SO {
  CollectibleRarityEnum m_enum = CollectibleRarityEnum::COMMON;
  std::string Rarity;  // its name
  Colour m_rarityColor;
  std::string m_tag;         // of texts, around the name: it moves
  bool m_colorsText = true;  // else the name keeps the colour of its place

  std::string Title() const { return m_tag.empty() ? Rarity : "<" + m_tag + ">" + Rarity + "</" + m_tag + ">"; }

  static const CollectibleRarity_SO& Of(CollectibleRarityEnum rarity);
};

inline const Asset<std::vector<CollectibleRarity_SO>> kRarities("rarities");  // in the order of the enum

inline const CollectibleRarity_SO& CollectibleRarity_SO::Of(CollectibleRarityEnum rarity) {
  return (*kRarities)[static_cast<std::size_t>(rarity)];
}
