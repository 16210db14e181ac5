#pragma once

#include "characters/bots/PlinthBrain.h"
#include "characters/moving/IStateChangeSource.h"
#include "characters/player/Joystick.h"

// The player's keys, stick and buttons.
class PlinthPlayerBrain : public PlinthBrain {
 public:
  Ref<Joystick> m_joystick;  // may be missing

  void UpdateInput() override;
  void LetGo();  // what he holds counts only once he has changed it: his view has turned meanwhile
  void LetGoAfter(IStateChangeSource& state);  // each time that it ends

  // For the buttons on the screen.
  void GetInputMobile() { m_inputHolder->JumpPressed = true; }
  void PressCrouch() { m_inputHolder->CrouchHeld = true; }
  void ReleaseCrouch() { m_inputHolder->CrouchHeld = false; }
  void PressActionA() { m_inputHolder->JetpackHeld = true; }
  void ReleaseActionA() { m_inputHolder->JetpackHeld = false; }
  void PressActionB() { m_inputHolder->FlyHeld = true; }
  void ReleaseActionB() { m_inputHolder->FlyHeld = false; }

 private:
  Vec3 m_keys{0}, m_ignoredKeys{0};
};
