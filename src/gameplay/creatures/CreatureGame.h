#pragma once

#include "core/lessons/TutorialRunner.h"
#include "gameplay/creatures/PlinthBrainrot_DataController.h"

// Starts a game with creatures once everything in it is awake. First come the creatures and their bases, last the
// lessons: each relies on those before it. What else a game has it begins between them.
class CreatureGame : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Games;  // after the screen, the toolbar and the money

  Ref<PlinthBrainrot_DataController> Controller;
  Ref<TutorialRunner> m_tutorial;  // may be missing

 protected:
  void Begin() final {
    Controller->BuildMutationTable();
    Controller->SetupBases();
    BeginGame();
    if (m_tutorial) m_tutorial->Init();
  }
  virtual void BeginGame() = 0;
};
