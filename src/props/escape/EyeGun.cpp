/*
 * Hangs a dart gun below the player's eyes, so it turns with his view, and ties it to the screen's
 * shoot button. It starts switched off.
 */
#include "props/escape/EyeGun.h"

#include "characters/HitTag.h"
#include "characters/Layers.h"
#include "characters/player/PlinthPlayerBrain.h"
#include "engine/models/Figure.h"
#include "gameplay/chases/CameraSystem.h"

Object& EyesOf(Object& player) { return player.Get<PlinthPlayerBrain>().m_externalRotationReference->object(); }

Gun& AddEyeGun(Object& player, const EscapeScreen& screen) {
  Object& eyes = EyesOf(player);
  const Inside view(eyes);
  auto& gun = Add<Gun>("Gun", {.at = {0, -0.3f, 0.6f}});
  gun.m_sound = "dart";
  gun.m_impactSound = "dart-sticks";
  // Darts pass through characters and fences.
  gun.m_meets = LayerMask::All().Without(LayerMask(kCharacterLayer) | kFenceLayer);
  {
    const Inside hand(gun);
    auto& look = Add<Figure>("Look", {.model = "ray-gun", .scale = Vec3(0.35f)});
    look.SetCastsShadow(false);
    gun.gunModel = look.transform();
    player.Get<CameraSystem>().OnCloseUp.Add(look, [&look](bool begins) { look.object().SetActive(!begins); });
    gun.shootPoints = {AddObject("Muzzle", {.at = {0, 0.08f, 0.5f}}).transform()};
  }
  gun.impactVFX = Add<Particles>("Hit", {.effect = "hit", .scale = 0.6f});
  // Cut loose from the gun, so that a hit stays where it is while he looks elsewhere.
  gun.impactVFX->object().SetParent(nullptr);
  {
    const AsTemplate kept;
    auto& dart = Add<Bullet>("Dart");
    dart.object().SetTag(kHitTag);
    dart.With<Figure>().Show("house_escape/foam-dart");
    gun.m_bullets.m_template = dart;
  }
  screen.btnShoot->onDown.Add(gun, [&gun, eyes = Ref(eyes)] {
    constexpr float kFar = 18;  // where the line from the muzzle meets the middle of the picture
    // The muzzle is 0.22 m below the eyes and 1.1 m before them, so the line of fire rises to the
    // middle at 18 m. Nearer things are met a little low: about 0.12 m at 9 m.
    gun.ShootAt(eyes->transform().ToWorld({0, 0, kFar}));
  });
  gun.object().SetActive(false);
  return gun;
}
