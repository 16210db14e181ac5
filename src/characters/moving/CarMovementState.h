#pragma once

#include "characters/HitTag.h"
#include "characters/checkpoints/CheckpointInfo.h"
#include "characters/moving/DeathState.h"
#include "characters/moving/PlinthNormalMovementState.h"
#include "engine/sound/SoundClip.h"

// Drives a car, which jumps and falls as he would. Whoever lets him in or out sets `IsOnCar`.
class CarMovementState : public PlinthNormalMovementState {
 public:
  CarMovementState();

  bool IsOnCar = false;
  Ref<Object> carModel;  // is seen while he drives; may be missing
  SoundClip m_sound;     // of its engine, for a player; may be missing

  void OnEnter() override;
  void OnTick(float dt) override;
  void OnExit() override;

 private:
  void SetEngineHeard(bool heard);
  bool m_heard = false;
};

// Who dies at the wheel drives on afterwards.
class CarDeathState : public DeathState {};

// On a bot: it drives as far as a mark on its way. Brought to another checkpoint, it is on foot.
class BotCarTrigger : public Component, public CheckpointAction {
 public:
  void Apply(const CheckpointInfo& info) override;

 protected:
  void TriggerEntered(Collider& other) override;

 private:
  int m_checkpoint = -1;
};
