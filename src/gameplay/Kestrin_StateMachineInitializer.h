#pragma once

#include "characters/player/PlinthPlayerStateSetup.h"

#include <functional>

// The player of a mode that asks before it brings him back: he walks, climbs, and once dead lies there until one of the
// three ways back is taken. A mode says what follows a death, and where he comes back.
//
// Who falls out of the world dies, too, and goes on where he last stood.
class Kestrin_StateMachineInitializer : public PlinthPlayerStateSetup {
 public:
  using Callback = std::function<void()>;  // may be empty

  // `offerRevive`: the mode may ask whether he wants to go on where he fell.
  virtual void Dead(Callback onRespawn = nullptr, bool offerRevive = false);
  virtual void RespawnWithoutRevive(Callback then = nullptr);
  virtual void RespawnAfterDeclinedRevive(Callback then = nullptr);
  virtual void ReviveInPlace(Callback then = nullptr);

  void Respawn(const Transform& where);  // there at once, standing
  void SetMovementEnabled(bool enabled) { m_normalMovement->CanMove = enabled; }
  bool IsDead() const { return m_killed; }

 protected:
  void AddTransitions() override;
  void CheckKill(Collider& collider) override;
  void DeathOver() override;
  void Wake() override;
  void PhysicsStep() override;
  void TurnedOff() override;

 private:
  void ComeBack(const Callback& then);
  void StandAt(Vec3 position, float yaw);

  Vec3 m_firstPlace{0}, m_lastPlace{0};  // where he stood
  bool m_returns = false;  // a way back has been taken
};
