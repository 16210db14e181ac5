/*
 * Adds keys and stick into one move for the movement states, and can ignore held keys until they
 * change.
 */
#include "characters/player/PlinthPlayerBrain.h"

#include "engine/input/Input.h"
#include "ui/popups/BasePopup.h"

void PlinthPlayerBrain::UpdateInput() {
  PlinthBrain::UpdateInput();
  Vec3 move{0};
  if (!BasePopup::FindOpen()) {  // below which no finger reaches stick and buttons either
    m_inputHolder->JumpPressed |= Input::Pressed(Key::Space);
    m_keys = {Input::RawAxis("Horizontal"), 0, Input::RawAxis("Vertical")};
    // Ahead held at LetGo is ignored as (0, 0, 1); adding right gives (1, 0, 1), and both count at
    // once.
    if (m_keys != m_ignoredKeys) m_ignoredKeys = kZero;
    move = m_keys - m_ignoredKeys;
  }
  if (m_joystick) move += Vec3(m_joystick->Horizontal(), 0, m_joystick->Vertical());
  // Keys and stick together don't make him faster.
  m_inputHolder->Move = ClampLength(move, 1);
}

void PlinthPlayerBrain::LetGo() {
  m_ignoredKeys = m_keys;
  if (m_joystick) m_joystick->ResetInput();
}

void PlinthPlayerBrain::LetGoAfter(IStateChangeSource& state) {
  state.OnStateChanged().Add(*this, [this](bool begins) {
    if (!begins) LetGo();
  });
}
