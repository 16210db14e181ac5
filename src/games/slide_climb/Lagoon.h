#pragma once

#include "props/climb/ClimbGame.h"

// The ground before the slide, which ends there at 0, with what is offered. Each map has another one.
std::vector<ClimbPlace> AddLagoons();

constexpr Vec3 kStart{28, 0, 0};  // he looks at the slide
