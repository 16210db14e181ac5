#include "engine/program/Options.h"

#include "engine/data/Texts.h"

#include <algorithm>
#include <fmt/format.h>
#include <functional>
#include <limits>
#include <map>

namespace {

template <class Number>
Number Checked(const std::string& text, std::optional<Number> number) {
  if (number && *number >= 0 && *number <= std::numeric_limits<Number>::max()) return *number;
  throw UsageError("'" + text + "' is no number from 0 up");
}

// A file that is going to be written needs a folder that is there: better said now than after an hour's run.
std::filesystem::path Writable(const std::string& text) {
  const std::filesystem::path file = text;
  std::error_code none;
  if (text.empty() || std::filesystem::is_directory(file, none) ||
      !std::filesystem::is_directory(std::filesystem::absolute(file).parent_path(), none))
    throw UsageError("the file '" + text + "' can't be written there");
  return file;
}

std::filesystem::path Readable(const std::string& text) {
  std::error_code none;
  if (!std::filesystem::is_regular_file(text, none)) throw UsageError("there is no file '" + text + "'");
  return text;
}

}  // namespace

Options Options::Read(std::span<char* const> arguments) {
  Options options;
  const std::map<std::string, std::function<void()>> flags = {
      {"--headless", [&] { options.headless = true; }},
      {"--stats", [&] { options.stats = true; }},
  };
  const std::map<std::string, std::function<void(const std::string&)>> values = {
      {"--scene", [&](const std::string& text) { options.scene = text; }},
      {"--seconds", [&](const std::string& text) { options.seconds = Checked(text, ParseFloat(text)); }},
      {"--tape", [&](const std::string& text) { options.tape = Readable(text); }},
      {"--screenshot", [&](const std::string& text) { options.screenshot = Writable(text); }},
      {"--seed", [&](const std::string& text) { options.seed = Checked(text, ParseInt64(text)); }},
      {"--save", [&](const std::string& text) { options.save = Writable(text); }},
      {"--size",
       [&](const std::string& text) {
         const std::vector<int> size = SplitNumbers(text, 'x');
         if (size.size() != 2 || std::ranges::min(size) < 1 || std::ranges::max(size) > 8192)
           throw UsageError("'" + text + "' is no size like 720x1280");
         options.width = size[0];
         options.height = size[1];
       }},
  };
  for (std::size_t i = 0; i < arguments.size(); ++i) {
    const std::string name = arguments[i];
    if (const auto flag = flags.find(name); flag != flags.end()) {
      flag->second();
    } else if (const auto value = values.find(name); value == values.end()) {
      throw UsageError("there is no option '" + name +
                       "'; known are --scene --headless --seconds --tape --screenshot --seed --save --size --stats");
    } else if (++i == arguments.size()) {
      throw UsageError(name + " needs a value");
    } else {
      value->second(arguments[i]);
    }
  }
  return options;
}
