#pragma once

#include "collections/zones/MapPopup.h"
#include "core/saves/GamePrefs.h"

// Maps that several games of running share: who has opened one has it in all of them.
class SharedMapPopup : public MapPopup {
 protected:
  bool IsUnlocked(int map) const override { return GamePrefs::IsMapUnlocked(map); }
  void Unlock(int map) override { GamePrefs::SetMapUnlocked(map); }
};
