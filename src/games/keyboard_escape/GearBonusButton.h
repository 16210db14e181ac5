#pragma once

#include "characters/Visitors.h"
#include "characters/gear/GearController.h"
#include "characters/gear/GearTemplate.h"
#include "core/ads/CooldownButton.h"

// Lends the player a tool for a while, for an advertisement.
class GearBonusButton : public Component {
 public:
  GearTemplate m_lends;  // what m_gear is made from
  Ref<GearBase> m_gear;
  Ref<CooldownButton> m_button;
  Ref<GearController> m_gearController;

  void Equip() {
    MakeGear();
    m_gearController->Equip(*m_gear);
  }
  void Unequip() const { m_gearController->Unequip(m_gear->EquipSlot); }
  bool IsPaid() const { return m_isPaid; }  // he has it for some time yet

 protected:
  void Wake() override {
    m_button->OnStart.Add(*this, [this] {
      m_isPaid = true;
      Equip();
    });
    m_button->OnEnd.Add(*this, [this] {
      m_isPaid = false;
      Unequip();
    });
  }
  void Begin() override { MakeGear(); }

 private:
  // Where there are no advertisements this is off from the start, and only the zone lends the tool.
  void MakeGear() {
    if (m_gear) return;
    m_gear = m_lends.Make(*m_gearController);
    m_gear->Use();
  }

  bool m_isPaid = false;
};

// In here he may try it for nothing.
class GearBonusZone : public Visitors {
 public:
  Ref<GearBonusButton> m_gearBonus;

 protected:
  void Came(Collider&) override { m_gearBonus->Equip(); }
  void Went(Collider&) override {
    if (m_gearBonus && !m_gearBonus->IsPaid()) m_gearBonus->Unequip();
  }
};
