#pragma once

#include "characters/player/PlayerRig.h"

// The player of a game in which one escapes along a course of checkpoints: he walks, climbs, drives, flies a lent
// jetpack, looks through his own eyes, holds things, is carried and caught. See docs/escapes.md.
PlayerRig AddFugitive(const CharacterSettings& settings = {});
