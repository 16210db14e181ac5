/*
 * Switches the glow on and off from outside, and passes a press on to OnInteract if it is allowed.
 */
#include "gameplay/using/Kestrin_BaseInteract.h"

#include "core/home/HomeUIController.h"

void Kestrin_BaseInteract::Highlight() {
  if (!canInteract) return;
  m_highlighted = true;
  SetOutlineVisible(true);
}

void Kestrin_BaseInteract::Unhighlight() {
  // No check of canInteract here, or a glow would stay once use is forbidden.
  m_highlighted = false;
  SetOutlineVisible(false);
}

void Kestrin_BaseInteract::Interact() {
  if (!canInteract) return HomeUIController::ShowNotify("You can't use this now!");
  // Only the outline goes; Highlighted() stays true until Unhighlight.
  SetOutlineVisible(false);
  OnInteract();
}

void Kestrin_BaseInteract::SetOutlineVisible(bool visible) {
  if (outlineObj) outlineObj->Enable(visible);
}
