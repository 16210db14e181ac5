#pragma once

#include "engine/data/Asset.h"
#include "engine/interface/Sprite.h"

#include <cstdint>
#include <vector>

enum class RewardType { COIN, GEM, PET, CUP };

// Something that the player is given: by the gifts, the wheel or an offer.
struct RewardInfo {
  RewardType m_type = RewardType::COIN;
  int64_t m_amount = 0;
  int m_petId = 0;   // of a pet: its place in the list of pets
  int m_chance = 0;  // on the wheel, in percent

  Sprite Icon() const;
};

// A file of them: "gifts.json" holds [{"type": "COIN", "amount": 100}, ...].
using RewardItemData_SO = std::vector<RewardInfo>;
