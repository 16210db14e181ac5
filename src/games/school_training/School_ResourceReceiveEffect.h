#pragma once

#include "collections/widgets/GainBar.h"

// Speed points, or the stamina of the player: how much of it is left. The latter flashes when there isn't much.
class School_ResourceReceiveEffect : public GainBar {
 public:
  void SetStamina(double current, double max);
  bool IsLow() const { return m_warning.Running(); }

 protected:
  void Wake() override { m_calm = m_ground->GetColour(); }
  void WriteTotal(double total) override;

 private:
  bool m_isStamina = false;
  Colour m_calm;
  TweenHandle m_warning;
};
