#pragma once

#include "engine/maths/Maths.h"

// Two cabinets, side by side: everything that characters do, and every model.
void AddAnimationGallery(Vec3 at);
