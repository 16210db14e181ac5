/*
 * Turns its object anew each late frame, either against the view's own direction or towards the
 * eye's position.
 */
#include "engine/effects/Billboard.h"

#include "engine/effects/SpriteRenderer.h"
#include "engine/graphics/View.h"

// What is flat is seen looking along its +z.
void Billboard::LateFrame() {
  Face(transform(), m_way);
  // Face points +z at the eye; half a turn more lets a picture or canvas be read from there.
  if (object().rect() || Find<SpriteRenderer>()) transform().SetRotation(transform().Rotation() * Yaw(180));
}

void Billboard::Face(Transform& transform, Way way) {
  const View& view = View::Current();
  if (way == Way::LikeThePicture) {
    transform.LookAlong(view.rotation * -kForward, view.rotation * kUp);
    return;
  }
  const Vec3 toEye = view.position - transform.Position();
  transform.LookAlong(way == Way::Upright ? Flat(toEye) : toEye);
}
