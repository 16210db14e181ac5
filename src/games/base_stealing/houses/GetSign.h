#pragma once

#include "engine/objects/Object.h"

// A button over something in the world, that gets it for an advertisement. Hidden, until somebody shows it.
Object& AddGetSign(float height, std::function<void()> click);
