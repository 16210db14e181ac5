#include "collections/RewardInfo.h"

#include "collections/items/PetItem.h"

Sprite RewardInfo::Icon() const {
  switch (m_type) {
    case RewardType::COIN: return "coin";
    case RewardType::GEM: return "gem";
    case RewardType::CUP: return "trophy";
    case RewardType::PET: return kPets->at(static_cast<std::size_t>(m_petId)).m_displayIcon;
  }
  return {};
}
