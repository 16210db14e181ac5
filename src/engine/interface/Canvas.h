#pragma once

#include "engine/interface/Rect.h"

class Camera;

// The root of a part of the interface. Its children are measured in units of the reference resolution.
//
// Overlay and camera canvases fill the screen: wider than the reference, they have its height, else its width. On an
// overlay canvas the world positions of the elements are screen pixels from the bottom left. A canvas in the world
// stands at its object's place, for names, prices and small panels over things.
//
// Added to an element of another canvas, it gives that element and what is below it an order of its own.
class Canvas : public Component {
 public:
  enum class Mode : uint8_t { Overlay, Camera, World };
  struct Settings {
    Mode mode = Mode::Overlay;
    int order = 0;      // higher lies above
    Place place;        // in the world
    Vec2 size{400, 200};  // in the world, in units
    float unit = 0.01f;   // in the world: how long one is, in metres
  };
  Canvas();
  void Build(const Settings& settings);

  Mode GetMode() const { return m_mode; }
  void SetMode(Mode mode);
  int Order() const { return m_order; }
  void SetOrder(int order) { m_order = order; }
  Rect& rect() const { return Rect::Of(*this); }

  float ScaleFactor() const;  // screen pixels a unit
  Vec2 Reference() const { return m_reference; }
  void SetReference(Vec2 size);
  static Vec2 ScreenSize();  // in pixels

  float PlaneDistance() const { return m_planeDistance; }  // from the camera, for a camera canvas
  void SetPlaneDistance(float distance) { m_planeDistance = distance; }

 private:
  Mode m_mode = Mode::Overlay;
  int m_order = 0;
  Vec2 m_reference{720, 1280};
  float m_planeDistance = 1;
};
