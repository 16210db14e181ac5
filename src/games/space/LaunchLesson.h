#pragma once

#include "core/lessons/TutorialStep.h"
#include "games/space/SpaceStateInitializer.h"

// To run up and jump. While he runs, a hand shows the button; whoever doesn't tap flies, too, and has learned it.
class LaunchLesson : public TutorialStep {
 public:
  Ref<SpaceStateInitializer> m_player;
  Ref<Transform> m_jumpButton;

  void BeginStep() override;
  void OnUpdate(float dt) override;
  void Finish() override;
  bool IsDone() override { return false; }

 private:
  bool m_runs = false;
};
