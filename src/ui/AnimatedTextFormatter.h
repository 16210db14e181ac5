#pragma once

#include "engine/interface/Text.h"

struct CollectibleRarity_SO;

// Writes the names of rarities as they deserve it.
class AnimatedTextFormatter {
 public:
  static void SetRarityText(Text& text, const CollectibleRarity_SO& rarity);
  // The same, but the top rarity moves.
  static void SetAnimatedRarityText(Text& text, const CollectibleRarity_SO& rarity);

  // How many letters have to be added and taken away to make one text into the other; upper case doesn't matter.
  static int EditDistance(std::string_view a, std::string_view b);
};
