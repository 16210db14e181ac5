#pragma once

#include "core/lessons/TutorialStep.h"
#include "engine/interface/Text.h"
#include "engine/scenes/Scene.h"

// Leads a player through the steps below it, one after another, and shows what there is to do. It goes on where he
// left off, and is gone once he has finished.
//
//   auto& tutorial = Add<TutorialRunner>("Tutorial");
//   tutorial.Then<GoToPlaceTutorialStep>("Go to the shop", [&](auto& step) { step.m_place = shop.transform(); });
//   tutorial.Then<BuyStep>("Buy a coil");
class TutorialRunner : public Component {
 public:
  Ref<TutorialStep> m_currentTutorial;
  Ref<Transform> m_tutorialTab;
  Ref<Text> m_tutorialText;
  Event<> OnBeginEvent, OnFinishedEvent;
  Ref<TutorialStep> m_repeatTutorial;  // where a finished tutorial begins again; may be missing
  bool RunOnStart = true;              // else the game calls Init

  void Build();

  // For scene builders: the next checkpoint, which follows on the one before it.
  template <std::derived_from<TutorialStep> Step>
  Step& Then(const std::string& text, const std::function<void(Step&)>& setup = nullptr) {
    const Inside inside(*this);
    Step& step = Add<Step>(text);
    Append(step, text);
    if (setup) setup(step);
    return step;
  }

  void Init();
  bool JumpTo(TutorialStep& step);  // only ever forwards: false if the player is as far already

  // For a player who has better things to do than to learn: it keeps quiet, and later goes on from its checkpoint.
  void Rest();
  void Resume();

 protected:
  void Begin() override {
    if (RunOnStart) Init();
  }
  void Frame() override;

 private:
  void Append(TutorialStep& step, const std::string& text);
  void LogStart();
  void Drop();
  void ShowCurrent();
  void RefreshText();
  void OnStepDone(int nextIndex);
  void Finished();
  void FinishTutorial();

  Ref<TutorialStep> m_lastAdded;
  Ref<TutorialStep> m_logged;  // the last that was told to have begun
  int m_count = 0;   // of all steps
  int m_nested = 0;  // those that were shown within each other, as they were done already
};
