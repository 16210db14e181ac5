/*
 * Lets the player edit one line of text with the keyboard. Edit starts it, and while it lasts
 * LateFrame blinks the caret, passes what was typed to Write and looks for a reason to end. Write
 * applies the input to a copy and hands it to SetText, which raises OnChanged; EndEditing raises
 * OnEdited. Listeners of either event may destroy the field, so code that goes on after them must
 * check that it is still alive.
 */
#include "engine/interface/TextField.h"

#include "engine/input/Input.h"
#include "engine/interface/Image.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"

namespace {

bool IsPartOfLetter(char byte) { return (byte & 0xC0) == 0x80; }  // a later byte of one in UTF-8

std::size_t LettersIn(std::string_view text) {
  // Counts first bytes only: "é" has two bytes but is one letter.
  return static_cast<std::size_t>(std::ranges::count_if(text, [](char byte) { return !IsPartOfLetter(byte); }));
}

}  // namespace

void TextField::Build(const Settings& settings) {
  const float height = settings.size.y ? settings.size.y : 84;
  rect().Hang(settings.at, {settings.size.x ? settings.size.x : 420, height});
  Add<Image>("Box", {.at = At::Fill(),
                     .box = {.round = height * 0.3f, .rim = 5, .rimColour = Colours::Silver},
                     .catchesPointers = true});
  m_label = Add<Text>("Text", {.at = At::Fill(height * 0.3f, 0, height * 0.3f, 0),
                               .textSize = height * 0.42f,
                               .colour = Colours::Ink,
                               .align = Align::Left});
  m_label->SetDefaultTags("<plain>");  // players see what they write
  m_text = settings.text;
  m_hint = settings.hint;
  m_maxLength = static_cast<std::size_t>(settings.maxLength);
  m_accepts = settings.accepts;
  Show();
  if (settings.edited) OnEdited.Add(settings.edited);
}

void TextField::SetText(std::string text) {
  if (text == m_text) return;
  SetTextQuietly(std::move(text));
  OnChanged.Raise(m_text);
}

void TextField::SetTextQuietly(std::string text) {
  m_text = std::move(text);
  Show();
}

void TextField::Show() {
  if (!m_label) return;  // destroyed
  const bool hint = m_text.empty() && !m_editing;
  m_label->SetColour(hint ? Colours::Grey : Colours::Ink);
  // The caret is only part of what is shown and never gets into m_text.
  m_label->SetText(hint ? m_hint : m_caret ? m_text + '|' : m_text);
}

void TextField::Edit() {
  if (std::exchange(m_editing, true)) return;
  Input::ShowKeyboard(true);
  Show();
}

void TextField::EndEditing() {
  // The flag is cleared before the event is raised, so a listener that ends the editing again, or
  // turns the field off, doesn't raise it twice.
  if (!std::exchange(m_editing, false)) return;
  Input::ShowKeyboard(false);
  m_caret = false;
  Show();
  OnEdited.Raise(m_text);
}

void TextField::TurnedOff() {
  if (Ref(*this)) return EndEditing();
  if (m_editing) Input::ShowKeyboard(false);  // destroyed: nobody is left to be told
}

void TextField::Clicked(const Touch& /*touch*/) {
  if (CanBeUsed()) Edit();
}

void TextField::LateFrame() {
  if (!m_editing) return;
  // On for the first half of each second, off for the second; the label is touched only when that
  // changes.
  if (const bool caret = std::fmod(Time::RealNow(), 1.0) < 0.5; caret != m_caret) {
    m_caret = caret;
    Show();
  }
  const Ref alive(*this);
  Write(Input::Typed());
  if (!alive) return;
  const Pointer& pointer = Input::Primary();
  const auto point = pointer.wentDown ? Touches::PointOn(object(), pointer.position) : std::nullopt;
  // A press for which no point on the field can be found doesn't count as elsewhere.
  const bool elsewhere = point && (point->x < rect().Min().x || point->y < rect().Min().y ||
                                   point->x > rect().Max().x || point->y > rect().Max().y);
  if (elsewhere || Input::Pressed(Key::Escape)) EndEditing();
}

void TextField::Write(std::string_view typed) {
  // All that was typed in a frame is gathered here, so listeners hear of it once, and not at all
  // if the text ends up the same.
  std::string text = m_text;
  bool ended = false;
  for (const char byte : typed) {
    const bool isDigit = byte >= '0' && byte <= '9';
    if (byte == '\n') {
      ended = true;
      break;
    }
    if (byte == '\b') {
      while (!text.empty() && IsPartOfLetter(text.back())) text.pop_back();
      if (!text.empty()) text.pop_back();
      continue;
    }
    // Without the cast, bytes from 0x80 up would be negative where char is signed, and letters
    // such as "é" would be dropped as control characters.
    if (static_cast<uint8_t>(byte) < ' ') continue;
    const bool point = byte == '.' && m_accepts == Accepts::Decimals && text.find('.') == std::string::npos;
    // Number fields take a minus only as the first character, and a point only with Decimals and
    // only once: "1.2.3" becomes "1.23".
    if (m_accepts != Accepts::Anything && !isDigit && !point && !(byte == '-' && text.empty())) continue;
    // Checked only where a letter begins, so that the limit never cuts one in half.
    if (!IsPartOfLetter(byte) && LettersIn(text) >= m_maxLength) break;
    text += byte;
  }
  const Ref alive(*this);  // who hears of the text may close the dialog
  SetText(std::move(text));
  if (ended && alive) EndEditing();
}
