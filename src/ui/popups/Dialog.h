#pragma once

#include "engine/interface/Group.h"
#include "engine/interface/Lists.h"
#include "ui/buttons/ButtonEffectLogic.h"
#include "ui/money/MoneyController.h"

// The frame of a popup: a dimmed screen, a panel with a title and a button to close it, and contents that are laid out
// from top to bottom.
class Dialog : public Component {
 public:
  struct Settings {
    std::string title;
    Colour colour = Colours::Blue;
    float width = 620;
    float gap = 24;
    bool closes = true;
  };
  void Build(const Settings& settings);

  void SetTitle(std::string_view text, Colour colour);
  // For shops: what he has stands in the title, where no advertisement covers it.
  void ShowPurse(const Ref<MoneyController>& money);

  Image& Backdrop() const { return *m_backdrop; }
  Group& Body() const { return *m_body; }  // all but the backdrop
  ButtonEffectLogic* CloseButton() const { return m_close.Get(); }
  Text* Title() const { return m_title.Get(); }
  List& Contents() const { return *m_contents; }

 private:
  Ref<Image> m_backdrop, m_band;
  Ref<Group> m_body;
  Ref<ButtonEffectLogic> m_close;
  Ref<Text> m_title;
  Ref<List> m_contents;
};
