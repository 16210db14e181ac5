/*
 * Declares a popup that offers one template tool at a time; m_toolBar must be set before Open,
 * which reads the tool from it.
 */
#pragma once

#include "gameplay/gear/PlinthToolBar.h"
#include "gameplay/screen/MRecPopup.h"
#include "ui/money/PriceButton.h"
#include "ui/popups/RewardStage.h"

// Offers a tool for advertisements.
class UnlockGearPopup : public MRecPopup {
 public:
  Ref<PlinthToolBar> m_toolBar;

  void Build();
  void Init() override;
  void Open(AdUnlockListener& listener, int tool);  // one of the toolbar's templates

 private:
  void RefreshProgress();
  void WatchAd();
  void OnAdRewarded(AdUnlockListener& listener, int tool);

  Ref<RewardStage> m_stage;
  Ref<Text> m_name, m_content;
  Ref<PriceButton> m_buyButton;
  Ref<ButtonEffectLogic> m_cancelButton;
  // Set by Open together with m_tool; WatchAd copies both for the reward.
  Ref<AdUnlockListener> m_listener;
  int m_tool = 0;
};
