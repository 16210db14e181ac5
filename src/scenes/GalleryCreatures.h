/*
 * Adds the creature cabinets and tells how many to walk past.
 */
#pragma once

#include "engine/maths/Maths.h"

/* Set by hand, while AddCreatureGallery goes by the length of the list. */
inline constexpr int kCreatureCabinets = 5;
void AddCreatureGallery(Vec3 at);
