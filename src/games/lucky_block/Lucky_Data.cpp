/*
 * Gives the quarry its tables and the player's progress. The tables come from four assets. The
 * equipped pickaxe and the rebirth count are held in statics that Wake fills from GamePrefs and
 * the setters write to both places, while the tutorial step is read from GamePrefs at each call.
 * Lookups by number are clamped to the list, and lookups by type search it.
 */
#include "games/lucky_block/Lucky_Data.h"

#include "core/saves/GamePrefs.h"

namespace {

const Asset<Lucky_MapData_SO> kMap("lucky_blocks");
const Asset<Lucky_PickaxeData_SO> kPickaxes("lucky_pickaxes");
const Asset<Kestrin_StepTutorData_SO> kTutorial("lucky_tutorial");
const Asset<Lucky_RebirthData_SO> kRebirths("lucky_rebirths");

template <class T>
const T& Nearest(const std::vector<T>& list, int index) {
  // Of three entries, 7 gives the last and -1 the first. The list must not be empty, as the upper
  // bound would then be -1, below the lower one.
  return list[static_cast<std::size_t>(std::clamp(index, 0, static_cast<int>(list.size()) - 1))];
}

}  // namespace

void Lucky_DataController::Wake() {
  // A stored id can lie outside the list: with 10 pickaxes, 12 becomes 9. The stored value itself
  // stays as it was.
  s_equippedPickaxe = std::clamp(GamePrefs::GetLuckyEquippedPickaxe(), 0, static_cast<int>(Pickaxes().size()) - 1);
  s_rebirthCount = GamePrefs::GetLuckyRebirthCount();
  Lucky_PickaxeDataController::Init();
  Lucky_PickaxeDataController::Load(kPickaxes);
}

int Lucky_DataController::TutorialStep() { return GamePrefs::GetTutorialStep(); }
// The assignment within the call keeps the static and the stored value equal. The id isn't clamped
// here; Pickaxe does that at lookup.
void Lucky_DataController::SetEquippedPickaxe(int id) { GamePrefs::SetLuckyEquippedPickaxe(s_equippedPickaxe = id); }
void Lucky_DataController::SetRebirthCount(int count) { GamePrefs::SetLuckyRebirthCount(s_rebirthCount = count); }

const Lucky_MapData_SO& Lucky_DataController::Map() { return *kMap; }
const std::vector<Lucky_PickaxeData>& Lucky_DataController::Pickaxes() { return kPickaxes->pickaxeData; }
const Lucky_PickaxeData& Lucky_DataController::Pickaxe(int id) { return Nearest(Pickaxes(), id); }
const std::vector<Kestrin_StepTutorData>& Lucky_DataController::TutorialSteps() { return kTutorial->data; }
const std::vector<std::string>& Lucky_DataController::NeededForRebirth(int rebirth) {
  return Nearest(kRebirths->rebirthData, rebirth).brainrotData;
}

const BlockData& Lucky_DataController::GetBlockData(Lucky_BlockType type) {
  // The lasting blocks are searched first, so they win if a type stands in both lists.
  for (const auto* list : {&kMap->blockData, &kMap->blockDataDynamic})
    if (const auto found = std::ranges::find(*list, type, &BlockData::blockType); found != list->end()) return *found;
  throw std::logic_error(fmt::format("there is no block of the type {}", static_cast<int>(type)));
}

const Lucky_EventAdminData_SO& Lucky_DataController::GetEventData(Brainrot_EventAdminType type) {
  const auto typeOf = [](const auto& event) { return event.creature.eventAdminType; };
  const auto found = std::ranges::find(kMap->eventData, type, typeOf);
  // The table must have an entry for None, since it stands in for each type that isn't found.
  return found != kMap->eventData.end() ? *found
                                        : *std::ranges::find(kMap->eventData, Brainrot_EventAdminType::None, typeOf);
}
