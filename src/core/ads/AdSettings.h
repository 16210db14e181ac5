#pragma once

#include "engine/data/Asset.h"

#include <string>

// The advertising units of this build, and how its test network behaves.
struct AdSettings {
  std::string bannerId, interstitialId, rewardedId, mrecId;

  float loadSeconds = 2;
  float nothingToOffer = 0;  // share of loads that fail
  float failsToShow = 0;     // share of those shown that fail
  int countdown = 5;         // seconds of a full-screen one
  double revenue = 0;        // of each
};

inline const Asset<AdSettings> kAdSettings("ads");
