/*
 * Keeps the player's settings in static fields, so that reading one needs no look into the saves.
 * The first instance to wake fills them from GamePrefs, and from then on the setters change field
 * and save together. The record of money is loaded and raised separately, through MiniGamePrefs.
 */
#include "core/GlobalGameSettings.h"

#include "core/home/SO_MiniGameData.h"
#include "core/saves/MiniGamePrefs.h"

void GlobalGameSettings::Wake() {
  // A second instance removes itself before it reads anything, so values in use aren't loaded
  // again.
  if (Instance) return Remove();
  Instance = *this;
  MusicEnabled = GamePrefs::IsMusicOn();
  SoundEnabled = GamePrefs::IsSoundOn();
  VibrationEnabled = GamePrefs::IsVibrationOn();
  CameraSensitivity = GamePrefs::GetCameraSensitivity();
}

void GlobalGameSettings::SetMusicEnabled(bool enabled) { GamePrefs::SetMusicOn(MusicEnabled = enabled); }
void GlobalGameSettings::SetSoundEnabled(bool enabled) { GamePrefs::SetSoundOn(SoundEnabled = enabled); }
void GlobalGameSettings::SetVibrationEnabled(bool enabled) { GamePrefs::SetVibrationOn(VibrationEnabled = enabled); }
void GlobalGameSettings::SetCameraSensitivity(float sensitivity) {
  GamePrefs::SetCameraSensitivity(CameraSensitivity = sensitivity);
}
void GlobalGameSettings::SetRatePromptShown(bool shown) { GamePrefs::SetRated(shown); }

void GlobalGameSettings::LoadBestRecord() { BestRecord = MiniGamePrefs::GetPeakMoney(); }

void GlobalGameSettings::RaiseBestRecord(double money) {
  // With a record of 500, 400 changes nothing, while 500 or more is stored.
  if (money >= BestRecord) MiniGamePrefs::SetPeakMoney(BestRecord = money);
}

bool GlobalGameSettings::MiniGameUsesSound(int index) {
  return index >= 0 && kMiniGames->miniGameList.at(static_cast<std::size_t>(index)).m_useSound;
}
