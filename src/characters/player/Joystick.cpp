#include "characters/player/Joystick.h"

#include "ui/popups/BasePopup.h"

// Nobody runs on below a popup: the finger has to come down anew.
void Joystick::Wake() { BasePopup::OnAnyShown.Add(*this, &Joystick::LetGo); }

void Joystick::ResetInput() {
  m_input = Vec2(0);
  m_beginsAnew = true;
  if (handle) handle->SetAnchoredPosition(Vec2(0));
}

void Joystick::LetGo() {
  m_finger.reset();
  ResetInput();
}

void Joystick::Pressed(const Touch& touch) {
  if (m_finger || !Running()) return;
  m_finger = touch.finger;
  m_beginsAnew = true;
  Dragged(touch);
}

void Joystick::Released(const Touch& touch) {
  if (m_finger == touch.finger) LetGo();
}

void Joystick::Dragged(const Touch& touch) {
  if (m_finger == touch.finger && std::exchange(m_beginsAnew, false)) TakenHold(touch);
  const auto point = m_finger == touch.finger ? Touches::PointOn(background->object(), touch.position) : std::nullopt;
  if (!point) return;
  const Vec2 radius = background->Size() * 0.5f;
  m_input = *point / radius;
  if (axisOptions == AxisOptions::Horizontal) m_input.y = 0;
  if (axisOptions == AxisOptions::Vertical) m_input.x = 0;
  const float length = glm::length(m_input);
  if (length <= deadZone) m_input = Vec2(0);
  if (length > 1) m_input /= length;
  handle->SetAnchoredPosition(m_input * radius * handleRange);
}

// With two axes, each counts within 67.5 degrees of its own direction, so that there are eight ways to go.
float Joystick::Snapped(int axis) const {
  const float value = m_input[axis], across = m_input[1 - axis];
  const bool counts =
      axisOptions != AxisOptions::Both || std::atan2(std::abs(across), std::abs(value)) < 67.5f * kRadians;
  return value == 0 || !counts ? 0 : std::copysign(1.0f, value);
}
