/*
 * Passes a vibration on to the service only while the game's setting allows it.
 */
#pragma once

#include "core/services/VibrationService.h"
#include "gameplay/GlobalGameSettings.h"

class Vibration {
 public:
  static void Vibrate(int64_t milliseconds) {
    if (GlobalGameSettings::VibrationEnabled) VibrationService::Get().Vibrate(milliseconds);
  }
};
