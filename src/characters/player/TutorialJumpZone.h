#pragma once

#include "characters/Character.h"
#include "characters/player/TutorialSteps.h"
#include "core/lessons/TutorialRunner.h"
#include "engine/physics/Collider.h"

// Who gets here needs no more lessons on the way. On a trigger.
class TutorialJumpZone : public Component {
 public:
  Ref<GoToPlaceTutorialStep> m_tutorial;  // goes on from here
  Ref<TutorialRunner> m_manager;

 protected:
  void TriggerEntered(Collider& other) override {
    if (other.HasTag(kPlayerTag) && !m_manager->JumpTo(*m_tutorial)) Remove();
  }
};
