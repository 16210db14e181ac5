#pragma once

#include "engine/graphics/Texture.h"

#include <deque>

// A small texture of each kind that was ever made. For each of them, a driver may compile the same shader once more.
const std::deque<Texture>& TextureSamples();
