#pragma once

#include "games/prison_dig/Dig_Assets.h"

#include <functional>
#include <map>

// What the prison remembers of its player, and what there is in it. Every change is stored at once.
class Dig_DataController : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Stored;

  enum Step { CarpetRoll, DigItem, SellItem, TradeFoodPrisoner };  // of the tutorial
  enum PartOfDay { Morning, Lunch, Afternoon, Night };
  static constexpr std::array PartTimeInDay{50, 35, 40, 55};  // seconds
  static constexpr float TimePlayerDie = 3;                   // seconds from a catch to the question whether he goes on
  static constexpr int kFirstBag = 50, kFirstFood = 100;      // ids

  // --- What there is ---
  static const Dig_Data& Data();
  static const std::vector<Dig_ShovelData_SO>& Shovels() { return Data().shovelDataManager.shovelData; }
  static const std::vector<Dig_BagData_SO>& Bags() { return Data().bagDataManager.bagData; }
  static const std::vector<Dig_FoodData_SO>& Foods() { return Data().foodDataManager.foodData; }
  static const std::vector<Dig_ItemData>& Items() { return Data().itemData.m_items; }

  // --- Where he is ---
  static int TutorialStep();
  static bool IsTutorialDone();
  static int Day() { return s_day; }  // the first is 0
  static int DayPart() { return s_dayPart; }
  static int Energy() { return s_energy; }
  static int MaxEnergy() { return s_maxEnergy; }
  static int BagLevel() { return s_bagLevel; }
  static int ShovelLevel() { return s_shovelLevel; }
  static void SetDay(int day);
  static void SetDayPart(int part);
  static void SetEnergy(int energy);  // from 0 to the most there can be; tells it
  static void SetBagLevel(int level);
  static void SetShovelLevel(int level);

  static const Dig_ShovelData_SO& GetCurrentShovel() { return Shovels()[static_cast<std::size_t>(s_shovelLevel)]; }
  static const Dig_BagData_SO& GetCurrentBag() { return Bags()[static_cast<std::size_t>(s_bagLevel)]; }
  static int GetBagCapacity() { return GetCurrentBag().limitCapacity; }

  // --- What he owns: the shovel, the bag, then every kind of food of which he has any ---
  static const std::vector<int>& GetOwnedTools() { return s_ownedTools; }
  static void ReplaceOwnedTool(int place, int id);
  static void ResetOwnedTools();
  static int GetFoodCount(int id);
  static bool HasFood() { return s_ownedTools.size() > 2; }
  static void AddFood(int id, int count);
  static void ConsumeFood(int id, int count);
  static void ClearFood();

  // --- The finds in his bag, by their place in the list ---
  static int GetItemCount(int item) { return s_itemCounts[static_cast<std::size_t>(item)]; }
  static void SetItemCount(int item, int count);
  static int GetFoundItemsValue();
  static void ResetItems();  // to what a new player has

  // Runs one of these; what is missing does nothing.
  struct ByKind {
    std::function<void(const Dig_ShovelData_SO&)> shovel = nullptr;
    std::function<void(const Dig_BagData_SO&)> bag = nullptr;
    std::function<void(const Dig_FoodData_SO&)> food = nullptr;
    std::function<void()> other = nullptr;  // also for none
  };
  static void DispatchByItemKind(const Dig_ItemTool_SO* tool, const ByKind& actions);

 protected:
  void Wake() override;

 private:
  static void LoadTools();
  static void AddOwnedTool(int id);
  static void RemoveOwnedTool(int id);
  static void StoreOwnedTools();

  static inline int s_day = 0, s_dayPart = 0, s_energy = 0, s_maxEnergy = 0, s_bagLevel = 0, s_shovelLevel = 0;
  static inline std::vector<int> s_ownedTools, s_itemCounts;
  static inline std::map<int, int> s_foodStock;
};
