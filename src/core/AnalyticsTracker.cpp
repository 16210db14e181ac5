/*
 * Derives the names used in events from the launcher's current mini-game id, and logs a playtime
 * event whenever another span of playtimeMinutes is over.
 */
#include "core/AnalyticsTracker.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/home/MiniGameLauncher.h"
#include "core/home/SO_MiniGameData.h"
#include "engine/time/Time.h"

int AnalyticsTracker::GetCurrentMiniGameId() { return MiniGameLauncher::CurrentMiniGameId; }

std::string AnalyticsTracker::GetGameLogName() {
  const MiniGameData* current = kMiniGames->FindById(GetCurrentMiniGameId());
  // An id that isn't in the list counts as the first game, so the list must not be empty.
  return (current ? *current : kMiniGames->miniGameList.front()).gameLogName;
}

std::string AnalyticsTracker::GetLocationLogName() { return IsPlayingMiniGame() ? GetGameLogName() : "home"; }

void AnalyticsTracker::LogStartTutorial(const std::string& step) {
  AnalyticsLogger::LogEvent(GameConstants::StartTutorialEventName(), {{"step", step}});
}

void AnalyticsTracker::LogCompleteTutorial(const std::string& step) {
  AnalyticsLogger::LogEvent(GameConstants::CompleteTutorialEventName(), {{"step", step}});
}

void AnalyticsTracker::Frame() {
  // With 5 minutes, step 1 waits until the clock is past 300 seconds and step 2 until it is past
  // 600.
  const int minutes = playtimeMinutes * playtimeStep;
  if (Time::Now() <= minutes * 60) return;
  AnalyticsLogger::LogEvent("playtime", {{GameConstants::ParamTime, std::to_string(minutes)}});
  // One step a frame: if the clock jumps over several marks, the following frames catch up one by
  // one.
  ++playtimeStep;
}
