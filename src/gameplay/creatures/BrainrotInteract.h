#pragma once

#include "characters/gear/GearBase.h"
#include "gameplay/creatures/PlinthBaseBrainrot.h"
#include "gameplay/using/EventInteract.h"

// Lets a creature be taken, and makes it a tool on the toolbar of whoever has brought it home.
class BrainrotInteract : public GearBase {
 public:
  Ref<PlinthBaseBrainrot> m_brainrot;
  Ref<EventInteract> m_interact;  // with m_hasAds the player pays with an advertisement
  bool CanInteract = true;        // false: others say what a press does
  Event<PlinthBaseBrainrot&> OnBrainrotTaken;

  void SetInteractable(bool interactable);
  // Both tell whether it went along at once.
  bool TryTake(int user);  // as far as he may; the player perhaps after an advertisement
  bool Take(int user);

 protected:
  void Wake() override;
};
