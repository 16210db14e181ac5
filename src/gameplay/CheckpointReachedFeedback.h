#pragma once

#include "core/ParticleManager.h"
#include "core/Vibration.h"
#include "gameplay/screen/ReachCheckpointPopup.h"

// Beside the manager of a course: lets the player feel each checkpoint.
class CheckpointReachedFeedback : public Component {
 public:
  Ref<ReachCheckpointPopup> cpPopup;

 protected:
  void Wake() override {
    Get<CheckpointProvider>().OnCheckpointReached.Add(*this, [this] { ShowCheckpointFeedback(); });
  }

 private:
  void ShowCheckpointFeedback() {
    Vibration::Vibrate(50);
    ParticleManager::PlayConfetti();
    cpPopup->Show();
  }
};
