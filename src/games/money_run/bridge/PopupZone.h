#pragma once

#include "characters/Visitors.h"
#include "ui/popups/BasePopup.h"

// Shows a popup to the player who comes. It may also close it when he leaves.
class PopupZone : public Visitors {
 public:
  Ref<BasePopup> m_popup;
  bool m_closes = false;

 protected:
  void Came(Collider&) override {
    if (!m_popup->isShow) m_popup->Show();
  }
  void Went(Collider&) override {
    if (m_closes && m_popup && m_popup->isShow) m_popup->Hide();
  }
};
