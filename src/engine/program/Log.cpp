#include "engine/program/Log.h"

#include <cstdio>
#include <string>

// A line that can't be written (a full disk, a closed terminal) is lost: that is no reason to stop the game.
void Log::Write(std::string_view level, std::string_view text) {
  const std::string line = fmt::format("{}{}\n", level, text);
  std::fwrite(line.data(), 1, line.size(), stderr);
}
