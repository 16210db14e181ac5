/*
 * Takes off what the character wears when its death is reported, unless the controller's CanEquip
 * is false. m_deathEvent must be set before Wake.
 */
#pragma once

#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/gear/GearController.h"

// Who dies comes back with empty hands.
class Obby_DeathUnequip : public Component {
 public:
  Ref<GearController> m_controller;
  Ref<Parkour_DeathEvent> m_deathEvent;

 protected:
  void Wake() override {
    m_deathEvent->OnDeath.Add(*this, [this](CheckpointProgress&) { m_controller->UnequipAll(); });
  }
};
