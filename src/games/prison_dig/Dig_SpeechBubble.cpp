/*
 * Builds the bubble hidden, then shows and hides it by switching its canvas on and off. Open and
 * CloseSoon share one timer, which both stop first, so that the last call decides.
 */
#include "games/prison_dig/Dig_SpeechBubble.h"

#include "engine/effects/Billboard.h"
#include "engine/interface/Lists.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/scenes/Scene.h"

namespace {
constexpr float kStays = 2;  // seconds
constexpr float kLettersASecond = 30;
}  // namespace

void Dig_SpeechBubble::Build(const Settings& settings) {
  constexpr float kLetter = 0.0042f;  // metres
  transform().SetLocalPosition(settings.at);
  With<Billboard>();
  auto& canvas = Add<WorldCanvas>("Bubble", {.turn = {0, 180, 0}, .size = {420, 260}, .unit = kLetter}, [this] {
    Add<Row>({.at = At::Bottom(), .padding = 22, .colour = Colours::White, .box = {.round = 34}}, [this] {
      m_text = Add<Text>("Words", {.textSize = 34, .colour = Colours::Ink, .outline = 0, .wrap = true, .widest = 360});
    });
  });
  m_canvas = canvas.object();
  m_canvas->SetActive(false);
}

void Dig_SpeechBubble::SetText(std::string_view text) {
  // The same text again must not start the typing over.
  if (m_text->GetText() == text) return;
  m_text->SetText(text);
  if (IsOpen()) m_text->TypeOut(kLettersASecond);
}

void Dig_SpeechBubble::Open() {
  // Comes before the check, so that a bubble about to close stays when it is opened again within
  // the 2 seconds.
  m_closes.Stop();
  if (IsOpen()) return;
  m_canvas->SetActive(true);
  m_text->TypeOut(kLettersASecond);
}

void Dig_SpeechBubble::CloseSoon() {
  m_closes.Stop();
  m_closes = After(kStays, &Dig_SpeechBubble::Close);
}

void Dig_SpeechBubble::Close() { m_canvas->SetActive(false); }
