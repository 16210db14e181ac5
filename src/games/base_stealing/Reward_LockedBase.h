#pragma once

#include "gameplay/RingPad.h"
#include "games/base_stealing/BaseManager.h"

// Closes the player's house for ten minutes more, for an advertisement.
class Reward_LockedBase : public RingPad {
 public:
  Ref<BaseManager> m_base;

 protected:
  void Wake() override;
  void OnRingEmpty() override;

 private:
  void LockForLonger();
};
