#pragma once

#include "gameplay/machines/RingPad.h"
#include "games/base_stealing/houses/BaseManager.h"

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
