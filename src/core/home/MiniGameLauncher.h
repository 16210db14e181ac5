#pragma once

#include "engine/events/Event.h"
#include "engine/objects/Component.h"

#include <set>
#include <string>

// Moves the player between the home screen and the mini-games, behind the loading cover (see HomeUIController).
//
// Advertisements and events belong to the new place at once; stored values do when the old scene is gone, so that what
// it saves at its end is saved for it. Scene builders run before that: read stored values in Wake or later.
class MiniGameLauncher : public Component {
 public:
  static constexpr const char* kHomeScene = "home";

  static inline Ref<MiniGameLauncher> Instance;
  static inline int CurrentMiniGameId = -1;  // -1 at home
  static inline Event<bool> OnMoved;         // false: the scene couldn't be opened, and the player is where he was

  // While one scene is on its way, no other can be asked for.
  static void StartMiniGame(const std::string& sceneName, int id);
  static void BackToHome();
  static bool Busy() { return Instance && Instance->m_load.Running(); }

 protected:
  void Wake() override;

 private:
  void MoveTo(const std::string& sceneName, int id);
  Routine LoadSceneThenHideLoading(std::string sceneName, int leftId);

  std::set<int> gamePlayed;  // since the program's start
  RoutineHandle m_load;
};
