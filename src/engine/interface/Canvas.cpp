#include "engine/interface/Canvas.h"

#include "engine/graphics/Screen.h"

Canvas::Canvas() { Rect::Of(*this); }

Vec2 Canvas::ScreenSize() { return {Screen::Width(), Screen::Height()}; }

float Canvas::ScaleFactor() const {
  const Vec2 scales = ScreenSize() / m_reference;
  return std::min(scales.x, scales.y);
}

void Canvas::Build(const Settings& settings) {
  m_mode = settings.mode;
  m_order = settings.order;
  rect().Hang({}, m_mode == Mode::World ? settings.size : ScreenSize() / ScaleFactor());
}

void Canvas::SetMode(Mode mode) { m_mode = mode; }
void Canvas::SetReference(Vec2 size) { m_reference = size; }
