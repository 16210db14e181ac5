#pragma once

#include "characters/checkpoints/CheckpointProgress.h"
#include "games/tower_climb/TowerBotPerception.h"

// Brings a bot that is far from the player to his checkpoint, unless the worm is after it or it hides.
class BotTeleportToPlayer : public Component {
 public:
  Ref<TowerBotPerception> Perception;
  Ref<CheckpointProgress> data;
  float CheckInterval = 3;   // seconds
  float TeleportRange = 25;  // metres

 protected:
  void Begin() override;

 private:
  void Look() const;
};
