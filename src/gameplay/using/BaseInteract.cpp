/*
 * Takes a press to the subclass's OnInteract and keeps two flags, near and wanting the button, in
 * step with the IndicatorController.
 */
#include "gameplay/using/BaseInteract.h"

#include "core/home/HomeUIController.h"
#include "gameplay/using/ProximityAnchor.h"

void BaseInteract::Interact() {
  if (ProximityAnchor::PlayerIsDead()) return;
  if (!canInteract) return HomeUIController::ShowNotify("You can't use this now!");
  SetOutlineVisible(false);
  // Done before OnInteract. The flag stays false until the next OnEnterRange, so the button isn't
  // wanted again while he just stands there.
  if (HideOnClick) {
    m_wantsButton = false;
    IndicatorController::HideIndicator(true);
  }
  OnInteract();
}

void BaseInteract::SetOutlineVisible(bool visible) {
  if (outlineObj) outlineObj->Enable(visible);
}

bool BaseInteract::CanShowPrompt() const { return !ProximityAnchor::PlayerIsDead(); }

void BaseInteract::OnEnterRange() {
  m_inRange = m_wantsButton = true;
  IndicatorController::CameInReach(*this);
}

void BaseInteract::OnExitRange() {
  m_inRange = false;
  IndicatorController::WentOutOfReach(*this);
  IndicatorController::HideIndicatorAt(IndicatorPlace());
}

// Ends the range by hand only if he is near, so that an exit is not told twice.
void BaseInteract::TurnedOff() {
  UnregisterSelf();
  if (m_inRange) OnExitRange();  // nobody else would take the button away
}
