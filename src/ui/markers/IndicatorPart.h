#pragma once

#include "engine/interface/Group.h"
#include "engine/interface/Image.h"
#include "ui/markers/MarkerPlace.h"

#include <optional>

// The distances at which something is shown.
struct IndicatorRange {
  float min = 0, max = 500;
  // How far between the two, 0 to 1; none at either end and beyond.
  std::optional<float> Share(float distance) const {
    if (distance <= min || distance >= max) return std::nullopt;
    return (distance - min) / (max - min);
  }
};

// How a part of a marker looks.
struct IndicatorLook {
  Sprite sprite;       // a picture,
  Ref<Object> object;  // or a template that is copied
  Colour colour;       // tints it
  float size = 1;
  Vec2 offset{0};
  float rotation = 0;           // degrees
  bool fadeWithRange = false;   // the farther, the fainter
  bool scaleWithRange = false;  // the farther, the smaller;
  bool reverse = false;         // or the larger
  bool hide = false;

  bool HasPicture() const { return sprite || object; }
};

// A part of a marker, for while its target is on the screen and for while it isn't. Where one of them has no picture,
// it is the other's, which then stays the same object: for one with buttons that are in use.
struct IndicatorPart {
  bool enabled = false;
  int depth = 0;                  // higher ones lie above
  bool raycastTarget = false;     // catches touches
  bool offScreenRotates = false;  // up points to the target
  IndicatorLook onScreen, offScreen;
};

// What is there of a part on the canvas.
class IndicatorPicture {
 public:
  // At a point of the holder. True if it was made for that. Without a range nothing of it is seen.
  bool Show(const IndicatorPart& part, Object& holder, const MarkerPlace& place, std::optional<float> range,
            Vec2 at = Vec2(0));
  Object* GetObject() const { return m_object.Get(); }

 private:
  void Make(const IndicatorLook& picture, Object& holder);
  void Remove();

  Ref<Object> m_object;
  Ref<Group> m_group;
  Ref<Graphic> m_face;  // what is tinted
  Colour m_faceColour;
  Sprite m_sprite;  // what it was made from
  Ref<Object> m_template;
};
