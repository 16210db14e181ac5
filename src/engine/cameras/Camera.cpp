/*
 * Keeps the cameras that are on, the latest last, and converts between the world, the picture and
 * its pixels. Both directions rest on ExtentAt1, half the picture's size at distance 1, which
 * grows in proportion to the depth. RayThrough aims at the point that ScreenToWorld finds there.
 */
#include "engine/cameras/Camera.h"

#include "engine/graphics/Screen.h"
#include "engine/objects/Object.h"

#include <vector>

namespace {
std::vector<Camera*> g_cameras;  // those that are on
}

const Tag Camera::kMain("main camera");

Camera* Camera::Main() { return g_cameras.empty() ? nullptr : g_cameras.back(); }

void Camera::Wake() {
  // A tag that was given before is left alone.
  if (object().tag() == Tag()) object().SetTag(kMain);
}
void Camera::TurnedOn() { g_cameras.push_back(this); }
void Camera::TurnedOff() { std::erase(g_cameras, this); }

Vec2 Camera::PixelSize() const { return {Screen::Width(), Screen::Height()}; }

Vec2 Camera::ExtentAt1() const {
  const float height = std::tan(m_fieldOfView / 2 * kRadians);
  return {height * Screen::Aspect(), height};
}

Vec3 Camera::WorldToViewport(Vec3 point) const {
  const Vec3 seen = transform().DirectionToLocal(point - Position());
  // Keeps the division from zero in the plane of the eye; the z returned is the true one.
  const float depth = std::abs(seen.z) < 1e-6f ? 1e-6f : seen.z;
  return {Vec2(seen) / (ExtentAt1() * depth) * 0.5f + 0.5f, seen.z};
}

Vec3 Camera::WorldToScreen(Vec3 point) const { return WorldToViewport(point) * Vec3(PixelSize(), 1); }

Vec3 Camera::ScreenToWorld(Vec2 point, float distance) const {
  // Pixels become -1 to 1, with 0 in the middle: 480 of 1920 is -0.5.
  const Vec2 across = (point / PixelSize() * 2.0f - 1.0f) * ExtentAt1();
  return Position() + transform().DirectionToWorld(Vec3(across, 1) * distance);
}

Ray Camera::RayThrough(Vec2 screenPoint) const {
  return {Position(), Normalized(ScreenToWorld(screenPoint, 1) - Position())};
}
