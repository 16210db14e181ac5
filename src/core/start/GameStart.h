#pragma once

#include "engine/objects/Ref.h"

#include <functional>

// How far the start of the game has come, and the covers that it lends to advertisements. InitGame does the work; what
// stands below it looks here.
class GameStart {
 public:
  static inline Ref<GameStart> Current;

  static inline bool LoadCompleted = false;  // the loading screen is over
  static inline bool InitAds = false;        // the ads manager may start
  static inline bool config_loaded = false;  // the remote configuration is in
  static inline bool on_off_rate = false;    // whether the player may be asked for a rating

  // `onShow` runs under the notice, `onDone` when it is over. While one shows, a second is dropped.
  virtual void ShowAdBreakNotice(std::function<void()> onShow, std::function<void()> onDone) = 0;
  virtual void ShowResumeAdCover() = 0;

 protected:
  ~GameStart() = default;
};
