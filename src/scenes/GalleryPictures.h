#pragma once

#include "engine/maths/Maths.h"

// Three cabinets, side by side: shapes, surfaces and effects.
void AddPictureGallery(Vec3 at);
