/*
 * Parses a JSON text and hands it to a reader as a tree of places, each checking the type of its
 * value before giving it out. A place points to its parent, the parsed tree and the source, all on
 * the stack of Read and the loops below it, so none may be kept after the call that received it.
 * Failing walks up the parents to spell out where the value stands.
 */
#include "engine/data/DataPlace.h"

#include <fmt/format.h>

#include <nlohmann/json.hpp>

using Json = nlohmann::ordered_json;

namespace {
const Json& Value(const void* json) { return *static_cast<const Json*>(json); }
}  // namespace

void DataPlace::Read(std::string_view text, std::string source, Unknown unknown, const Reader& read) {
  Json json;
  try {
    // The two flags keep exceptions on and let comments pass.
    json = Json::parse(text, nullptr, true, true);
  } catch (const Json::exception& error) {
    const std::string_view what = error.what();  // "[json.exception...] number overflow parsing ..."
    throw DataError(source + ": " + std::string(what.substr(what.find("] ") + 2)));
  }
  const Source from{std::move(source), unknown};
  read(DataPlace(&json, from));
}

bool DataPlace::IsNone() const { return Value(m_json).is_null(); }
bool DataPlace::IsText() const { return Value(m_json).is_string(); }
bool DataPlace::IsList() const { return Value(m_json).is_array(); }

bool DataPlace::Flag() const {
  if (!Value(m_json).is_boolean()) Expected("true or false");
  return Value(m_json).get<bool>();
}

double DataPlace::Number() const {
  if (!Value(m_json).is_number()) Expected("a number");
  return Value(m_json).get<double>();
}

int64_t DataPlace::WholeNumber(int64_t least, int64_t most) const {
  if (!Value(m_json).is_number_integer()) Expected("a whole number");
  const auto number = Value(m_json).get<int64_t>();
  // An unsigned number above the signed maximum turns negative here: 18446744073709551615 becomes
  // -1, which a range from -1 would let through.
  const bool wrapped = Value(m_json).is_number_unsigned() && number < 0;
  if (number < least || number > most || wrapped) Expected(fmt::format("a number from {} to {}", least, most).c_str());
  return number;
}

const std::string& DataPlace::Text() const {
  if (!IsText()) Expected("a text");
  return Value(m_json).get_ref<const std::string&>();
}

void DataPlace::ForEachInList(const Reader& visit) const {
  if (!IsList()) Expected("a list");
  std::size_t index = 0;
  for (const Json& element : Value(m_json)) visit(DataPlace(&element, *this, nullptr, index++));
}

std::size_t DataPlace::Count() const {
  if (!IsList()) Expected("a list");
  return Value(m_json).size();
}

void DataPlace::ForEachKey(const std::function<void(const std::string&, const DataPlace&)>& visit) const {
  if (!Value(m_json).is_object()) Expected("a record in braces");
  for (const auto& [key, value] : Value(m_json).items()) visit(key, DataPlace(&value, *this, &key, 0));
}

// Built from the root down: "gears", then "gears[2]", then "gears[2].price". The root adds
// nothing, so no dot precedes the first key.
std::string DataPlace::Path() const {
  if (!m_parent) return "";
  const std::string before = m_parent->Path();
  if (!m_key) return fmt::format("{}[{}]", before, m_index);
  return before.empty() ? *m_key : before + "." + *m_key;
}

void DataPlace::Fail(const std::string& reason) const {
  const std::string path = Path();
  throw DataError(fmt::format("{}{}{}: {}", m_source->name, path.empty() ? "" : ", ", path, reason));
}

void DataPlace::UnknownKey(const std::string& known) const {
  // Where unknown keys are left out this returns, and the caller goes on.
  if (m_source->unknown == Unknown::Refused) Fail("there is no such key; known are " + known);
}

void DataPlace::Expected(const char* what) const {
  constexpr std::size_t kLongest = 40;
  // The replace handler keeps bad UTF-8 from throwing an error of its own.
  std::string found = Value(m_json).dump(-1, ' ', false, Json::error_handler_t::replace);
  if (found.size() > kLongest) found = found.substr(0, kLongest) + "...";
  Fail(fmt::format("expected {}, not {}", what, found));
}
