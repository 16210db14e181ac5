/*
 * Links the graphics of an element into a list that starts at its rect: they join at the end and
 * unlink themselves when destroyed.
 */
#include "engine/interface/Graphic.h"

Graphic::Graphic() {
  Rect::Of(*this);
  Join();
}

Graphic::Graphic(const Graphic& other)
    : Component(other), m_colour(other.m_colour), m_catchesPointers(other.m_catchesPointers) {
  Join();
}

void Graphic::Join() {
  Graphic** last = &rect().m_graphics;
  while (*last) last = &(*last)->m_next;
  *last = this;
}

Graphic::~Graphic() {
  Graphic** place = &rect().m_graphics;
  while (*place != this) place = &(*place)->m_next;
  *place = m_next;
}

void Graphic::SetColour(Colour colour) {
  // An unchanged colour keeps the version, so nothing is painted anew.
  if (colour == m_colour) return;
  m_colour = colour;
  Changed();
}
