#pragma once

#include "characters/checkpoints/CheckpointProgress.h"
#include "engine/events/Event.h"
#include "engine/physics/Collider.h"

inline const Tag kCheckpointTag("checkpoint");

// On a character: tells when it touches a checkpoint.
class CheckpointTrigger : public Component {
 public:
  Event<CheckpointProgress&, Object&> OnCheckpointReached;
  Ref<CheckpointProgress> m_data;  // none: the one on its object

 protected:
  void Wake() override {
    if (!m_data) m_data = Get<CheckpointProgress>();
  }
  void TriggerEntered(Collider& other) override {
    if (other.HasTag(kCheckpointTag)) OnCheckpointReached.Raise(*m_data, other.object());
  }
};
