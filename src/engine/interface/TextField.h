#pragma once

#include "engine/interface/Button.h"

// A line that the player writes with the keyboard. A click starts it; enter, escape or a touch elsewhere ends it.
class TextField : public Control {
 public:
  enum class Accepts : uint8_t { Anything, WholeNumbers, Decimals };
  struct Settings {
    At at;
    Vec2 size{0};
    std::string text;
    std::string hint;  // shown while it is empty
    int maxLength = 24;
    Accepts accepts = Accepts::Anything;
    std::function<void(const std::string&)> edited;
  };
  void Build(const Settings& settings);

  Event<const std::string&> OnChanged;  // with every letter, and when code sets the text
  Event<const std::string&> OnEdited;   // when editing has ended

  const std::string& GetText() const { return m_text; }
  void SetText(std::string text);
  void SetTextQuietly(std::string text);  // without the event
  bool Editing() const { return m_editing; }

  void Clicked(const Touch& touch) override;

 private:
  std::string m_text;
  bool m_editing = false;
  Ref<Text> m_label;
};
