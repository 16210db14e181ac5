#pragma once

#include "collections/zones/MapController.h"

// The rooms of a floor race. All have the same track, so that the player can stay where he is when another one appears
// around him. Both races lead to the same one.
class Floor_MapController : public MapController {
 public:
  int CurrentMap() const override;
  void TeleportToMap(int map) override;

 protected:
  void KeepMap(int map) override;
};
