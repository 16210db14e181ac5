#pragma once

#include "engine/events/Event.h"
#include "engine/interface/Control.h"
#include "engine/interface/Text.h"

#include <functional>

// A line that the player writes. A click on it brings the keyboard; enter, escape or a touch elsewhere ends it.
class TextField : public Control {
 public:
  enum class Accepts : uint8_t { Anything, WholeNumbers, Decimals };
  struct Settings {
    At at;
    Vec2 size{0};  // 0: a usual one
    std::string text;
    std::string hint;  // shown while it is empty
    int maxLength = 24;
    Accepts accepts = Accepts::Anything;
    std::function<void(const std::string&)> edited;
  };
  void Build(const Settings& settings);

  Event<const std::string&> OnChanged;  // with every letter, and when code sets the text
  Event<const std::string&> OnEdited;   // when the player has ended

  const std::string& GetText() const { return m_text; }
  void SetText(std::string text);
  void SetTextQuietly(std::string text);  // without the event

  bool Editing() const { return m_editing; }
  void Edit();
  void EndEditing();

  void Clicked(const Touch& touch) override;

 protected:
  void LateFrame() override;  // late: the Escape that ends the writing does nothing else
  void TurnedOff() override;

 private:
  void Write(std::string_view typed);
  void Show();

  std::string m_text, m_hint;
  std::size_t m_maxLength = 24;
  Accepts m_accepts = Accepts::Anything;
  bool m_editing = false;
  bool m_caret = false;
  Ref<Text> m_label;
};
