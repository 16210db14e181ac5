#include "characters/player/PlinthDragLookInput.h"

#include "core/GlobalGameSettings.h"
#include "engine/cameras/LookInput.h"
#include "engine/input/Input.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/TouchArea.h"

void PlinthDragLookInput::Build(const Settings& settings) {
  rect().Hang(settings.at, settings.size);
  With<DragArea>();
}

void PlinthDragLookInput::Wake() {
  LookInput::Install(*this, [this](std::string_view axis) { return GetAxis(axis); });
}

float PlinthDragLookInput::GetAxis(std::string_view name) const {
  return name == "look x" ? m_current.x : name == "look y" ? m_current.y : Input::Axis(name);
}

// In units of the interface, so that a thumb's way turns as much on every phone.
void PlinthDragLookInput::Dragged(const Touch& touch) {
  const float pixels = Canvas::Of(object())->ScaleFactor();
  m_pending = touch.moved * (m_sensitivity * GlobalGameSettings::CameraSensitivity / pixels);
  if (LockedY) m_pending.y = 0;
  m_dragging = true;  // also after another finger was lifted
}

// The cameras look after this, at the last drag only.
void PlinthDragLookInput::Frame() {
  if (m_dragging) m_current = std::exchange(m_pending, Vec2(0));
}

void PlinthDragLookInput::Rest() {
  m_dragging = false;
  m_pending = m_current = Vec2(0);
}
