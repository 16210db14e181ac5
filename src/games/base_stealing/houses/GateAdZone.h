#pragma once

#include "gameplay/machines/RingPad.h"
#include "games/base_stealing/houses/GateBrainrot.h"

// The pad of a weather machine: a few advertisements start it. Its ring empties to the end, also when the player steps
// off.
class GateAdZone : public RingPad {
 public:
  GateAdZone() { m_refills = false; }

  Ref<GateBrainrot> gateBrainrot;
  int GateID = 0;  // its weather
  int adsRequired = 2;
  Event<> OnCounted;

  int GetAdsWatched() const { return m_adsWatched; }
  void OnAdWatched();  // here, or for one of the items that offer the same

 protected:
  void Wake() override;
  void OnRingEmpty() override;

 private:
  void ShowCount() const { m_adText->Format("{}/{}", m_adsWatched, adsRequired); }

  int m_adsWatched = 0;
};
