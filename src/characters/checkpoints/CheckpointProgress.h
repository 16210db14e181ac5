#pragma once

#include "characters/KillableFlag.h"
#include "characters/checkpoints/CheckpointInfo.h"

// How far a character has come on a course.
class CheckpointProgress : public Component {
 public:
  int CurrentCheckpointId = 0;
  Ref<KillableFlag> m_deathToggler;
  std::vector<Ref<CheckpointAction>> m_checkpointActions;  // added to by the manager of the course
  bool isTeleportToPlayerFar = true;                       // a bot that is brought along when the player is far away
  CheckpointInfo m_currentCheckpointData;

  void CollectActions() {
    m_checkpointActions.clear();
    AddActions(object().FindAllBelow<CheckpointAction>(Search::All));
  }
  void AddActions(const std::vector<CheckpointAction*>& actions) {
    m_checkpointActions.insert(m_checkpointActions.end(), actions.begin(), actions.end());
  }
  // Brings the character there, alive.
  void RunCheckpointActions(const CheckpointInfo& info) {
    for (const Ref<CheckpointAction>& action : m_checkpointActions)
      if (action) action->Apply(info);
    m_deathToggler->IsDead = false;
  }
};
