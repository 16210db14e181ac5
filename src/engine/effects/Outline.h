#pragma once

#include "engine/graphics/Colour.h"
#include "engine/graphics/Renderer.h"

#include <vector>

class MeshRenderer;

// A bold line around things: what can be used, what is meant. Switched with Enable; may be added at any time.
class Outline : public Renderer {
 public:
  Colour m_colour = Colours::White;
  float m_pixels = 3;  // how wide, on a picture 960 pixels high
  // Laid over the things themselves, as strongly as its alpha says; open to tweens.
  Colour m_front = Colours::White.WithAlpha(0);

  // Without a target: its own object and all below it, as they are when it is switched on.
  void SetTarget(const Object& object);
  void SetTarget(std::vector<Ref<MeshRenderer>> renderers);
  const std::vector<Ref<MeshRenderer>>& Target() const { return m_target; }

  Bounds WorldBounds() const override;
  void Draw(DrawList& list) const override;

 protected:
  void TurnedOn() override;

 private:
  std::vector<Ref<MeshRenderer>> m_target;
};
