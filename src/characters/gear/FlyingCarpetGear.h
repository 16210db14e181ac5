#pragma once

#include "characters/gear/GearBase.h"
#include "characters/moving/FlyingCarpetMovement.h"
#include "characters/player/PlinthPlayerBrain.h"
#include "engine/events/PerScene.h"

// Lets the player fly level, with buttons for up and down.
class FlyingCarpetGear : public GearBase {
 public:
  static inline PerScene<Event<bool>> OnSetCarpetUI;  // on: the screen shows those buttons

  void OnSetup() override;
  void Equip() override;
  void Unequip() override;

 private:
  Ref<PlinthPlayerBrain> playerBrain;
  Ref<FlyingCarpetMovement> state;
};
