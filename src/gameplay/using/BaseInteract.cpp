#include "gameplay/using/BaseInteract.h"

#include "core/HomeUIController.h"
#include "ui/markers/IndicatorController.h"

void BaseInteract::Interact() {
  if (!canInteract) return HomeUIController::ShowNotify("You can't use this now!");
  SetOutlineVisible(false);
  if (HideOnClick) IndicatorController::HideIndicator(true);
  OnInteract();
}

void BaseInteract::SetOutlineVisible(bool visible) {
  if (outlineObj) outlineObj->Enable(visible);
}

void BaseInteract::OnExitRange() {
  m_inRange = false;
  IndicatorController::HideIndicatorAt(IndicatorPlace());
}

void BaseInteract::TurnedOff() {
  UnregisterSelf();
  if (m_inRange) OnExitRange();  // nobody else would take the button away
}
