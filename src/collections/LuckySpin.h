#pragma once

#include "collections/LuckySpinPointer.h"
#include "collections/RewardItemManager.h"

// The wheel of fortune. A spin costs one that was saved up, or an advertisement.
class LuckySpin : public BasePopup {
 public:
  Asset<RewardItemData_SO> m_rewardData;  // by field; the rarest mustn't be the last, which wins less than its chance
  Ref<RewardItemManager> m_rewardPopup;   // pays
  Ref<MoneyController> m_gemController;
  int m_gemCost = 20;  // of ten spins

  Ref<Transform> m_spinPanel;
  Ref<LuckySpinPointer> m_arrow;
  Ref<ButtonEffectLogic> m_spin, m_freeSpin, m_getMoreSpins;
  Ref<Text> m_amountLeftText;

  void Build();
  void Init() override;
  void Hide() override;  // not while it turns

  static int DrawField(const RewardItemData_SO& rewards);

 private:
  void SetupWheel();
  void SpinWithStoredSpin();
  void SpinForAd();
  void SpinWatched();
  void BuySpins();
  void AddSpins(int count);
  void Spin();
  void ShowSpinsLeft();
  int FieldAngle() const { return 360 / std::max(static_cast<int>(m_rewardData->size()), 1); }

  bool m_isSpinning = false;
};
