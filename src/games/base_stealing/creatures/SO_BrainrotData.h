#pragma once

#include "engine/objects/Ref.h"
#include "gameplay/creatures/Brainrot_DataSO.h"

#include <array>

class BaseBrainrot;

enum class Brainrot_Rarity { Common, Rare, Elite, Legendary, Ancient, Divine, Secret };

namespace Pilferix {

// A kind of creature, as it is sold here. Its number is its place in the list, also in saved games.
struct Brainrot {
  std::string brainrotName;
  Brainrot_Rarity brainrotRarity = Brainrot_Rarity::Common;
  Sprite brainrotIcon;
  std::string m_model;
  CreatureVoice audioBrainrot;
  int price = 0;
  int profitMoney = 0;             // a second
  Ref<BaseBrainrot> baseBrainrot;  // what its pool copies; a part of the scene
};

}  // namespace Pilferix

// All creatures, by rarity.
struct SO_BrainrotData {
  struct Range {
    int first = 0, end = 0;
  };
  std::vector<Pilferix::Brainrot> brainrots;
  std::array<Range, 7> rarityRange;  // the numbers of each rarity

  static SO_BrainrotData FromCatalogue();
  const Range& Of(Brainrot_Rarity rarity) const { return rarityRange[static_cast<std::size_t>(rarity)]; }
  bool Has(int id) const { return id >= 0 && id < static_cast<int>(brainrots.size()); }
};
