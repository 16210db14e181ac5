#pragma once

#include "core/ads/AdAdapterBase.h"
#include "core/services/AdNetwork.h"

// Keeps an advertisement of each kind loaded, and shows it when asked. A load that fails is tried again, later and
// later.
class MediationAdAdapter : public AdAdapterBase {
 public:
  void Initialize(bool fallback) override;
  void StartBanner() override;
  void ShowInterstitial(where placement, const std::string& miniGameId, Action onShown, Action onClosed,
                        Action onFailed) override;
  void ShowRewarded(where placement, const std::string& miniGameId, Action onReward, Action onFail) override;
  void ShowBanner() override;
  void HideBanner() override;
  void ShowMRec() override;
  void HideMRec() override;

 private:
  void OnSdkInitialized();
  void SetUpInterstitial();
  void SetUpRewarded();
  void SetUpMRec();
  void LoadInterstitial();
  void LoadRewardedAd();
  void LoadMRec();
  void Retry(int& failures, void (MediationAdAdapter::*load)());
  Routine LoadAfter(float seconds, void (MediationAdAdapter::*load)());
  void ReportRevenue(const AdInfo& info);

  bool sdkReady = false;
  int mrecRetry = 0;
  int interRetry = 0;
  int rewardedRetry = 0;
  bool bannerRequested = false;
  bool mrecShown = false;
  bool m_bannerWanted = false, m_mrecWanted = false;  // maybe asked for before it was there
  where currentPlacement = where::inter_ad_break;
};
