/*
 * Handles gifts, cups, the reward for a run, and three upgrades with a price each. A purchase goes
 * through Pay, then takes effect, then ends in Bought, which raises the price; if Pay refuses,
 * nothing changes. G67_ProgressSaver listens to OnDollarsChanged and OnRewardValuesChanged, so a
 * change that raises neither isn't stored at once.
 */
#include "games/money_run/G67_DollarsManager.h"

#include "characters/moving/G67_CharacterSpeed.h"
#include "core/AnalyticsLogger.h"
#include "core/ads/ShowRewardedFor.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "games/money_run/runners/G67_CharacterHeal.h"
#include "ui/money/ShortNumberFormat.h"

namespace {

constexpr float kRicherNotes = 0.2f;  // for each upgrade of income or health

void Tell(std::string_view text, Colour colour) { G67_NotifyManager::ShowTopNotice(text, colour, 2); }

}  // namespace

void G67_DollarsManager::GrantDollars(int64_t amount) {
  AnalyticsLogger::LogEvent("money_run_free_dollars",
                            {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetGameLogName()}});
  // Put skips the cap that AddDollars applies: with a cap of 5000, 4900 and a gift of 1000 make
  // 5900.
  Put(amount);
  OnDollarsGained.Raise();
  OnDollarsChanged.Raise();
}

void G67_DollarsManager::WatchAdForDollars(int64_t amount) {
  // The amount is captured by value, so it is still valid if the reward comes after this call has
  // returned.
  ShowRewardedFor(*this, where::rw_free, [amount](G67_DollarsManager& dollars) { dollars.GrantDollars(amount); });
}

void G67_DollarsManager::AddCups(int amount) {
  _currentCup += amount;
  OnCupsGained.Raise();
  // The saver doesn't listen to OnCupsGained; this event is what gets the cups stored.
  OnDollarsChanged.Raise();
}

void G67_DollarsManager::SetDollarReward(int64_t reward) {
  _currentDollarRewards = reward;
  OnRewardValuesChanged.Raise();
}

// Raises nothing itself. G67_Rebirth and G67_ProgressSaver set the reward right after it, and that
// event announces the new prices, too.
void G67_DollarsManager::SetUpgradeCosts(int64_t speed, int64_t income, int64_t health) {
  _DollarsRequirment_speed = speed;
  _DollarsRequirment_dollar = income;
  _DollarsRequirment_health = health;
}

// --- Upgrades ---

bool G67_DollarsManager::Pay(int64_t cost) {
  // Put stops at 0, so without this test a purse of 150 could buy something for 200.
  if (_currentDollars < cost) {
    Tell("Not enough dollars!", Colour(1, 0, 0));
    OnTooPoor.Raise();
    return false;
  }
  AddDollars(-cost);
  return true;
}

// The cost is a reference to the price itself, so it has to be paid before this call: 200 at a
// rate of 1.07 becomes 214. The event comes after that, and listeners read the new price.
void G67_DollarsManager::Bought(int64_t& cost, float rate, std::string_view notice, int64_t value, const char* event) {
  Tell(Format(notice, ShortNumberFormat::Format(value)), Colour(0, 1, 0));
  cost = Times(cost, rate);
  OnRewardValuesChanged.Raise();
  AnalyticsLogger::LogEvent(event);
}

void G67_DollarsManager::BuyIncomeUpgrade() {
  if (!Pay(_DollarsRequirment_dollar)) return;
  _mapMultiplyDollar += kRicherNotes;
  // Raises OnRewardValuesChanged while the old price still stands; Bought raises it again with the
  // new one.
  AddDollarReward(kMoreReward);
  Bought(_DollarsRequirment_dollar, _dollarRate, "A run pays {0} now!", _currentDollarRewards,
         G67_UpgradeEventNames::Income);
}

void G67_DollarsManager::BuyHealthUpgrade() {
  if (!Pay(_DollarsRequirment_health)) return;
  auto& health = *G67_CharacterHeal::Instance;
  health.AddMaxHealth(kMoreHealth);
  _mapMultiplyDollar += kRicherNotes;
  Bought(_DollarsRequirment_health, _healthRate, "Health: {0}!", health.GetMaxHealth(), G67_UpgradeEventNames::Health);
}

void G67_DollarsManager::BuySpeedUpgrade() {
  if (!Pay(_DollarsRequirment_speed)) return;
  const float speed = G67_CharacterSpeed::Instance->AddSpeed(kMoreSpeed);
  Bought(_DollarsRequirment_speed, _speedRate, "Speed: {0}!", ToInt64(speed), G67_UpgradeEventNames::Speed);
}

// --- Twice the reward ---

void G67_DollarsManager::ActivateDoubleCash() {
  // The exchange lets only the first call through: 600 becomes 1200, and a second call doesn't
  // make it 2400.
  if (!std::exchange(isDoubleCashActive, true)) SetDollarReward(2 * _currentDollarRewards);
}

void G67_DollarsManager::EndDoubleCash() {
  if (std::exchange(isDoubleCashActive, false)) SetDollarReward(_currentDollarRewards / 2);
}
