#pragma once

#include "collections/FreePopup.h"

// Tells the player that the money doesn't suffice, and offers some.
class MoneyFailureNotifier : public Component {
 public:
  Ref<MoneyController> m_coin, m_gem, m_cup;  // each may be missing
  Ref<FreePopup> m_freePopup;                 // may be missing

 protected:
  void Wake() override;
};
