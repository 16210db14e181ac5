#pragma once

#include "engine/maths/Bounds.h"

// The space that a projection shows.
struct Frustum {
  explicit Frustum(const Mat4& toClip);
  bool Sees(const Bounds& bounds) const;
  Vec4 sides[6];  // planes that look inwards
};

// What the world is seen from. The cameras set the current one each frame, before anything is drawn.
struct View {
  struct Settings {
    Vec3 position{0, 3, -8};
    Quat rotation = kNoRotation;
    float fieldOfView = 60;  // from the bottom to the top of the picture
    float aspect = 9.0f / 16;
    float nearest = 0.1f;
    float farthest = 300;
  };

  View() : View(Settings{}) {}
  explicit View(const Settings& settings);

  Vec3 position;
  Quat rotation;
  float nearest, farthest;
  Mat4 toView;      // the world as seen: x right, y up, z away from the eye
  Mat4 projection;  // as OpenGL wants it: -1 to 1 on all axes
  Mat4 toClip;      // both
  Frustum frustum;

  bool Sees(const Bounds& bounds) const { return frustum.Sees(bounds); }

  static const View& Current() { return s_current; }
  static void SetCurrent(const View& view) { s_current = view; }

 private:
  static View s_current;
};
