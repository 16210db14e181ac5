#include "games/prison_dig/inmates/Dig_SpeechBubble.h"

#include "engine/cameras/Camera.h"
#include "engine/graphics/View.h"
#include "engine/interface/Lists.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/scenes/Scene.h"

namespace {
constexpr float kStays = 2;  // seconds
constexpr float kLettersASecond = 30;
constexpr float kUnit = 0.0011f;  // metres, one metre away
constexpr float kRises = 0.24f;   // of each metre that it is away
constexpr float kNear = 0.34f;    // metres before the eye: nearer than any bars that he can stand at
}  // namespace

void Dig_SpeechBubble::Build(const Settings& settings) {
  m_highest = settings.height;
  m_before = settings.before;
  const Inside eyes(*FindInScene<Camera>(Search::All));
  auto& canvas = Add<WorldCanvas>("Bubble", {.size = {420, 260}, .unit = kUnit * kNear}, [this] {
    Add<Row>({.at = At::Bottom(), .padding = 22, .colour = Colours::White, .box = {.round = 34}}, [this] {
      m_text = Add<Text>("Words", {.textSize = 34, .colour = Colours::Ink, .outline = 0, .wrap = true, .widest = 360});
    });
  });
  m_canvas = canvas.object();
  m_canvas->SetActive(false);
}

// From nearby he sees little more than a face: it stays as large as from afar, and low enough to be in the picture.
void Dig_SpeechBubble::LateFrame() {
  if (!IsOpen()) return;
  const Transform& head = object().Parent()->transform();
  const View& view = View::Current();
  const Vec3 eye = view.position, way = Flat(eye - head.Position());
  const float away = std::max(Length(way) - m_before, 0.6f);
  const float height = std::min(head.Position().y + m_highest, eye.y + away * kRises);
  const Vec3 there = kUp * (height - eye.y) - Normalized(way) * away;
  m_canvas->transform().SetLocalPosition(glm::conjugate(view.rotation) * there * (kNear / away));
}

void Dig_SpeechBubble::SetText(std::string_view text) {
  if (m_text->GetText() == text) return;
  m_text->SetText(text);
  if (IsOpen()) m_text->TypeOut(kLettersASecond);
}

void Dig_SpeechBubble::Open() {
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
