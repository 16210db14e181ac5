#pragma once

#include "engine/maths/Maths.h"

// Two cabinets, side by side and facing -z: everything that characters do, and every model. Each is 6 m wide and 10 m
// high; `at` is the floor between them.
void AddAnimationGallery(Vec3 at);
