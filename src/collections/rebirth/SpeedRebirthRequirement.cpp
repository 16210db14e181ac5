/*
 * Measures a rebirth by the character's current speed, resets that speed when it is applied, and
 * then raises OnSpeedSpent.
 */
#include "collections/rebirth/SpeedRebirthRequirement.h"

void SpeedRebirthRequirement::ApplyRebirth(int /*rebirth*/) {
  if (G67_CharacterSpeed* speed = Speed()) speed->ResetSpeed();
  OnSpeedSpent.Raise();
}

double SpeedRebirthRequirement::Have() const {
  // With no character speed to be found the player has 0.
  const G67_CharacterSpeed* speed = Speed();
  return speed ? speed->GetCurrentSpeed() : 0;
}

void SpeedRebirthRequirement::Write(Text& text) const { text.Format("Speed {:.0f} / {:.0f}", Have(), Required()); }

G67_CharacterSpeed* SpeedRebirthRequirement::Speed() const {
  return m_speedComponent ? m_speedComponent.Get() : G67_CharacterSpeed::Instance.Get();
}
