#pragma once

#include "gameplay/using/EventInteract.h"
#include "ui/popups/BasePopup.h"

// Opens a popup when the thing is used.
class EventInteractPopupBinder : public Component {
 public:
  Ref<BasePopup> m_popup;
  Ref<EventInteract> m_interact;

 protected:
  void Wake() override { m_interact->InteractAction.Add(*m_popup, &BasePopup::Show); }
};
