#pragma once

#include "gameplay/using/AdUnlockTracker.h"

// Count the advertisements for looks and mounts. What is complete is the player's for good, and he wears it at once.
class Pilferix_BrainrotSkinAdUnlockTracker : public AdUnlockTracker {
 public:
  bool CanUnlock(int index) override;

 protected:
  void OnUnlocked(int index, AdUnlockListener* by) override;
};

class Pilferix_MountAdUnlockTracker : public AdUnlockTracker {
 public:
  bool CanUnlock(int index) override;

 protected:
  void OnUnlocked(int index, AdUnlockListener* by) override;
};
