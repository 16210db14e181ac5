#pragma once

#include "characters/moving/RagdollState.h"
#include "engine/effects/Particles.h"
#include "engine/effects/Trail.h"
#include "gameplay/Kestrin_StateMachineInitializer.h"
#include "gameplay/screen/Kestrin_RevivePopup.h"
#include "games/floor_race/Floor_TreadMill.h"

// The player of the floor races: as fast as he has trained, on his treadmill or off it, swept away by a wave or dead.
class BaseFloor_StateMachineInitializer : public Kestrin_StateMachineInitializer {
 public:
  static inline Ref<BaseFloor_StateMachineInitializer> Instance;

  Ref<Floor_TreadMill> treadMill;
  Ref<Trail> trail;  // of a fast runner
  Ref<Particles> levelUpParticle;
  Ref<Visitors> killTrigger;  // outside of the room
  Ref<Kestrin_RevivePopup> revivalPopup;

  bool IsTraining() const { return m_isTraining; }
  void ToggleTraining();
  void StopTraining();

  static float SpeedIn(int room);  // as he is trained now
  float MoveSpeed() const { return m_moveSpeed; }
  void RecalculateMoveSpeed();  // he runs so fast from the next end of a training on
  void ApplyTrainingLevel();

  void Dead(Callback onRespawn = nullptr, bool offerRevive = false) override;
  void RespawnWithoutRevive(Callback then = nullptr) override;
  void RespawnAfterDeclinedRevive(Callback then = nullptr) override { RespawnWithoutRevive(std::move(then)); }
  void ReviveInPlace(Callback then = nullptr) override;
  void KnockBack();  // by a wave as high as the present level
  static void ReturnToStart();

 protected:
  void Wake() override;
  void Begin() override;
  void Frame() override;
  void AddTransitions() override;

 private:
  void StartTraining();
  void ShowTrail();

  Ref<RagdollState> m_ragdoll;
  bool m_isTraining = false;
  float m_moveSpeed = 0;
  float m_sinceTick = 0;
};
