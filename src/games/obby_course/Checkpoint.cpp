/*
 * Builds an island with a flag, a trigger that makes it the place to come back to, and scenery
 * that depends on the way ahead. One trigger object carries the relay, the activation of the link
 * and the flag, so they share its collider.
 */
#include "games/obby_course/Checkpoint.h"

#include "characters/ShowsTheWay.h"
#include "characters/checkpoints/FlagCheckpoint.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/physics/BoxCollider.h"
#include "games/obby_course/Obby_ActivateOnEnter.h"
#include "games/obby_course/Obby_CheckpointLink.h"
#include "props/course/Island.h"

void Checkpoint::Build(const Settings& settings) {
  With<Island>().Build({.at = settings.at, .size = Vec2(kSize)});
  auto& link = With<Obby_CheckpointLink>();
  link.m_checkpoint = transform();
  link.m_checkpointManager = settings.manager;

  // At 7 - 1 = 6 wide, the trigger ends half a unit inside the island's edge on each side.
  auto& place = Add<BoxCollider>("Place", {.at = {0, 1.5f, 0}, .size = {kSize - 1, 3, kSize - 1}, .trigger = true});
  // Flag() looks for the FlagCheckpoint on the relay's object, so the two have to stay together.
  m_relay = place.With<Obby_PlayerEnterRelay>();
  place.With<Obby_ActivateOnEnter>().m_obbyTarget = link;
  auto& flag = place.With<FlagCheckpoint>();
  flag.m_flag = Add<Figure>("Flag", {.model = "flag", .at = {-2.4f, 0, 1.8f}});
  flag.m_flag->With<ClipPlayer>().Use("flag-wave");
  flag.particle = Add<Particles>("Confetti", {.effect = "confetti", .at = {-2.4f, 1.5f, 1.8f}, .scale = 0.5f});

  // On the outer side of a turn nothing stands between the player and his way.
  if (!settings.open)
    Add<Figure>("Tree", {.model = "tree", .at = {-2.7f, 0, -2.7f}, .turn = {0, 70, 0}, .scale = Vec3(0.8f)});
  // After a turn the pine moves from x 2.8 to -2.9 and shrinks from 0.75 to 0.6, which leaves the
  // right side free, where the way goes on.
  Add<Figure>("Tree", {.model = "pine-tree",
                       .at = settings.afterTurn ? Vec3(-2.9f, 0, -1.3f) : Vec3(2.8f, 0, -2.7f),
                       .scale = Vec3(settings.afterTurn ? 0.6f : 0.75f)});
  if (!settings.afterTurn) return;
  Add<Figure>("Sign", {.model = "arrow-sign", .at = {-2.9f, 0, -0.2f}, .turn = {0, -90, 0}});
  place.With<ShowsTheWay>();
}
