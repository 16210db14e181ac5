#include "characters/player/PlinthPlayerBrain.h"

#include "engine/input/Input.h"

void PlinthPlayerBrain::UpdateInput() {
  PlinthBrain::UpdateInput();
  m_inputHolder->JumpPressed |= Input::Pressed(Key::Space);
  Vec3 move(Input::RawAxis("Horizontal"), 0, Input::RawAxis("Vertical"));
  if (m_joystick) move += Vec3(m_joystick->Horizontal(), 0, m_joystick->Vertical());
  m_inputHolder->Move = ClampLength(move, 1);
}
