#pragma once

#include "engine/maths/Maths.h"

struct YardView {
  Vec3 at{-0.2f, 2.4f, -10};
  float pitch = 2;
};

// The yard that gives the game its name, with the gang that lives there: behind the loading and the home screen.
void AddYard(const YardView& from = {});
