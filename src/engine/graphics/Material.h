#pragma once

#include "engine/graphics/Ground.h"
#include "engine/graphics/MaterialValues.h"

// How a surface looks. Shared by all renderers that were given it: a change shows on all of them.
class Material : public MaterialValues {
 public:
  struct Settings {
    Colour colour = Colours::White;  // times the colours of the vertices
    TextureRef texture = nullptr;
    Vec2 tiling{1};
    Vec2 scroll{0};            // how many textures wide and high it runs in a second
    float glow = 0;            // 1: shines by itself
    bool transparent = false;  // for textures with see-through parts; a colour's alpha below 1 blends without this
    std::string name = "";
  };
  static std::shared_ptr<Material> Make(const Settings& settings);
  // Vertex colours and nothing else. Never to be changed: whoever has no material shares it.
  static const std::shared_ptr<Material>& Plain();
  // The same on a pattern, by which players judge speed and distance over large floors. For shapes with WrapTexture(4).
  static const std::shared_ptr<Material>& Tiled(Ground ground = Ground::Tiles);

  const std::string& Name() const { return m_name; }
  Colour GetColour() const { return Vector(Property::Colour, Colours::White); }
  void SetColour(Colour colour) { Set(Property::Colour, colour); }
  void SetTexture(TextureRef texture) { Set(Property::Texture, std::move(texture)); }
  Vec2 TextureOffset() const;
  void SetTextureOffset(Vec2 offset);

  Vec2 scroll{0};
  bool transparent = false;

 private:
  std::string m_name;
};

using MaterialRef = std::shared_ptr<Material>;
