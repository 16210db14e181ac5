/*
 * Writes the progress of the bridge game to Store and reads it back. Events only set m_changed,
 * and LateFrame then saves once, so a purchase that raises several of them is stored as a whole.
 * Until LoadProgress has run, m_loaded holds back each save; otherwise the starting values would
 * overwrite the stored ones.
 */
#include "games/money_run/G67_ProgressSaver.h"

#include "characters/moving/G67_CharacterSpeed.h"
#include "engine/data/Store.h"
#include "engine/data/Texts.h"
#include "games/money_run/G67_DollarsManager.h"
#include "games/money_run/G67_Rebirth.h"
#include "games/money_run/runners/G67_CharacterHeal.h"

namespace {

#define KEY(name) "money_run/" name
constexpr const char *kCups = KEY("cups"), *kSpeed = KEY("speed"), *kHealth = KEY("health"), *kReward = KEY("reward"),
                     *kNotes = KEY("notes"), *kDollars = KEY("dollars"), *kRebirths = KEY("rebirths"),
                     *kMultiplier = KEY("multiplier"), *kRebirthCost = KEY("rebirth_cost"),
                     *kIncomeCost = KEY("income_cost"), *kSpeedCost = KEY("speed_cost"),
                     *kHealthCost = KEY("health_cost");
#undef KEY

// Store has no whole numbers of this size.
int64_t Read(const char* key) { return ParseInt64(Store::GetText(key)).value_or(0); }
void Write(const char* key, int64_t value) { Store::SetText(key, std::to_string(value)); }

// Nothing ever falls below what he began with: a stored value that does is missing or damaged.
template <class T>
T AtLeast(T first, T stored) {
  // Read gives 0 for text that is no number, so a damaged rebirth cost becomes 5000 here.
  return stored >= first ? stored : first;
}

}  // namespace

void G67_ProgressSaver::Begin() {
  // Nothing here listens to speed or health. They are stored because Bought and Rebirth raise one
  // of these events after changing them.
  const auto change = [this] { m_changed = true; };
  G67_DollarsManager::Instance->OnDollarsChanged.Add(*this, change);
  G67_DollarsManager::Instance->OnRewardValuesChanged.Add(*this, change);
  G67_Rebirth::Instance->OnRebirthed.Add(*this, change);
  After(kLoadsAfter, &G67_ProgressSaver::LoadProgress);
}

void G67_ProgressSaver::LateFrame() {
  if (std::exchange(m_changed, false)) SaveProgress();
}

void G67_ProgressSaver::LoadProgress() {
  // Set before the return below, so that a new player, who has nothing stored, can save from now
  // on. SaveProgress writes the cups each time, which makes their key the sign that there is
  // something to load.
  m_loaded = true;
  if (!Store::Has(kCups)) return;
  G67_DollarsManager& dollars = *G67_DollarsManager::Instance;
  G67_Rebirth& rebirth = *G67_Rebirth::Instance;
  // AddCups takes a difference, so the stored number replaces what is there: with 3 stored and 1
  // in hand, it adds 2.
  dollars.AddCups(Store::GetInt(kCups) - dollars.Cups());
  rebirth.SetRebirthCount(AtLeast(0, Store::GetInt(kRebirths)));
  rebirth.SetMultiplier(AtLeast(1.0f, Store::GetFloat(kMultiplier)));
  // Has to come before the dollars, because AddDollars cuts gains at this cost. With the first
  // cost of 5000 still in place, a stored 9000 would shrink to 5000.
  rebirth.SetRebirthCost(AtLeast(G67_Rebirth::kFirstCost, Read(kRebirthCost)));
  dollars._mapMultiplyDollar = AtLeast(1.0f, Store::GetFloat(kNotes));
  const auto cost = [](const char* key) { return AtLeast(G67_DollarsManager::kFirstCost, Read(key)); };
  dollars.SetUpgradeCosts(cost(kSpeedCost), cost(kIncomeCost), cost(kHealthCost));
  dollars.SetDollarReward(AtLeast(G67_DollarsManager::kFirstReward, Read(kReward)));
  dollars.AddDollars(Read(kDollars) - dollars.Dollars());
  auto& speed = *G67_CharacterSpeed::Instance;
  speed.SetSpeed(AtLeast(speed._defaultSpeed, ToInt(Store::GetFloat(kSpeed))));
  G67_CharacterHeal::Instance->SetMaxHealth(AtLeast(G67_CharacterHeal::defaultMaxHealth, Store::GetInt(kHealth)));
}

void G67_ProgressSaver::SaveProgress() const {
  // The manager may be gone already when the scene ends or the game quits.
  if (!m_loaded || !G67_DollarsManager::Instance) return;
  const G67_DollarsManager& dollars = *G67_DollarsManager::Instance;
  const G67_Rebirth& rebirth = *G67_Rebirth::Instance;
  Store::SetInt(kCups, dollars.Cups());
  Store::SetFloat(kSpeed, G67_CharacterSpeed::Instance->GetCurrentSpeed());
  Store::SetInt(kHealth, G67_CharacterHeal::Instance->GetMaxHealth());
  // That the reward is doubled isn't stored, so the plain one goes in: 600 for 1200. Otherwise the
  // doubling would outlast a restart.
  Write(kReward, dollars.IsDoubleCashActive() ? dollars.GetDollarReward() / 2 : dollars.GetDollarReward());
  Store::SetFloat(kNotes, dollars._mapMultiplyDollar);
  Write(kDollars, dollars.Dollars());
  Store::SetInt(kRebirths, rebirth.GetRebirthCount());
  Store::SetFloat(kMultiplier, rebirth.GetMultiplier());
  Write(kRebirthCost, rebirth.GetRebirthCost());
  Write(kIncomeCost, dollars.GetIncomeCost());
  Write(kSpeedCost, dollars.GetSpeedCost());
  Write(kHealthCost, dollars.GetHealthCost());
}
