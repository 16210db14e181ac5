#pragma once

#include "engine/data/NameId.h"
#include "engine/graphics/Texture.h"

#include <vector>

// What a thing is made of, whatever its colours: their light and dark stay.
enum class Finish {
  None,
  Gold,
  Diamond,
  Emerald,
  Blood,
  Lava,
  Galaxy,
  Electric,
  Rainbow,
  Radioactive,
  Volcanic,
};

// The named values that drawing itself understands. Any other is kept for whoever reads it.
struct Property {
  static constexpr NameId Colour = "_Color";
  static constexpr NameId Texture = "_MainTex";
  static constexpr NameId Tiling = "_MainTex_ST";  // how often the texture repeats (x, y) and its offset (z, w)
  static constexpr NameId Finish = "_UVIndex";     // a Finish
  static constexpr NameId Fade = "_Fade";          // 1 is solid, 0 is gone
  static constexpr NameId Flash = "_Flash";        // a colour laid over everything; alpha is its strength
  static constexpr NameId Glow = "_Glow";          // 1 shines by itself, 0 is lit by the sun
  static constexpr NameId Ring = "_Arc";           // degrees of a sprite that are shown, clockwise from the top
};

// Values by name. A renderer's own stand over those of its material.
class MaterialValues {
 public:
  struct Value {
    NameId name;
    Vec4 vector{0};
    std::vector<Vec4> list;
    TextureRef texture;
  };

  MaterialValues& Set(NameId name, float value) { return Set(name, Vec4(value, 0, 0, 0)); }
  MaterialValues& Set(NameId name, Finish finish) { return Set(name, static_cast<float>(finish)); }
  MaterialValues& Set(NameId name, Vec4 value);
  MaterialValues& Set(NameId name, std::vector<Vec4> list);
  MaterialValues& Set(NameId name, TextureRef texture);
  void Remove(NameId name);
  void Clear() { m_values.clear(); }

  bool Has(NameId name) const { return Find(name); }
  float Float(NameId name, float otherwise = 0) const;
  Vec4 Vector(NameId name, Vec4 otherwise = Vec4(0)) const;
  const std::vector<Vec4>& List(NameId name) const;
  const TextureRef& GetTexture(NameId name) const;
  const std::vector<Value>& All() const { return m_values; }

 private:
  const Value* Find(NameId name) const;
  Value& At(NameId name);
  std::vector<Value> m_values;  // a handful: looking along them is the quickest search
};
