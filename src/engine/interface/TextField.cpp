#include "engine/interface/TextField.h"

#include "engine/scenes/Scene.h"

void TextField::Build(const Settings& settings) {
  rect().Hang(settings.at, {settings.size.x ? settings.size.x : 400, settings.size.y ? settings.size.y : 80});
  Add<Image>("Box", {.at = At::Fill(), .box = {.round = 20}, .catchesPointers = true});
  m_label = Add<Text>("Text", {.at = At::Fill(20), .text = settings.text, .colour = Colours::Ink, .align = Align::Left});
  m_text = settings.text;
  if (settings.edited) OnEdited.Add(settings.edited);
}

void TextField::SetText(std::string text) {
  if (text == m_text) return;
  SetTextQuietly(std::move(text));
  OnChanged.Raise(m_text);
}

void TextField::SetTextQuietly(std::string text) {
  m_text = std::move(text);
  m_label->SetText(m_text);
}

void TextField::Clicked(const Touch& /*touch*/) { m_editing = CanBeUsed(); }
