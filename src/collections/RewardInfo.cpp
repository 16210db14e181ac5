#include "collections/RewardInfo.h"

Sprite RewardInfo::Icon() const {
  switch (m_type) {
    case RewardType::COIN: return "coin";
    case RewardType::GEM: return "gem";
    case RewardType::CUP: return "trophy";
    case RewardType::PET: return "heart";
  }
  return {};
}
