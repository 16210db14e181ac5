#pragma once

#include "engine/objects/Component.h"

#include <string>

// Knows which mini-game is being played and what it is called in events, and reports the time played.
class AnalyticsTracker : public Component {
 public:
  int playtimeMinutes = 5;  // between two reports

  static int GetCurrentMiniGameId();  // -1 at home
  static bool IsPlayingMiniGame() { return GetCurrentMiniGameId() != -1; }
  static bool IsInMiniGame() { return IsPlayingMiniGame(); }

  static std::string GetGameLogName();      // at home: that of the first mini-game
  static std::string GetLocationLogName();  // at home: "home"

  static void LogStartTutorial(const std::string& step);
  static void LogCompleteTutorial(const std::string& step);

 protected:
  void Frame() override;

 private:
  int playtimeStep = 1;
};
