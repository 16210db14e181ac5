#pragma once

#include "engine/models/Figure.h"

// What waits at the end of a course, on its podium.
Figure& AddTrophy(Vec3 at, float yaw = 180);
