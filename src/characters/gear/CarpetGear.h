#pragma once

#include "characters/CarpetMovement.h"
#include "characters/gear/GearBase.h"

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
