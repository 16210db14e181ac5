/*
 * Does the arithmetic for angles, vectors, curves and rotations that the header declares. Angles
 * come in and go out in degrees and are radians only inside. Shares of a way are clamped to 0..1,
 * so blends don't overshoot. Vectors too short to have a direction lead to a plain fallback, such
 * as zero or no rotation, instead of a division by zero; much of the rotation code relies on
 * Normalized for that.
 */
#include "engine/maths/Maths.h"

namespace {

template <class Whole>
Whole Truncated(double value) {
  using Limits = std::numeric_limits<Whole>;
  if (std::isnan(value)) return 0;
  // Casting a double that doesn't fit is undefined, so the limits come first. The negated minimum
  // is a power of two and exact, whereas the largest 64-bit number would be rounded.
  if (value >= -static_cast<double>(Limits::min())) return Limits::max();
  if (value <= static_cast<double>(Limits::min())) return Limits::min();
  return static_cast<Whole>(value);
}

}  // namespace

float InverseLerp(float from, float to, float value) {
  // Also works downwards: from 10 to 0, the value 2.5 gives 0.75.
  return from == to ? 0.0f : Clamp01((value - from) / (to - from));
}

float MoveTowards(float from, float to, float maxStep) {
  if (std::abs(to - from) <= maxStep) return to;
  return from + std::copysign(maxStep, to - from);
}

float WrapAngle(float degrees) {
  // Rounding down rather than toward zero brings negative angles in: -30 becomes -30 + 360 = 330.
  const float wrapped = degrees - std::floor(degrees / 360.0f) * 360.0f;
  // A tiny negative angle plus 360 can round to 360 itself, which is outside the range.
  return wrapped >= 360.0f ? 0.0f : wrapped;
}

float DeltaAngle(float from, float to) {
  // From 350 to 10 the gap of -340 wraps to 20; from 10 to 350 it is 340 and becomes -20.
  const float delta = WrapAngle(to - from);
  return delta > 180.0f ? delta - 360.0f : delta;
}

float MoveTowardsAngle(float from, float to, float maxStep) {
  const float delta = DeltaAngle(from, to);
  // The result isn't wrapped: 350 moved towards 10 by 15 gives 365.
  return std::abs(delta) <= maxStep ? to : from + std::copysign(maxStep, delta);
}

float LerpAngle(float from, float to, float t) { return from + DeltaAngle(from, to) * Clamp01(t); }

int ToInt(double value) { return Truncated<int>(value); }
long long ToInt64(double value) { return Truncated<long long>(value); }

Vec3 Normalized(Vec3 v) {
  const float length = Length(v);
  return length > 1e-5f ? v / length : kZero;
}

Vec2 Normalized(Vec2 v) {
  const float length = glm::length(v);
  return length > 1e-5f ? v / length : Vec2(0);
}

Vec3 ClampLength(Vec3 v, float maxLength) {
  const float length = Length(v);
  return length > maxLength ? v * (maxLength / length) : v;
}

Vec3 Lerp(Vec3 from, Vec3 to, float t) { return from + (to - from) * Clamp01(t); }
Vec2 Lerp(Vec2 from, Vec2 to, float t) { return from + (to - from) * Clamp01(t); }
Vec4 Lerp(Vec4 from, Vec4 to, float t) { return from + (to - from) * Clamp01(t); }

Vec3 Slerp(Vec3 from, Vec3 to, float t) {
  t = Clamp01(t);
  const float fromLength = Length(from), toLength = Length(to);
  const float angle = Angle(from, to) * kRadians;
  // Without an angle or a length there is no axis to turn about, so a straight blend has to do.
  if (angle < 1e-4f || fromLength < 1e-5f || toLength < 1e-5f) return Lerp(from, to, t);
  Vec3 axis = cross(from, to);
  if (Length(axis) < 1e-6f * fromLength * toLength)  // opposite ways: any axis across will do
    axis = cross(from, std::abs(from.y) < 0.9f * fromLength ? kUp : kRight);
  // Turns the direction alone; the length is blended separately below.
  const Vec3 direction = AngleAxis(angle * kDegrees * t, axis) * (from / fromLength);
  return direction * Lerp(fromLength, toLength, t);
}

Vec3 MoveTowards(Vec3 from, Vec3 to, float maxStep) {
  const Vec3 gap = to - from;
  const float distance = Length(gap);
  return distance <= maxStep || distance == 0 ? to : from + gap * (maxStep / distance);
}

float Angle(Vec3 a, Vec3 b) {
  const float lengths = std::sqrt(SquaredLength(a) * SquaredLength(b));
  if (lengths < 1e-15f) return 0;
  // Rounding can push the cosine just past 1, for which acos gives NaN.
  return std::acos(std::clamp(dot(a, b) / lengths, -1.0f, 1.0f)) * kDegrees;
}

float SignedAngle(Vec3 from, Vec3 to, Vec3 axis) {
  return dot(axis, cross(from, to)) < 0 ? -Angle(from, to) : Angle(from, to);
}

Vec3 ProjectOn(Vec3 v, Vec3 direction) {
  const float squared = SquaredLength(direction);
  if (squared < std::numeric_limits<float>::epsilon()) return kZero;
  // Dividing by the squared length spares the caller a unit direction: (3, 4, 0) on (2, 0, 0) is 6
  // / 4 times it, so (3, 0, 0).
  return direction * (dot(v, direction) / squared);
}

Vec3 ProjectOnPlane(Vec3 v, Vec3 normal) { return v - ProjectOn(v, normal); }

bool Near(Vec3 a, Vec3 b) { return SquaredLength(a - b) < 1e-10f; }

Vec3 ClosestOnSegment(Vec3 point, Vec3 a, Vec3 b) {
  const float squared = SquaredLength(b - a);
  // Lerp clamps the share, so points beyond an end yield that end.
  return squared == 0 ? a : Lerp(a, b, dot(point - a, b - a) / squared);
}

Vec3 OnArc(Vec3 from, Vec3 to, float height, float t) {
  t = Clamp01(t);
  // 4t(1 - t) is 0 at both ends and 1 half-way; at a quarter it gives 0.75 of the height.
  return Lerp(from, to, t) + kUp * (height * 4 * t * (1 - t));
}

Vec3 OnSpline(const Vec3* points, int count, float t) {
  if (count <= 0) return kZero;
  if (count == 1) return points[0];
  const float along = Clamp01(t) * static_cast<float>(count - 1);
  // At t = 1 the index would name the last point, which has no successor; held back by one, u
  // becomes 1 and still reaches it. With 5 points, t = 0.4 gives i = 1 and u = 0.6.
  const int i = std::min(static_cast<int>(along), count - 2);
  const float u = along - static_cast<float>(i);
  const Vec3 b = points[i], c = points[i + 1];
  // An end has no neighbour beyond it, so one is made by continuing the segment straight on.
  const Vec3 a = i > 0 ? points[i - 1] : 2.0f * b - c;
  const Vec3 d = i + 2 < count ? points[i + 2] : 2.0f * c - b;
  return 0.5f * (2.0f * b + (c - a) * u + (2.0f * a - 5.0f * b + 4.0f * c - d) * (u * u) +
                 (3.0f * b - a - 3.0f * c + d) * (u * u * u));
}

Quat Euler(Vec3 degrees) { return Euler(degrees.x, degrees.y, degrees.z); }

Quat Euler(float x, float y, float z) {
  // The rightmost turn applies first. EulerAngles takes apart this very order, so the two must
  // change together.
  return AngleAxis(y, kUp) * AngleAxis(x, kRight) * AngleAxis(z, kForward);
}

Vec3 EulerAngles(Quat q) {
  const glm::mat3 m = glm::mat3_cast(glm::normalize(q));
  const float sinX = -m[2][1];  // m[column][row]
  Vec3 angles;
  if (std::abs(sinX) < 0.9999995f) {
    angles = {std::asin(sinX), std::atan2(m[2][0], m[2][2]), std::atan2(m[0][1], m[1][1])};
  } else {  // straight up or down: yaw and roll are one, so all of it reads as yaw
    angles = {std::copysign(std::numbers::pi_v<float> / 2, sinX), std::atan2(-m[0][2], m[0][0]), 0};
  }
  angles *= kDegrees;
  return {WrapAngle(angles.x), WrapAngle(angles.y), WrapAngle(angles.z)};
}

Quat AngleAxis(float degrees, Vec3 axis) {
  const Vec3 unit = Normalized(axis);
  return unit == kZero ? kNoRotation : glm::angleAxis(degrees * kRadians, unit);
}

Quat LookRotation(Vec3 forward, Vec3 up) {
  const Vec3 z = Normalized(forward);
  if (z == kZero) return kNoRotation;
  Vec3 x = Normalized(cross(up, z));
  // Forward runs along up, so another up is needed. Looking straight up or down, this choice keeps
  // kRight on the right.
  if (x == kZero) x = Normalized(cross(std::abs(z.y) > 0.5f ? -std::copysign(1.0f, z.y) * kForward : kUp, z));
  return glm::normalize(glm::quat_cast(glm::mat3(x, cross(z, x), z)));
}

Quat FromTo(Vec3 from, Vec3 to) {
  from = Normalized(from);
  to = Normalized(to);
  if (from == kZero || to == kZero) return kNoRotation;
  const float cosine = dot(from, to);
  // For opposite ways the quaternion below would shrink to nothing, so it is a half turn about an
  // axis across.
  if (cosine < -0.999999f) return AngleAxis(180, cross(from, std::abs(from.x) < 0.9f ? kRight : kUp));
  const Vec3 axis = cross(from, to);
  // Normalising halves the angle: 90 degrees gives 1 and an axis of length 1, so 0.71 each, the
  // cosine and sine of 45.
  return glm::normalize(Quat(1 + cosine, axis.x, axis.y, axis.z));
}

float Angle(Quat a, Quat b) {
  // A quaternion and its negative are the same rotation, hence the absolute value.
  const float cosine = std::min(std::abs(glm::dot(a, b)), 1.0f);
  return cosine > 0.999999f ? 0.0f : 2 * std::acos(cosine) * kDegrees;
}

Quat Slerp(Quat from, Quat to, float t) { return glm::normalize(glm::slerp(from, to, Clamp01(t))); }

Quat Lerp(Quat from, Quat to, float t) {
  // Blending with the negative of the same rotation would go the long way round.
  if (glm::dot(from, to) < 0) to = -to;
  return glm::normalize(from * (1 - Clamp01(t)) + to * Clamp01(t));
}

Quat RotateTowards(Quat from, Quat to, float maxDegrees) {
  const float angle = Angle(from, to);
  // Equal rotations return here when the step is 0 or more, so the division never meets a zero
  // angle.
  return angle <= maxDegrees ? to : Slerp(from, to, maxDegrees / angle);
}

Mat4 Placement(Vec3 position, Quat rotation, Vec3 scale) {
  const glm::mat3 turn = glm::mat3_cast(rotation);
  // Scaling the columns of the rotation means that a point is scaled first, then turned, then
  // moved.
  return {Vec4(turn[0] * scale.x, 0), Vec4(turn[1] * scale.y, 0), Vec4(turn[2] * scale.z, 0), Vec4(position, 1)};
}
