#pragma once

#include "engine/graphics/Renderer.h"

#include <vector>

// All renderers that are on. Each frame it tells them whether the view sees them, with or without a screen.
class Renderers {
 public:
  static void Add(Renderer& renderer);
  static void Remove(Renderer& renderer);
  static const std::vector<Renderer*>& All();
  static void UpdateVisible();
};
