#pragma once

#include "characters/checkpoints/CheckpointManager.h"
#include "gameplay/screen/MRecPopup.h"

// Tells that a checkpoint was reached. At the last one the course has more to say, so this keeps quiet.
class ReachCheckpointPopup : public MRecPopup {
 public:
  Ref<CheckpointProgress> checkpointData;
  Ref<CheckpointManager> checkpointManager;

  void Build();
  void Show() override;

 protected:
  bool ClosesWithAd() const override { return false; }
};
