#pragma once

#include "core/services/AdNetwork.h"
#include "engine/objects/Component.h"

// Keeps the advertisement ready that is shown when the game opens or comes back.
class AdNetworkMediation : public Component {
 public:
  std::string adUnitId = "app-open";

  void Init();
  void LoadAppOpenAd();
  void ShowAppOpenAd();  // loads one when there is none that can be shown
  static bool IsAppOpenAdLoaded() { return s_loaded; }

 private:
  void ReportImpressionRevenue(const AdInfo& info);

  bool initializeDone = false;
  static inline bool s_loaded = false;
};
