#include "ui/popups/NoticePlate.h"

#include "engine/scenes/Scene.h"

namespace {

// On the dark plate deep red can't be read.
Colour Readable(Colour colour) {
  const float light = 0.3f * colour.r + 0.59f * colour.g + 0.11f * colour.b;
  return light < 0.45f ? colour.Lighter(0.4f) : colour;
}

}  // namespace

void NoticePlate::Build(const Settings& settings) {
  constexpr float kWidest = 440;
  Row::Build({.at = settings.at,
              .gap = settings.textSize * 0.3f,
              .padding = settings.textSize * 0.4f,
              .colour = Colours::Ink.WithAlpha(0.78f),
              .box = {.round = settings.textSize}});
  const Inside inside(*this);
  if (settings.icon) Add<Image>("Icon", {.size = Vec2(settings.textSize * 1.3f), .sprite = settings.icon});
  m_label = Add<Text>("Text", {.text = settings.text, .textSize = settings.textSize, .wrap = true, .widest = kWidest});
}

void NoticePlate::TurnedOn() { Shown.push_back(this); }

void NoticePlate::TurnedOff() { std::erase(Shown, this); }

void NoticePlate::Show(std::string_view text, Colour colour) {
  m_label->SetText(text);
  SetColour(colour);
  object().SetActive(true);
}

void NoticePlate::SetColour(Colour colour) { m_label->SetColour(Readable(colour)); }
