#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>

// What the one who started the program got wrong: one line for him, and exit code 2.
class UsageError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// How the program was asked to run. docs/program.md tells what each is for.
struct Options {
  std::string scene;  // none: the game's first
  bool headless = false;
  std::optional<float> seconds;  // none: until the player leaves
  std::filesystem::path tape;
  std::filesystem::path screenshot;
  std::optional<uint64_t> seed;
  std::filesystem::path save;  // none: the player's own
  bool stats = false;
  bool help = false;
  int width = 540, height = 960;  // of the window, or of the picture without one
  bool sized = false;             // asked for, not the usual

  static Options Read(std::span<char* const> arguments);
  static std::string Help();  // a line for each
};
