#pragma once

#include "characters/checkpoints/CheckpointManager.h"

// Beside the manager of a course: what happens in every game when the player dies. His stick and what he holds are let
// go. What his game remembers about him (he drives, he fights), a subclass looks after.
class CourseHub : public Component {
 public:
  static inline Ref<CourseHub> Instance;

  Ref<CheckpointManager> cpManager;  // none: the one on its object

  void SetPlayerCheckpoint(int id) const { cpManager->SetPlayerCheckpoint(id); }  // nothing for one that there isn't

 protected:
  void Wake() override;
  virtual void OnPlayerDied();
  virtual void OnPlayerRespawned() {}  // just before he is there
};
