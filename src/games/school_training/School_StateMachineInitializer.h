#pragma once

#include "gameplay/TrainedRunner.h"
#include "games/school_training/School_BaseTraining.h"

// The player of the school: as fast as he has trained, on a machine or off it. No machine holds him: he walks off it.
class School_StateMachineInitializer : public TrainedRunner {
 public:
  static inline Ref<School_StateMachineInitializer> Instance;

  void ApplyMoveSpeed();  // as he is trained now
  void StartTraining(School_BaseTraining& machine);
  void StopTraining() override;
  School_RsType GetTrainingType() const { return m_machine ? m_machine->rsType : School_RsType::None; }
  const School_BaseTraining* Machine() const { return m_machine.Get(); }

  void Dead(Callback onRespawn = nullptr, bool offerRevive = false) override;

 protected:
  void Wake() override;
  void Begin() override;
  void Frame() override;
  const Transform& Home() const override;

 private:
  Ref<School_BaseTraining> m_machine;
  float m_lessInAir = 0;  // than on the ground
};
