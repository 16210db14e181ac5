#pragma once

#include "engine/events/Event.h"
#include "engine/objects/Object.h"

#include <string>
#include <vector>

// One lesson of a tutorial. Its runner begins it, and goes on when it says that it is complete.
class TutorialStep : public Component {
 public:
  int m_tutorialId = -1;                         // of the checkpoint that it belongs to; the runner numbers them
  bool IsCheckpoint = false;                     // who leaves after it goes on from here
  std::vector<Ref<TutorialStep>> NextTutorials;  // by outcome; where there is none, the tutorial ends
  Event<int> OnTutorialDone;                     // with the outcome
  bool HasPassed = false;
  bool HasText = true;
  Event<> OnTextUpdate;          // raise it when the numbers have changed
  std::string TutorialDetails;   // what the player reads; {0} of {1} if there is an amount
  std::string tutorialTracking;  // its name in events
  int MaxAmount = 0, CurrentAmount = 0;

  void Enter();  // for the runner: begins it, unless it is done already

  virtual void OnUpdate(float /*dt*/) {}  // every frame while it is the current one
  virtual void BeginStep() {}
  void Complete(bool passed, int nextIndex);  // the outcome
  // After it was completed, and also when the tutorial jumps on: puts away what it showed, and no longer listens.
  virtual void Finish() {}
  virtual bool IsDone() = 0;
};
