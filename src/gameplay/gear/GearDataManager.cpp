/*
 * Holds two lists for the current mini-game: the entries that others ask for, and the records that
 * are stored as JSON. Load joins them by id, where a stored record outweighs the default in the
 * gear data. Unlock changes an entry, copies it into its record and writes the whole save. Load
 * only adds entries, so Init has to empty both lists before another mini-game loads its own.
 */
#include "gameplay/gear/GearDataManager.h"

#include "core/saves/GamePrefs.h"
#include "engine/program/Log.h"

namespace {

// As it is stored.
struct GearSaveData {
  std::string id;
  int unlock = 0;  // 1: unlocked
};
struct GearSaveContainer {
  int vs = 1;
  std::vector<GearSaveData> gears;
};

// A deque, because adding at its end leaves earlier elements in place: pointers from GetEntry
// survive another Load.
std::deque<GearEntry> g_entries;
GearSaveContainer g_save;

const GearSaveData* FindRecord(const std::string& id) {
  const auto found = std::ranges::find(g_save.gears, id, &GearSaveData::id);
  return found == g_save.gears.end() ? nullptr : &*found;
}

void Record(const GearEntry& entry) {
  const int unlock = entry.IsUnlocked ? 1 : 0;
  const auto found = std::ranges::find(g_save.gears, entry.Data->id, &GearSaveData::id);
  if (found != g_save.gears.end())
    found->unlock = unlock;
  else
    g_save.gears.push_back({entry.Data->id, unlock});
}

void WriteSave() { GamePrefs::SetGearSaveJson(ToJson(g_save)); }

// False: there is nothing yet, or nothing that makes sense. That is put aside, so that it can still be looked into.
bool ReadSave() {
  const std::string text = GamePrefs::GetGearSaveJson();
  GearSaveContainer read;
  if (text.empty()) return false;
  if (!FromJson(text, read)) {
    GamePrefs::SetDamagedGearSaveJson(text);
    return false;
  }
  // Only the list is taken over; vs keeps the mini-game that Init has set.
  g_save.gears = std::move(read.gears);
  return true;
}

}  // namespace

void GearDataManager::Init() {
  g_entries.clear();
  g_save = {.vs = GamePrefs::CurrentMinigame};
}

void GearDataManager::Load(const Asset<GearDataManager_SO>& gears) {
  if (!gears) return Log::Error("the gears of the mini-game {} are missing", GamePrefs::CurrentMinigame);
  const bool saved = ReadSave();
  for (const GearData_SO& gear : gears->gearsData) {
    // Loading again doesn't reset a known gear, and of two with one id the first counts.
    if (GetEntry(gear.id)) continue;
    const GearSaveData* record = FindRecord(gear.id);
    g_entries.push_back({record ? record->unlock == 1 : gear.gearsData.Unlocked, &gear});
  }
  if (!saved) Save();
}

void GearDataManager::Unlock(const std::string& id) {
  GearEntry* entry = GetEntry(id);
  // The exchange returns the old value, so unlocking twice writes only once.
  if (!entry || std::exchange(entry->IsUnlocked, true)) return;
  Record(*entry);
  WriteSave();
}

void GearDataManager::Save() {
  for (const GearEntry& entry : g_entries) Record(entry);
  WriteSave();
}

GearEntry* GearDataManager::GetEntry(const std::string& id) {
  const auto found = std::ranges::find(g_entries, id, [](const GearEntry& entry) { return entry.Data->id; });
  return found == g_entries.end() ? nullptr : &*found;
}

const std::deque<GearEntry>& GearDataManager::GetEntries() { return g_entries; }
