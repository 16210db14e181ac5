#include "engine/effects/Billboard.h"

#include "engine/graphics/View.h"

void Billboard::Face(Transform& transform, Way way) {
  const View& view = View::Current();
  if (way == Way::LikeThePicture) {
    transform.LookAlong(view.rotation * -kForward, view.rotation * kUp);
    return;
  }
  const Vec3 toEye = view.position - transform.Position();
  transform.LookAlong(way == Way::Upright ? Flat(toEye) : toEye);
}
