#pragma once

#include "engine/interface/TextField.h"
#include "gameplay/screen/MRecPopup.h"

// Lets the player go slower than he can, until he wants to be as fast as he can again.
class School_LimitPopup : public MRecPopup {
 public:
  Ref<TextField> input;
  Ref<Text> limitSpeedText;
  Ref<ButtonEffectLogic> speedMaxButton, okeButton;

  void Build();
  void Init() override;
  void Show() override;

 protected:
  void Frame() override;

 private:
  void OnMaxClicked();
  void OnLimitEntered(const std::string& text);
  void ShowSpeed();

  bool m_edits = false;
};
