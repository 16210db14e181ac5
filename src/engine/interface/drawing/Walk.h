#pragma once

#include "engine/interface/Canvas.h"
#include "engine/interface/Graphic.h"

#include <vector>

// A rectangle on a canvas outside of which nothing is seen or touched.
struct Clipping {
  Vec2 min{-kInfinity}, max{kInfinity};
  bool Has(Vec2 point) const { return point.x >= min.x && point.y >= min.y && point.x <= max.x && point.y <= max.y; }
  bool operator==(const Clipping&) const = default;
};

// One graphic of a canvas, with what holds for it from above.
struct Shown {
  Graphic* graphic;
  float alpha;
  bool blocksPointers;
  Clipping clip;
};

// Goes through what a canvas shows, in the order of drawing. The drawing and the touches both follow it.
class Walk {
 public:
  explicit Walk(const Canvas& canvas);
  const std::vector<Shown>& All() const { return m_shown; }
  // From the world to the canvas. Those of an overlay canvas are both in screen pixels.
  const Mat4& ToCanvas() const { return m_toCanvas; }

  // The canvases that are on, the lowest first.
  static const std::vector<Canvas*>& Canvases();

 private:
  struct Rules {
    float alpha = 1;
    bool blocksPointers = true;
    Clipping clip;
  };
  void Visit(const Object& object, Rules rules);
  static void Apply(const Rect& rect, Rules& rules);

  const Canvas& m_canvas;
  Mat4 m_toCanvas{1};
  std::vector<Shown>& m_shown;
};
