#pragma once

#include "characters/gear/AddSpeed.h"
#include "characters/gear/GearBase.h"
#include "engine/sound/SoundClip.h"

// Makes its wearer faster, on the ground and in the air.
class SpeedCoilGear : public GearBase {
 public:
  AddSpeed m_addSpeedComponent;
  SoundClip m_equipSound = "upgrade";  // when the player puts it on

  void OnSetup() override;
  void Equip() override;
  void Unequip() override;

 private:
  bool m_isPlayer = false;
};
