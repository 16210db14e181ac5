#pragma once

#include "characters/moving/TrainingState.h"
#include "characters/player/PlayerStateSetup.h"
#include "gameplay/climbing/ClimbFallState.h"
#include "games/punch_wall/CannonLaunchState.h"
#include "games/punch_wall/PunchWallState.h"
#include "games/punch_wall/TrainingMachine.h"

// On the screen: the punch button, or all that belongs to a machine.
class PunchTrainSwapper : public Component {
 public:
  std::vector<Ref<Object>> m_whilePunching, m_whileTraining;

  void SetTraining(bool trains) {
    for (const auto& object : m_whilePunching) object->SetActive(!trains);
    for (const auto& object : m_whileTraining) object->SetActive(trains);
  }
};

// The player walks, trains on machines, walks along the walls by himself, and flies home out of a cannon.
class PunchModeStateInitializer : public PlayerStateSetup {
 public:
  Ref<PunchTrainSwapper> m_swapper;
  Ref<PunchWallController> m_trainingScript;
  Event<> OnGroundHitEvent;  // after a flight

  void StartTraining(TrainingMachine& machine);
  void StopTraining();
  bool IsTraining() const { return m_trainState->IsTraining; }
  void SetAutoPunch(bool on) { m_punchWallMovement->AutoPunch = on; }
  void EnterCannon() { m_cannonState->CannonIn = true; }  // as soon as he walks; it fires by itself

  static constexpr float kFiresAfter = 1;  // seconds

 protected:
  void AddTransitions() override;

 private:
  Ref<PunchWallState> m_punchWallMovement;
  Ref<TrainingState> m_trainState;
  Ref<CannonLaunchState> m_cannonState;
  Ref<ClimbFallState> m_fallState;
  std::shared_ptr<AnimatorController> m_overrides;  // with the clips of the machine that he is on
  Ref<TrainingMachine> m_machine;
};
