#pragma once

#define GLM_ENABLE_EXPERIMENTAL
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

// x is right, y is up, z is forward; metres, seconds and degrees throughout.
using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Quat = glm::quat;  // written as Quat(w, x, y, z)
using Mat4 = glm::mat4;

inline constexpr Vec3 kZero{0, 0, 0};
inline constexpr Vec3 kOne{1, 1, 1};
inline constexpr Vec3 kRight{1, 0, 0};
inline constexpr Vec3 kUp{0, 1, 0};
inline constexpr Vec3 kForward{0, 0, 1};
inline constexpr Quat kNoRotation{1, 0, 0, 0};
inline constexpr float kInfinity = std::numeric_limits<float>::infinity();
inline constexpr float kDegrees = 180.0f / std::numbers::pi_v<float>;  // per radian
inline constexpr float kRadians = std::numbers::pi_v<float> / 180.0f;  // per degree

// --- Numbers ---

inline float Clamp01(float value) { return value > 0 ? std::min(value, 1.0f) : 0.0f; }
inline float Lerp(float from, float to, float t) { return from + (to - from) * Clamp01(t); }
float InverseLerp(float from, float to, float value);  // 0 when the range is empty
float MoveTowards(float from, float to, float maxStep);
float WrapAngle(float degrees);                  // into [0, 360)
float DeltaAngle(float from, float to);          // the short way, in (-180, 180]
float MoveTowardsAngle(float from, float to, float maxStep);
float LerpAngle(float from, float to, float t);  // the short way
// The share of a gap that a follower with this sharpness closes in dt, whatever the frame rate.
inline float Smoothing(float sharpness, float dt) { return 1.0f - std::exp(-sharpness * dt); }
// Whole numbers out of real ones: toward zero, and at the limits for what doesn't fit (0 for NaN).
int ToInt(double value);
long long ToInt64(double value);

// --- Vectors ---

using glm::cross;
using glm::dot;

inline float Length(Vec3 v) { return std::sqrt(dot(v, v)); }
inline float SquaredLength(Vec3 v) { return dot(v, v); }
inline float Distance(Vec3 a, Vec3 b) { return Length(a - b); }
inline Vec3 Flat(Vec3 v) { return {v.x, 0, v.z}; }  // the horizontal part
inline float FlatDistance(Vec3 a, Vec3 b) { return Length(Flat(a - b)); }
Vec3 Normalized(Vec3 v);  // zero for a length of 1e-5 or less
Vec2 Normalized(Vec2 v);
Vec3 ClampLength(Vec3 v, float maxLength);
Vec3 Lerp(Vec3 from, Vec3 to, float t);
Vec2 Lerp(Vec2 from, Vec2 to, float t);
Vec4 Lerp(Vec4 from, Vec4 to, float t);
Vec3 Slerp(Vec3 from, Vec3 to, float t);  // turns the direction and blends the length
Vec3 MoveTowards(Vec3 from, Vec3 to, float maxStep);
float Angle(Vec3 a, Vec3 b);                      // 0 to 180; 0 when either is zero
float SignedAngle(Vec3 from, Vec3 to, Vec3 axis);
Vec3 ProjectOn(Vec3 v, Vec3 direction);           // zero when the direction is
Vec3 ProjectOnPlane(Vec3 v, Vec3 normal);         // unchanged when the normal is zero
bool Near(Vec3 a, Vec3 b);                        // closer than 1e-5
Vec3 ClosestOnSegment(Vec3 point, Vec3 a, Vec3 b);
Vec3 OnArc(Vec3 from, Vec3 to, float height, float t);  // a throw that peaks half-way
Vec3 OnSpline(const Vec3* points, int count, float t);  // smooth through every point, t in 0..1

// --- Rotations ---

Quat Euler(Vec3 degrees);       // about z, then x, then y
Quat Euler(float x, float y, float z);
inline Quat Yaw(float degrees) { return Euler(0, degrees, 0); }
Vec3 EulerAngles(Quat q);       // each in [0, 360)
Quat AngleAxis(float degrees, Vec3 axis);
Quat LookRotation(Vec3 forward, Vec3 up = kUp);  // none for a zero forward
Quat FromTo(Vec3 from, Vec3 to);
float Angle(Quat a, Quat b);    // 0 when they are as good as equal
Quat Slerp(Quat from, Quat to, float t);
Quat Lerp(Quat from, Quat to, float t);  // normalised, the short way
Quat RotateTowards(Quat from, Quat to, float maxDegrees);

// --- Matrices ---

Mat4 Placement(Vec3 position, Quat rotation, Vec3 scale);
inline Vec3 TransformPoint(const Mat4& m, Vec3 p) { return Vec3(m * Vec4(p, 1)); }
inline Vec3 TransformDirection(const Mat4& m, Vec3 d) { return Vec3(m * Vec4(d, 0)); }
