#pragma once

#include "collections/rebirth/PaidRebirthPopup.h"

// He gives up what he has trained, and gains more from then on.
class School_RebirthPopup : public PaidRebirthPopup {
 public:
  void Build();

 protected:
  int RebirthCount() const override;
  void Rebirth() override;
  void ShowNumbers() override;

 private:
  Ref<Text> m_gains, m_about;
};
