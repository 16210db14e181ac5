#pragma once

#include "core/StartScreen.h"

#include <functional>

// Starts the game: the loading screen while the home scene is built, the remote configuration, and the first
// advertisements. Later on it lends two covers to the ads manager.
class InitGame : public Component {
 public:
  static inline Ref<InitGame> Instance;

  static inline bool LoadCompleted = false;  // the loading screen is over
  static inline bool InitAds = false;        // the ads manager may start
  static inline bool config_loaded = false;  // the remote configuration is in
  static inline bool on_off_rate = false;    // whether the player may be asked for a rating

  bool USE_TRY_GET_REMOTE_CONFIG = true;  // takes each value of the configuration by itself
  bool FORCE_REMOTE_CONFIG = false;       // offers rewards for advertisements whatever it says

  Ref<StartScreen> loadingCanvas;
  Ref<Object> adBreak;     // the notice before an advertisement
  Ref<Object> loadingAoa;  // the cover while one is fetched for a player who comes back
  Ref<Image> fillAdBreakImage;

  void Build();

  // `onShow` runs under the notice, `onDone` when it is over. While one shows, a second is dropped.
  void ShowAdBreakNotice(std::function<void()> onShow, std::function<void()> onDone);
  void ShowResumeAdCover();

 protected:
  void Wake() override;
  void Begin() override;

 private:
  Routine FetchRemoteConfig();
  Routine LoadGame();
  Routine CoverResumeAd();
};
