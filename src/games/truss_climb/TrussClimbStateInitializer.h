#pragma once

#include "characters/player/PlayerStateSetup.h"

// Walks, climbs, lets go and falls, as far as he likes: nobody dies of it.
class TrussClimbStateInitializer : public PlayerStateSetup {
 public:
  float m_fallSpeedThreshold = -10;  // metres a second; what is slower is a hop
  Event<> OnGroundHitEvent;          // a climb has ended on the ground

 protected:
  void AddTransitions() override;

 private:
  bool Falls(float speed) const;
  bool Lands(bool onGround);
};
