#pragma once

#include "engine/cameras/CameraRig.h"
#include "engine/events/Event.h"
#include "gameplay/bots/WalkingGiant.h"

#include <optional>

enum class BotChaseState { Chase, Continue, Riding, Angry, Attack, Custom };

// Hunts the player over the mesh, wherever he goes. Whom it gets hold of is seen from close by, and is dead a second
// later. It then stands there until he comes back to one of its checkpoints: that sends it home.
//
//   auto& aunt = figure.With<ChaserBot>();  // beside a NavAgent
//   aunt.player = player.character;
//
// Others hunt in other ways: they override `ChaseTick`, and `AttackRoutine` for what a catch does.
class ChaserBot : public WalkingGiant {
 public:
  Ref<Object> player;
  float attackRange = 2;
  float m_speed = 3.5f;
  bool canChase = true;  // off: it stands still
  std::vector<int> m_homeCheckpoints{1, 7, 13, 14, 22};
  Ref<CameraRig> camAttack;                              // shows the catch; may be missing
  NameId m_attackState = "swing", m_angryState = "hit";  // of its animator
  float m_angrySeconds = 1.5f;
  SoundClip m_angrySound, m_caughtSound;
  Event<> OnCaught;

  void SetState(BotChaseState state) { m_state = state; }
  BotChaseState State() const { return m_state; }
  void SetCanChase(bool can) { canChase = can; }
  void StopChasing();  // until it is sent home
  void BecomeAngry();  // stands and shows it, then hunts
  void GoHome();       // is at once where it began, and hunts from there
  void LetHimLookAround();  // until he sets off from where he is

 protected:
  void Begin() override;
  void Frame() override;
  void TurnedOff() override;
  virtual void ChaseTick();  // every frame while it hunts
  virtual void Attack();
  virtual Routine AttackRoutine();
  virtual void ResetOnRespawn();  // the player comes back, wherever

  float PlayerDistance() const { return Distance(Position(), player->Position()); }
  bool IsPlayerAlive() const;
  int PlayerCheckpoint() const;
  void Hunt(Vec3 point);  // runs there

  Vec3 m_startPosition{0};
  Quat m_startRotation = kNoRotation;

 private:
  BotChaseState m_state = BotChaseState::Chase;
  bool m_holdsPlayer = false;    // has caught him, and he isn't dead yet
  std::optional<Vec3> m_backAt;  // until he sets off from there
};
