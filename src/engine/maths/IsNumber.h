#pragma once

#include "engine/maths/Maths.h"

// False for what a division by zero leaves behind. One place like that would spoil every search for what is near.
inline bool IsNumber(Vec3 v) { return std::isfinite(SquaredLength(v)); }
