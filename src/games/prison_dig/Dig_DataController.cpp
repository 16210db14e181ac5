/*
 * Keeps the player's progress in static fields and stores changes in GamePrefs as they happen.
 * Wake() reads it back and fits it to what the data offers now. The levels decide which shovel and
 * bag he has and s_foodStock which food; s_ownedTools lists the ids of all of these in order,
 * shovel first, then bag, then food. AddFood() and ConsumeFood() change stock and list together,
 * so that a food is listed while there is some of it.
 */
#include "games/prison_dig/Dig_DataController.h"

#include "core/saves/GamePrefs.h"
#include "games/prison_dig/Dig_Events.h"

#include <charconv>
#include <fmt/ranges.h>

namespace {

const Asset<Dig_Data> kData("prison_dig");
constexpr char kSeparator = ',';
constexpr int kFirstFinds = 2;  // of the last one in the list: they pay for his first meal

template <class List>
int Clamped(int level, const List& list) {
  // With three bags, level 5 becomes 2. The list needs at least one entry, else the upper bound
  // would be -1, below the lower one.
  return std::clamp(level, 0, static_cast<int>(list.size()) - 1);
}

}  // namespace

const Dig_Data& Dig_DataController::Data() { return *kData; }

int Dig_DataController::TutorialStep() { return GamePrefs::GetTutorialStep(); }
bool Dig_DataController::IsTutorialDone() {
  // The step counts from 0, so with four steps the tutorial is done from 4 on.
  return std::cmp_greater_equal(TutorialStep(), Data().stepTutorData.data.size());
}

// --- From the last visit ---

void Dig_DataController::Wake() {
  s_day = GamePrefs::GetDigDay();
  s_dayPart = Clamped(GamePrefs::GetDigDayPart(), PartTimeInDay);
  s_maxEnergy = GamePrefs::GetDigMaxEnergy();
  s_energy = std::clamp(GamePrefs::GetDigEnergy(), 0, s_maxEnergy);
  s_bagLevel = Clamped(GamePrefs::GetDigBagLevel(), Bags());
  s_shovelLevel = Clamped(GamePrefs::GetDigShovelLevel(), Shovels());
  // Needs both levels, as they name the shovel and the bag.
  LoadTools();
  s_itemCounts.assign(Items().size(), 0);
  // Only the first visit comes in here. ResetItems() writes into s_itemCounts, which has its size
  // by now, and stores the counts, so the loop below reads back the same ones.
  if (!GamePrefs::GetDigGrantLastItemFlag()) {
    GamePrefs::SetDigGrantLastItemFlag(true);
    ResetItems();
  }
  for (int i = 0; std::cmp_less(i, s_itemCounts.size()); ++i)
    s_itemCounts[static_cast<std::size_t>(i)] = std::max(GamePrefs::GetDigItemState(i), 0);
}

// His shovel and bag are as good as their levels say, and food is there if he has any: whatever else the text names
// came from another version.
void Dig_DataController::LoadTools() {
  s_foodStock.clear();
  for (const Dig_FoodData_SO& food : Foods())
    if (const int count = GamePrefs::GetDigFoodCount(food.itemId); count > 0) s_foodStock[food.itemId] = count;
  s_ownedTools = {GetCurrentShovel().itemId, GetCurrentBag().itemId};
  const std::string text = GamePrefs::GetDigOwnedTools();
  for (const char *at = text.data(), *end = at + text.size(); at < end;) {
    const char* next = std::find(at, end, kSeparator);
    int id = -1;
    // An empty piece and a number too big for an int pass this test, too, but both leave id at -1,
    // which no food has.
    const bool isNumber = std::from_chars(at, next, id).ptr == next;
    // The text only gives the order of the food: with 101 in stock, "0,50,101,x" adds just 101, as
    // 0 and 50 aren't food and x is no number.
    if (isNumber && s_foodStock.contains(id) && std::ranges::find(s_ownedTools, id) == s_ownedTools.end())
      s_ownedTools.push_back(id);
    at = next + 1;
  }
  // Food in stock that the text doesn't name comes last, by id.
  for (const auto& [id, count] : s_foodStock)
    if (std::ranges::find(s_ownedTools, id) == s_ownedTools.end()) s_ownedTools.push_back(id);
}

// --- Where he is ---

void Dig_DataController::SetDay(int day) { GamePrefs::SetDigDay(s_day = day); }
void Dig_DataController::SetDayPart(int part) { GamePrefs::SetDigDayPart(s_dayPart = part); }
void Dig_DataController::SetBagLevel(int level) { GamePrefs::SetDigBagLevel(s_bagLevel = Clamped(level, Bags())); }
void Dig_DataController::SetShovelLevel(int level) {
  GamePrefs::SetDigShovelLevel(s_shovelLevel = Clamped(level, Shovels()));
}

void Dig_DataController::SetEnergy(int energy) {
  GamePrefs::SetDigEnergy(s_energy = std::clamp(energy, 0, s_maxEnergy));
  g_dig->OnEnergyChanged.Raise(s_energy, s_maxEnergy);
}

// --- What he owns ---

void Dig_DataController::StoreOwnedTools() {
  GamePrefs::SetDigOwnedTools(fmt::format("{}", fmt::join(s_ownedTools, std::string(1, kSeparator))));
}

void Dig_DataController::AddOwnedTool(int id) {
  s_ownedTools.push_back(id);
  StoreOwnedTools();
}

void Dig_DataController::RemoveOwnedTool(int id) {
  if (const auto found = std::ranges::find(s_ownedTools, id); found != s_ownedTools.end()) s_ownedTools.erase(found);
  StoreOwnedTools();
}

void Dig_DataController::ReplaceOwnedTool(int place, int id) {
  // Place 0 is the shovel and 1 the bag; it has to be within the list.
  s_ownedTools[static_cast<std::size_t>(place)] = id;
  StoreOwnedTools();
}

void Dig_DataController::ResetOwnedTools() {
  s_ownedTools = {Shovels().front().itemId, Bags().front().itemId};
  StoreOwnedTools();
}

int Dig_DataController::GetFoodCount(int id) {
  const auto found = s_foodStock.find(id);
  return found == s_foodStock.end() ? 0 : found->second;
}

void Dig_DataController::AddFood(int id, int count) {
  int& stock = s_foodStock[id];
  // A food he never had gets its entry here, with 0. Its id joins the list only then, so it stands
  // there once however often he gets more.
  if (stock == 0) AddOwnedTool(id);
  GamePrefs::SetDigFoodCount(id, stock += count);
}

void Dig_DataController::ConsumeFood(int id, int count) {
  int& stock = s_foodStock[id];
  if (stock == 0) return;
  // Eating three of two leaves 0, not -1, and takes the food off the list.
  GamePrefs::SetDigFoodCount(id, stock = std::max(stock - count, 0));
  if (stock == 0) RemoveOwnedTool(id);
}

void Dig_DataController::ClearFood() {
  // The keys of the map tell which counts to store as 0, so it is emptied afterwards. The ids stay
  // in s_ownedTools until ResetOwnedTools().
  for (const auto& [id, count] : s_foodStock) GamePrefs::SetDigFoodCount(id, 0);
  s_foodStock.clear();
}

// --- Finds ---

void Dig_DataController::SetItemCount(int item, int count) {
  GamePrefs::SetDigItemState(item, s_itemCounts[static_cast<std::size_t>(item)] = count);
}

int Dig_DataController::GetFoundItemsValue() {
  int value = 0;
  for (std::size_t i = 0; i < s_itemCounts.size(); ++i) value += s_itemCounts[i] * Items()[i].price;
  return value;
}

void Dig_DataController::ResetItems() {
  const int last = static_cast<int>(s_itemCounts.size()) - 1;
  for (int i = 0; i <= last; ++i) SetItemCount(i, i == last ? kFirstFinds : 0);
}

void Dig_DataController::DispatchByItemKind(const Dig_ItemTool_SO* tool, const ByKind& actions) {
  const auto run = [tool]<class Kind>(const std::function<void(const Kind&)>& action) {
    const auto* kind = dynamic_cast<const Kind*>(tool);
    if (kind && action) action(*kind);
    return kind != nullptr;
  };
  // The first kind that fits ends the search, even if its action is missing. So the last action
  // runs just for null and for a tool of none of the three kinds.
  if (!run(actions.shovel) && !run(actions.bag) && !run(actions.food) && actions.other) actions.other();
}
