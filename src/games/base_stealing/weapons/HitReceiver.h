#pragma once

#include "characters/bots/ActorDetector.h"
#include "games/base_stealing/weapons/HitTarget.h"

// The area in which a weapon hits.
class HitReceiver : public ActorDetector {
 public:
  PlayerHitInfo m_hitboxStats;
  bool m_orientedHit = true;  // its direction is added to the way this faces

  void SetActor(CharacterMotor& wielder) { m_hitboxStats.m_owningActor = wielder; }
  void OnActorDetected(CharacterMotor& actor);

 protected:
  void Wake() override { m_baseDirection = m_hitboxStats.m_hitDir; }
  void ActorEntered(CharacterMotor& actor) override { OnActorDetected(actor); }

 private:
  Vec3 m_baseDirection{0};
};
