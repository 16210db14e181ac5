#pragma once

#include "collections/RewardItemManager.h"
#include "gameplay/creatures/Brainrot_BaseManager.h"

// Offers coins or gems for watching an advertisement, to whoever is short of them.
//
//   offer.SetupOpen(FreePopup::kCoins);
//   offer.ShowWithMRecOption(true);
class FreePopup : public BasePopup {
 public:
  static constexpr int kCoins = 0, kGems = 1;  // places in the list of offers

  RewardItemData_SO m_availableRewards{{RewardType::COIN, 100}, {RewardType::GEM, 5}};
  std::string m_namePopup;                 // none: named after what there is to get
  Ref<RewardItemManager> m_rewardManager;  // pays; without one, the effect does
  Ref<MoneyGainEffect> m_animator;
  Ref<Brainrot_BaseManager> m_playerBase;  // where coins are what his creatures earn; may be missing

  Ref<ButtonEffectLogic> m_acceptButton;
  Ref<Text> m_amountText;
  Ref<Image> m_typeImage;

  void Build();
  void Init() override;
  void SetupOpen(int id);
  void ShowWithMRecOption(bool hideMRecOnClose);
  void Show() override;
  void Hide() override;

 protected:
  void Wake() override;

 private:
  void WatchAdForReward();
  void OnRewardWatched(const RewardInfo& reward);

  Ref<MoneyController> m_coinController;
  int m_currentId = -1;
  double m_currentAmount = 0;
  bool m_hideMRecOnClose = true;
};
