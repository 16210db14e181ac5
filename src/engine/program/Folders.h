#pragma once

#include <filesystem>
#include <string>

// Where the program's files are, from whatever folder it was started.
class Folders {
 public:
  static const std::filesystem::path& Assets();  // what comes with the program

  // What belongs to the player. They are made when they are asked for.
  static std::filesystem::path Saves();
  static std::filesystem::path Cache();  // whatever can be made again
  static std::filesystem::path Configuration();

  // The player's folders are temporary ones until this is called, so no test ever touches the real ones.
  static void UseHome(std::string program);
};
