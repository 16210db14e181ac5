#pragma once

#include "core/start/GameStart.h"
#include "core/start/StartScreen.h"

// Starts the game: the loading screen while the home scene is built, the remote configuration, and the first
// advertisements. Later on it lends two covers to the ads manager.
class InitGame : public Component, public GameStart {
 public:
  static inline Ref<InitGame> Instance;

  bool USE_TRY_GET_REMOTE_CONFIG = true;  // takes each value of the configuration by itself
  bool FORCE_REMOTE_CONFIG = false;       // offers rewards for advertisements whatever it says

  Ref<StartScreen> loadingCanvas;
  Ref<Object> adBreak;     // the notice before an advertisement
  Ref<Object> loadingAoa;  // the cover while one is fetched for a player who comes back
  Ref<Image> fillAdBreakImage;

  void Build();

  void ShowAdBreakNotice(std::function<void()> onShow, std::function<void()> onDone) override;
  void ShowResumeAdCover() override;

 protected:
  void Wake() override;
  void Begin() override;

 private:
  Routine FetchRemoteConfig();
  Routine LoadGame();
  Routine CoverResumeAd();
};
