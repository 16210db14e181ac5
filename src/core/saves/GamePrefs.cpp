/*
 * Packs the values that need more than a plain stored line into text, and reads them back. Slot
 * records go through one parser and one writer, which share the separator and the order of the
 * fields. Base slots, held brainrots and boss flags have CurrentMinigame in their key, so it must
 * be right before the call; the Pilferix values have one key for the whole program.
 */
#include "core/saves/GamePrefs.h"

#include "engine/data/Fields.h"
#include "engine/program/Log.h"

#include <algorithm>

namespace {

constexpr char kSeparator = '_';

// Index 3 of "base_slot" in mini-game 2 gives "base_slot/3/2".
std::string SlotKey(const char* key, int index) { return fmt::format("{}/{}/{}", key, index, GamePrefs::CurrentMinigame); }

// An enum value by its name or its number; its first value for anything else.
template <class Enum>
Enum ParseEnum(std::string_view text) {
  if (const auto named = EnumNamed<Enum>(text)) return *named;
  return static_cast<Enum>(ParseInt(text).value_or(0));
}

// A text of another shape is an empty slot.
BrainrotRecord ParseBrainrotRecord(int index, const std::string& key, std::size_t parts) {
  // With 4 parts, "12_1_5_0" reads as id 12, mutation 1, level 5 and event type 0, while "12_1" is
  // an empty slot. An unreadable id empties the record too, but an unreadable level only becomes
  // 0.
  if (index < 0) return {};
  const std::string text = Store::GetText(key);
  const std::vector<std::string_view> pieces = Split(text, kSeparator);
  if (pieces.size() != parts) return {};
  const std::optional<int> id = ParseInt(pieces[0]);
  if (!id) return {};
  BrainrotRecord record{.id = *id, .mutation = ParseEnum<Brainrot_Mutation>(pieces[1])};
  if (parts > 2) {
    record.level = ParseInt(pieces[2]).value_or(0);
    record.eventType = ParseEnum<Brainrot_EventAdminType>(pieces[3]);
  }
  return record;
}

void SaveBrainrotRecord(int index, const std::string& key, const BrainrotRecord& record) {
  if (index < 0) return;
  // The order must match the pieces that ParseBrainrotRecord reads by position.
  const int parts[] = {record.id, static_cast<int>(record.mutation), record.level, static_cast<int>(record.eventType)};
  Store::SetText(key, JoinNumbers(parts, kSeparator));
}

constexpr int kShopItems = 50;

}  // namespace

std::string GamePrefs::Scoped(const char* key) { return ScopedKey(key, CurrentMinigame); }

std::string GamePrefs::GetBossBaseUnlockFlags() { return LoadFlags(Scoped("boss_base_unlocked"), 10); }
void GamePrefs::SetBossBaseUnlockFlags(const std::string& flags) { SaveValue(Scoped("boss_base_unlocked"), flags); }

BrainrotRecord GamePrefs::GetBaseSlotRecord(int index) {
  return ParseBrainrotRecord(index, SlotKey("base_slot", index), 4);
}
void GamePrefs::SetBaseSlotRecord(int index, const BrainrotRecord& record) {
  SaveBrainrotRecord(index, SlotKey("base_slot", index), record);
}
BrainrotRecord GamePrefs::GetHeldBrainrotRecord(int index) {
  return ParseBrainrotRecord(index, SlotKey("held_brainrot", index), 4);
}
void GamePrefs::SetHeldBrainrotRecord(int index, const BrainrotRecord& record) {
  SaveBrainrotRecord(index, SlotKey("held_brainrot", index), record);
}

int64_t GamePrefs::GetPilferixMoney() {
  constexpr const char* kAtFirst = "900";  // for the first two creatures
  const std::string text = Store::GetText("pilferix_money", kAtFirst);
  const std::optional<int64_t> money = ParseInt64(text);
  // The 900 stands in only where nothing is stored; a damaged text doesn't earn it again.
  if (!money) Log::Warning("the stored money '{}' is no number; it reads as 0", text);
  return money.value_or(0);
}
void GamePrefs::SetPilferixMoney(int64_t money) {
  if (money >= 0) Store::SetText("pilferix_money", std::to_string(money));
}

BrainrotRecord GamePrefs::GetPilferixBaseSlot(int index) {
  // Two parts: the level and event type of the result keep their defaults.
  return ParseBrainrotRecord(index, fmt::format("pilferix_base_slot/{}", index), 2);
}
void GamePrefs::SetPilferixBaseSlot(int index, int id, int mutation) {
  if (index >= 0) Store::SetText(fmt::format("pilferix_base_slot/{}", index), JoinNumbers({id, mutation}, kSeparator));
}

std::string GamePrefs::GetBrainrotShopOwnedFlags() { return LoadFlags("pilferix_brainrots_owned", kShopItems); }
void GamePrefs::SetBrainrotShopOwnedFlags(const std::string& flags) { SaveValue("pilferix_brainrots_owned", flags); }
std::string GamePrefs::GetMountShopOwnedFlags() { return LoadFlags("pilferix_mounts_owned", kShopItems); }
void GamePrefs::SetMountShopOwnedFlags(const std::string& flags) { SaveValue("pilferix_mounts_owned", flags); }

// Replacing 1 character at 1 in "000" with "1" gives "010". An index past the end appends: 5 in
// "000" gives "0001". A count that reaches too far stops at the end, and a negative one removes
// nothing, so the text is inserted.
std::string GamePrefs::ReplaceAt(const std::string& text, int index, int count, const std::string& replacement) {
  if (index < 0) return text;  // nothing is chosen
  const auto length = static_cast<int>(text.size());
  const auto from = static_cast<std::size_t>(std::min(index, length));
  const auto to = static_cast<std::size_t>(std::clamp(index + count, 0, length));
  return text.substr(0, from) + replacement + text.substr(std::max(from, to));
}
