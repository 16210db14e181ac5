#pragma once

#include "engine/events/Event.h"
#include "engine/interface/Control.h"
#include "engine/interface/Lists.h"
#include "engine/interface/Text.h"

#include <functional>

// A big, rounded button with an icon, a text, or both.
class Button : public Control {
 public:
  struct Settings {
    At at;
    Vec2 size{0};  // 0: a usual one
    std::string text;
    Sprite icon;
    Colour colour = Colours::Blue;
    float textSize = 0;  // 0: to suit the height
    std::function<void()> click;
  };
  void Build(const Settings& settings);

  Event<> OnClick;

  // Its look. A button that was added to an element of one's own has none of these.
  Image* Face() const { return m_face.Get(); }
  Text* Label() const { return m_label.Get(); }
  Image* Icon() const { return m_icon.Get(); }
  Row& Contents() const { return *m_contents; }  // of its face, side by side
  void SetText(std::string_view text);
  void SetColour(Colour colour);

  void Pressed(const Touch& touch) override;
  void Released(const Touch& touch) override;
  void Clicked(const Touch& touch) override;

 protected:
  void InteractableChanged() override { ShowState(); }

 private:
  void ShowState();

  Ref<Image> m_face, m_icon;
  Ref<Row> m_contents;
  Ref<Text> m_label;
  Colour m_colour = Colours::Blue;
  bool m_pressed = false;
};
