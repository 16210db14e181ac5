#pragma once

#include "engine/sound/SoundClip.h"
#include "games/tsunami/GTS_TsunamiManager.h"
#include "games/tsunami/Strips.h"

// What Tsunami Run and Rolling Logs have in common: a shore with bases and shops, the way out with its creatures, who
// plays, and the screen. A scene adds what rolls, and what the place looks like.
struct WaveRun {
  struct Settings {
    int firstKind = 0;       // of each tier's creatures: from this one on, two live here
    float bed = 0;           // height at which the way out begins; home is at 0
    float slope = 0;         // degrees by which it rises
    Colour shore, earth;     // at home and in the ditches
    Colour within;           // seen by whom it rolls over
    const char* stall = "";  // the model of the speed shop
    SoundClip homeMusic, runMusic;
  };
  static constexpr float kShore = 4;     // from here on the ground is level,
  static constexpr float kBasesAt = 16;  // and here the bases begin
  static constexpr float kHalfWidth = 40;

  Strips& strips;
  Object& player;
};
WaveRun AddWaveRun(const WaveRun::Settings& settings);

// Lets it send what its pool has from beyond the last strip down to the shore, where it breaks.
void SendTo(const WaveRun& run, GTS_TsunamiManager& manager, const char* breaks);
