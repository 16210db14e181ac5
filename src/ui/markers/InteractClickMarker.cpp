/*
 * Moves itself to the followed thing's position in each late frame, and passes freshly copied
 * buttons on to whoever listens to OnButtonsMade.
 */
#include "ui/markers/InteractClickMarker.h"

#include "engine/interface/Canvas.h"

void InteractClickMarker::Follow(const Transform* thing) {
  m_thing = thing;
  LateFrame();
}

void InteractClickMarker::LateFrame() {
  if (m_thing) transform().SetPosition(m_thing->Position());
}

void InteractClickMarker::ObjectCreated(Object& buttons) {
  buttons.With<Canvas>().SetOrder(1);  // above other markers
  OnButtonsMade.Raise(buttons.FindAllBelow<ButtonClickIndicator>(Search::All));
}
