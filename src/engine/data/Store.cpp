/*
 * Keeps named ints, floats and texts in memory and saves them to an SQLite file. Open loads it
 * through Use, which checks pages, version and sum before the globals take it over; a damaged file
 * is set aside, and its copy or else an empty store takes its place. Setters only change g_values
 * and list the entry in g_changed; Commit writes that list and the new sum, and Flush also merges
 * them into the main file. When a scene is gone, Flush runs first, and WriteCopy then makes the
 * second copy from memory.
 */
#include "engine/data/Store.h"

#include "engine/program/Log.h"
#include "engine/program/Loop.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <fstream>
#include <memory>
#include <sqlite3.h>
#include <stdexcept>
#include <unistd.h>
#include <unordered_map>
#include <utility>
#include <variant>
#include <vector>

namespace {

using Value = std::variant<int, float, std::string>;

struct HashText {
  using is_transparent = void;
  std::size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};
struct Stored {
  Value value;
  bool changed = false;  // since the last commit
  uint64_t sum = 0;      // of what the file holds
};
using Values = std::unordered_map<std::string, Stored, HashText, std::equal_to<>>;

struct CloseDatabase {
  void operator()(sqlite3* database) const { sqlite3_close(database); }
};
struct EndStatement {
  void operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }
};
using Database = std::unique_ptr<sqlite3, CloseDatabase>;
using Statement = std::unique_ptr<sqlite3_stmt, EndStatement>;

class StoreError : public std::runtime_error {
 public:
  // SQLite puts details in the higher bits; the low byte is the plain code: 517, a kind of busy,
  // becomes 5, SQLITE_BUSY.
  StoreError(int error, const char* text) : std::runtime_error(text), code(error & 0xff) {}
  const int code;
};

// How the values are laid out in the file. A program refuses what a newer one has laid out.
constexpr int kVersion = 1;
constexpr int kMostVersions = 1000;  // a higher number is damage
// The value column has no type, so SQLite keeps integers, reals and texts as they were bound, and
// ReadAll can tell them apart.
constexpr const char* kLayout = "CREATE TABLE IF NOT EXISTS store (key TEXT PRIMARY KEY, value) WITHOUT ROWID";
constexpr const char* kWrite = "INSERT OR REPLACE INTO store VALUES (?, ?)";
// Under this key stands what all others add up to: it tells of damage that left the pages readable.
const std::string kSum = "(sum)";

Values g_values;
uint64_t g_sum = 0;
// These point into g_values, whose entries stay put when the map grows; no single entry may be
// erased while it is listed here.
std::vector<Values::value_type*> g_changed;
std::filesystem::path g_copy;  // the second copy, for the day on which the file is damaged
bool g_copyIsOld = false;
Database g_database;
Statement g_write;
bool g_failing = false;

// Hashes the key, the kind and the value. Without the kind, int 0 and float 0 would look alike, as
// their bytes are the same. The sums of entries are added with wrap-around, so the order of the
// map doesn't matter.
uint64_t SumOf(std::string_view key, const Value& value) {
  uint64_t sum = 14695981039346656037u;
  const auto add = [&sum](const void* bytes, std::size_t count) {
    for (std::size_t i = 0; i < count; ++i) sum = (sum ^ static_cast<const uint8_t*>(bytes)[i]) * 1099511628211u;
  };
  add(key.data(), key.size());
  const std::size_t kind = value.index();
  add(&kind, 1);
  if (const auto* text = std::get_if<std::string>(&value))
    add(text->data(), text->size());
  else
    std::visit([&](const auto& number) { add(&number, sizeof(number)); }, value);
  return sum;
}

void Check(sqlite3* database, int result) {
  if (result != SQLITE_OK && result != SQLITE_DONE && result != SQLITE_ROW)
    throw StoreError(result, database ? sqlite3_errmsg(database) : sqlite3_errstr(result));
}

void Execute(sqlite3* database, const char* statement) {
  Check(database, sqlite3_exec(database, statement, nullptr, nullptr, nullptr));
}

Statement Prepare(sqlite3* database, const char* text) {
  sqlite3_stmt* statement = nullptr;
  Check(database, sqlite3_prepare_v2(database, text, -1, &statement, nullptr));
  return Statement(statement);
}

// The latest changes are in a file beside the store until they are merged. A damaged store must be left as it is.
void MergeWhenClosed(sqlite3* database, bool merge) {
  sqlite3_db_config(database, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, merge ? 0 : 1, nullptr);
}

int64_t Ask(sqlite3* database, const char* question) {
  const Statement answer = Prepare(database, question);
  Check(database, sqlite3_step(answer.get()));
  return sqlite3_column_int64(answer.get(), 0);
}

Database Connect(const std::filesystem::path& file) {
  constexpr int kPatience = 2000;  // milliseconds: backups read the file now and then
  sqlite3* opened = nullptr;
  const int result = sqlite3_open(file.c_str(), &opened);
  // SQLite may hand out a handle even when opening fails, and that has to be closed, too: it gets
  // its owner before the check can throw.
  Database database(opened);
  Check(opened, result);
  sqlite3_busy_timeout(opened, kPatience);
  MergeWhenClosed(opened, false);
  Execute(opened, "PRAGMA locking_mode = EXCLUSIVE");  // nobody else writes while we do
  return database;
}

void CheckPages(sqlite3* database) {
  const Statement check = Prepare(database, "PRAGMA quick_check(1)");
  Check(database, sqlite3_step(check.get()));
  const auto* found = reinterpret_cast<const char*>(sqlite3_column_text(check.get(), 0));
  if (!found || std::string_view(found) != "ok") throw StoreError(SQLITE_CORRUPT, "some of its pages are broken");
}

std::string TextOf(sqlite3_stmt* row, int column) {
  const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(row, column));
  return {text ? text : "", static_cast<std::size_t>(sqlite3_column_bytes(row, column))};
}

Values ReadAll(sqlite3* database) {
  Values values;
  const Statement rows = Prepare(database, "SELECT key, value FROM store");
  int result;
  while ((result = sqlite3_step(rows.get())) == SQLITE_ROW) {
    sqlite3_stmt* row = rows.get();
    Value& value = values[TextOf(row, 0)].value;
    switch (sqlite3_column_type(row, 1)) {
      case SQLITE_INTEGER: value = sqlite3_column_int(row, 1); break;
      case SQLITE_FLOAT: value = static_cast<float>(sqlite3_column_double(row, 1)); break;
      default: value = TextOf(row, 1);
    }
  }
  Check(database, result);
  return values;
}

void BindText(sqlite3_stmt* write, int place, const std::string& text) {
  // SQLITE_STATIC makes no copy: the text must live until the statement has been stepped. Write
  // steps it before it returns, and binds both places anew each time.
  sqlite3_bind_text(write, place, text.data(), static_cast<int>(text.size()), SQLITE_STATIC);
}

void Write(sqlite3* database, sqlite3_stmt* write, const std::string& key, const Value& value) {
  BindText(write, 1, key);
  if (const int* number = std::get_if<int>(&value))
    sqlite3_bind_int(write, 2, *number);
  else if (const float* real = std::get_if<float>(&value))
    sqlite3_bind_double(write, 2, *real);
  else
    BindText(write, 2, std::get<std::string>(value));
  const int result = sqlite3_step(write);
  // The reset comes before the check can throw, so the shared statement is ready for the next try.
  sqlite3_reset(write);
  Check(database, result);
}

void Use(const std::filesystem::path& file) {
  Database database = Connect(file);
  CheckPages(database.get());
  const int64_t version = Ask(database.get(), "PRAGMA user_version");
  // This is no StoreError, so Open passes it on instead of setting the file aside. Version 7 stops
  // here; 5000 is taken for a damaged number and is overwritten with 1 below if the values pass.
  if (version > kVersion && version < kMostVersions)
    throw std::runtime_error("a newer version of the game has written it");
  // An empty database would pass for a new game and hide the copy, so it counts as damage where
  // there is a copy.
  if (std::filesystem::exists(g_copy) && !Ask(database.get(), "SELECT count(*) FROM sqlite_schema"))
    throw StoreError(SQLITE_CORRUPT, "it is empty");

  // What is committed outlives the process, however it ends.
  Execute(database.get(), "PRAGMA journal_mode = WAL");
  Execute(database.get(), "PRAGMA synchronous = NORMAL");
  Execute(database.get(), "BEGIN IMMEDIATE");
  Execute(database.get(), kLayout);
  Values values = ReadAll(database.get());
  // Taken out, so that the sum neither counts itself nor shows up among the game's values.
  const auto sumThere = values.extract(kSum);
  uint64_t sum = 0;
  for (auto& [key, stored] : values) sum += stored.sum = SumOf(key, stored.value);
  // A sum that is there must match. A missing one is damage only at version 1: a file just made
  // has version 0 and no sum, passes, and gets the sum "0". It is text because 64 unsigned bits
  // fit neither SQLite's integers nor an int.
  if (sumThere ? sumThere.mapped().value != Value(std::to_string(sum)) : version == kVersion)
    throw StoreError(SQLITE_CORRUPT, "some of its values have changed");
  Statement write = Prepare(database.get(), kWrite);
  if (!sumThere || version != kVersion) {  // a full disk must not stop the start of a game that is whole
    Write(database.get(), write.get(), kSum, std::to_string(sum));
    Execute(database.get(), fmt::format("PRAGMA user_version = {}", kVersion).c_str());
  }
  Execute(database.get(), "COMMIT");
  MergeWhenClosed(database.get(), true);

  g_database = std::move(database);
  g_write = std::move(write);
  g_values = std::move(values);
  g_sum = sum;
}

bool IsDamage(const StoreError& error, const std::filesystem::path& file) {
  switch (error.code) {
    case SQLITE_CORRUPT:
    case SQLITE_NOTADB:
    case SQLITE_ERROR: return true;                                // it doesn't find what belongs there
    case SQLITE_READONLY: return access(file.c_str(), W_OK) == 0;  // only the file itself says that it is
    default: return false;
  }
}

void SetAside(const std::filesystem::path& file, const char* reason) {
  std::filesystem::path aside;
  int number = 0;
  do aside = file.string() + ".damaged" + std::to_string(++number);
  while (std::filesystem::exists(aside));
  std::filesystem::rename(file, aside);
  // The side files move along under the new name: they may hold the latest changes, and mustn't be
  // applied to the store that takes this place. A missing one is no error.
  for (const char* part : {"-wal", "-shm"}) {
    std::error_code missing;
    std::filesystem::rename(file.string() + part, aside.string() + part, missing);
  }
  Log::Warning("the saved game is damaged ({}). It was kept as {}, and {}.", reason, aside.string(),
               std::filesystem::exists(g_copy) ? "the game goes on from its copy" : "a new one is begun");
}

// It has no damage of the file in it, as it is made from what is in memory.
std::filesystem::path CopyOf(const std::filesystem::path& file) { return file.string() + ".copy"; }

// Relies on Flush having run just before: g_values then holds nothing uncommitted, and g_sum fits
// it. After a failed commit it wouldn't, so g_failing stops it.
void WriteCopy() {
  if (!g_database || g_failing || !g_copyIsOld) return;
  // Built under another name and renamed when complete, so the former copy stays until then.
  const std::filesystem::path next = g_copy.string() + ".new";
  try {
    std::filesystem::remove(next);
    {
      const Database database = Connect(next);
      Execute(database.get(), "PRAGMA journal_mode = OFF");
      Execute(database.get(), "BEGIN");
      Execute(database.get(), kLayout);
      const Statement write = Prepare(database.get(), kWrite);
      for (const auto& [key, stored] : g_values) Write(database.get(), write.get(), key, stored.value);
      Write(database.get(), write.get(), kSum, std::to_string(g_sum));
      Execute(database.get(), fmt::format("PRAGMA user_version = {}", kVersion).c_str());
      Execute(database.get(), "COMMIT");
    }
    std::filesystem::rename(next, g_copy);
    g_copyIsOld = false;
  } catch (const std::exception& error) {
    Log::Warning("the saved game has no new copy: {}", error.what());
  }
}

template <class T>
const T* Find(std::string_view key) {
  const auto found = g_values.find(key);
  // A value of another type gives null, so GetInt on a stored float returns what was given for
  // absent.
  return found == g_values.end() ? nullptr : std::get_if<T>(&found->second.value);
}

template <class T>
void Set(std::string_view key, T value) {
  const T* before = Find<T>(key);
  if (before && *before == value) return;
  auto found = g_values.find(key);
  if (found == g_values.end()) found = g_values.emplace(key, Stored{}).first;
  found->second.value = std::move(value);
  // Listed once per commit, however often it changes; twice, and Commit would count its difference
  // twice in the sum.
  if (!std::exchange(found->second.changed, true)) g_changed.push_back(&*found);
}

// The device itself may take its time: best while a scene changes.
const bool g_joined = (Loop::Join(Turn::SceneGone,
                                  [] {
                                    Store::Flush();
                                    WriteCopy();
                                  }),
                       true);

}  // namespace

int Store::GetInt(std::string_view key, int absent) {
  const int* found = Find<int>(key);
  return found ? *found : absent;
}
float Store::GetFloat(std::string_view key, float absent) {
  const float* found = Find<float>(key);
  return found ? *found : absent;
}
std::string Store::GetText(std::string_view key, std::string_view absent) {
  const std::string* found = Find<std::string>(key);
  return found ? *found : std::string(absent);
}
bool Store::Has(std::string_view key) { return g_values.find(key) != g_values.end(); }

void Store::SetInt(std::string_view key, int value) { Set(key, value); }
void Store::SetFloat(std::string_view key, float value) {
  // SQLite stores NaN as NULL, which ReadAll would take for an empty text, and the sum would no
  // longer match at the next start.
  if (std::isnan(value))
    Log::Error("'{}' wasn't stored: it is no number", key);
  else
    Set(key, value);
}
void Store::SetText(std::string_view key, std::string_view value) { Set(key, std::string(value)); }

void Store::Open(const std::filesystem::path& file) {
  Close();
  g_copy = CopyOf(file);
  g_copyIsOld = true;
  try {
    // Each round opens a store, throws or sets a damaged one aside. At worst the file goes first,
    // then the copy that was renamed into its place, and the third round makes a new store.
    while (!g_database) {
      if (!std::filesystem::exists(file) && std::filesystem::exists(g_copy)) {
        std::filesystem::remove(file.string() + "-wal");  // it belongs to a file that is gone
        std::filesystem::rename(g_copy, file);
      }
      try {
        Use(file);
      } catch (const StoreError& error) {
        if (!IsDamage(error, file)) throw;
        SetAside(file, error.what());
      }
    }
  } catch (const std::exception& error) {
    const auto* failure = dynamic_cast<const StoreError*>(&error);
    const bool busy = failure && failure->code == SQLITE_BUSY;
    throw std::runtime_error(fmt::format("the saved game {} can't be used: {}", file.string(),
                                         busy ? "another running game has it" : error.what()));
  }
}

bool Store::IsSavedGame(const std::filesystem::path& file) {
  constexpr std::string_view kBeginning = "SQLite format 3";
  return std::ranges::any_of(std::array{file, CopyOf(file)}, [&](const std::filesystem::path& one) {
    // A file that is missing or too short leaves spaces in here, and these don't match.
    std::string beginning(kBeginning.size(), ' ');
    std::ifstream(one, std::ios::binary).read(beginning.data(), static_cast<std::streamsize>(beginning.size()));
    return beginning == kBeginning;
  });
}

void Store::Close() {
  Flush();
  if (g_database && !g_changed.empty()) Log::Error("the latest changes to the saved game are lost");
  // The statement goes first: sqlite3_close refuses while one is open.
  g_write.reset();
  g_database.reset();
  g_values.clear();
  g_changed.clear();
  g_sum = 0;
  g_failing = false;
}

// Writes values and sum in one transaction, so the file never has one without the other. Without
// an open database the marks are just dropped, and the values live in memory only.
void Store::Commit() {
  if (g_changed.empty()) return;
  if (g_database) {
    uint64_t sum = g_sum;
    // Only the difference is added: from a total of 100, an entry going from 30 to 45 makes 115. A
    // new key takes off 0, and unsigned wrap-around keeps it right when a sum gets lower.
    for (const auto* entry : g_changed) sum += SumOf(entry->first, entry->second.value) - entry->second.sum;
    try {
      Execute(g_database.get(), "BEGIN");
      for (const auto* entry : g_changed) Write(g_database.get(), g_write.get(), entry->first, entry->second.value);
      Write(g_database.get(), g_write.get(), kSum, std::to_string(sum));
      Execute(g_database.get(), "COMMIT");
      g_sum = sum;
      g_copyIsOld = true;
      g_failing = false;
    } catch (const StoreError& error) {
      // A full disk, most likely. What has changed is kept for the next try.
      if (!std::exchange(g_failing, true)) Log::Error("the game can't be saved: {}", error.what());
      // The result is ignored, as SQLite may have rolled back by itself after the error.
      sqlite3_exec(g_database.get(), "ROLLBACK", nullptr, nullptr, nullptr);
      return;
    }
  }
  for (auto* entry : g_changed) {
    entry->second.changed = false;
    entry->second.sum = SumOf(entry->first, entry->second.value);
  }
  g_changed.clear();
}

void Store::Flush() {
  Commit();
  // Merges the commits into the main file and empties the one beside it. If that fails, they stay
  // there and are still read at the next start.
  if (g_database) sqlite3_wal_checkpoint_v2(g_database.get(), nullptr, SQLITE_CHECKPOINT_TRUNCATE, nullptr, nullptr);
}
