#pragma once

#include "gameplay/climbing/ClimberStateSetup.h"

// Walks, climbs, lets go and falls, as far as he likes: nobody dies of it.
class TrussClimbStateInitializer : public ClimberStateSetup {
 public:
  float m_fallSpeedThreshold = -10;  // metres a second; what is slower is a hop

 protected:
  void AddTransitions() override;

 private:
  bool Falls(float speed) const;
};
