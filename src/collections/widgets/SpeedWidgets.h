#pragma once

#include "characters/G67_CharacterSpeed.h"
#include "collections/widgets/OnOffToggle.h"
#include "engine/interface/Text.h"
#include "ui/ButtonEffectLogic.h"

// Shows how fast the player is.
class SpeedUIDisplay : public Component {
 public:
  std::vector<Ref<Text>> _speedTexts;
  Ref<G67_CharacterSpeed> _CharacterSpeed;

 protected:
  void Wake() override {
    _CharacterSpeed->ActionChangeSpeedInit.Add(*this, &SpeedUIDisplay::Refresh);
    Refresh();
  }

 private:
  void Refresh() {
    for (const Ref<Text>& text : _speedTexts) text->Format("{:.0f}", _CharacterSpeed->GetCurrentSpeed());
  }
};

// Lets the player walk slowly, and run again.
class TB_SpeedToggleLink : public Component {
 public:
  Ref<G67_CharacterSpeed> m_speed;
  Ref<OnOffToggle> m_toggler;  // on: he walks

 protected:
  void Wake() override {
    Get<ButtonEffectLogic>().OnClick.Add(*this, [this] {
      m_speed->ToggleSlowMode();
      m_toggler->SetOn(m_speed->IsSlowMode());
    });
  }
};
