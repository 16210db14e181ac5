#include "engine/interface/Graphic.h"

Graphic::Graphic() { Rect::Of(*this); }

void Graphic::SetColour(Colour colour) {
  if (colour == m_colour) return;
  m_colour = colour;
  Changed();
}
