#pragma once

#include "characters/checkpoints/CheckpointManager.h"

// Beside the manager of a course: keeps an arrow over the player's next checkpoint.
class NextCheckpointArrow : public Component {
 public:
  Ref<Transform> Arrow;

 protected:
  void Wake() override {
    auto& course = Get<CheckpointProvider>();
    course.OnCheckpointChanged.Add(*this, [this, &course] { Refresh(course.GetNextCheckpointInfo()); });
  }

 private:
  void Refresh(const CheckpointInfo* next) {
    Arrow->object().SetActive(next);
    if (next) Arrow->SetPosition(next->transform->Position() + kUp * 4.0f);
  }
};
