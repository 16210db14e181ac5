#include "characters/player/PlinthPlayerBrain.h"

#include "engine/input/Input.h"
#include "ui/popups/BasePopup.h"

// As the stick does.
void PlinthPlayerBrain::Wake() {
  PlinthBrain::Wake();
  BasePopup::OnAnyShown.Add(*this, [this] { m_keysRest = true; });
}

void PlinthPlayerBrain::UpdateInput() {
  PlinthBrain::UpdateInput();
  m_inputHolder->JumpPressed |= Input::Pressed(Key::Space);
  Vec3 move(Input::RawAxis("Horizontal"), 0, Input::RawAxis("Vertical"));
  m_keysRest &= move != kZero && BasePopup::FindOpen();
  if (m_keysRest) move = kZero;
  if (m_joystick) move += Vec3(m_joystick->Horizontal(), 0, m_joystick->Vertical());
  m_inputHolder->Move = ClampLength(move, 1);
}
