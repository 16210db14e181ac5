#pragma once

#include "characters/CheckpointProgress.h"
#include "engine/events/Event.h"

// Notices when its character dies: of something deadly, or of a long fall. Says so once.
class Parkour_DeathEvent : public Component {
 public:
  Event<CheckpointProgress&> OnDeath;  // the character counts as dead already
  Ref<CheckpointProgress> m_data;      // none: the one on its object
  bool FallDeath = false;

  void Kill();

 protected:
  void Wake() override;
  void TriggerEntered(Collider& other) override { Touch(other); }
  void PhysicsStep() override;

 private:
  void Touch(const Collider& collider);
};
