/*
 * Turns a position, a rotation and a lens into matrices, and those into six planes for telling
 * what can't be seen. The matrices build on each other, so their order in the class matters.
 */
#include "engine/graphics/View.h"

#include <glm/gtc/matrix_transform.hpp>

View View::s_current;

Frustum::Frustum(const Mat4& toClip) {
  // GLM stores columns, but the planes are made of rows. A point is inside where -w <= x <= w,
  // thus where w + x and w - x are both at least 0; likewise for y and z.
  const Mat4 rows = glm::transpose(toClip);
  for (int axis = 0; axis < 3; ++axis) {
    sides[axis * 2] = rows[3] + rows[axis];
    sides[axis * 2 + 1] = rows[3] - rows[axis];
  }
}

bool Frustum::Sees(const Bounds& bounds) const {
  if (bounds.Empty()) return false;
  // Hidden if all of the box is beyond one side: its corner that reaches farthest inwards tells.
  const Vec3 centre = bounds.Centre(), half = bounds.Extents();
  for (const Vec4& side : sides)
    if (dot(Vec3(side), centre) + dot(glm::abs(Vec3(side)), half) + side.w < 0) return false;
  return true;
}

View::View(const Settings& settings)
    : position(settings.position),
      rotation(settings.rotation),
      nearest(settings.nearest),
      farthest(settings.farthest),
      toView(glm::translate(glm::mat4_cast(glm::conjugate(settings.rotation)), -settings.position)),
      projection(glm::perspectiveLH_NO(settings.fieldOfView * kRadians, settings.aspect, nearest, farthest)),
      toClip(projection * toView),
      frustum(toClip) {}
