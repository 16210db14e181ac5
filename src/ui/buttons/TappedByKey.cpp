/*
 * Turns a key press into a tap on its object; while a keyboard is shown, Enter alone still does
 * so.
 */
#include "ui/buttons/TappedByKey.h"

#include "engine/interface/Rect.h"
#include "engine/interface/Touch.h"

void TappedByKey::Frame() {
  const bool writes = Input::ShowsKeyboard() && m_key != Key::Enter;
  if (Input::Pressed(m_key) && !writes) Touches::TapForKey(object());
}
