#include "engine/data/Store.h"

#include "engine/program/Log.h"
#include "engine/program/Loop.h"

#include <cmath>
#include <memory>
#include <sqlite3.h>
#include <stdexcept>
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
  StoreError(int error, const char* text) : std::runtime_error(text), code(error & 0xff) {}
  const int code;
};

Values g_values;
std::vector<Values::value_type*> g_changed;
Database g_database;
Statement g_write;
bool g_failing = false;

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

Database OpenDatabase(const std::filesystem::path& file) {
  sqlite3* opened = nullptr;
  const int result = sqlite3_open(file.c_str(), &opened);
  Database database(opened);
  Check(opened, result);
  MergeWhenClosed(opened, false);
  // What is committed outlives the process, however it ends; and nobody else writes while we do.
  Execute(opened, "PRAGMA locking_mode = EXCLUSIVE");
  Execute(opened, "PRAGMA journal_mode = WAL");
  Execute(opened, "PRAGMA synchronous = NORMAL");
  Execute(opened,
          "BEGIN IMMEDIATE; CREATE TABLE IF NOT EXISTS store (key TEXT PRIMARY KEY, value) WITHOUT ROWID; COMMIT");
  const Statement check = Prepare(opened, "PRAGMA quick_check(1)");
  Check(opened, sqlite3_step(check.get()));
  const auto* found = reinterpret_cast<const char*>(sqlite3_column_text(check.get(), 0));
  if (!found || std::string_view(found) != "ok") throw StoreError(SQLITE_CORRUPT, "some of its pages are broken");
  return database;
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

void SetAside(const std::filesystem::path& file, const char* reason) {
  std::filesystem::path aside;
  int number = 0;
  do aside = file.string() + ".damaged" + std::to_string(++number);
  while (std::filesystem::exists(aside));
  std::filesystem::rename(file, aside);
  for (const char* part : {"-wal", "-shm"}) {
    std::error_code missing;
    std::filesystem::rename(file.string() + part, aside.string() + part, missing);
  }
  Log::Warning("the saved game is damaged ({}). It was kept as {}, and a new one is begun.", reason, aside.string());
}

void BindText(int place, const std::string& text) {
  sqlite3_bind_text(g_write.get(), place, text.data(), static_cast<int>(text.size()), SQLITE_STATIC);
}

void Write(const std::string& key, const Value& value) {
  BindText(1, key);
  if (const int* number = std::get_if<int>(&value))
    sqlite3_bind_int(g_write.get(), 2, *number);
  else if (const float* real = std::get_if<float>(&value))
    sqlite3_bind_double(g_write.get(), 2, *real);
  else
    BindText(2, std::get<std::string>(value));
  const int result = sqlite3_step(g_write.get());
  sqlite3_reset(g_write.get());
  Check(g_database.get(), result);
}

template <class T>
const T* Find(std::string_view key) {
  const auto found = g_values.find(key);
  return found == g_values.end() ? nullptr : std::get_if<T>(&found->second.value);
}

template <class T>
void Set(std::string_view key, T value) {
  const T* before = Find<T>(key);
  if (before && *before == value) return;
  auto found = g_values.find(key);
  if (found == g_values.end()) found = g_values.emplace(key, Stored{}).first;
  found->second.value = std::move(value);
  if (!std::exchange(found->second.changed, true)) g_changed.push_back(&*found);
}

// The device itself may take its time: best while a scene changes.
const bool g_joined = (Loop::Join(Turn::SceneGone, Store::Flush), true);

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
  if (std::isnan(value))
    Log::Error("'{}' wasn't stored: it is no number", key);
  else
    Set(key, value);
}
void Store::SetText(std::string_view key, std::string_view value) { Set(key, std::string(value)); }

void Store::Open(const std::filesystem::path& file) {
  Close();
  try {
    try {
      g_database = OpenDatabase(file);
      g_values = ReadAll(g_database.get());
    } catch (const StoreError& error) {
      if (error.code != SQLITE_CORRUPT && error.code != SQLITE_NOTADB) throw;
      g_database.reset();
      SetAside(file, error.what());
      g_database = OpenDatabase(file);
    }
    MergeWhenClosed(g_database.get(), true);
    g_write = Prepare(g_database.get(), "INSERT OR REPLACE INTO store VALUES (?, ?)");
  } catch (const std::exception& error) {
    const auto* failure = dynamic_cast<const StoreError*>(&error);
    const bool busy = failure && failure->code == SQLITE_BUSY;
    Close();
    throw std::runtime_error(fmt::format("the saved game {} can't be used: {}", file.string(),
                                         busy ? "another running game has it" : error.what()));
  }
}

void Store::Close() {
  Flush();
  if (g_database && !g_changed.empty()) Log::Error("the latest changes to the saved game are lost");
  g_write.reset();
  g_database.reset();
  g_values.clear();
  g_changed.clear();
  g_failing = false;
}

void Store::Commit() {
  if (g_changed.empty()) return;
  if (g_database) {
    try {
      Execute(g_database.get(), "BEGIN");
      for (const auto* entry : g_changed) Write(entry->first, entry->second.value);
      Execute(g_database.get(), "COMMIT");
      g_failing = false;
    } catch (const StoreError& error) {
      // A full disk, most likely. What has changed is kept for the next try.
      if (!std::exchange(g_failing, true)) Log::Error("the game can't be saved: {}", error.what());
      sqlite3_exec(g_database.get(), "ROLLBACK", nullptr, nullptr, nullptr);
      return;
    }
  }
  for (auto* entry : g_changed) entry->second.changed = false;
  g_changed.clear();
}

void Store::Flush() {
  Commit();
  if (g_database) sqlite3_wal_checkpoint_v2(g_database.get(), nullptr, SQLITE_CHECKPOINT_TRUNCATE, nullptr, nullptr);
}
