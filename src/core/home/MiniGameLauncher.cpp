/*
 * Loads scenes in the background, one at a time, and reports the end of each move through OnMoved.
 * A move changes CurrentMiniGameId at once, but leaves the new id in g_nextScope until the hook on
 * Turn::SceneGone copies it to GamePrefs.
 */
#include "core/home/MiniGameLauncher.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/ads/AdsManager.h"
#include "core/home/SO_MiniGameData.h"
#include "core/rating/RateManager.h"
#include "core/saves/GamePrefs.h"
#include "engine/program/Loop.h"
#include "engine/scenes/Scenes.h"

namespace {

std::optional<int> g_nextScope;  // of stored values, as soon as the old scene is gone

const bool g_joined = (Loop::Join(Turn::SceneGone,
                                  [] {
                                    const auto* game = kMiniGames->FindByScene(Scene::Current().Name());
                                    if (game) GamePrefs::CurrentMinigame = game->id;  // whoever has opened it
                                    // Comes last, so that the id of a move wins over the one found
                                    // by the scene's name.
                                    if (g_nextScope) GamePrefs::CurrentMinigame = *g_nextScope;
                                    g_nextScope.reset();
                                  }),
                       true);

}  // namespace

void MiniGameLauncher::Wake() { Instance = *this; }

void MiniGameLauncher::StartMiniGame(const std::string& sceneName, int id) {
  if (!Instance || Busy()) return;
  GamePrefs::SetLaunchedMiniGame(true);
  Instance->MoveTo(sceneName, id);
  // `second` is true only if the id was not yet in the set: the first start of game 3 logs
  // EventStartGame, the next one EventReplayGame.
  const bool first = Instance->gamePlayed.insert(id).second;
  AnalyticsLogger::LogEvent(first ? GameConstants::EventStartGame : GameConstants::EventReplayGame,
                            {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetGameLogName()}});
}

void MiniGameLauncher::BackToHome() {
  if (!Instance || Busy()) return;
  Instance->MoveTo(kHomeScene, -1);
  if (!RateManager::Instance || !RateManager::Instance->TryShowRatePopup())
    AdsManager::ShowInterstitial(CurrentMiniGameId, where::inter_back_home);
  AdsManager::ShowBanner();
}

void MiniGameLauncher::MoveTo(const std::string& sceneName, int id) {
  const int leftId = std::exchange(CurrentMiniGameId, id);
  g_nextScope = id;
  m_load = Start(LoadSceneThenHideLoading(sceneName, leftId));
}

// The name is taken by value, because the routine runs on after the caller's string may be gone
// with the old scene.
Routine MiniGameLauncher::LoadSceneThenHideLoading(std::string sceneName, int leftId) {
  const auto load = Scenes::LoadInBackground(sceneName);
  co_await Seconds(1);
  // Comes after a second at the earliest, however fast the scene loads.
  load->Allow();
  co_await Until([&load] { return load->Done() || load->Failed(); });
  const bool moved = !load->Failed();
  if (!moved) {  // the old scene goes on
    // Takes back what MoveTo has set, before OnMoved is raised, as PlayerMoved reads the id. A
    // g_nextScope left here would be stored at the next change of scene.
    CurrentMiniGameId = leftId;
    g_nextScope.reset();
  }
  OnMoved.Raise(moved);
}
