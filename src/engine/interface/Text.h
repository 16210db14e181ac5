#pragma once

#include "engine/interface/Graphic.h"
#include "engine/interface/drawing/TextLayout.h"

#include <fmt/format.h>
#include <string>
#include <string_view>

// A text on one line or, with wrapping, on several. What is too long for its box is written smaller. Tags inside it
// change its look:
//
//   "<color=green>+5</color> <icon=coin>  <wave>Secret</wave>  <shake>Run!</shake>  <rainbow>Divine</rainbow>"
//
// A colour is a name or #rrggbb. What isn't a tag is shown as it stands.
class Text : public Graphic, private Arranger {
 public:
  static constexpr float kUsual = -1;
  struct Settings {
    At at;
    Vec2 size{0};  // a side that is 0 takes the room that the text needs
    std::string text;
    float textSize = 32;
    Colour colour;
    float outline = kUsual;  // its thickness; usually light letters have one, so that they can be read on anything
    Colour outlineColour = Colours::Ink;
    Align align = Align::Centre;
    bool wrap = false;
    float widest = 0;  // of one that wraps and has no width of its own; 0: no limit
    std::string font;  // one of assets/data/fonts.json; none: the game's own
  };
  Text();
  Text(const Text& other);
  ~Text() override { rect().DropArranger(this); }
  void Build(const Settings& settings);

  const std::string& GetText() const { return m_text; }
  void SetText(std::string_view text);
  // Fills in {0}, {1:02} or {2:.1f}, without making strings on the way, the same on every device.
  template <class... Args>
  void Format(std::string_view format, const Args&... args) {
    FormatFrom(format, fmt::make_format_args(args...));
  }

  float TextSize() const { return m_style.size; }
  void SetTextSize(float size);
  void SetFont(const std::string& name);
  void SetAlign(Align align);
  void SetOutline(float thickness, Colour colour = Colours::Ink);
  void SetWrap(bool wrap);
  void SetLineSpacing(float share);  // 1: as usual
  void SetUpperCase(bool upperCase);
  void SetIcon(Sprite icon);              // what <icon> alone shows
  void SetDefaultTags(std::string tags);  // they hold for the whole text: "<wave>"

  Vec2 NeededSize() const;  // of the whole text, in a box of this width if it wraps
  int LineCount() const { return Layout().LineCount(); }

  // Lets the letters appear one by one.
  void TypeOut(float lettersASecond = 30);
  bool TypingOut() const;
  void ShowAll() { m_typingSpeed = 0; }

  void Paint(Painter& painter) override;
  bool Restless() const override { return TypingOut() || Layout().HasEffects(); }

 private:
  void FormatFrom(std::string_view format, fmt::format_args args);
  void TextChanged();
  float LineLength() const;
  void Arrange() override;
  const TextLayout& Layout() const;

  std::string m_text;
  std::string m_defaultTags;
  TextLayout::Style m_style;
  float m_outline = 0;
  Colour m_outlineColour = Colours::Ink;
  bool m_wrap = false;
  float m_widest = 0;
  bool m_fitsWidth = false, m_fitsHeight = false;
  double m_typingSince = 0;
  float m_typingSpeed = 0;
  mutable TextLayout m_layout;
  mutable bool m_laidOut = false;
};
