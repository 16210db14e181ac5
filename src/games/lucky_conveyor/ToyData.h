#pragma once

#include "collections/album/CollectibleManager.h"

// The paper figures of the toy factory: three of each tier. Their places here are their numbers in the album.
const CollectibleDatas_SO& ToyFigures();

// Chances of a list of tiers, from the most common to the rarest. Each figure that is named in place of a tier's comes
// from nowhere else.
struct ToyChance {
  int weight;
  int tier;
  int only = -1;  // which of the tier's figures; all of them
};
std::vector<RarityWeight> ToyOdds(const std::vector<ToyChance>& chances);

// A roll of 1 to 100 over these weights. Luck adds a little to it: it then lands on rarer ones, or past all of them,
// which is told by -1.
int DrawToy(const std::vector<RarityWeight>& odds, float luck = 1);
