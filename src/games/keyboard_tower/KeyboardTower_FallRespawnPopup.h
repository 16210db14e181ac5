#pragma once

#include "gameplay/screen/MRecPopup.h"

// After a long fall: the way back to the last checkpoint, for an advertisement. Who takes too long goes on from here.
class KeyboardTower_FallRespawnPopup : public MRecPopup {
 public:
  Ref<ButtonEffectLogic> respawnButton, continueButton;
  Ref<Image> _countdownCircle;
  Ref<Text> _countdownText;
  float _countdownDuration = 10;  // seconds

  void Build();
  void Init() override;
  void Show() override;
  void Hide() override;

 private:
  Routine CountDown();
  void GoBack();

  RoutineHandle m_countdown;
};
