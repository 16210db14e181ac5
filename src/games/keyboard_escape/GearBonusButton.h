#pragma once

#include "characters/Visitors.h"
#include "characters/gear/GearController.h"
#include "characters/gear/GearTemplate.h"
#include "gameplay/screen/CooldownButton.h"

// Lends the player a tool for a while, for an advertisement. Whoever takes it off him meanwhile, he has it again at
// once.
class GearBonusButton : public Component {
 public:
  GearTemplate m_lends;  // what m_gear is made from
  Ref<GearBase> m_gear;
  Ref<CooldownButton> m_button;
  Ref<GearController> m_gearController;

  void LetTry(bool tries) {  // for nothing
    m_isTried = tries;
    Refresh();
  }

 protected:
  void Wake() override {
    m_button->OnStart.Add(*this, [this] { Pay(true); });
    m_button->OnEnd.Add(*this, [this] { Pay(false); });
  }
  void Begin() override { MakeGear(); }

 private:
  void Pay(bool paid) {
    m_isPaid = paid;
    Refresh();
  }
  void Refresh() {
    MakeGear();
    IsLent() ? m_gearController->Equip(*m_gear) : m_gearController->Unequip(m_gear->EquipSlot);
  }
  // Where there are no advertisements this is off from the start, and only the zone lends the tool.
  void MakeGear() {
    if (m_gear) return;
    m_gear = m_lends.Make(*m_gearController);
    m_gear->OnSetup();
    m_gear->Use();
    // Each new level of speed takes off all that he wears.
    m_gear->OnEquipState.Add(*this, [this](bool worn) {
      if (!worn && IsLent()) After(0, &GearBonusButton::Refresh);
    });
  }
  bool IsLent() const { return m_isPaid || m_isTried; }

  bool m_isPaid = false, m_isTried = false;
};

// In here he may try it for nothing.
class GearBonusZone : public Visitors {
 public:
  Ref<GearBonusButton> m_gearBonus;

 protected:
  void Came(Collider&) override { m_gearBonus->LetTry(true); }
  void Went(Collider&) override {
    if (m_gearBonus) m_gearBonus->LetTry(false);
  }
};
