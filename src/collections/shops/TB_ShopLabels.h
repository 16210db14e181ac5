#pragma once

#include "core/GameConstants.h"

// What events call the sale of speed.
class TB_ShopLabels {
 public:
  static constexpr const char* AmountParameterName = "amount";
  static std::string GetSpeedCoinPurchaseEventName() {
    return Format("buy_speed_with_coin_game_{0}", AnalyticsTracker::GetGameLogName());
  }
  static std::string GetSpeedPurchaseEventName() {
    return GameConstants::RewardedSpeedEventName();
  }  // for advertisements
};
