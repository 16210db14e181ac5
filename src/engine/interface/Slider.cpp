#include "engine/interface/Slider.h"

#include "engine/scenes/Scene.h"

void Slider::Build(const Settings& settings) {
  rect().Hang(settings.at, {settings.size.x ? settings.size.x : 360, settings.size.y ? settings.size.y : 56});
  m_bar = Add<Image>("Bar", {.at = At::Fill(), .colour = settings.colour, .box = {.round = 14}});
  m_knob = Add<Image>("Knob", {.at = At::Left(), .size = {56, 56}, .box = {.round = 28, .depth = 5}});
  SetValue(settings.value);
  if (settings.change) OnChanged.Add(settings.change);
}

void Slider::SetValue(float value) {
  value = Clamp01(value);
  if (value == m_value) return;
  m_value = value;
  OnChanged.Raise(value);
}

void Slider::Pressed(const Touch& /*touch*/) {}
void Slider::Dragged(const Touch& /*touch*/) {}
