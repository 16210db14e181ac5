#pragma once

#include "engine/graphics/Texture.h"
#include "engine/models/Model.h"

// A picture of a model at rest, as large as it fits, on a clear ground. It needs no graphics card, but up to ten
// milliseconds: whoever draws one while somebody plays does so piece by piece.
class Portrait {
 public:
  Portrait(const Model& model, int width, int height);

  // Goes on for so much work, 250 of which take about a microsecond, and takes off what was done. True: it is
  // finished.
  bool Draw(int& work);
  // Colours are multiplied by their alpha.
  Picture Take() { return std::move(m_picture); }

 private:
  struct Corner {
    Vec3 at;  // x to the right and y down, in samples; z away from the viewer
    Vec3 paint;
  };
  int DrawTriangle(const Corner& a, const Corner& b, const Corner& c);
  void SmoothRow();

  const Model& m_model;
  Quat m_turn;
  int m_samples;  // a pixel's side
  int m_width, m_height;
  std::vector<Vec3> m_corners;
  std::vector<float> m_depth;
  std::vector<uint32_t> m_paint;
  int m_prepared = 0;  // work that was done before the first step
  int m_slot = 0;
  std::size_t m_next = 0;  // of the slot's indices
  int m_row = 0;           // of the picture
  Picture m_picture;
};
