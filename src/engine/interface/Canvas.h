#pragma once

#include "engine/interface/Rect.h"

// The root of a part of the interface. What is below it is measured in units of the reference resolution.
//
// Overlay and camera canvases fill the screen: wider than the reference, they have its height, else its width. On an
// overlay canvas the world positions of the elements are screen pixels from the bottom left; a camera canvas stands
// in the world before the camera, so that things can be shown between its elements and the eye. For canvases over
// things in the world see WorldCanvas.
//
// Added to an element below another canvas, it lifts that element above the rest by an order of its own; in a lifted
// popup, that counts from the popup's.
class Canvas : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Registers;

  enum class Mode : uint8_t { Overlay, Camera, World };
  struct Settings {
    Mode mode = Mode::Overlay;
    int order = 0;  // higher ones lie above
  };
  Canvas();
  Canvas(const Canvas& other);
  ~Canvas() override;
  void Build(const Settings& settings);
  Rect& rect() const { return *object().rect(); }

  Mode GetMode() const { return m_mode; }
  void SetMode(Mode mode);
  int Order() const { return m_order; }
  void SetOrder(int order) { m_order = order; }

  float ScaleFactor() const;  // screen pixels in a unit
  Vec2 Reference() const { return m_reference; }
  void SetReference(Vec2 size);
  float PlaneDistance() const { return m_planeDistance; }  // from the camera, of a camera canvas
  void SetPlaneDistance(float distance);

  static Vec2 ScreenSize();                        // in pixels
  static const Canvas* Of(const Object& element);  // the one that it is measured by; none outside of the interface

  // --- For the drawing and the touches ---

  bool IsPartOfAnother() const;  // lifts an element of another canvas
  static const std::vector<Canvas*>& All();
  void Fit();  // to the screen, or to the camera

 protected:
  void Wake() override { Fit(); }

 private:
  bool IsTemplate() const;
  Mode m_mode = Mode::Overlay;
  int m_order = 0;
  Vec2 m_reference{720, 1280};
  float m_planeDistance = 1;
};
