/*
 * Puts together a spinning fan, its wind and hum, and a lift zone with a tall trigger shaft that
 * stands on the fan's place.
 */
#include "props/course/LiftingFan.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/effects/Particles.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "engine/sound/AudioSource.h"
#include "gameplay/machines/BigFanLiftZone.h"

void LiftingFan::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  Add<Figure>("Fan", {.model = "big-fan"}).With<ClipPlayer>().Use("fan-spin");
  Add<Particles>("Wind", {.effect = "wind", .at = {0, 0.3f, 0}, .turn = {-90, 0, 0}, .plays = true});
  Add<AudioSource>("Hum", {.clip = "fan", .loop = true, .playing = true, .minDistance = 5, .maxDistance = 25});

  auto& zone = With<BigFanLiftZone>();
  zone.hoverHeight = settings.height;
  zone.liftSpeed = 8;
  // The shaft ends 3 m above the hover height, so who floats there is still inside it: for the
  // default 5 it is 8 high, with its centre at 4.
  const float height = settings.height + 3;
  auto& shaft = With<BoxCollider>();
  shaft.SetSize({2.6f, height, 2.6f});
  shaft.SetCentre(kUp * (height / 2));
  shaft.SetTrigger();
}
