#pragma once

#include "gameplay/machines/RingPad.h"

// A pad that offers something for advertisements. It counts them by itself, and stays for whatever its owner offers
// next.
class AdPurchasableZone : public RingPad {
 public:
  AdPurchasableZone() { m_duration = 1; }

  bool Instant = false;  // at the first touch
  Event<> OnUnlock;

  void Init(int advertisements);

 protected:
  void Wake() override;
  void OnMotorEnter(CharacterMotor& motor) override;
  void OnInteract() override;
  void OnRingEmpty() override;

 private:
  void OnAdWatched();
  void ShowCount(int watched);

  int m_maxAd = 1, m_currentAd = 0;
};
