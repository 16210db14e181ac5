#pragma once

#include "characters/Visitors.h"

// A room of the course, with its middle at 0. Who leaves it ahead for the first time is paid.
class School_TriggerRoom : public Visitors {
 public:
  int indexRoom = 0;
  Event<> actionTriggerEnter, actionTriggerExit;  // of the player

 protected:
  void Begin() override;
  void Came(Collider& who) override;
  void Went(Collider& who) override;

 private:
  void CompleteRoom();
  double m_reward = 0;  // gems
};
