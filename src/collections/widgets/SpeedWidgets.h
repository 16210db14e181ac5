#pragma once

#include "characters/moving/G67_CharacterSpeed.h"
#include "collections/widgets/OnOffToggle.h"
#include "engine/interface/Text.h"
#include "engine/scenes/Scene.h"
#include "ui/buttons/ButtonEffectLogic.h"

// Shows how fast the player is.
class SpeedUIDisplay : public Component {
 public:
  std::vector<Ref<Text>> _speedTexts;
  Ref<G67_CharacterSpeed> _CharacterSpeed;  // none: the player's

 protected:
  void Begin() override {
    if (!_CharacterSpeed) _CharacterSpeed = G67_CharacterSpeed::Instance;
    _CharacterSpeed->ActionChangeSpeedInit.Add(*this, &SpeedUIDisplay::Refresh);
    Refresh();
  }

 private:
  void Refresh() {
    for (const Ref<Text>& text : _speedTexts) text->Format("{:.0f}", _CharacterSpeed->GetCurrentSpeed());
  }
};

// On the button that leads to more of it.
inline void ShowSpeedOn(ButtonEffectLogic& button) {
  const Inside inside(button);
  button.With<SpeedUIDisplay>()._speedTexts = {Add<Text>("How fast", {.at = At::Bottom(-4), .textSize = 32})};
}

// Lets the player walk slowly, and run again.
class TB_SpeedToggleLink : public Component {
 public:
  Ref<G67_CharacterSpeed> m_speed;  // none: the player's
  Ref<OnOffToggle> m_toggler;       // on: he walks

 protected:
  void Begin() override {
    if (!m_speed) m_speed = G67_CharacterSpeed::Instance;
    Get<ButtonEffectLogic>().OnClick.Add(*this, [this] {
      m_speed->ToggleSlowMode();
      m_toggler->SetOn(m_speed->IsSlowMode());
    });
  }
};
