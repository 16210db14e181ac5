#pragma once

#include "characters/player/PlayerStateSetup.h"
#include "gameplay/climbing/ClimbFallState.h"
#include "games/space/SpaceJumpState.h"
#include "games/space/SpaceRunState.h"
#include "games/space/SpaceStand.h"

// The player who jumps into space: he walks, runs up, jumps, falls, and stands. The faster he climbs, the higher he
// jumps.
class SpaceStateInitializer : public PlayerStateSetup {
 public:
  static constexpr float kRises = 5;  // seconds
  static constexpr float kFalls = 6;  // at most

  float m_fallSpeedThreshold = -10;  // metres a second
  float m_lowest = -3;               // who stands below this has walked off the roof

  bool IsWalking() const { return m_normalMovement->StateActive(); }
  bool IsRunningUp() const { return m_spaceRun->StateActive(); }

  // Each part of the launch waits for a request of its own: the run-up, which goes this way, and then the jump.
  void RunUp(Vec3 direction);
  void Jump();

 protected:
  void AddTransitions() override;

 private:
  bool TakeRequest();

  Ref<SpaceRunState> m_spaceRun;
  Ref<SpaceJumpState> m_spaceJump;
  Ref<ClimbFallState> m_climbFall;
  bool m_canSpaceJump = false;
};
