#pragma once

#include "engine/graphics/Texture.h"

#include <string_view>
#include <vector>

// A named value of materials and renderers. Made once from its name; comparing two compares two numbers.
class Property {
 public:
  explicit Property(std::string_view name);
  const std::string& Name() const;
  bool operator==(const Property&) const = default;

  // What drawing itself understands. Any other property is kept for whoever reads it.
  static const Property Colour;    // "_Color"
  static const Property Texture;   // "_MainTex"
  static const Property Tiling;    // "_MainTex_ST": how often the texture repeats (x, y) and its offset (z, w)
  static const Property UvIndex;   // "_UVIndex": which look, side by side in one texture or tinted (0 as it is)
  static const Property Fade;      // "_Fade": 1 is solid, 0 is gone
  static const Property Flash;     // "_Flash": a colour laid over everything; alpha is its strength
  static const Property Glow;      // "_Glow": 1 shines by itself, 0 is lit by the sun
  static const Property Fill;      // "_Fill": degrees of a sprite's ring that are shown

 private:
  constexpr explicit Property(uint16_t index) : m_index(index) {}
  uint16_t m_index;
};

inline constexpr Property Property::Colour{uint16_t{0}};
inline constexpr Property Property::Texture{uint16_t{1}};
inline constexpr Property Property::Tiling{uint16_t{2}};
inline constexpr Property Property::UvIndex{uint16_t{3}};
inline constexpr Property Property::Fade{uint16_t{4}};
inline constexpr Property Property::Flash{uint16_t{5}};
inline constexpr Property Property::Glow{uint16_t{6}};
inline constexpr Property Property::Fill{uint16_t{7}};

// Values by property. A renderer's own stand over those of its material.
class MaterialValues {
 public:
  MaterialValues& Set(Property property, float value) { return Set(property, Vec4(value, 0, 0, 0)); }
  MaterialValues& Set(Property property, Vec4 value);
  MaterialValues& Set(Property property, std::vector<Vec4> list);
  MaterialValues& Set(Property property, TextureRef texture);
  void Remove(Property property);
  void Clear() { m_values.clear(); }

  bool Has(Property property) const { return Get(property); }
  float Float(Property property, float otherwise = 0) const;
  Vec4 Vector(Property property, Vec4 otherwise = Vec4(0)) const;
  Colour GetColour(Property property, Colour otherwise = Colours::White) const { return Vector(property, otherwise); }
  const std::vector<Vec4>& List(Property property) const;
  const TextureRef& GetTexture(Property property) const;
  bool Empty() const { return m_values.empty(); }

 private:
  struct Value {
    Property property;
    Vec4 vector{0};
    std::vector<Vec4> list;
    TextureRef texture;
  };
  const Value* Get(Property property) const;
  Value& At(Property property);
  std::vector<Value> m_values;  // a handful: a look along them is the quickest search
};

// How a surface looks. Shared by all renderers that were given it: a change shows on all of them.
class Material : public MaterialValues {
 public:
  struct Settings {
    Colour colour = Colours::White;  // times the colours of the vertices
    TextureRef texture = nullptr;
    Vec2 tiling{1};
    Vec2 scroll{0};            // how many textures wide and high it runs in a second
    float glow = 0;            // 1: shines by itself
    bool transparent = false;  // an alpha below 1 blends without this too; for textures with see-through parts
    bool shadow = true;        // casts one
    std::string name = "";
  };
  static std::shared_ptr<Material> Make(const Settings& settings);
  // Vertex colours and nothing else. Never to be changed: whoever has no material shares it.
  static const std::shared_ptr<Material>& Plain();

  const std::string& Name() const { return m_name; }
  Colour GetColour() const { return MaterialValues::GetColour(Property::Colour); }
  void SetColour(Colour colour) { Set(Property::Colour, colour); }
  void SetTexture(TextureRef texture) { Set(Property::Texture, std::move(texture)); }
  Vec2 TextureOffset() const;
  void SetTextureOffset(Vec2 offset);

  Vec2 scroll{0};
  bool transparent = false;
  bool shadow = true;

 private:
  std::string m_name;
};

using MaterialRef = std::shared_ptr<Material>;
