#pragma once

#include "engine/events/Event.h"
#include "engine/objects/Object.h"

// Something that a tutorial waits for.
class TutorialCondition : public Component {
 public:
  Event<> ConditionTriggered;

  virtual void Init() {}                                // begins to watch; listen before, as it may hold at once
  virtual void Reset() { ConditionTriggered.Clear(); }  // no longer
  virtual bool IsMet() = 0;                             // it holds already, without any watching
};
