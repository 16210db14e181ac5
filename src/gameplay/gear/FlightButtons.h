#pragma once

#include "characters/moving/HoveringState.h"
#include "ui/buttons/ButtonEffectLogic.h"

// Buttons to rise and sink, in place of the one to jump, for as long as the character hovers. Keys: space and C.
class FlightButtons : public Component {
 public:
  struct Settings {
    Ref<Object> character;
  };
  void Build(const Settings& settings);

 protected:
  void Wake() override;
  void Frame() override;

 private:
  Ref<Object> m_character, m_buttons;
  Ref<ButtonEffectLogic> m_upButton, m_downButton;
  Ref<HoveringState> m_flight;  // none: on foot
  bool m_up = false, m_down = false;
};
