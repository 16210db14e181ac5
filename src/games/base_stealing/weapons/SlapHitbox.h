#pragma once

#include "characters/bots/ActorDetector.h"
#include "games/base_stealing/weapons/SlapReactor.h"

struct SlapForceInfo {
  float m_forceScale = 6;  // metres a second along the slap, and up
  float m_upScale = 2;
  float m_stunTime = 2;
};

// The area that a slap reaches, switched on for as long as the hand swings.
class SlapHitbox : public ActorDetector {
 public:
  SlapForceInfo m_slapForceInfo;
  Event<SlapReactor&> m_slapEvent;
  std::vector<Ref<CharacterMotor>> m_actors;  // who was hit since it was switched on
  Vec3 m_launchDir{0};
  Ref<CharacterMotor> m_characterActor;  // the owner, who isn't hit

 protected:
  virtual void Slap(CharacterMotor& actor) = 0;
  void ActorEntered(CharacterMotor& actor) override { Slap(actor); }
};
