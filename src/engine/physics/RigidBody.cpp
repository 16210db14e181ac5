/*
 * Builds a Bullet body from an object's shapes and converts between the object's place and
 * Bullet's, whose origin is the middle of the shapes. SetShapes works out middle and turn first;
 * Place, Position, Rotation and FromObject all rely on them. The parts own the shapes, while the
 * compound and the body merely point to them.
 */
#include "engine/physics/RigidBody.h"

#include "engine/physics/Bullet.h"
#include "engine/physics/CollisionMesh.h"

#include <BulletCollision/CollisionShapes/btScaledBvhTriangleMeshShape.h>

namespace {

constexpr float kMargin = 0.01f;  // and the least size: Bullet loses what has none

// Bullet can't move a hollow mesh: what moves is filled.
std::unique_ptr<btCollisionShape> MakePart(const Shape& shape, bool moves) {
  std::unique_ptr<btCollisionShape> part;
  switch (shape.kind) {
    // Each side is widened on its own: half sizes of (1, 0, 1) become (1, 0.01, 1).
    case Shape::Kind::Box: part = std::make_unique<btBoxShape>(ToBullet(glm::max(shape.half, Vec3(kMargin)))); break;
    case Shape::Kind::Mesh:
      if (!shape.mesh->Tree()) return std::make_unique<btEmptyShape>();
      if (moves) {
        auto hull = std::make_unique<btConvexHullShape>();
        // Passing false puts off the bounds until all points are in; recalcLocalAabb then works
        // them out once.
        for (const Vec3 point : shape.mesh->Points()) hull->addPoint(ToBullet(point * shape.scale), false);
        hull->recalcLocalAabb();
        hull->optimizeConvexHull();
        part = std::move(hull);
        break;
      }
      part = std::make_unique<btScaledBvhTriangleMeshShape>(shape.mesh->Tree(), ToBullet(shape.scale));
      break;
    case Shape::Kind::Capsule:
      if (shape.half.y == 0) return std::make_unique<btSphereShape>(std::max(shape.radius, kMargin));
      // Bullet wants the whole length between the ends of the core, without the round caps: a
      // half.y of 0.5 gives 1.
      return std::make_unique<btCapsuleShape>(std::max(shape.radius, kMargin), 2 * shape.half.y);
  }
  part->setMargin(kMargin);
  return part;
}

btTransform At(Vec3 position, Quat rotation) { return btTransform(ToBullet(rotation), ToBullet(position)); }

}  // namespace

RigidBody::RigidBody(float weight) : body(weight, nullptr, &compound), mass(weight) {}

void RigidBody::SetShapes(const std::vector<Shape>& shapes, Vec3 position, Quat rotation) {
  while (compound.getNumChildShapes() > 0) compound.removeChildShapeByIndex(compound.getNumChildShapes() - 1);
  parts.clear();
  for (const Shape& shape : shapes) parts.push_back(MakePart(shape, mass > 0));
  if (shapes.empty()) parts.push_back(std::make_unique<btEmptyShape>());  // Bullet gives up on a body without extent
  middle = kZero;
  turn = kNoRotation;
  const Quat back = glm::conjugate(rotation);
  // A plain mean, in which a small shape counts as much as a large one: centres at x 0 and 3 give
  // 1.5.
  for (const Shape& shape : shapes) middle += back * (shape.centre - position) / static_cast<float>(shapes.size());
  // A single shape lends the body its own axes, so it lies in Bullet's frame without any offset
  // and can be used bare.
  if (shapes.size() == 1) turn = back * glm::quat_cast(shapes.front().axes);

  // Alone, a part needs no compound; and only so does Bullet look ahead for what is fast.
  btCollisionShape* form = &compound;
  if (shapes.size() == 1 && (mass == 0 || parts.front()->isConvex())) {
    form = parts.front().get();
  } else {
    for (std::size_t i = 0; i < parts.size(); ++i) {
      // Identity remains for the lone empty part that stands for no shapes.
      btTransform place = btTransform::getIdentity();
      if (!shapes.empty())
        place = At(FromObject(back * (shapes[i].centre - position)),
                   glm::conjugate(turn) * back * glm::quat_cast(shapes[i].axes));
      compound.addChildShape(place, parts[i].get());
    }
  }
  body.setCollisionShape(form);
  btVector3 inertia(0, 0, 0);
  // Without shapes the inertia stays zero, which Bullet takes as a body that can't be turned.
  if (mass > 0 && !shapes.empty()) form->calculateLocalInertia(mass, inertia);
  body.setMassProps(mass, inertia);
  Place(position, rotation);
  // The inertia in the world depends on the rotation, so this has to follow Place.
  body.updateInertiaTensor();

  btVector3 min, max;
  form->getAabb(btTransform::getIdentity(), min, max);
  const btVector3 half = (max - min) * 0.5f;
  // The smallest half extent decides when Bullet looks ahead. For half sizes of (0.5, 0.1, 0.5), a
  // step longer than 0.1 is swept with a ball of radius 0.06.
  const float thin = half[half.minAxis()];
  body.setCcdMotionThreshold(thin);
  body.setCcdSweptSphereRadius(thin * 0.6f);
  outdated = false;
}

void RigidBody::Place(Vec3 position, Quat rotation) {
  // Position and Rotation undo exactly this. An unturned object at x 2 with its middle at 1.5 puts
  // the body at 3.5, and 3.5 - 1.5 gives 2 again.
  const btTransform place = At(position + rotation * middle, rotation * turn);
  body.setWorldTransform(place);
  body.setInterpolationWorldTransform(place);
}

Vec3 RigidBody::Position() const { return FromBullet(body.getWorldTransform().getOrigin()) - Rotation() * middle; }

Quat RigidBody::Rotation() const { return FromBullet(body.getWorldTransform().getRotation()) * glm::conjugate(turn); }
