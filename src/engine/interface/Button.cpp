#include "engine/interface/Button.h"

#include "engine/interface/Group.h"
#include "engine/scenes/Scene.h"

Control::Control() { Rect::Of(*this); }

void Control::SetInteractable(bool interactable) {
  if (interactable == m_interactable) return;
  m_interactable = interactable;
  InteractableChanged();
}

bool Control::CanBeUsed() const {
  if (!m_interactable || !Running()) return false;
  for (const Object* above = &object(); above; above = above->Parent())
    if (const Group* group = above->Find<Group>(); group && !group->Interactable()) return false;
  return true;
}

void Button::Build(const Settings& settings) {
  const Vec2 size{settings.size.x ? settings.size.x : settings.text.empty() ? 96 : 280, settings.size.y ? settings.size.y : 96};
  rect().Hang(settings.at, size);
  m_face = With<Image>();
  m_face->SetColour(settings.colour);
  m_face->SetBox({.round = 28, .depth = 8, .shine = 0.3f});
  m_face->CatchPointers();
  const float textSize = settings.textSize ? settings.textSize : size.y * 0.42f;
  if (settings.icon) m_icon = Add<Image>("Icon", {.size = Vec2(size.y * 0.6f), .sprite = settings.icon});
  if (!settings.text.empty())
    m_label = Add<Text>("Label", {.text = settings.text, .textSize = textSize, .outline = 3});
  if (settings.click) OnClick.Add(settings.click);
}

void Button::SetText(std::string_view text) {
  if (m_label) m_label->SetText(text);
}

void Button::SetColour(Colour colour) { m_face->SetColour(colour); }

void Button::Clicked(const Touch& /*touch*/) {
  if (CanBeUsed()) OnClick.Raise();
}

void Button::InteractableChanged() {}
