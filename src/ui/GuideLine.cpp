/*
 * Keeps a strip of scrolling chevrons between two transforms, laid anew in each late frame, and
 * switches its own object off once either end is gone.
 */
#include "ui/GuideLine.h"

#include "engine/effects/SpriteRenderer.h"

namespace {
constexpr float kWidth = 0.42f, kSpacing = 1.4f;  // of the arrows
constexpr float kSpeed = 3;                       // arrows a second
}  // namespace

void GuideLine::Dress(Line& line) {
  line.m_width = kWidth;
  line.m_material =
      Material::Make({.texture = TextureOf("particles/chevron"), .tiling = Vec2(1 / kSpacing), .scroll = {-kSpeed, 0}});
}

void GuideLine::Build() {
  m_line = With<Line>();
  Dress(*m_line);
}

void GuideLine::SetEnds(const Transform& start, const Transform& end) {
  m_start = start;
  m_end = end;
  // Called by hand, so that the line already lies between the new ends before the next late frame.
  LateFrame();
}

void GuideLine::LateFrame() {
  if (!m_start || !m_end) return object().SetActive(false);
  m_line->SetEnds(m_start->Position() + kUp * 0.05f, m_end->Position() + kUp * 0.5f);
}
