#include "engine/cameras/Camera.h"

namespace { Ref<Camera> g_main; }

Camera* Camera::Main() { return g_main.Get(); }
Vec3 Camera::WorldToScreen(Vec3 point) const { return WorldToViewport(point) * Vec3(PixelSize(), 1); }
Vec3 Camera::WorldToViewport(Vec3 point) const { return point; }
Vec3 Camera::ScreenToWorld(Vec2 point, float distance) const {
  const Ray ray = RayThrough(point);
  return ray.from + ray.direction * (distance / dot(ray.direction, transform().Forward()));
}
Ray Camera::RayThrough(Vec2) const { return {Position(), transform().Forward()}; }
Vec2 Camera::PixelSize() const { return {720, 1280}; }
