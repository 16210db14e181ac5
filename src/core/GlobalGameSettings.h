#pragma once

#include "engine/objects/Object.h"

class SkinWingShopState;

// The player's settings while the game runs. Reading one costs nothing; a setter also saves it at once.
class GlobalGameSettings : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Place;

  static inline Ref<GlobalGameSettings> Instance;

  static inline bool MusicEnabled = true;
  static inline bool SoundEnabled = true;
  static inline bool VibrationEnabled = true;
  static inline float CameraSensitivity = 0.025f;
  static inline double BestRecord = 0;  // the most money there ever was in the current mini-game

  static void SetMusicEnabled(bool enabled);
  static void SetSoundEnabled(bool enabled);
  static void SetVibrationEnabled(bool enabled);
  static void SetCameraSensitivity(float sensitivity);
  static void SetRatePromptShown(bool shown);

  static void LoadBestRecord();
  static void RaiseBestRecord(double money);

  static bool MiniGameUsesSound(int index);  // false at home

  static SkinWingShopState& PlinthSkinController();  // of the home screen; see SkinWingShopState.h

 protected:
  void Wake() override;
};
