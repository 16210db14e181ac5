#pragma once

#include "collections/zones/MapPopup.h"

// The school by day and at night. Who has opened a map has it in the floor races, too.
class School_TeleportPopup : public MapPopup {
 public:
  void Build() { AddMaps("Schools", "The night school is for the fastest, and pays more."); }

 protected:
  bool IsUnlocked(int map) const override;
  void Unlock(int map) override;
  std::string About(int map) const override;  // how fast one has to be
};
