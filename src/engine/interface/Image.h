#pragma once

#include "engine/graphics/Texture.h"
#include "engine/interface/Graphic.h"
#include "engine/interface/Sprite.h"

// The shape of an image without a picture: a box with rounded corners and, if wanted, a rim, a lip below that makes
// it stand out, and a shine along its top.
struct Box {
  float round = 0;                    // radius of the corners
  float depth = 0;                    // height of the lip
  Colour lipColour = Colours::Clear;  // clear: a darker shade of the box
  float rim = 0;
  Colour rimColour = Colours::White;
  float shine = 0;  // 0 to 1
};

enum class Filling : uint8_t { LeftToRight, RightToLeft, BottomToTop, TopToBottom, Clockwise, Anticlockwise };

// A picture, or a painted box.
class Image : public Graphic {
 public:
  struct Settings {
    At at;
    Vec2 size{0};  // 0: the picture's own
    Sprite sprite;
    Colour colour;
    Box box;
    bool catchesPointers = false;
  };
  void Build(const Settings& settings);

  Sprite GetSprite() const { return m_sprite; }
  void SetSprite(Sprite sprite);
  // A texture in place of the sprite; none: back to the sprite.
  void SetTexture(TextureRef texture);
  const Box& GetBox() const { return m_box; }
  void SetBox(const Box& box);

  // How much of it is there, 0 to 1. A round filling starts at the top; a bar with round ends keeps them.
  float Fill() const { return m_fill; }
  void SetFill(float fill);
  void SetFilling(Filling filling);

  // Fills a box of this size with the picture, whose proportions stay, and scales the result.
  void FitInto(Vec2 box, float scale = 1);

  void Paint(Painter& painter) override;
  const Texture* OwnTexture() const override { return m_texture.get(); }

 private:
  bool ShortenBar(Vec2& min, Vec2& max) const;
  void PaintBox(Painter& painter, Vec2 min, Vec2 max) const;

  Sprite m_sprite;
  TextureRef m_texture;
  Box m_box;
  float m_fill = 1;
  Filling m_filling = Filling::LeftToRight;
};
