#pragma once

#include "characters/bots/CheckStuckComponent.h"
#include "characters/checkpoints/CheckpointProgress.h"
#include "engine/events/Event.h"

// Notices when its character dies: of something deadly, of a long fall, or stuck for good. Says so once.
class Parkour_DeathEvent : public Component {
 public:
  Event<CheckpointProgress&> OnDeath;  // the character counts as dead already
  Ref<CheckpointProgress> m_data;      // none: the one on its object
  bool FallDeath = false;
  bool StuckDeath = false;
  CheckStuckComponent m_stuck;

  void Kill();

 protected:
  void Wake() override;
  void TriggerEntered(Collider& other) override { Touch(other); }
  void PhysicsStep() override;
  virtual bool IsShielded() const;  // from the first kind of what is deadly

 private:
  void Touch(Collider& collider);
};
