#pragma once

#include "characters/Visitors.h"
#include "engine/animation/Animator.h"
#include "gameplay/bots/ClimberAIBase.h"

class PunchModeStateInitializer;

// What one part of the body is trained on. Whoever steps on it begins at once.
class TrainingMachine : public Visitors {
 public:
  struct Settings {
    int bodypart = 0;  // 0 arms, 1 chest, 2 legs
    Vec3 at{0};
    float yaw = 0;
  };
  void Build(const Settings& settings);

  static constexpr std::array kNames{"arms", "chest", "legs"};

  std::string m_idle = "train-wait", m_train;  // the clips of who trains there
  Ref<Transform> m_pos;                        // where he stands, and looks to
  AnimatorRef m_animator;
  Ref<PunchModeStateInitializer> m_punchWallInit;
  int m_bodypartId = 0;
  bool Occupied = false;
  Event<bool, TrainingMachine&> OnOccupyChanged;

  void SetOccupied(bool occupied);

 protected:
  void Came(Collider& who) override;
  void Went(Collider& who) override;

 private:
  bool m_awaited = false;  // the player stands there, and somebody else trains
};

// The machines for one part of the body, and which of them are free.
class TrainingMachineGroup : public Component, public IResettable {
 public:
  static constexpr int kPriority = WakeOrder::Registers;

  std::vector<Ref<TrainingMachine>> m_unOccupiedMachines;
  int TraningId = 0;  // the part of the body

  void ResetState() override;

 protected:
  void Wake() override;

 private:
  void OccupyChanged(bool occupied, TrainingMachine& machine);
  std::vector<Ref<TrainingMachine>> m_machines;
};
