#include "props/course/Sea.h"

#include "characters/Character.h"
#include "characters/KillingTags.h"
#include "core/sound/AudioManager.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/physics/BoxCollider.h"

namespace {
constexpr float kDepth = 6;
constexpr float kOverHead = 2.1f;  // who drowns is gone
}  // namespace

void Sea::Build(const Settings& settings) {
  transform().SetLocalPosition(kUp * settings.height);
  object().SetTag(kKillingTags.back());
  auto& water = With<MeshRenderer>();
  water.Show(Shapes::Plane(Vec2(settings.width)));
  water.SetMaterial(Material::Make({.texture = Textures::Noise(settings.colour, settings.foam),
                                    .tiling = Vec2(settings.width / settings.wave),
                                    .scroll = {0.01f, 0.02f},
                                    .glow = 0.55f}));  // pale shadows
  water.SetCastsShadow(false);
  auto& depth = With<BoxCollider>();
  depth.SetSize({settings.width, kDepth, settings.width});
  depth.SetCentre(kUp * (-kDepth / 2 - kOverHead));
  depth.SetTrigger();
  m_splash = Add<Particles>("Splash", {.effect = "splash", .scale = 1.6f});
}

void Sea::TriggerEntered(Collider& other) {
  const Vec3 at = other.Position();
  m_splash->PlayAt({at.x, Position().y, at.z});
  if (other.HasTag(kPlayerTag)) AudioManager::Play("splash");
}
