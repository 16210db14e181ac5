#pragma once

#include "characters/bots/PlinthBrain.h"
#include "engine/events/Event.h"
#include "engine/motion/CharacterMotor.h"

// Dies, waits, and comes back. Scenes decide what a death starts, as a rule Respawn.
class BaseRespawn : public Component {
 public:
  Ref<CharacterMotor> character;   // none: the one on its object
  Ref<PlinthBrain> brain;          // the same
  Ref<Object> m_graphicComponent;  // what is seen of it; may be missing
  float m_respawnTime = 1;         // seconds
  Event<> m_playerRespawnEvent;
  Event<BaseRespawn&> m_characterDeathEvent;
  Event<Vec3> m_fallEvent;  // it has landed, with this velocity

  bool IsDead() const { return m_dead; }
  Vec3 RespawnPosition() const { return m_respawnPosition; }
  virtual void SetRespawnPosition(Vec3 position) { m_respawnPosition = position; }
  virtual void SetCheckpoint(const Transform& checkpoint) { SetRespawnPosition(checkpoint.Position()); }

  void Die();
  void Respawn();                   // after a while; asked again, the wait begins anew
  void TeleportTo(Vec3 position);   // and comes back there from now on
  virtual void DisableCharacter();  // it moves no more, whatever it was doing

 protected:
  void Wake() override;
  void TurnedOn() override;
  void PhysicsStep() override { m_velocity = character->BaseVelocity(); }

  virtual void Died() {}
  virtual Routine AfterRespawn() = 0;
  void PutAt(Vec3 position);
  void ShowCharacter();  // it can move again, if its brain is on
  void ComeAlive() { m_dead = m_respawning = false; }

 private:
  Routine RespawnRoutine();

  Vec3 m_respawnPosition{0};
  Vec3 m_velocity{0};  // before the physics step
  bool m_dead = false;
  bool m_respawning = false;
};
