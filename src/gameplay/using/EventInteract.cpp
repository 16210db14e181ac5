/*
 * Puts a name and, where it costs advertisements, a count on the button, and raises the events of
 * coming and going around it.
 */
#include "gameplay/using/EventInteract.h"

#include "engine/data/Texts.h"
#include "ui/markers/IndicatorController.h"

void EventInteract::SetIndicatorName(const std::string& name) {
  if (name == nameIndicator) return;
  nameIndicator = name;
  const auto controller = IndicatorController::Instance;
  if (controller && controller->IsAt(IndicatorPlace())) controller->SetIndicatorName(name);
}

void EventInteract::OnEnterRange() {
  // Asked before the base class sets the flag: showing the button anew doesn't raise OnCameNear
  // again.
  const bool came = !IsInRange();
  BaseInteract::OnEnterRange();
  if (came) OnCameNear.Raise();
  // A listener of OnCameNear may have ended the range meanwhile.
  if (!IsInRange()) return;
  // Set anew each time, before the listeners that may switch it off.
  UpdateText = true;
  OnEnterAction.Raise();
  const auto controller = IndicatorController::Instance;
  if (!controller) return;
  const auto use = [self = Ref(*this)] {
    if (self) self->Interact();
  };
  if (UpdateText) {
    controller->SetSubIndicatorCount(0);
    controller->ResetOptionIndex();
    // With countAds 3 and curAds 1, "Shop" becomes "Shop 1/3". A single advertisement needs no
    // count.
    controller->SetIndicatorName(m_hasAds && countAds >= 2 ? Format("{0} {1}/{2}", nameIndicator, curAds, countAds)
                                                           : nameIndicator);
  }
  controller->SetIndicatorsX(m_xOffset);
  controller->ShowIndicator(IndicatorPlace(), use, false, m_hasAds);
}

void EventInteract::OnExitRange() {
  if (!IsInRange()) return;
  BaseInteract::OnExitRange();
  OnExitAction.Raise();
}
