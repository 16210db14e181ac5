#pragma once

#include "characters/moving/G67_CharacterSpeed.h"
#include "engine/interface/TextField.h"
#include "ui/buttons/ButtonEffectLogic.h"

// Lets the player go slower than he can. When he gets faster, that is over.
class SpeedCapInput : public Component {
 public:
  static constexpr int kSlowest = 10;

  Ref<ButtonEffectLogic> m_confirm;
  Ref<TextField> m_inputField;
  std::vector<Ref<Text>> m_speedTexts;
  Ref<G67_CharacterSpeed> m_speed;

  void Build();

 protected:
  void Wake() override;

 private:
  void ResetInput() { Show("Max"); }
  void ApplyCap();
  void Show(const std::string& speed);
};
