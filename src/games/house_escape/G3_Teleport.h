#pragma once

#include "characters/checkpoints/CheckpointManager.h"
#include "gameplay/rides/Seat.h"

// Swallows the player, and spits him out at a checkpoint elsewhere.
class G3_Teleport : public Seat {
 public:
  Ref<CheckpointManager> cpManager;
  int checkpointIndex = 0;
  float teleportDelay = 3;
  Event<> OnSwallowed;

 protected:
  void TriggerEntered(Collider& other) override;

 private:
  Routine Teleport();
};
