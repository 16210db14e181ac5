#include "engine/graphics/View.h"

#include <glm/gtc/matrix_transform.hpp>

View View::s_current;

View::View(const Settings& settings)
    : position(settings.position),
      rotation(settings.rotation),
      nearest(settings.nearest),
      farthest(settings.farthest),
      toView(glm::translate(glm::mat4_cast(glm::conjugate(settings.rotation)), -settings.position)),
      projection(glm::perspectiveLH_NO(settings.fieldOfView * kRadians, settings.aspect, nearest, farthest)),
      toClip(projection * toView) {}

bool View::Sees(const Bounds& bounds) const {
  if (bounds.Empty()) return false;
  // Hidden if the whole box is beyond one side of what the view shows: tested with the corner nearest to it.
  const Vec3 centre = bounds.Centre(), half = bounds.Extents();
  const Mat4 rows = glm::transpose(toClip);
  for (const Vec4& side : {rows[3] + rows[0], rows[3] - rows[0], rows[3] + rows[1], rows[3] - rows[1],
                           rows[3] + rows[2], rows[3] - rows[2]}) {
    const Vec3 inward(side);
    if (dot(inward, centre) + dot(glm::abs(inward), half) + side.w < 0) return false;
  }
  return true;
}
