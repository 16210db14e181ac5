/*
 * Darkens the sky as the player climbs and keeps a dome of stars around him. TakeSky remembers the
 * surroundings at the ground, and LateFrame blends from that copy, so the darkness does not add up
 * over the frames. m_player must be set before the first late frame.
 */
#include "props/ThinAir.h"

#include "engine/graphics/MeshRenderer.h"
#include "engine/maths/Random.h"
#include "engine/scenes/Scene.h"

namespace {

constexpr int kStars = 260;
constexpr float kFar = 260, kLowest = 0.12f;

MeshData Stars() {
  constexpr float kGolden = 137.508f;
  MeshData stars;
  for (int i = 0; i < kStars; ++i) {
    // Equal steps in height cover equal areas of a sphere, so the stars are spread evenly.
    // Starting at kLowest keeps them off the horizon.
    const float height = kLowest + (1 - kLowest) * (static_cast<float>(i) + 0.5f) / kStars;
    const Vec3 way = Yaw(kGolden * static_cast<float>(i)) * Vec3(std::sqrt(1 - height * height), height, 0);
    const float size = 0.5f + 0.35f * static_cast<float>(i * 7 % 5);
    stars.Add(Shapes::Quad(Vec2(size)).Turn(Vec3(0, 0, 45)).Turn(LookRotation(way)).Move(way * kFar));
  }
  return stars;
}

}  // namespace

void ThinAir::Build() {
  auto& stars = Add<MeshRenderer>("Stars");
  stars.Show(Stars()).SetMaterial(Material::Make({.glow = 1, .name = "stars"})).SetCastsShadow(false);
  m_stars = stars;
}

// LateFrame writes to the same Surroundings, so call this when a fresh sky is set, not on a
// darkened one.
void ThinAir::TakeSky() { m_below = Surroundings::Current(); }

void ThinAir::LateFrame() {
  const Vec3 player = m_player->Position();
  // Squared, so that it darkens late: halfway up it is only a quarter dark.
  const float height = Clamp01(player.y / m_top), dark = height * height;
  Surroundings& around = Surroundings::Current();
  around.sky.top = Lerp(m_below.sky.top, m_dark, dark);
  around.sky.horizon = Lerp(m_below.sky.horizon, m_dark, dark * 0.85f);
  around.sky.bottom = Lerp(m_below.sky.bottom, m_dark, dark);
  around.fog = Lerp(m_below.fog, m_dark, dark * 0.85f);
  m_stars->transform().SetPosition(player);
}
