#pragma once

#include "engine/interface/TextField.h"
#include "gameplay/screen/MRecPopup.h"

// Lets the player go slower than he can.
class School_LimitPopup : public MRecPopup {
 public:
  Ref<TextField> input;
  Ref<Text> limitSpeedText;
  Ref<ButtonEffectLogic> speedMaxButton, okeButton;

  void Build();
  void Init() override;
  void Show() override;

 private:
  void OnMaxClicked();
  void OnLimitEntered(const std::string& text);
  void ShowSpeed(float speed);
};
