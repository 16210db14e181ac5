#pragma once

#include "core/services/RemoteConfigService.h"

// Keeps what was set from afar: each key has its value in GamePrefs, and that is what the game reads.
class RemoteConfig {
 public:
  // What is missing or can't be read stays as it was. Whole sets are refused without "on_off_ads", lack a few keys, and
  // may set a text to nothing.
  static void Apply(const RemoteConfigService::Values& values, bool asWholeSet);
};
