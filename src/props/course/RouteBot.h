#pragma once

#include "characters/Character.h"
#include "characters/checkpoints/CheckpointProgress.h"

class WaypointNode;

// Somebody who runs along a course, below an object of his own. Where something is still closed, he loiters until it
// has been opened. He takes no ropes and no teleports: the manager of the course brings him along.
//
//   course.m_bots.emplace_back(AddRouteBot({.model = "cat", .at = {2, 0, 0}}, *firstWaypoint));
CheckpointProgress& AddRouteBot(const CharacterSettings& settings, WaypointNode& first);
// The same with a character that has a brain and ways to move of the game's own.
CheckpointProgress& LetRunAlong(Object& character, WaypointNode& first);

// Takes cars that it meets, up to a place with `kHitTag`.
void LetDrive(Object& bot, float speed);
