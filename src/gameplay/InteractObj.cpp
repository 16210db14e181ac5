/*
 * Shows a button and outlines while the player is inside a trigger box. The box's callbacks lead
 * to OnPlayerEnter and OnPlayerExit, which keep playerInside; the button calls Interact, which
 * does nothing unless that flag is set.
 */
#include "gameplay/InteractObj.h"

#include "characters/Character.h"
#include "ui/IndicatorController.h"

void InteractObj::Wake() {
  if (!indicatorTransform) indicatorTransform = transform();
  _triggerBox->OnEntered = [self = Ref(*this)](Collider& other) {
    if (self) self->OnPlayerEnter(other);
  };
  _triggerBox->OnLeft = [self = Ref(*this)](Collider& other) {
    if (self) self->OnPlayerExit(other);
  };
}

void InteractObj::TurnedOff() {
  if (playerInside && m_player) OnPlayerExit(*m_player);  // nobody else would take the button away
}

void InteractObj::OnPlayerEnter(Collider& other) {
  if (!other.HasTag(kPlayerTag)) return;
  m_player = other;
  playerInside = true;
  SetOutlinesEnabled(true);
  const auto use = [self = Ref(*this)] {
    if (self) self->Interact();
  };
  if (const auto controller = IndicatorController::Instance)
    controller->ShowNamedIndicator(*indicatorTransform, actionName, use, false, false);
}

void InteractObj::OnPlayerExit(Collider& other) {
  if (!other.HasTag(kPlayerTag)) return;
  playerInside = false;
  SetOutlinesEnabled(false);
  // Has to name the same transform as ShowNamedIndicator did, as the indicator is found by its
  // place.
  IndicatorController::HideIndicatorAt(indicatorTransform ? *indicatorTransform : transform());
}

void InteractObj::Interact() {
  if (!playerInside) return;
  // playerInside stays true, so leaving the box afterwards still runs through OnPlayerExit.
  SetOutlinesEnabled(false);
  IndicatorController::HideIndicator(true);
}

void InteractObj::SetOutlinesEnabled(bool enabled) {
  for (const Ref<Outline>& outline : _outlines)
    if (outline) outline->Enable(enabled);
}
