#pragma once

#include "engine/objects/Component.h"

#include <string>
#include <vector>

// Moves the player between the home screen and the mini-games, behind the loading cover (see HomeUIController).
//
// Advertisements and events belong to the new place at once; stored values do when the old scene is gone, so that what
// it saves at its end is saved for it. Scene builders run before that: read stored values in Wake or later.
class MiniGameLauncher : public Component {
 public:
  static inline Ref<MiniGameLauncher> Instance;
  static inline int CurrentMiniGameId = -1;  // -1 at home

  static void StartMiniGame(const std::string& sceneName, int id);
  static void BackToHome();

 protected:
  void Wake() override;

 private:
  void LoadSceneThenHideLoading(const std::string& sceneName);

  std::vector<int> gamePlayed;  // since the program's start
};
