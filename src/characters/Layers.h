#pragma once

#include "engine/objects/Layer.h"

inline constexpr Layer kCharacterLayer{8};  // cameras look through it
inline constexpr Layer kTrussLayer{9};      // can be climbed
