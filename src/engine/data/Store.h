#pragma once

#include <filesystem>
#include <string>
#include <string_view>

// What the device remembers between runs: whole numbers, numbers and texts by key. A value that is set is there for
// the next call at once, and on the disk by the end of the frame: everything that one frame changes is kept together
// or not at all.
class Store {
 public:
  static int GetInt(std::string_view key, int absent = 0);
  static float GetFloat(std::string_view key, float absent = 0);
  static std::string GetText(std::string_view key, std::string_view absent = "");
  static bool Has(std::string_view key);

  static void SetInt(std::string_view key, int value);
  static void SetFloat(std::string_view key, float value);
  static void SetText(std::string_view key, std::string_view value);

  // Until a file is opened, values live in memory only. A second copy beside it is renewed at each change of scene:
  // when the file is damaged, that is set aside, never written to, and the game goes on from the copy; without one, a
  // new file is begun. One that can't be used throws a runtime_error that says why.
  static void Open(const std::filesystem::path& file);
  static bool IsSavedGame(const std::filesystem::path& file);  // begins like one, or has a copy
  static void Close();                                         // writes, lets the file go, and forgets every value
  static void Commit();                                        // at the end of each frame
  static void Flush();  // down to the device itself, in case that is switched off next
};
