#pragma once

#include "characters/HitboxTrigger.h"
#include "characters/gear/ActionGear.h"

// Slaps those who stand before its character when it swings.
class HitboxGear : public ActionGear {
 public:
  float m_hitboxCooldown = 0.5f;  // seconds for which a swing reaches others
  float m_hitStrength = 6;        // metres a second

  void OnSetup() override;
  void Tick(float dt) override;
  void Unequip() override;

 protected:
  void GearAction() override;
  void Destroyed() override;

 private:
  void Reach(bool reaches);

  Ref<HitboxTrigger> m_hitbox;
  float m_left = 0;  // seconds
};
