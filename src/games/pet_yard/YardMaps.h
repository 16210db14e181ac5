#pragma once

#include "characters/moving/PlinthStat.h"
#include "characters/player/PlayerRig.h"
#include "collections/zones/MapController.h"

// The maps of the yard: each has a lawn of its own, and there the same nests and pedestals offer something else. It
// also says what a coin is worth.
class YardMaps : public MapController {
 public:
  static constexpr double kCoin = 2.5;

  std::function<void()> m_toStart;  // takes the player there
  Ref<PlinthStat> m_worth;          // of a coin

  void TeleportToMap(int map) override {
    m_toStart();
    MapController::TeleportToMap(map);
  }
  void SetRebirthMultiplier(float multiplier) {
    m_rebirthMultiplier = multiplier;
    ShowWorth();
  }

 protected:
  void ShowMap() override {
    MapController::ShowMap();
    ShowWorth();
  }

 private:
  void ShowWorth() { m_worth->SetBase(kCoin * Here().m_moneyMultiplier * m_rebirthMultiplier); }

  float m_rebirthMultiplier = 1;
};
