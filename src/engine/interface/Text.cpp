#include "engine/interface/Text.h"

#include "engine/program/Log.h"

Text::Text(const Text& other) : Graphic(other), m_text(other.m_text), m_font(other.m_font), m_textSize(other.m_textSize) {}

void Text::Build(const Settings& settings) {
  m_text = settings.text;
  m_font = settings.font;
  m_textSize = settings.textSize;
  SetColour(settings.colour);
  rect().Hang(settings.at, settings.size);
}

void Text::SetText(std::string_view text) {
  if (text == m_text) return;
  m_text = text;
  Changed();
}

void Text::FormatFrom(std::string_view format, fmt::format_args args) {
  static fmt::memory_buffer buffer;
  buffer.clear();
  try {
    fmt::vformat_to(std::back_inserter(buffer), format, args);
  } catch (const fmt::format_error& error) {
    Log::Error("the text format '{}' is wrong: {}", format, error.what());
    return;
  }
  SetText({buffer.data(), buffer.size()});
}

void Text::Arrange() {}
void Text::Paint(Painter& /*painter*/) {}
void Text::SetTextSize(float size) { m_textSize = size; }
void Text::SetFont(std::string name) { m_font = std::move(name); }
void Text::SetAlign(Align) {}
void Text::SetOutline(float, Colour) {}
void Text::SetWrap(bool) {}
void Text::SetLineSpacing(float) {}
void Text::SetUpperCase(bool) {}
void Text::SetIcon(Sprite) {}
void Text::SetDefaultTags(std::string) {}
Vec2 Text::NeededSize() const { return {m_textSize * 0.5f * static_cast<float>(m_text.size()), m_textSize}; }
int Text::LineCount() const { return 1; }
void Text::TypeOut(float) {}
bool Text::TypingOut() const { return false; }
void Text::ShowAll() {}
