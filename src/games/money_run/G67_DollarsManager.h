#pragma once

#include "games/money_run/CappedPurse.h"

// What the player owns on the bridge, what a run pays, and the three things that he can buy: each purchase makes the
// next one dearer.
class G67_DollarsManager : public CappedPurse {
 public:
  static constexpr int kPriority = WakeOrder::Owners;
  static constexpr int64_t kFirstReward = 600, kFirstCost = 200;
  static constexpr int kMoreReward = 200, kMoreHealth = 200, kMoreSpeed = 1;  // for each purchase

  static inline Ref<G67_DollarsManager> Instance;

  float _mapMultiplyDollar = 1;   // times what a banknote says
  Event<> OnRewardValuesChanged;  // what a run pays, or an upgrade costs
  Event<> OnCupsGained;
  Event<> OnTooPoor;  // he wanted to buy something: the moment for an offer

  int64_t GetDollarReward() const { return _currentDollarRewards; }  // for a run, before a rebirth's share
  int64_t GetSpeedCost() const { return _DollarsRequirment_speed; }
  int64_t GetIncomeCost() const { return _DollarsRequirment_dollar; }
  int64_t GetHealthCost() const { return _DollarsRequirment_health; }
  bool IsDoubleCashActive() const { return isDoubleCashActive; }

  void GrantDollars(int64_t amount);       // a gift: it may exceed the cap, until he earns more
  void WatchAdForDollars(int64_t amount);  // the same, for an advertisement
  void AddCups(int amount);
  void AddDollarReward(int64_t amount) { SetDollarReward(_currentDollarRewards + amount); }
  void SetDollarReward(int64_t reward);
  void ResetDollarReward() { SetDollarReward(isDoubleCashActive ? 2 * kFirstReward : kFirstReward); }
  void SetUpgradeCosts(int64_t speed, int64_t income, int64_t health);

  void BuyIncomeUpgrade();
  void BuySpeedUpgrade();
  void BuyHealthUpgrade();

  void ActivateDoubleCash();  // each run pays twice as much until it ends
  void EndDoubleCash();

 protected:
  void Wake() override { Instance = *this; }

 private:
  bool Pay(int64_t cost);
  void Bought(int64_t& cost, float rate, std::string_view notice, int64_t value, const char* event);

  int64_t _currentDollarRewards = kFirstReward;
  int64_t _DollarsRequirment_dollar = kFirstCost, _DollarsRequirment_speed = kFirstCost,
          _DollarsRequirment_health = kFirstCost;
  float _dollarRate = 1.07f, _speedRate = 1.07f, _healthRate = 1.07f;
  bool isDoubleCashActive = false;
};

struct G67_UpgradeEventNames {
  static constexpr const char *Speed = "money_run_buy_speed", *Income = "money_run_buy_income",
                              *Health = "money_run_buy_health";
};
