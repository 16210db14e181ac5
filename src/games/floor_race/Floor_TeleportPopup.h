#pragma once

#include "collections/zones/MapPopup.h"

// The rooms of a floor race: who has opened one has it in both races.
class Floor_TeleportPopup : public MapPopup {
 public:
  void Build() { AddMaps("Rooms", "A new room makes you slower at first, and pays more."); }

 protected:
  bool IsUnlocked(int map) const override;
  void Unlock(int map) override;
  std::string About(int map) const override;  // how fast he is there
};
