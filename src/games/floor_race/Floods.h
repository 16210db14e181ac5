#pragma once

#include "characters/Visitors.h"

// What floods a room. Each is hidden at first, and hurts whoever is inside.
Visitors& AddLava();  // its surface is level with the floor
Visitors& AddWave();
Object& AddFilmOfWater();  // on the floor while a wave is under way; hurts nobody
