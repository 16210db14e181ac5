/*
 * Keeps which pickaxes are owned, twice: in g_records for those who ask, and in g_save as it is
 * stored. An id is a place in the data list, so inserting or reordering pickaxes there would
 * change what players own. Init empties both for the mini-game that starts, Load rebuilds the
 * records and applies the save to them, and Unlock changes both and writes.
 */
#include "gameplay/gear/Lucky_PickaxeDataController.h"

#include "core/saves/MiniGamePrefs.h"
#include "engine/program/Log.h"

namespace {

// As it is stored.
struct PickaxeSaveData {
  int id = 0;
  int buy = 0;  // 1: owned
};
struct PickaxeSaveContainer {
  int vs = 1;
  std::vector<PickaxeSaveData> pickaxes;
};

std::vector<Lucky_PickaxeRecord> g_records;
PickaxeSaveContainer g_save;

void WriteSave() { GamePrefs::SetPickaxeSaveJson(ToJson(g_save)); }

// False: there is nothing yet, or nothing that makes sense. That is put aside, so that it can still be looked into.
bool ReadSave() {
  const std::string text = GamePrefs::GetPickaxeSaveJson();
  PickaxeSaveContainer read;
  if (text.empty()) return false;
  if (!FromJson(text, read)) {
    MiniGamePrefs::SetTextFor("pickaxes_damaged", GamePrefs::CurrentMinigame, text);
    return false;
  }
  g_save.pickaxes = std::move(read.pickaxes);
  return true;
}

PickaxeSaveData* FindSaved(int id) {
  const auto found = std::ranges::find(g_save.pickaxes, id, &PickaxeSaveData::id);
  return found == g_save.pickaxes.end() ? nullptr : &*found;
}

Lucky_PickaxeRecord* FindRecord(int id) {
  // With five records, 0 to 4 are found; -1 and 5 give none.
  return id >= 0 && id < static_cast<int>(g_records.size()) ? &g_records[static_cast<std::size_t>(id)] : nullptr;
}

}  // namespace

void Lucky_PickaxeDataController::Init() {
  g_records.clear();
  g_save = {.vs = GamePrefs::CurrentMinigame};
}

void Lucky_PickaxeDataController::Load(const Asset<Lucky_PickaxeData_SO>& pickaxes) {
  if (!pickaxes) return Log::Error("the pickaxes of the mini-game {} are missing", GamePrefs::CurrentMinigame);
  const bool saved = ReadSave();
  if (!saved) g_save.pickaxes.clear();  // those of another mode
  // Records are rebuilt on each Load, so pointers from GetPickaxe don't outlast it.
  g_records.clear();
  for (const Lucky_PickaxeData& pickaxe : pickaxes->pickaxeData) g_records.push_back({false, &pickaxe});
  // Ids outside the list are passed over, yet stay in g_save and are written back with it.
  for (const PickaxeSaveData& entry : g_save.pickaxes)  // of several with one id the last counts
    if (Lucky_PickaxeRecord* record = FindRecord(entry.id)) record->unlocked = entry.buy == 1;
  if (saved) return;
  for (std::size_t i = 0; i < g_records.size(); ++i) g_save.pickaxes.push_back({static_cast<int>(i), 0});
  WriteSave();
}

const Lucky_PickaxeRecord* Lucky_PickaxeDataController::GetPickaxe(int id) { return FindRecord(id); }

void Lucky_PickaxeDataController::Unlock(int id) {
  Lucky_PickaxeRecord* record = FindRecord(id);
  if (!record || std::exchange(record->unlocked, true)) return;
  // A pickaxe that joined the list after the save was written has no entry yet, and the loop below
  // would find nothing to mark.
  if (!FindSaved(id)) g_save.pickaxes.push_back({id, 0});
  // All entries with this id are marked: if only the first of two were, the last would undo it at
  // the next Load.
  for (PickaxeSaveData& entry : g_save.pickaxes)
    if (entry.id == id) entry.buy = 1;
  WriteSave();
}
