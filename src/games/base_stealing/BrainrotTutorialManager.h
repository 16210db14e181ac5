#pragma once

#include "engine/objects/Component.h"

// The first steps in the yard, and the list of three things to do. May be missing.
class BrainrotTutorialManager : public Component {
 public:
  enum Task { kBuy, kLock, kCollect };
  static inline Ref<BrainrotTutorialManager> Instance;

  virtual void StartFirstTutorial() {}
  virtual void GoToStep(int /*task*/) {}
  virtual void PauseGuidance() {}
  virtual void CompleteTutorial(int /*task*/) {}
  virtual bool IsTutorialDone(int /*task*/) const { return true; }
  virtual void RefreshChecklist() {}
  virtual void Check_TutorialSwap() {}  // the slap hand was taken from the bag

 protected:
  void Wake() override { Instance = *this; }
};
