#pragma once

#include "games/punch_wall/PunchModeStateInitializer.h"
#include "ui/buttons/ButtonEffectLogic.h"

// On a button: he punches his way by himself, or not.
class AutoPunchToggle : public Component {
 public:
  Ref<PunchModeStateInitializer> m_stateInit;

  void Set(bool on) {
    m_on = on;
    Get<ButtonEffectLogic>().SetColour(on ? Colours::Green : Colours::Silver);
    m_stateInit->SetAutoPunch(on);
  }
  void Toggle() { Set(!m_on); }

 protected:
  void Wake() override { Get<ButtonEffectLogic>().OnClick.Add(*this, &AutoPunchToggle::Toggle); }

 private:
  bool m_on = false;
};
