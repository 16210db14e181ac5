/*
 * Putting the gear on presses the brain's action B, raises OnSetCarpetUI and allows flying; taking
 * it off reverses all three. Equip relies on the references that OnSetup has looked up.
 */
#include "characters/gear/FlyingCarpetGear.h"

void FlyingCarpetGear::OnSetup() {
  GearBase::OnSetup();
  playerBrain = Need<PlinthPlayerBrain>();
  state = Need<FlyingCarpetMovement>();
}

void FlyingCarpetGear::Equip() {
  GearBase::Equip();
  playerBrain->PressActionB();
  OnSetCarpetUI->Raise(true);
  state->canFly = true;
}

void FlyingCarpetGear::Unequip() {
  GearBase::Unequip();
  playerBrain->ReleaseActionB();
  OnSetCarpetUI->Raise(false);
  state->canFly = false;
}
