#pragma once

#include "characters/PlinthBrain.h"
#include "engine/events/Event.h"
#include "engine/motion/CharacterMotor.h"

// Dies, waits and comes back where it last should.
class BaseRespawn : public Component {
 public:
  Ref<CharacterMotor> character;
  Ref<PlinthBrain> brain;
  Ref<Object> m_graphicComponent;  // what is seen of it
  float m_respawnTime = 1;
  Event<> m_playerRespawnEvent;
  Event<BaseRespawn&> m_characterDeathEvent;
  Event<Vec3> m_fallEvent;  // with the speed of the landing

  bool IsDead() const { return m_dead; }
  Vec3 RespawnPosition() const { return m_respawnPosition; }
  virtual void SetCheckpoint(const Transform& checkpoint) { m_respawnPosition = checkpoint.Position(); }
  virtual void SetRespawnPosition(Vec3 position) { m_respawnPosition = position; }
  virtual void Die();
  virtual void DisableCharacter();
  virtual Routine RespawnRoutine();
  void TeleportTo(Vec3 position);

 protected:
  virtual Routine AfterRespawn() = 0;

  bool m_dead = false;

 private:
  Vec3 m_respawnPosition{0};
};
