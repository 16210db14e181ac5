#pragma once

#include "core/ads/AdsManager.h"

#include <string>

// How the ads manager reaches an advertising network. The actions are those of the request in progress.
class AdAdapterBase : public Component {
 public:
  using Action = AdsManager::Action;

  virtual void Initialize(bool rewardedFallback) = 0;
  virtual void StartBanner() = 0;
  virtual void ShowInterstitial(where placement, const std::string& miniGameId, Action onShown, Action onClosed,
                                Action onFailed) = 0;
  virtual void ShowRewarded(where placement, const std::string& miniGameId, Action onReward, Action onFail) = 0;
  virtual void ShowBanner() = 0;
  virtual void HideBanner() = 0;
  virtual void ShowMRec() = 0;
  virtual void HideMRec() = 0;

 protected:
  Action rewardAction, rewardFailAction;
  Action interShownAction, interClosedAction, interFailAction;
  bool rewardedFallback = false;  // an interstitial may stand in for a rewarded one
};
