#pragma once

#include "engine/objects/Tag.h"

// What bullets, keys and the end of a bot's drive have in common: whatever they touch knows them by it.
inline const Tag kHitTag("hit");
