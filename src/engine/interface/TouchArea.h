#pragma once

#include "engine/interface/Graphic.h"

// Catches fingers over the whole of its element, unseen.
class TouchArea : public Graphic {
 public:
  TouchArea() { CatchPointers(); }
  void Paint(Painter& /*painter*/) override {}
};

// Catches only fingers that move, and gets all of their way: what lies behind it can still be tapped.
class DragArea : public Graphic {
 public:
  void Paint(Painter& /*painter*/) override {}
};
