#pragma once

#include "engine/effects/Trail.h"
#include "gameplay/Kestrin_StateMachineInitializer.h"
#include "gameplay/screen/Kestrin_RevivePopup.h"

// The player of a game in which he trains to run faster. While he trains he can barely move. Two seconds after a death
// he is back at his start, unless he may be asked whether he wants to go on where he fell.
class TrainedRunner : public Kestrin_StateMachineInitializer {
 public:
  Ref<Trail> trail;  // of a fast runner
  Ref<Kestrin_RevivePopup> revivalPopup;

  bool IsTraining() const { return m_isTraining; }
  virtual void StopTraining();
  float MoveSpeed() const { return m_moveSpeed; }  // while he doesn't train

  void Dead(Callback onRespawn = nullptr, bool offerRevive = false) override;
  void RespawnWithoutRevive(Callback then = nullptr) override;
  void RespawnAfterDeclinedRevive(Callback then = nullptr) override { RespawnWithoutRevive(std::move(then)); }
  void ReturnToStart() const;

 protected:
  virtual const Transform& Home() const = 0;
  virtual bool LeavesTrail() const;
  void BeginTraining();
  void ApplySpeed();  // now, or as soon as he stops training
  void ShowTrail() { trail->Emit(LeavesTrail()); }

  float m_moveSpeed = 0;  // metres a second

 private:
  bool m_isTraining = false;
};
