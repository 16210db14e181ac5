#pragma once

#include "gameplay/machines/RingPad.h"
#include "games/base_stealing/houses/CraftingMachine.h"

// The pad of the crafting machine: a few advertisements let it make a creature.
class Reward_StartMachine : public RingPad {
 public:
  Ref<CraftingMachine> machine;
  int adsRequired = 3;

  int AdsWatched() const { return m_adsWatched; }

 protected:
  void Wake() override;
  bool CanFill() override;
  void OnRingEmpty() override;

 private:
  void OnAdWatched();
  void ShowCount() const { m_adText->Format("{}/{}", m_adsWatched, adsRequired); }

  int m_adsWatched = 0;
};
