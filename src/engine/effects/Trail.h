#pragma once

#include "engine/graphics/Material.h"
#include "engine/graphics/Renderer.h"
#include "engine/time/Curve.h"

#include <vector>

// A band that an object draws behind itself and that fades away:
//
//   hand.With<Trail>().SetColours(Colours::Cyan, Colours::Cyan.WithAlpha(0));
class Trail : public Renderer {
 public:
  float m_seconds = 0.5f;  // until it has faded
  float m_width = 0.35f;   // at the object; it runs out to a point
  float m_leap = 5;        // metres in a frame; who goes farther was put elsewhere, and begins anew
  Vec3 m_facing{0};        // its flat side: kUp lies on the ground; none: to the eye
  TextureRef m_texture;

  void SetColours(Colour atObject, Colour atEnd);
  void SetGradient(Gradient gradient) { m_gradient = std::move(gradient); }  // from the object to the end
  const Gradient& GetGradient() const { return m_gradient; }

  void Emit(bool emits = true);  // stopped, what is there still fades
  bool Emits() const { return m_emits; }
  void Clear() { m_points.clear(); }

  Bounds WorldBounds() const override;
  void Draw(DrawList& list) const override;

 protected:
  void TurnedOn() override;
  void LateFrame() override;

 private:
  struct Point {
    Vec3 at;
    float age;
    bool begins;  // not joined to the one before
  };
  std::vector<Point> m_points;  // the oldest first; the last one sticks to the object while it emits
  Gradient m_gradient{{0, Colours::White}, {1, Colours::White.WithAlpha(0)}};
  bool m_emits = true;
  bool m_begins = true;
};
