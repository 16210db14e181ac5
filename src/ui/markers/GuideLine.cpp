/*
 * Draws a textured line between two transforms and moves its ends along with them each frame. When
 * either is gone, it switches its own object off.
 */
#include "ui/markers/GuideLine.h"

#include "engine/interface/Sprite.h"
#include "engine/objects/Object.h"

namespace {
constexpr float kWidth = 0.42f, kSpacing = 1.4f;  // of the arrows
constexpr float kSpeed = 3;                       // arrows a second
constexpr int kPixels = 128;
}  // namespace

// The texture is made at the first call, and all later lines share it.
void GuideLine::Dress(Line& line) {
  // Those of sprites end at their edges; this one goes on.
  static const auto arrows = std::make_shared<const Texture>(Sprite("particles/chevron").Draw(kPixels, kPixels),
                                                             Texture::Settings{.multiplied = true});
  line.m_width = kWidth;
  // Tiling is the inverse of the spacing: 1 / 1.4 is about 0.71, so a wider spacing gives a
  // smaller tiling.
  line.m_material = Material::Make({.texture = arrows, .tiling = Vec2(1 / kSpacing), .scroll = {-kSpeed, 0}});
}

void GuideLine::Build() {
  m_line = With<Line>();
  Dress(*m_line);
}

void GuideLine::SetEnds(const Transform& start, const Transform& end) {
  m_start = start;
  m_end = end;
  // Places the line at once, or it could be seen at its former ends until the next LateFrame.
  LateFrame();
}

void GuideLine::LateFrame() {
  if (!m_start || !m_end) return object().SetActive(false);
  m_line->SetEnds(m_start->Position() + kUp * 0.2f, m_end->Position() + kUp * 0.5f);
}
