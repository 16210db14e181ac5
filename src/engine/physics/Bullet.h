/*
 * Converts vectors and quaternions to and from Bullet's, which puts w last where Quat's
 * constructor takes it first.
 */
#pragma once

#include "engine/maths/Maths.h"

#include <LinearMath/btTransform.h>

inline btVector3 ToBullet(Vec3 v) { return {v.x, v.y, v.z}; }
inline btQuaternion ToBullet(Quat q) { return {q.x, q.y, q.z, q.w}; }
inline Vec3 FromBullet(const btVector3& v) { return {v.x(), v.y(), v.z()}; }
inline Quat FromBullet(const btQuaternion& q) { return {q.w(), q.x(), q.y(), q.z()}; }
