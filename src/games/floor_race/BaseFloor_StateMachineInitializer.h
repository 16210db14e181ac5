#pragma once

#include "characters/moving/RagdollState.h"
#include "engine/effects/Particles.h"
#include "gameplay/TrainedRunner.h"
#include "games/floor_race/Floor_TreadMill.h"

// The player of the floor races: as fast as he has trained, on his treadmill or off it, swept away by a wave or dead.
class BaseFloor_StateMachineInitializer : public TrainedRunner {
 public:
  static inline Ref<BaseFloor_StateMachineInitializer> Instance;

  Ref<Floor_TreadMill> treadMill;
  Ref<Particles> levelUpParticle;
  Ref<Visitors> killTrigger;  // outside of the room

  void ToggleTraining();
  void StopTraining() override;

  static float SpeedIn(int room);  // as he is trained now
  void RecalculateMoveSpeed();     // he runs so fast from the next end of a training on
  void ApplyTrainingLevel();

  void RespawnWithoutRevive(Callback then = nullptr) override;
  void ReviveInPlace(Callback then = nullptr) override;
  void KnockBack();  // by a wave as high as the present level

 protected:
  void Wake() override;
  void Begin() override;
  void Frame() override;
  void AddTransitions() override;
  const Transform& Home() const override;
  bool LeavesTrail() const override;

 private:
  void StartTraining();

  Ref<RagdollState> m_ragdoll;
  float m_sinceTick = 0;
};
