#pragma once

#include "engine/maths/Maths.h"

// Three boards beside each other, facing -z: every widget, a popup, and all icons. Each is 6 m wide and 10 m high; `at`
// is the floor below the first.
void AddInterfaceGallery(Vec3 at);
