#pragma once

#include "gameplay/machines/RingPad.h"
#include "games/base_stealing/houses/BaseSlot.h"

// A further slot of the player's house, which he gets for an advertisement and keeps.
class Reward_BaseSlot : public BaseSlot {
 public:
  Ref<BaseManager> m_base;
  Ref<RingPad> m_pad;     // while it is locked
  Ref<Object> lodLocked;  // the cover over it
  Ref<Particles> unlockedParticle;

  void SetupReward(int index, bool unlocked);
  void Unlock();
  void PlayerEntered() override {
    if (!_isLocked) BaseSlot::PlayerEntered();
  }

 protected:
  void Wake() override;

 private:
  void ShowLocked(bool locked);

  int m_rewardIndex = -1;
  bool _isLocked = true;
};
