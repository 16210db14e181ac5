#pragma once

#include "core/home/SO_MiniGameData.h"

// The scenes of all games that can be played, for what each of them has to pass:
//
//   INSTANTIATE_TEST_SUITE_P(Of, Popups, testing::ValuesIn(OpenGames()), NameOfGame);
inline std::vector<std::string> OpenGames() {
  std::vector<std::string> scenes;
  for (const MiniGameData& game : kMiniGames->miniGameList)
    if (!game.isLocked) scenes.push_back(game.sceneName);
  return scenes;
}
inline constexpr auto NameOfGame = [](const auto& game) { return game.param; };
