/*
 * Opens a course up again to where the player stands, and then answers each checkpoint he reaches.
 */
#include "gameplay/EventCheckpointManager.h"

void EventCheckpointManager::Begin() {
  if (!checkpointManager) return;
  checkpointManager->OnCheckpointReached.Add(*this, [this](CheckpointProgress&, Object&) {
    const auto action = std::ranges::find(CheckpointActions, Reached(), &CheckpointEvent::CheckpointId);
    if (action != CheckpointActions.end()) action->OnActivatedActions.Raise();
  });
  // At checkpoint 3 the entries with ids up to 3 are raised, in list order.
  for (CheckpointEvent& action : CheckpointStartActions)
    if (action.CheckpointId <= Reached()) action.OnActivatedActions.Raise();
}
