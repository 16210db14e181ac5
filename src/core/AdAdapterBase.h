/*
 * Lays down what an adapter must provide for banners, interstitials and rewarded advertisements.
 * Every operation is pure virtual, so a concrete adapter has to define them all. Results come back
 * through the actions passed in; banner calls report nothing.
 */
#pragma once

#include "core/AdsManager.h"

// How the ads manager reaches an advertising network.
class AdAdapterBase : public Component {
 public:
  virtual void Initialize(bool rewardedFallback) = 0;
  virtual void StartBanner() = 0;
  virtual void ShowInterstitial(where placement, const std::string& miniGameId, AdsManager::Action onShown,
                                AdsManager::Action onClosed, AdsManager::Action onFailed) = 0;
  virtual void ShowRewarded(where placement, const std::string& miniGameId, AdsManager::Action onReward,
                            AdsManager::Action onFail) = 0;
  virtual void ShowBanner() = 0;
  virtual void HideBanner() = 0;
  virtual void ShowMRec() = 0;
  virtual void HideMRec() = 0;
};
