/*
 * Extends the common respawn for the player; m_lastGroundPosition is the origin until he first
 * stands firmly.
 */
#pragma once

#include "games/base_stealing/BaseRespawn.h"

class PlayerRespawn : public BaseRespawn {
 public:
  Vec3 m_lastGroundPosition{0};

  void SetCheckpoint(const Transform& checkpoint) override;

 protected:
  void PhysicsStep() override;
  void Died() override;
  Routine AfterRespawn() override;
};
