#pragma once

#include "gameplay/creatures/Brainrot_BaseSlot.h"

// Beside a slot of a bot: the player can take its creature home for advertisements, the more the more it earns.
class BrainrotSlotInteract : public Component {
 public:
  Ref<Brainrot_BaseSlot> m_slot;
  Ref<EventInteract> m_interact;
  int m_requiredAds = 1;
  int m_watchedAds = 0;  // for the creature that stands there now

  int GetRequiredAds() const;
  void WatchStealAd();
  void OnStealAdWatched();

 protected:
  void Wake() override;

 private:
  void HandleFilled();
};
