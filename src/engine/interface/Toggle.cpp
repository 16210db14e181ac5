/*
 * Builds a switch from a track and a knob and flips it on a click. Clicked and outside code both
 * go through Switch, which ignores a state it already has, starts the move through Show and then
 * raises OnChanged.
 */
#include "engine/interface/Toggle.h"

#include "engine/interface/Tweens.h"
#include "engine/scenes/Scene.h"

void Toggle::Build(const Settings& settings) {
  const float height = settings.size.y ? settings.size.y : 64;
  rect().Hang(settings.at, {settings.size.x ? settings.size.x : height * 1.8f, height});
  m_track = Add<Image>("Track", {.at = At::Fill(), .box = {.round = height / 2}, .catchesPointers = true});
  m_knob = Add<Image>("Knob", {.size = Vec2(height - 10), .box = {.round = height / 2, .depth = height * 0.07f}});
  m_on = settings.on;
  m_colour = settings.colour;
  // Placed without a tween, and before the listener is added, so building raises no event.
  Show(0);
  if (settings.change) OnChanged.Add(settings.change);
}

void Toggle::Show(float seconds) {
  if (!m_knob) return;  // destroyed
  // How far the knob goes from the middle: a usual toggle of 115.2 by 64 gives 25.6 to either
  // side, which leaves the 54 wide knob a margin of 5.
  const float x = (rect().Width() - rect().Height()) / 2;
  const Colour colour = m_on ? m_colour : Colours::Silver;
  if (seconds > 0) {
    Tween(m_knob->rect()).MoveToX(m_on ? x : -x).For(seconds).RealTime();
    Tween(*m_track).ColourTo(colour).For(seconds).RealTime();
  } else {
    m_knob->rect().SetAnchoredX(m_on ? x : -x);
    m_track->SetColour(colour);
  }
}

void Toggle::Switch(bool on) {
  if (on == m_on) return;
  m_on = on;
  Show(0.12f);
  OnChanged.Raise(on);
}

void Toggle::Clicked(const Touch& /*touch*/) {
  if (CanBeUsed()) Switch(!m_on);
}
