/*
 * Holds the place, turn and scale of one object below its parent and answers for them in world
 * terms. The three local values are what counts; the matrix and the world rotation are a cache
 * that const readers fill, hence mutable. World readers go through Matrix(), which brings the
 * cache up to date first.
 */
#pragma once

#include "engine/maths/Maths.h"

#include <cstdint>

class Object;

// Where an object is: its place, turn and scale below its parent, and in the world.
class Transform {
 public:
  explicit Transform(Object& object) : m_object(object) {}
  Transform(const Transform&) = delete;

  Object& object() const { return m_object; }

  Vec3 LocalPosition() const { return m_position; }
  Quat LocalRotation() const { return m_rotation; }
  Vec3 LocalScale() const { return m_scale; }
  Vec3 LocalEulerAngles() const { return ::EulerAngles(m_rotation); }
  void SetLocalPosition(Vec3 position);
  void SetLocalRotation(Quat rotation);
  void SetLocalScale(Vec3 scale);
  void SetLocalScale(float scale) { SetLocalScale(Vec3(scale)); }
  void SetLocalEulerAngles(Vec3 degrees) { SetLocalRotation(Euler(degrees)); }

  // The fourth column of the matrix is the translation.
  Vec3 Position() const { return Vec3(Matrix()[3]); }
  Quat Rotation() const;
  Vec3 Scale() const;  // as seen in the world
  Vec3 EulerAngles() const { return ::EulerAngles(Rotation()); }
  void SetPosition(Vec3 position);
  void SetRotation(Quat rotation);
  void SetEulerAngles(Vec3 degrees) { SetRotation(Euler(degrees)); }
  void Place(Vec3 position, Quat rotation);

  Vec3 Forward() const { return Rotation() * kForward; }
  Vec3 Right() const { return Rotation() * kRight; }
  Vec3 Up() const { return Rotation() * kUp; }
  // A zero direction leaves the rotation as it was.
  void SetForward(Vec3 direction) { LookAlong(direction); }
  void SetUp(Vec3 direction);
  void SetRight(Vec3 direction);
  void LookAlong(Vec3 direction, Vec3 up = kUp);
  void LookAt(Vec3 point, Vec3 up = kUp) { LookAlong(point - Position(), up); }

  void Move(Vec3 offset) { SetPosition(Position() + offset); }
  // A world axis multiplies from the left, an own axis from the right as in TurnLocal. The two
  // agree only while the object's axis coincides with the world's.
  void Turn(Vec3 worldAxis, float degrees) { SetRotation(AngleAxis(degrees, worldAxis) * Rotation()); }
  void TurnLocal(Vec3 ownAxis, float degrees) { SetLocalRotation(m_rotation * AngleAxis(degrees, ownAxis)); }

  Vec3 ToWorld(Vec3 localPoint) const { return TransformPoint(Matrix(), localPoint); }
  Vec3 ToLocal(Vec3 worldPoint) const;
  // Directions are turned but neither scaled nor moved: below a parent of scale 2, one of length 1
  // keeps length 1.
  Vec3 DirectionToWorld(Vec3 localDirection) const { return Rotation() * localDirection; }
  Vec3 DirectionToLocal(Vec3 worldDirection) const { return glm::conjugate(Rotation()) * worldDirection; }

  const Mat4& Matrix() const;
  // Differs from an earlier reading if the place in the world may have changed since; read it after Matrix().
  uint32_t Version() const { return m_version; }

 private:
  friend class Lifecycle;
  friend class Object;
  void Changed();
  const Transform* ParentTransform() const;

  Object& m_object;
  Vec3 m_position{0};
  Quat m_rotation = kNoRotation;
  Vec3 m_scale{1};
  // This and m_worldRotation hold good only while m_stale is false.
  mutable Mat4 m_matrix{1};
  mutable Quat m_worldRotation = kNoRotation;
  // Fresh from the start, since the defaults above already agree with each other.
  mutable bool m_stale = false;
  // Refreshing the cache leaves it alone, so reading never looks like a change.
  uint32_t m_version = 0;
};
