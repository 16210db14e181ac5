#pragma once

#include "engine/effects/Particles.h"
#include "games/base_stealing/BaseRespawn.h"

// A bot comes back somewhere near its point, and takes a moment before it goes on.
class BaseAIRespawn : public BaseRespawn {
 public:
  Ref<Particles> m_deathParticle;  // may be missing

  void ReviveAt(Vec3 position) {
    TeleportTo(position);
    ComeAlive();
  }

 protected:
  void Died() override;
  Routine AfterRespawn() override;
  virtual void Respawned() {}

 private:
  void GoOn() { brain->Enable(); }
};
