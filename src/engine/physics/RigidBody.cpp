#include "engine/physics/RigidBody.h"

#include "engine/physics/Bullet.h"
#include "engine/physics/CollisionMesh.h"

#include <BulletCollision/CollisionShapes/btScaledBvhTriangleMeshShape.h>

namespace {

constexpr float kMargin = 0.01f;

// Bullet can't move a hollow mesh: what moves is filled.
std::unique_ptr<btCollisionShape> MakePart(const Shape& shape, bool moves) {
  std::unique_ptr<btCollisionShape> part;
  switch (shape.kind) {
    case Shape::Kind::Box:
      part = std::make_unique<btBoxShape>(ToBullet(glm::max(shape.half, Vec3(kMargin))));
      break;
    case Shape::Kind::Mesh:
      if (!shape.mesh->Tree()) return std::make_unique<btEmptyShape>();
      if (moves) {
        auto hull = std::make_unique<btConvexHullShape>();
        for (const Vec3 point : shape.mesh->Points()) hull->addPoint(ToBullet(point * shape.scale), false);
        hull->recalcLocalAabb();
        hull->optimizeConvexHull();
        part = std::move(hull);
        break;
      }
      part = std::make_unique<btScaledBvhTriangleMeshShape>(shape.mesh->Tree(), ToBullet(shape.scale));
      break;
    case Shape::Kind::Capsule:
      if (shape.half.y == 0) return std::make_unique<btSphereShape>(shape.radius);
      return std::make_unique<btCapsuleShape>(shape.radius, 2 * shape.half.y);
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
  middle = kZero;
  const Quat back = glm::conjugate(rotation);
  for (const Shape& shape : shapes) middle += back * (shape.centre - position) / static_cast<float>(shapes.size());
  for (const Shape& shape : shapes) {
    parts.push_back(MakePart(shape, mass > 0));
    compound.addChildShape(At(back * (shape.centre - position) - middle, back * glm::quat_cast(shape.axes)),
                           parts.back().get());
  }
  if (shapes.empty()) {  // Bullet gives up on a body without any extent
    parts.push_back(std::make_unique<btEmptyShape>());
    compound.addChildShape(btTransform::getIdentity(), parts.back().get());
  }
  btVector3 inertia(0, 0, 0);
  if (mass > 0 && !shapes.empty()) compound.calculateLocalInertia(mass, inertia);
  body.setMassProps(mass, inertia);
  body.updateInertiaTensor();
  Place(position, rotation);
  outdated = false;
}

void RigidBody::Place(Vec3 position, Quat rotation) {
  const btTransform place = At(position + rotation * middle, rotation);
  body.setWorldTransform(place);
  body.setInterpolationWorldTransform(place);
}

Vec3 RigidBody::Position() const { return FromBullet(body.getWorldTransform().getOrigin()) - Rotation() * middle; }

Quat RigidBody::Rotation() const { return FromBullet(body.getWorldTransform().getRotation()); }
