#pragma once

#include "engine/maths/Bounds.h"
#include "engine/objects/Component.h"

class DrawList;

// Whatever is seen of an object. Switched with Enable; its object's colliders don't care.
class Renderer : public Component {
 public:
  virtual Bounds WorldBounds() const = 0;
  // Whether a camera sees it, as of the last frame. Its object's components hear BecameVisible and BecameInvisible.
  bool Visible() const { return m_visible; }

  // Adds what is to be drawn this frame. Called for what the view sees, and for what may throw a shadow into it.
  virtual void Draw(DrawList& list) const = 0;
  virtual bool CastsShadow() const { return false; }

 protected:
  Renderer() = default;
  Renderer(const Renderer& other) : Component(other) {}
  void TurnedOn() override;
  void TurnedOff() override;

 private:
  friend class Renderers;
  int m_place = -1;  // among all that are on
  bool m_visible = false;
};
