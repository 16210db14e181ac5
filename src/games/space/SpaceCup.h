#pragma once

#include "collections/CupPickup.h"
#include "games/space/SpaceJumpState.h"

// On the cup in the sky: it hangs over wherever he has jumped off, and notices him however fast he is.
class SpaceCup : public Component {
 public:
  Ref<SpaceJumpState> m_jump;

 protected:
  void Begin() override;
  void PhysicsStep() override;

 private:
  float m_before = 0;  // his height
};
