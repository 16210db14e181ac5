/*
 * Picks the picture of a reward: a fixed one for each currency, the pet's own for a pet.
 */
#include "collections/RewardInfo.h"

#include "collections/CollectionDataManager.h"

Sprite RewardInfo::Icon() const {
  switch (m_type) {
    case RewardType::COIN: return "coin";
    case RewardType::GEM: return "gem";
    case RewardType::CUP: return "trophy";
    case RewardType::PET: return CollectionDataManager::Pet(m_petId).m_displayIcon;
  }
  return {};
}
