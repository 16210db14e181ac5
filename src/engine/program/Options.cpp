/*
 * Turns the command line into Options by way of a table. All() ties each name to a function that
 * checks the value and writes it into the Options it was given; Read() walks the arguments and
 * calls these, and Help() prints the same table. Wrong input ends in a UsageError.
 */
#include "engine/program/Options.h"

#include "engine/data/Texts.h"

#include <algorithm>
#include <fmt/format.h>
#include <functional>
#include <limits>
#include <vector>

namespace {

// Passes on a number that was parsed, and refuses an empty optional. NaN fails the first
// comparison and infinity the second; 0 passes, -1 doesn't.
template <class Number>
Number Checked(const std::string& text, std::optional<Number> number) {
  if (number && *number >= 0 && *number <= std::numeric_limits<Number>::max()) return *number;
  throw UsageError("'" + text + "' is no number from 0 up");
}

// A file that is going to be written needs a folder that is there: better said now than after an hour's run.
std::filesystem::path Writable(const std::string& text) {
  const std::filesystem::path file = text;
  std::error_code none;
  // absolute() gives a bare name like "a.png" the current folder as its parent; without it the
  // parent would be empty and the name refused.
  if (text.empty() || std::filesystem::is_directory(file, none) ||
      !std::filesystem::is_directory(std::filesystem::absolute(file).parent_path(), none))
    throw UsageError("the file '" + text + "' can't be written there");
  return file;
}

std::filesystem::path Readable(const std::string& text) {
  std::error_code none;
  // With the error code, a path that can't be looked at counts as no file instead of throwing
  // another kind of exception.
  if (!std::filesystem::is_regular_file(text, none)) throw UsageError("there is no file '" + text + "'");
  return text;
}

struct Option {
  const char* name;
  const char* value;  // what it is given; none: nothing
  const char* does;
  std::function<void(const std::string&)> read;
};

// The functions hold a reference to these options, so the table must not be used after they are
// gone.
std::vector<Option> All(Options& options) {
  return {
      {"--scene", "NAME", "starts in this scene instead of the first; a wrong name lists the right ones",
       [&](const std::string& text) { options.scene = text; }},
      {"--headless", "", "no window and no sound: simulates frames as fast as it can",
       [&](const std::string&) { options.headless = true; }},
      {"--seconds", "N", "quits after so much time in the game",
       [&](const std::string& text) { options.seconds = Checked(text, ParseFloat(text)); }},
      {"--tape", "FILE", "plays touches and keys from a script",
       [&](const std::string& text) { options.tape = Readable(text); }},
      {"--screenshot", "FILE", "saves the last frame as a PNG, also headless",
       [&](const std::string& text) { options.screenshot = Writable(text); }},
      {"--seed", "N", "the start of all chance",
       [&](const std::string& text) { options.seed = Checked(text, ParseInt64(text)); }},
      {"--save", "FILE", "plays another saved game, made if it isn't there",
       [&](const std::string& text) { options.save = Writable(text); }},
      {"--size", "WxH", "the size of the window, or of the picture without one",
       [&](const std::string& text) {
         // The count is tested first, as the minimum of an empty list is undefined. A side of 8192
         // still passes, one of 0 doesn't.
         const std::vector<int> size = SplitNumbers(text, 'x');
         if (size.size() != 2 || std::ranges::min(size) < 1 || std::ranges::max(size) > 8192)
           throw UsageError("'" + text + "' is no size like 720x1280");
         options.width = size[0];
         options.height = size[1];
         options.sized = true;
       }},
      {"--stats", "", "prints what the run cost as JSON, at its end",
       [&](const std::string&) { options.stats = true; }},
      {"--help", "", "prints this", [&](const std::string&) { options.help = true; }},
  };
}

}  // namespace

Options Options::Read(std::span<char* const> arguments) {
  Options options;
  const std::vector<Option> all = All(options);
  for (std::size_t i = 0; i < arguments.size(); ++i) {
    const std::string name = arguments[i];
    const auto option = std::ranges::find(all, name, &Option::name);
    if (option == all.end()) throw UsageError("there is no option '" + name + "'; --help lists those there are");
    // An empty value text marks a switch. Any other option takes the next argument whatever it
    // looks like: "--scene --stats" asks for a scene called "--stats". Of an option given twice,
    // the last value stays.
    if (!*option->value) {
      option->read("");
    } else if (++i == arguments.size()) {
      throw UsageError(name + " needs a value");
    } else {
      option->read(arguments[i]);
    }
  }
  return options;
}

std::string Options::Help() {
  // Only there for the table to refer to; none of its functions is called.
  Options none;
  std::string text;
  // Name and value are padded to 19 characters to line up the descriptions: "--seed N" has 8 and
  // gets 11 spaces.
  for (const Option& option : All(none))
    text += fmt::format("  {:<19}{}\n", fmt::format("{} {}", option.name, option.value), option.does);
  return text;
}
