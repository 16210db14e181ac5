#pragma once

#include "engine/events/Event.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/interface/Touch.h"

#include <functional>

// Something that can be pressed and, while it is interactable, clicked. The base of all controls.
class Control : public Component, public TouchReceiver {
 public:
  Rect& rect() const { return Rect::Of(*this); }

  bool Interactable() const { return m_interactable; }  // its own flag; groups above have a say too
  void SetInteractable(bool interactable);
  bool CanBeUsed() const;

 protected:
  Control();
  virtual void InteractableChanged() {}

 private:
  bool m_interactable = true;
};

// A big, rounded button with a text, an icon, or both.
class Button : public Control {
 public:
  struct Settings {
    At at;
    Vec2 size{0};  // 0: a usual one
    std::string text;
    Sprite icon;
    Colour colour = Colours::Blue;
    float textSize = 0;  // 0: to match the height
    std::function<void()> click;
  };
  void Build(const Settings& settings);

  Event<> OnClick;

  Image& Face() const { return *m_face; }
  Text* Label() const { return m_label.Get(); }
  Image* Icon() const { return m_icon.Get(); }
  void SetText(std::string_view text);
  void SetColour(Colour colour);

  void Clicked(const Touch& touch) override;

 protected:
  void InteractableChanged() override;

 private:
  Ref<Image> m_face, m_icon;
  Ref<Text> m_label;
};
