#pragma once

#include "characters/moving/IStateChangeSource.h"
#include "characters/moving/PlinthStateController.h"

// Trains, and stays where it is meanwhile, be it in the air. A machine, if there is one, moves along.
//
//   training.AddTransitions({walking, climbing});  // it trains for as long as IsTraining says so
class TrainingState : public PlinthMovementState, public IStateChangeSource {
 public:
  AnimatorRef m_trainingMachineAnim;
  bool IsTraining = false;
  bool PlayAnim = true;
  float CurrentMultiplier = 1;

  // For a setup of states: from each of these and, in this order, back to them.
  void AddTransitions(const std::vector<Ref<PlinthMovementState>>& others);

  void PlaceAtMachine(const Transform& point);
  void SetTrainingSpeed(float speed);  // 1: as usual
  void PlayTrainAction();              // a single one, such as a punch

  void OnEnter() override;
  void OnExit() override;
  void UpdateVelocity(Vec3& /*velocity*/, float /*dt*/) override {}

 private:
  void FadeBothTo(NameId state);
};
