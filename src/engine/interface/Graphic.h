#pragma once

#include "engine/graphics/Texture.h"
#include "engine/interface/Rect.h"

class Painter;

// Whatever is seen of the interface. Later siblings lie above earlier ones, and children above their parents.
class Graphic : public Component {
 public:
  ~Graphic() override;
  Rect& rect() const { return *object().rect(); }

  Colour GetColour() const { return m_colour; }
  void SetColour(Colour colour);
  float Alpha() const { return m_colour.a; }
  void SetAlpha(float alpha) { SetColour(m_colour.WithAlpha(alpha)); }

  // Whether touches end here instead of going to what lies behind.
  bool CatchesPointers() const { return m_catchesPointers; }
  void CatchPointers(bool catches = true) { m_catchesPointers = catches; }

  // --- For the canvas ---

  virtual void Paint(Painter& painter) = 0;                      // adds what is to be seen, in the element's own units
  virtual bool Restless() const { return false; }                // looks different every frame
  virtual const Texture* OwnTexture() const { return nullptr; }  // none: the sheet that all share
  uint32_t Version() const { return m_version; }  // differs from an earlier one if it has to be painted anew

 protected:
  Graphic();
  Graphic(const Graphic& other);
  void Changed() { ++m_version; }

 private:
  friend class Walk;
  void Join();

  Colour m_colour;
  uint32_t m_version = 0;
  bool m_catchesPointers = false;
  Graphic* m_next = nullptr;  // on the same object
};
