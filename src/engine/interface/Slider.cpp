/*
 * Builds a slider from images and keeps its look, value and event in step. A press or drag goes to
 * Follow, which turns the touch into a share of the knob's way, and on to SetValue, which clamps
 * and stores it, redraws through Show and only then raises OnChanged. Build must run first, as
 * Follow measures against a part that it makes.
 */
#include "engine/interface/Slider.h"

#include "engine/interface/TouchArea.h"
#include "engine/scenes/Scene.h"

void Slider::Build(const Settings& settings) {
  const float height = settings.size.y ? settings.size.y : 64, bar = height * 0.44f;
  rect().Hang(settings.at, {settings.size.x ? settings.size.x : 400, height});
  With<TouchArea>();
  Image& track =
      Add<Image>("Track", {.at = At::Across(), .size = {0, bar}, .colour = Colours::Silver, .box = {.round = bar / 2}});
  {
    const Inside inside(track);
    m_bar = Add<Image>("Bar", {.colour = settings.colour, .box = {.round = bar / 2, .shine = 0.8f}});
  }
  m_way = Add<Rect>("Way", {.at = At::Fill(height / 2, 0, height / 2, 0)});
  const Inside way(*m_way);
  m_knob = Add<Image>("Knob", {.size = Vec2(height), .box = {.round = height / 2, .depth = height * 0.08f, .rim = 0}});
  m_value = Clamp01(settings.value);
  Show();
  if (settings.change) OnChanged.Add(settings.change);
}

// Hung by shares, so that it stays right at any length.
void Slider::Show() {
  if (!m_knob) return;  // destroyed
  const float height = rect().Height();
  m_knob->rect().Hang({0, 0, {m_value, 0.5f}, {m_value, 0.5f}}, Vec2(height));
  // At a height of 64 the knob's way begins 32 in from either side, so this is 32 at value 0, 0 at
  // 0.5 and -32 at 1.
  const float end = height / 2 * (1 - 2 * m_value);  // the bar ends under the knob's middle
  m_bar->rect().Hang({end / 2, 0, {0, 0}, {std::max(m_value, 1e-3f), 1}, Vec2(0.5f), {-end, 0}}, {});
}

void Slider::SetValue(float value) {
  value = Clamp01(value);
  if (value == m_value) return;
  m_value = value;
  Show();
  OnChanged.Raise(value);
}

void Slider::Follow(const Touch& touch) {
  const auto point = CanBeUsed() ? Touches::PointOn(m_way->object(), touch.position) : std::nullopt;
  // A slider no longer than its knob leaves a way of no width; the 1 keeps this from dividing by
  // zero.
  if (point) SetValue((point->x - m_way->Min().x) / std::max(m_way->Width(), 1.0f));
}
