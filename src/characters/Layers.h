#pragma once

#include "engine/objects/Layer.h"

inline constexpr Layer kCharacterLayer{8};  // cameras look through it
inline constexpr Layer kTrussLayer{9};      // can be climbed
inline constexpr Layer kRunnerLayer{10};    // bots of a race: they pass through each other and the player
inline constexpr Layer kFenceLayer{12};     // keeps characters in, and cameras look through it
