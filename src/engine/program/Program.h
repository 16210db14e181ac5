#pragma once

#include <span>
#include <string>

// What the engine has to know of the game that it runs.
struct Game {
  std::string title;   // of its window
  std::string folder;  // of its files in the player's home
  std::string firstScene;
  std::string icon;  // a Sprite, for lists of windows
};

class Program {
 public:
  // Runs the game as the options ask. Gives the exit code: 2 when they make no sense, 1 when the game can't go on.
  static int Run(const Game& game, std::span<char* const> options);
  static void Quit();  // after this frame
  // Of the window, at most. A simulation always has 60.
  static void SetFrameRate(int framesASecond);
};
