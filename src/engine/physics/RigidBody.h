#pragma once

#include "engine/physics/Shape.h"

#include <btBulletDynamicsCommon.h>
#include <memory>
#include <vector>

class Body;

// A Bullet body with the shapes that it consists of.
struct RigidBody {
  explicit RigidBody(float mass);

  // Takes the form of these, at the given place. Their middle becomes the centre of its weight. Not while Bullet
  // simulates it: that would go on with what the old form touched.
  void SetShapes(const std::vector<Shape>& shapes, Vec3 position, Quat rotation);
  void Place(Vec3 position, Quat rotation);
  Vec3 Position() const;  // of the object
  Quat Rotation() const;
  Vec3 FromObject(Vec3 point) const { return glm::conjugate(turn) * (point - middle); }  // as Bullet sees it

  btCompoundShape compound;
  std::vector<std::unique_ptr<btCollisionShape>> parts;
  btRigidBody body;
  float mass;
  Vec3 middle{0};  // in the object's frame
  Quat turn = kNoRotation;
  bool outdated = true;  // its colliders have changed
  Vec3 shownAt{0};       // where its object was put after the last step
  Quat shownTurned = kNoRotation;
};
