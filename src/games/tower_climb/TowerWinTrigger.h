#pragma once

#include "characters/Visitors.h"
#include "gameplay/screen/WinPopup.h"

// The top of the tower, however the player got there.
class TowerWinTrigger : public Visitors {
 public:
  Ref<WinPopup> winPopup;

 protected:
  void Came(Collider&) override { winPopup->Show(); }
};
