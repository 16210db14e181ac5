#pragma once

#include "engine/sound/SoundClip.h"
#include "gameplay/CourseHub.h"

// The hub of the fair, which celebrates each flag.
class Escape_ModeManager : public CourseHub {
 public:
  SoundClip m_teleportClip = "teleport";

  void PlayTeleportSound() const;

 protected:
  void Wake() override;
};

// A short cut: whoever touches it is at the next checkpoint. What wears the other tag brings him back to the first.
class Escape_CheckpointStepTrigger : public Component {
 public:
  static inline const Tag kToTheStart{"to the start"};

  Ref<CheckpointProgress> checkpointData;
  Ref<CheckpointManager> checkpointManager;
  Event<> OnStepped;

 protected:
  void Begin() override;
  void TriggerEntered(Collider& other) override;

 private:
  void SetCheckpoint(int id);
};
