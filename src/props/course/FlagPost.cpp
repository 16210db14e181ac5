/*
 * Turns one object into a checkpoint: a tagged trigger box that notices who comes, the checkpoint
 * component, and below it a waving flag and confetti that the component is handed.
 */
#include "props/course/FlagPost.h"

#include "characters/ShowsTheWay.h"
#include "characters/checkpoints/CheckpointTrigger.h"
#include "characters/checkpoints/FlagCheckpoint.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/physics/BoxCollider.h"

void FlagPost::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  object().SetTag(kCheckpointTag);
  auto& place = With<BoxCollider>();
  place.SetSize({settings.size.x, settings.high, settings.size.y});
  // Lifted by half its height, 2.25 for the default 4.5, the box begins at ground level.
  place.SetCentre({0, settings.high / 2, 0});
  place.SetTrigger();
  With<ShowsTheWay>();
  auto& flag = With<FlagCheckpoint>();
  flag.m_flag = Add<Figure>("Flag", {.model = "flag", .at = settings.flag});
  flag.m_flag->With<ClipPlayer>().Use("flag-wave");
  flag.particle = Add<Particles>("Confetti", {.effect = "confetti", .at = settings.flag + kUp * 1.5f, .scale = 0.5f});
}
