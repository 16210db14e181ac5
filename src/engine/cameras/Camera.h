#pragma once

#include "engine/maths/Ray.h"
#include "engine/objects/Component.h"

// The eye that the picture is drawn from; the CameraRig that shows moves it. Screen points are pixels from the bottom
// left; their z, like a viewport point's, is the distance in front of the eye. What is behind has a negative one and
// appears on the opposite side.
class Camera : public Component {
 public:
  static Camera* Main();  // the one that was switched on last; also tagged so
  static const Tag kMain;

  Vec3 WorldToScreen(Vec3 point) const;
  Vec3 WorldToViewport(Vec3 point) const;  // 0 to 1 across the picture
  Vec3 ScreenToWorld(Vec2 point, float distance) const;
  Ray RayThrough(Vec2 screenPoint) const;
  Vec2 PixelSize() const;

  float FieldOfView() const { return m_fieldOfView; }  // degrees from bottom to top
  void SetFieldOfView(float degrees) { m_fieldOfView = degrees; }

 protected:
  void Wake() override;
  void TurnedOn() override;
  void TurnedOff() override;

 private:
  Vec2 ExtentAt1() const;  // half the picture's size, one metre in front of the eye

  float m_fieldOfView = 60;
};
