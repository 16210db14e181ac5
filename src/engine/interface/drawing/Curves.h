#pragma once

#include "engine/maths/Maths.h"

#include <cstdint>
#include <vector>

// A shape drawn into pixels: how much of each one it covers. Top row first.
struct Coverage {
  int width = 0;
  int height = 0;
  int left = 0;  // where the first pixel stands, from the shape's origin
  int top = 0;   // upwards
  std::vector<uint8_t> shares;
};

// Shapes made of lines and curves, drawn smooth at any size. y counts upwards, in pixels.
class Curves {
 public:
  void MoveTo(Vec2 point);
  void LineTo(Vec2 point);
  void CurveTo(Vec2 control1, Vec2 control2, Vec2 end);
  void Close();  // back to where this part began
  void AddEllipse(Vec2 middle, Vec2 radius);
  void AddBox(Vec2 min, Vec2 max, float round);
  bool Empty() const { return m_points.empty(); }
  template <class Placement>
  void Move(const Placement& place) {
    for (Vec2& point : m_points) point = place(point);
  }

  // Both cover the pixels from (0, 0) to the size.
  Coverage Fill(int width, int height, bool evenOdd = false) const;
  Coverage Stroke(int width, int height, float thickness) const;

 private:
  friend struct CurvesOutline;
  struct Part {
    int end;  // one past its last point
    bool closed;
  };
  std::vector<Vec2> m_points;
  std::vector<uint8_t> m_kinds;  // of FreeType's
  std::vector<Part> m_parts;
};
