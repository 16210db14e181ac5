#pragma once

#include "engine/data/Texts.h"
#include "engine/graphics/MaterialValues.h"
#include "gameplay/using/AdUnlockTracker.h"
#include "games/base_stealing/creatures/SO_BrainrotData.h"
#include "games/base_stealing/popups/SO_RebirthData.h"
#include "games/base_stealing/popups/SO_ShopData.h"

#include <map>
#include <set>

// How a house can look.
struct HouseBaseSkin {
  std::string name;
  Colour main, trim;
  Finish finish = Finish::None;
  bool unlocked = false;
};

struct WeaponAdUnlockEntry : AdUnlockCounter {
  const WeaponShopData* weaponRecord = nullptr;
};

// What the player owns, and what there is to be had. Money and progress are kept at every change.
class Pilferix_DataManager : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Stored;  // all others read it when they wake
  static constexpr int kMostRebirths = 10;

  static inline Ref<Pilferix_DataManager> Instance;

  // --- What there is ---
  SO_BrainrotData brainrotData;
  SO_RebirthData rebirthData;
  SO_BrainrotShopData m_brainrotShopData;
  SO_MountShopData m_mountShopData;
  SO_WeaponShopData m_weaponShopData;
  std::vector<HouseBaseSkin> BaseSkins;
  int curBaseSkin = 0;
  bool isNewGear = false, isNewVehicle = false;  // the shop has something new to show

  const Pilferix::Brainrot& GetBrainrot(int id) const {
    return brainrotData.brainrots.at(static_cast<std::size_t>(id));
  }
  const Pilferix::Rebirth& GetRebirth(int count) const {
    return rebirthData.rebirths.at(static_cast<std::size_t>(count));
  }

  // --- Money. Whoever shows it listens ---
  static inline int64_t s_money = 0;
  Event<int64_t, bool> OnMoneyChanged;  // by how much, and whether it has grown
  static int64_t GetMoney() { return s_money; }
  static void SetMoney(int64_t money);
  static void Gain(int64_t amount);      // as it is: Player::AddMoney doubles it during a boost
  static bool TrySpend(int64_t amount);  // false: there isn't enough, and nothing happens

  // --- Progress ---
  static inline int ServerLucky = 1;  // grows until the program ends
  static inline float s_incomeMultiplier = 1;
  static inline int s_rebirthCount = 0;
  static inline int _userLockTime = 60;   // seconds that the player's door stays closed
  static inline int userOfflineTime = 0;  // minutes since the last visit, at most a day
  static float GetIncomeMultiplier() { return s_incomeMultiplier; }
  static void SetIncomeMultiplier(float multiplier);
  static void SetBaseLockTime(int seconds);
  static void SetRebirthCount(int count);

  // --- Looks and mounts, by their places in the shop's lists ---
  static inline int s_equippedBrainrotSkin = 0, s_equippedMount = 0;
  static inline std::string s_brainrotSkinOwnedFlags, s_mountOwnedFlags;
  static void SetEquippedBrainrotSkin(int index);
  static void SetEquippedMount(int index);
  static int GetEquippedMount() { return s_equippedMount; }
  static const std::string& GetMountOwnedFlags() { return s_mountOwnedFlags; }
  static void SetBrainrotSkinOwned(int index, bool owned);
  static void SetMountOwned(int index, bool owned);
  static bool IsBrainrotSkinOwned(int index) { return MarkAt(s_brainrotSkinOwnedFlags, index) == '1'; }
  static bool IsMountOwned(int index) { return MarkAt(s_mountOwnedFlags, index) == '1'; }

  // --- The collection: which creatures have ever stood in the player's house, in which mutations ---
  Event<int, int> OnCollected;  // a creature and a mutation that are new
  void AddToCollection(int id, int mutation);
  bool IsInCollection(int id, int mutation) const;

  // --- Advertisements towards looks, mounts and weapons. Whatever offers one registers, and hears of the others ---
  // The scene may set trackers that know what to do with an unlocked item.
  Ref<AdUnlockTracker> m_brainrotSkinAdTracker, m_mountAdTracker;
  Event<const WeaponShopData&> OnWeaponUnlocked;  // give it to the player; one that he has already may come again
  void AddBrainrotSkinAdListener(AdUnlockListener& listener) { m_brainrotSkinAdTracker->AddListener(listener, false); }
  void AddMountAdListener(AdUnlockListener& listener) { m_mountAdTracker->AddListener(listener, false); }
  void AddWeaponAdListener(AdUnlockListener& listener);  // with the weapon's name as its key
  void RemoveWeaponAdListener(AdUnlockListener& listener);
  void OnWeaponAdWatched(AdUnlockListener& listener);
  void ResetWeaponAdProgress(AdUnlockListener& listener);
  void RefreshWeaponAdListeners(const AdUnlockListener& listener);
  void RegrantCompletedWeapons();

 protected:
  void Wake() override;

 private:
  static void ComputeOfflineMinutes();
  void LoadCollection();
  void SaveCollection() const;
  void BuildAdCounters();

  std::map<int, std::set<int>> m_collection;
  std::map<std::string, WeaponAdUnlockEntry> m_weaponAdEntries;
};
