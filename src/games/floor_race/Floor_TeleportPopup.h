#pragma once

#include "collections/zones/SharedMapPopup.h"

// The rooms of a floor race.
class Floor_TeleportPopup : public SharedMapPopup {
 public:
  void Build() { AddMaps("Rooms", "A new room makes you slower at first, and pays more."); }

 protected:
  std::string About(int map) const override;  // how fast he is there
  bool IsReadyFor(int map) const override;
};
