#pragma once

#include "engine/interface/Graphic.h"

// Catches fingers over the whole of its element, unseen.
class TouchArea : public Graphic {
 public:
  TouchArea() { CatchPointers(); }
  void Paint(Painter& /*painter*/) override {}
};
