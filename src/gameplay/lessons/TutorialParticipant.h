#pragma once

#include "engine/objects/Ref.h"

// Whatever a step of a mode's tutorial switches on and off: a hint, a shop that glows, a guide line, something that
// counts what the player does.
class TutorialParticipant {
 public:
  virtual bool IsTutorialActive() const = 0;
  virtual void BeginTutorial() = 0;
  virtual void EndTutorial() = 0;
  virtual void RefreshTutorial() {}

 protected:
  ~TutorialParticipant() = default;
};
