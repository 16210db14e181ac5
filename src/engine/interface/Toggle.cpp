#include "engine/interface/Toggle.h"

#include "engine/scenes/Scene.h"

void Toggle::Build(const Settings& settings) {
  rect().Hang(settings.at, {settings.size.x ? settings.size.x : 112, settings.size.y ? settings.size.y : 64});
  m_track = Add<Image>("Track", {.at = At::Fill(), .colour = settings.colour, .box = {.round = 32}, .catchesPointers = true});
  m_knob = Add<Image>("Knob", {.at = At::Left(4), .size = {56, 56}, .box = {.round = 28, .depth = 4}});
  m_on = settings.on;
  if (settings.change) OnChanged.Add(settings.change);
}

void Toggle::Set(bool on) {
  if (on == m_on) return;
  m_on = on;
  OnChanged.Raise(on);
}

void Toggle::Clicked(const Touch& /*touch*/) {
  if (CanBeUsed()) Set(!m_on);
}
