#pragma once

#include "collections/zones/SharedMapPopup.h"

// The school by day and at night.
class School_TeleportPopup : public SharedMapPopup {
 public:
  void Build() { AddMaps("Schools", "The night school is for the fastest, and pays more."); }

 protected:
  std::string About(int map) const override;  // how fast one has to be
};
