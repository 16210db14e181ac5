#pragma once

#include "characters/checkpoints/CheckpointManager.h"
#include "engine/physics/Collider.h"

// The end of a run: pays the player, gives him a cup, and sends everybody back to the start.
class G67_TeleToSpawnPos : public Component {
 public:
  Ref<CheckpointManager> _checkpointManager;
  int currentSpawnPos = 2;  // the checkpoint
  Event<> OnPlayerFinished;

 protected:
  void TriggerEntered(Collider& other) override;

 private:
  static constexpr float kMap2Pays = 3;  // times as much
  void Reward();
};
