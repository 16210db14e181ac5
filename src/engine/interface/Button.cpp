/*
 * Builds a button out of a face, which is a box with a lip, and a row on it that holds the icon
 * and the label. Touches set m_pressed, and ShowState derives the colour of the face from that,
 * from m_colour and from the button's own flag, so whatever changes one of these has to call it.
 */
#include "engine/interface/Button.h"

#include "engine/scenes/Scene.h"

void Button::Build(const Settings& settings) {
  const float height = settings.size.y ? settings.size.y : 96;
  // Without a size, a button with text is 260 by 96 and one without is a square of 96.
  const float width = settings.size.x ? settings.size.x : settings.text.empty() ? height : 260;
  rect().Hang(settings.at, {width, height});
  m_colour = settings.colour;
  // So that tapes find those that nobody has named.
  if (object().Name() == Type().name) object().SetName(settings.text.empty() ? settings.icon.Name() : settings.text);
  m_face = With<Image>();
  // A height of 96 gives a lip of 8.64; the limit of 10 is reached at about 111.
  const float lip = std::min(height * 0.09f, 10.0f);
  m_face->SetBox({.round = std::min(height * 0.32f, 32.0f), .depth = lip, .shine = 0.8f});
  m_face->CatchPointers();
  ShowState();

  const float side = std::min(height * (settings.text.empty() ? 0.18f : 0.24f), 32.0f);
  m_contents = Add<Row>("Contents", {.at = At::Fill(side, 0, side, lip), .gap = height * 0.12f});
  const Inside inside(*m_contents);
  if (settings.icon)
    m_icon =
        Add<Image>("Icon", {.size = Vec2(height * (settings.text.empty() ? 0.62f : 0.56f)), .sprite = settings.icon});
  if (!settings.text.empty())
    m_label = Add<Text>(
        "Label",
        {.at = At::Fill(), .text = settings.text, .textSize = settings.textSize ? settings.textSize : height * 0.42f});
  if (settings.click) OnClick.Add(settings.click);
}

void Button::SetText(std::string_view text) {
  if (m_label) m_label->SetText(text);
}

void Button::SetColour(Colour colour) {
  m_colour = colour;
  ShowState();
}

void Button::ShowState() {
  // There is no face if Build hasn't run, as on an element of one's own.
  if (!m_face) return;
  if (!Interactable()) return m_face->SetColour(Colours::Silver);
  m_face->SetColour(m_pressed ? m_colour.Darker(0.15f) : m_colour);
}

void Button::Pressed(const Touch& /*touch*/) {
  m_pressed = CanBeUsed();
  ShowState();
}

void Button::Released(const Touch& /*touch*/) {
  m_pressed = false;
  ShowState();
}

void Button::Clicked(const Touch& /*touch*/) {
  // Asked again here, since the button or a group above may have been switched off after the
  // press.
  if (CanBeUsed()) OnClick.Raise();
}
