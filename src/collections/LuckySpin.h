#pragma once

#include "collections/LuckySpinPointer.h"
#include "collections/RewardItemManager.h"

// The wheel of fortune. A spin costs one that was saved up, or an advertisement.
class LuckySpin : public BasePopup {
 public:
  Asset<RewardItemData_SO> m_rewardData;
  Ref<RewardItemManager> m_rewardPopup;  // pays
  Ref<MoneyController> m_gemController;
  int m_gemCost = 20;  // of ten spins

  Ref<Transform> m_spinPanel;
  Ref<LuckySpinPointer> m_arrow;
  Ref<ButtonEffectLogic> m_spin, m_freeSpin, m_getMoreSpins;
  Ref<Text> m_amountLeftText, m_gemCostDisplay;

  void Build();
  void Init() override;
  void Show() override;
  void Hide() override;

  static int DrawSlot(const RewardItemData_SO& rewards);
  bool Spinning() const { return m_isSpinning; }

 private:
  void SetupWheel();
  void SpinWithStoredSpin();
  void SpinForAd();
  void BuySpins();
  void Spin();
  void ShowSpinsLeft();

  bool m_isSpinning = false;
  int m_resultIndex = 0;
};
