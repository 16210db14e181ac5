#pragma once

#include "engine/graphics/Colour.h"
#include "engine/interface/Rect.h"

class Painter;

// Whatever is seen of the interface. Later siblings and children lie above earlier ones and their parents.
class Graphic : public Component {
 public:
  Rect& rect() const { return Rect::Of(*this); }

  Colour GetColour() const { return m_colour; }
  void SetColour(Colour colour);
  float Alpha() const { return m_colour.a; }
  void SetAlpha(float alpha) { SetColour(m_colour.WithAlpha(alpha)); }

  // Whether touches end here instead of going to what lies behind.
  bool CatchesPointers() const { return m_catchesPointers; }
  void CatchPointers(bool catches = true) { m_catchesPointers = catches; }

  // For the canvas: adds what is to be seen, in local units.
  virtual void Paint(Painter& painter) = 0;
  int Version() const { return m_version; }  // differs from an earlier reading if it has to be painted anew

 protected:
  Graphic();
  Graphic(const Graphic& other) : Component(other), m_colour(other.m_colour), m_catchesPointers(other.m_catchesPointers) {}
  void Changed() { ++m_version; }

 private:
  Colour m_colour;
  int m_version = 0;
  bool m_catchesPointers = false;
};
