#pragma once

#include "engine/graphics/Texture.h"
#include "engine/interface/drawing/Curves.h"

#include <string>
#include <string_view>
#include <vector>

// A picture made of shapes, read from an SVG file, and sharp at any size. It understands path, rect, circle, ellipse,
// line, polyline, polygon and g, with fill, stroke, stroke-width, fill-rule, opacity and transform.
class Drawing {
 public:
  explicit Drawing(std::string_view svg);  // throws a runtime_error that says what is wrong

  Vec2 Size() const { return m_size; }
  // In pixels whose colours are multiplied by their alpha.
  Picture Draw(int width, int height) const;

 private:
  friend class SvgReader;
  struct Shape {
    Curves curves;
    Colour fill, stroke;
    float strokeWidth;
    bool evenOdd;
  };
  std::vector<Shape> m_shapes;
  Vec2 m_size{0};
};
