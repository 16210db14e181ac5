/*
 * Wearing the gear only sets a flag on the character's CarpetMovement, which does the flying.
 * OnSetup looks the movement up; if there is none, Need clears CanEquip and GearController::Equip
 * turns the gear away before m_movement is used.
 */
#pragma once

#include "characters/gear/GearBase.h"
#include "characters/moving/CarpetMovement.h"

// Lets its wearer fly where the camera looks.
class CarpetGear : public GearBase {
 public:
  void OnSetup() override {
    GearBase::OnSetup();
    m_movement = Need<CarpetMovement>();
  }
  void Equip() override {
    GearBase::Equip();
    m_movement->CanEnterCarpet = true;
  }
  void Unequip() override {
    GearBase::Unequip();
    m_movement->CanEnterCarpet = false;
  }

 private:
  Ref<CarpetMovement> m_movement;
};
