/*
 * Writes texts and numbers as JSON and reads stored records, turning a DataError into a warning
 * and false so that a bad text doesn't stop the program.
 */
#include "engine/data/Record.h"

#include "engine/program/Log.h"

#include <fmt/format.h>

#include <cmath>
#include <nlohmann/json.hpp>

namespace records {

void WriteText(std::string& to, std::string_view text) {
  to += nlohmann::json(text).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

// JSON knows no infinity, and a text with one could never be read again.
void WriteNumber(std::string& to, double number) {
  fmt::format_to(std::back_inserter(to), "{}", std::isfinite(number) ? number : 0);
}
// With its own overload 0.1f is written as 0.1; as a double it would be 0.10000000149011612.
void WriteNumber(std::string& to, float number) {
  fmt::format_to(std::back_inserter(to), "{}", std::isfinite(number) ? number : 0);
}

bool ReadStored(std::string_view text, const DataPlace::Reader& read) {
  try {
    DataPlace::Read(text, "a stored record", DataPlace::Unknown::LeftOut, read);
    return true;
  } catch (const DataError& error) {
    Log::Warning("{}", error.what());
    return false;
  }
}

}  // namespace records
