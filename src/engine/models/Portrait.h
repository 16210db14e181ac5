#pragma once

#include "engine/graphics/Texture.h"
#include "engine/models/Model.h"

// A picture of the model at rest, as large as it fits, on a clear ground. It needs no graphics card, and a few
// milliseconds. Colours are multiplied by their alpha.
Picture DrawPortrait(const Model& model, int width, int height);
