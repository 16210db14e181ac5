#pragma once

#include "characters/checkpoints/CheckpointTrigger.h"

struct CheckpointEvent {
  int CheckpointId = 0;
  Event<> OnActivatedActions;
};

// Changes a course as the player gets on: doors that open and bridges that are built, and still are when he comes back
// another day.
class EventCheckpointManager : public Component {
 public:
  std::vector<CheckpointEvent> CheckpointActions;       // the first for a checkpoint happens whenever it is reached
  std::vector<CheckpointEvent> CheckpointStartActions;  // all up to the player's checkpoint happen at the start
  Ref<CheckpointTrigger> checkpointManager;             // the player's; none: nothing happens

 protected:
  void Begin() override;

 private:
  int Reached() const { return checkpointManager->m_data->CurrentCheckpointId; }
};
