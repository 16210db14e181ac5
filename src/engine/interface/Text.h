#pragma once

#include "engine/interface/Graphic.h"
#include "engine/interface/Sprite.h"

#include <fmt/format.h>

#include <string>
#include <string_view>
#include <vector>

enum class Align : uint8_t { Left, Centre, Right };

// A text on one line or, with wrapping, on several. Tags inside it change its look:
//
//   "<color=green>+5</color> <icon=coin>  <wave>Secret</wave>  <shake>Run!</shake>  <rainbow>Divine</rainbow>"
//
// A colour is a name or #rrggbb. What isn't a tag is shown as it stands.
class Text : public Graphic, private Arranger {
 public:
  struct Settings {
    At at;
    Vec2 size{0};  // a side that is 0 takes the room that the text needs
    std::string text;
    float textSize = 32;  // from the top of a tall letter to the bottom of a deep one
    Colour colour;
    float outline = 0;  // its thickness
    Colour outlineColour = Colours::Ink;
    Align align = Align::Centre;
    bool wrap = false;
    std::string font;  // none: the game's own
  };
  Text() = default;
  Text(const Text& other);
  void Build(const Settings& settings);

  const std::string& GetText() const { return m_text; }
  void SetText(std::string_view text);
  // Fills {0}, {1:02} or {2:.1f} without making strings on the way. The same on every device.
  template <class... Args>
  void Format(std::string_view format, const Args&... args) {
    FormatFrom(format, fmt::make_format_args(args...));
  }

  void SetTextSize(float size);
  float TextSize() const { return m_textSize; }
  void SetFont(std::string name);
  void SetAlign(Align align);
  void SetOutline(float thickness, Colour colour = Colours::Ink);
  void SetWrap(bool wrap);
  void SetLineSpacing(float share);  // 1: as the font has it
  void SetUpperCase(bool upperCase);
  // What <icon=name> shows: "icon" alone shows this one.
  void SetIcon(Sprite icon);
  // Tags that hold for the whole text, such as "<wave>".
  void SetDefaultTags(std::string tags);

  Vec2 NeededSize() const;  // of the text as it would stand in a box of its width
  int LineCount() const;

  // Lets the letters appear one by one.
  void TypeOut(float lettersASecond = 30);
  bool TypingOut() const;
  void ShowAll();

  void Paint(Painter& painter) override;

 private:
  void FormatFrom(std::string_view format, fmt::format_args args);
  void Arrange() override;

  std::string m_text;
  std::string m_font;
  float m_textSize = 32;
};
