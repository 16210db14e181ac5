/*
 * Combines a control's own flag with those of the groups above it, and calls InteractableChanged
 * when the own flag really changes.
 */
#include "engine/interface/Control.h"

#include "engine/interface/Group.h"

Control::Control() { Rect::Of(*this); }

void Control::SetInteractable(bool interactable) {
  if (interactable == m_interactable) return;
  m_interactable = interactable;
  InteractableChanged();
}

bool Control::CanBeUsed() const { return m_interactable && Enabled() && Group::LetsUse(object()); }
