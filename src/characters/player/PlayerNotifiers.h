#pragma once

#include "engine/events/Event.h"

// What the manager of a course tells about the player, whatever the kind of course.
class PlayerDeathNotifier {
 public:
  virtual ~PlayerDeathNotifier() = default;
  Event<> OnPlayerDied;
};

class PlayerRespawnNotifier {
 public:
  virtual ~PlayerRespawnNotifier() = default;
  Event<> OnPlayerRespawned;  // just before the player is brought back
};
