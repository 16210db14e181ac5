/*
 * Passes a vibration on to the service only while the global setting allows.
 */
#pragma once

#include "core/GlobalGameSettings.h"
#include "core/services/VibrationService.h"

class Vibration {
 public:
  static void Vibrate(int64_t milliseconds) {
    if (GlobalGameSettings::VibrationEnabled) VibrationService::Get().Vibrate(milliseconds);
  }
};
