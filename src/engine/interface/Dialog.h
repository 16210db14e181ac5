#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Group.h"
#include "engine/interface/Lists.h"

// The frame of a popup: a dimmed screen, a panel with a title, a button that closes it, and room for contents that
// are laid out from top to bottom. What is added inside of it becomes part of its contents.
class Dialog : public Component {
 public:
  struct Settings {
    std::string title;  // none: no band for it
    Colour colour = Colours::Blue;  // of that band
    float width = 620;
    float gap = 24;
    float padding = 36;
    bool closes = true;  // has a button for it
  };
  Dialog();
  void Build(const Settings& settings);

  Image& Backdrop() const { return *m_backdrop; }
  Group& Body() const { return *m_body; }            // all but the backdrop
  Button* CloseButton() const { return m_close.Get(); }
  Text* Title() const { return m_title.Get(); }
  Object& Contents() const { return *m_contents; }

 private:
  Ref<Image> m_backdrop;
  Ref<Group> m_body;
  Ref<Button> m_close;
  Ref<Text> m_title;
  Ref<Object> m_contents;
};
