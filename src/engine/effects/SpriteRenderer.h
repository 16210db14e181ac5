#pragma once

#include "engine/graphics/Renderer.h"
#include "engine/graphics/Texture.h"
#include "engine/interface/Sprite.h"
#include "engine/scenes/Scene.h"

// A flat picture that stands in the world, seen upright when looking along +z:
//
//   Add<SpriteRenderer>("Coin", {.sprite = "coin", .height = 0.6f, .at = {0, 2, 0}}).With<Billboard>();
class SpriteRenderer : public Renderer {
 public:
  struct Settings {
    Sprite sprite;
    float height = 1;  // in metres; the width follows from the picture
    Colour colour;
    Vec3 at{0};
    Vec3 turn{0};
  };
  void Build(const Settings& settings);

  Sprite GetSprite() const { return m_sprite; }
  void SetSprite(Sprite sprite);
  void SetHeight(float height) { m_height = height; }
  Colour GetColour() const { return m_colour; }
  void SetColour(Colour colour) { m_colour = colour; }
  // How much of it is shown, clockwise from the top: 360 is all, 0 nothing.
  void SetRing(float degrees) { m_ring = degrees; }
  float Ring() const { return m_ring; }

  Vec2 Extents() const;  // half its size, in metres
  Bounds WorldBounds() const override;
  void Draw(DrawList& list) const override;

 private:
  Sprite m_sprite;
  mutable TextureRef m_texture;  // made when first drawn
  float m_height = 1;
  float m_ring = 360;
  Colour m_colour;
};

// A picture of the interface as a texture for the world; all that ask for the same one share it.
TextureRef TextureOf(Sprite sprite);
