/*
 * Holds the player's money, progress, purchases and collection in memory and writes each change
 * through to GamePrefs. Wake loads the stored values first and then builds the advertisement
 * counters from the shop lists. Money, progress and ownership are static, so they can be changed
 * without an instance, but money listeners hear of it only through one. Weapon advertisements are
 * counted here by weapon name, with listeners attached to each entry, while looks and mounts leave
 * the counting to an AdUnlockTracker.
 */
#include "games/base_stealing/Pilferix_DataManager.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/saves/GamePrefs.h"
#include "engine/time/Date.h"

void Pilferix_DataManager::Wake() {
  Instance = *this;
  s_brainrotSkinOwnedFlags = GamePrefs::GetBrainrotShopOwnedFlags();
  // A stored index outside the list is pulled to its nearest end: with 5 rows, 9 becomes 4. The
  // list needs at least one row, or the upper bound would fall below the lower one.
  s_equippedMount =
      std::clamp(GamePrefs::GetEquippedMountId(), 0, static_cast<int>(m_mountShopData.mountShopData.size()) - 1);
  s_mountOwnedFlags = GamePrefs::GetMountShopOwnedFlags();
  s_incomeMultiplier = GamePrefs::GetPilferixIncomeMultiplier();
  _userLockTime = GamePrefs::GetBaseLockTime();
  s_money = GamePrefs::GetPilferixMoney();
  s_rebirthCount = std::clamp(GamePrefs::GetPilferixRebirthCount(), 0, kMostRebirths);
  ComputeOfflineMinutes();
  LoadCollection();
  BuildAdCounters();
}

void Pilferix_DataManager::ComputeOfflineMinutes() {
  constexpr int64_t kDay = 1440;
  // If no time can be read, the value stays as it was. The clamp to 1440 minutes either way also
  // keeps the cast to int from overflowing, and a clock that was set back gives a negative count.
  if (const auto left = Date::Read(GamePrefs::GetPilferixLastExitTime()))
    userOfflineTime = static_cast<int>(std::clamp(Date::Now().MinutesSince(*left), -kDay, kDay));
}

// --- Money and progress ---

void Pilferix_DataManager::SetMoney(int64_t money) {
  s_money = money;
  GamePrefs::SetPilferixMoney(money);
}

void Pilferix_DataManager::Gain(int64_t amount) {
  SetMoney(s_money + amount);
  // Raised after the sum is stored, so listeners that call GetMoney already see the new one.
  if (Instance) Instance->OnMoneyChanged.Raise(amount, true);
}

bool Pilferix_DataManager::TrySpend(int64_t amount) {
  // The exact sum is enough: 500 spent out of 500 leaves 0.
  if (s_money < amount) return false;
  SetMoney(s_money - amount);
  if (Instance) Instance->OnMoneyChanged.Raise(amount, false);
  return true;
}

void Pilferix_DataManager::SetIncomeMultiplier(float multiplier) {
  s_incomeMultiplier = multiplier;
  GamePrefs::SetPilferixIncomeMultiplier(multiplier);
}
void Pilferix_DataManager::SetBaseLockTime(int seconds) {
  _userLockTime = seconds;
  GamePrefs::SetBaseLockTime(seconds);
}
void Pilferix_DataManager::SetRebirthCount(int count) {
  s_rebirthCount = count;
  GamePrefs::SetPilferixRebirthCount(count);
}

// --- Looks and mounts ---

void Pilferix_DataManager::SetEquippedBrainrotSkin(int index) {
  s_equippedBrainrotSkin = index;
  GamePrefs::SetBrainrotShopEquippedId(index);
}
void Pilferix_DataManager::SetEquippedMount(int index) {
  s_equippedMount = index;
  GamePrefs::SetEquippedMountId(index);
}
void Pilferix_DataManager::SetBrainrotSkinOwned(int index, bool owned) {
  // An item's mark is found by its index in the shop list, so reordering that list would hand the
  // marks to other items. '1' is what the ownership checks compare with.
  SetMark(s_brainrotSkinOwnedFlags, index, owned ? '1' : kUnsetMark);
  GamePrefs::SetBrainrotShopOwnedFlags(s_brainrotSkinOwnedFlags);
}
void Pilferix_DataManager::SetMountOwned(int index, bool owned) {
  SetMark(s_mountOwnedFlags, index, owned ? '1' : kUnsetMark);
  GamePrefs::SetMountShopOwnedFlags(s_mountOwnedFlags);
}

// --- The collection, kept as "3:0_2_;7:8_;" ---

void Pilferix_DataManager::AddToCollection(int id, int mutation) {
  // insert reports whether the mutation is new; a known one is neither saved nor announced again.
  if (!m_collection[id].insert(mutation).second) return;
  SaveCollection();
  OnCollected.Raise(id, mutation);
}

bool Pilferix_DataManager::IsInCollection(int id, int mutation) const {
  const auto found = m_collection.find(id);
  return found != m_collection.end() && found->second.contains(mutation);
}

void Pilferix_DataManager::LoadCollection() {
  const std::string text = GamePrefs::GetPilferixCollectionText();
  for (const std::string_view record : Split(text, ';')) {
    const auto parts = Split(record, ':');
    const auto id = parts.empty() ? std::nullopt : ParseInt(parts[0]);
    // A record without a readable id, or with more than two parts, is skipped and the rest still
    // load. "3:0_2_" gives creature 3 with mutations 0 and 2; an id alone gives an empty set.
    if (!id || parts.size() > 2) continue;
    const auto mutations = parts.size() == 2 ? SplitNumbers(parts[1], '_') : std::vector<int>();
    m_collection[*id] = {mutations.begin(), mutations.end()};
  }
}

void Pilferix_DataManager::SaveCollection() const {
  std::string text;
  for (const auto& [id, mutations] : m_collection) {
    text += fmt::format("{}:", id);
    for (const int mutation : mutations) text += fmt::format("{}_", mutation);
    text += ';';
  }
  GamePrefs::SetPilferixCollectionText(text);
}

// --- Advertisements ---

void Pilferix_DataManager::BuildAdCounters() {
  // Each entry keeps a pointer to its row, so the weapon list must not grow or be replaced after
  // this.
  for (const WeaponShopData& row : m_weaponShopData.m_weaponItemData)
    m_weaponAdEntries[row.m_weaponName] = {{.m_required = row.m_adsRequired}, &row};
  const auto fill = [this](Ref<AdUnlockTracker>& tracker, const auto& rows) {
    // A tracker set by the scene is kept; one is added only where there is none. Counters go in
    // row by row, in the order of the shop list.
    if (!tracker) tracker = With<AdUnlockTracker>();
    for (const PilferixShopItemData& row : rows) tracker->AddCounter({.m_required = row.m_adsRequired});
  };
  fill(m_brainrotSkinAdTracker, m_brainrotShopData.m_brainrotShopData);
  fill(m_mountAdTracker, m_mountShopData.mountShopData);
}

void Pilferix_DataManager::AddWeaponAdListener(AdUnlockListener& listener) {
  // The key must be the name of a weapon in the shop list, since at throws for an unknown one.
  WeaponAdUnlockEntry& entry = m_weaponAdEntries.at(listener.Key);
  entry.m_listeners.emplace_back(listener);
  listener.WatchAction.Add(*this, &Pilferix_DataManager::OnWeaponAdWatched);
  listener.UnlockAction.Add(*this, &Pilferix_DataManager::ResetWeaponAdProgress);
  listener.ReleaseAction.Add(*this, &Pilferix_DataManager::RemoveWeaponAdListener);
  // A newcomer would otherwise show nothing of the advertisements watched so far until the next
  // one.
  listener.UpdateProgress(entry.m_current, entry.m_required);
}

void Pilferix_DataManager::RemoveWeaponAdListener(AdUnlockListener& listener) {
  std::erase(m_weaponAdEntries.at(listener.Key).m_listeners, &listener);
  for (auto* action : {&listener.WatchAction, &listener.UnlockAction, &listener.ReleaseAction}) action->Remove(*this);
}

void Pilferix_DataManager::OnWeaponAdWatched(AdUnlockListener& listener) {
  WeaponAdUnlockEntry& entry = m_weaponAdEntries.at(listener.Key);
  // With 3 required, the third watch unlocks the weapon. The count stays full here and returns to
  // 0 only through ResetWeaponAdProgress; RegrantCompletedWeapons relies on that to find finished
  // entries.
  if (++entry.m_current >= entry.m_required) {
    const auto* button = dynamic_cast<const Component*>(&listener);
    // A listener whose object has an interface rectangle counts as a shop button; the others stand
    // in the map, and only those mark the gear as new.
    const bool inShop = button && button->object().rect();
    AnalyticsLogger::LogEvent(
        inShop ? GameConstants::RewardedBuyWeaponInShopEventName() : GameConstants::RewardedBuyWeaponInMapEventName(),
        {{"weapon", Lower(listener.Key)}});
    isNewGear |= !inShop;
    OnWeaponUnlocked.Raise(*entry.weaponRecord);
  }
  RefreshWeaponAdListeners(listener);
}

void Pilferix_DataManager::ResetWeaponAdProgress(AdUnlockListener& listener) {
  m_weaponAdEntries.at(listener.Key).m_current = 0;
  RefreshWeaponAdListeners(listener);
}

void Pilferix_DataManager::RefreshWeaponAdListeners(const AdUnlockListener& listener) {
  const WeaponAdUnlockEntry entry = m_weaponAdEntries.at(listener.Key);  // one that is done may leave at once
  for (const auto& other : entry.m_listeners)
    if (other) other->UpdateProgress(entry.m_current, entry.m_required);
}

void Pilferix_DataManager::RegrantCompletedWeapons() {
  // The first test leaves out weapons that require 0 advertisements and have had none watched.
  for (const auto& [name, entry] : m_weaponAdEntries)
    if (entry.m_current && entry.m_current >= entry.m_required) OnWeaponUnlocked.Raise(*entry.weaponRecord);
}
