/*
 * Keeps one child active and steps from its sibling index.
 */
#include "ui/ChildCycler.h"

#include "engine/input/Input.h"

void ChildCycler::Begin() { Show(0); }

void ChildCycler::Frame() {
  const int step = Input::Pressed(Key::Right) - Input::Pressed(Key::Left);
  if (m_shown && step) Show(m_shown->SiblingIndex() + step);
}

void ChildCycler::Show(int index) {
  const int count = object().ChildCount();
  if (count == 0) return;
  // Wraps at both ends: with three children, -1 becomes 2 and 3 becomes 0.
  m_shown = object().Child((index + count) % count);
  for (int i = 0; i < count; ++i) object().Child(i).SetActive(m_shown == &object().Child(i));
}
