/*
 * Sets up a turning fan with its hum and particles, and before it a trigger box from the fan to
 * the end of its reach, 3 m high from the ground, in which a FanZone blows.
 */
#include "props/course/BlowingFan.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/effects/Particles.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "engine/sound/AudioSource.h"
#include "gameplay/machines/FanZone.h"

namespace {
constexpr float kAgainstSteering = 11.5f;
constexpr Vec2 kWind{2.8f, 3};  // as wide and high as it blows
}  // namespace

void BlowingFan::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  Add<Figure>("Fan", {.model = "fan"}).With<ClipPlayer>().Use("fan-spin");
  Add<Particles>("Wind", {.effect = "wind", .at = {0, 1.3f, 0.5f}, .plays = true});
  Add<AudioSource>("Hum", {.clip = "fan", .loop = true, .playing = true, .minDistance = 5, .maxDistance = 25});

  auto& zone = Add<FanZone>("Wind zone", {.at = {0, kWind.y / 2, settings.reach / 2}});
  // Steering takes back 11.5 times the speed in each second, so holding 2.5 m/s needs a push of
  // 28.75.
  zone.Speed = settings.speed * kAgainstSteering;
  auto& box = zone.With<BoxCollider>();
  box.SetSize({kWind, settings.reach});
  box.SetTrigger();
}
