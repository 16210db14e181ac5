/*
 * Puts rarity names into texts, plain or moving, and measures how far two texts differ.
 */
#include "ui/AnimatedTextFormatter.h"

#include "engine/data/Texts.h"
#include "ui/CollectibleRarity_SO.h"

void AnimatedTextFormatter::SetRarityText(Text& text, const CollectibleRarity_SO& rarity) {
  text.SetText(rarity.Rarity);
  text.SetColour(rarity.m_rarityColor);
}

void AnimatedTextFormatter::SetAnimatedRarityText(Text& text, const CollectibleRarity_SO& rarity) {
  SetRarityText(text, rarity);
  // Comes after the plain version, whose SetText would otherwise overwrite the tags.
  if (rarity.m_enum == CollectibleRarityEnum::BRAINROT_GOD)
    text.Format("<rainbow><wave>{0}</wave></rainbow>", rarity.Rarity);
}

int AnimatedTextFormatter::EditDistance(std::string_view a, std::string_view b) {
  const std::string from = Lower(a), to = Lower(b);
  std::vector<int> costs(to.size() + 1);  // to make what was read so far into the beginnings of `to`
  for (std::size_t i = 0; i < costs.size(); ++i) costs[i] = static_cast<int>(i);
  for (const char letter : from) {
    int before = costs[0]++;
    for (std::size_t i = 0; i < to.size(); ++i) {
      // A letter that matches costs nothing beyond `before`, the value diagonally behind;
      // otherwise the huge number drops out of the minimum. Replacing a letter counts as 2: one
      // taken away, one added. "ab" to "b" gives 1.
      const int kept = letter == to[i] ? before : std::numeric_limits<int>::max();
      before = costs[i + 1];
      costs[i + 1] = std::min({kept, costs[i] + 1, costs[i + 1] + 1});
    }
  }
  return costs.back();
}
