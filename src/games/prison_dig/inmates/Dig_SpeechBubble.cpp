#include "games/prison_dig/inmates/Dig_SpeechBubble.h"

#include "engine/cameras/Camera.h"
#include "engine/graphics/View.h"
#include "engine/interface/Lists.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/scenes/Scene.h"

namespace {
constexpr float kStays = 2;  // seconds
constexpr float kLettersASecond = 30;
constexpr Vec2 kSize{420, 260};
constexpr float kUnit = 0.0011f;  // metres, one metre away
constexpr float kRises = 0.24f;   // of each metre that it is away
constexpr float kAside = 0.1f;    // of the way to it, ahead: who looks past it has it at the picture's edge
constexpr float kTop = 0.48f;     // of the way up to the picture's edge: below menu, time and tasks
constexpr float kNear = 0.34f;    // metres before the eye: nearer than any bars that he can stand at
}  // namespace

void Dig_SpeechBubble::Build(const Settings& settings) {
  m_highest = settings.height;
  m_before = settings.before;
  const Inside eyes(*FindInScene<Camera>(Search::All));
  auto& canvas = Add<WorldCanvas>("Bubble", {.size = kSize, .unit = kUnit * kNear}, [this] {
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
  const Vec3 there = glm::conjugate(view.rotation) * (kUp * (height - eye.y) - Normalized(way) * away);
  const Vec2 at = Vec2(there) * (kNear / std::max(there.z, kAside * away));
  m_canvas->transform().SetLocalPosition({WithinPicture(at), kNear});
}

// Also while he already looks elsewhere.
Vec2 Dig_SpeechBubble::WithinPicture(Vec2 at) const {
  constexpr float kMetres = kUnit * kNear, kEdge = 0.97f;
  const Mat4& lens = View::Current().projection;
  const Vec2 corner = Vec2(1 / lens[0][0], 1 / lens[1][1]) * kNear, size = m_text->rect().Parent()->Size() * kMetres;
  const Vec2 middle(0, (size.y - kSize.y * kMetres) / 2);  // of what is written, seen from that of the canvas
  const Vec2 room = glm::max(corner * kEdge - size / 2.0f, Vec2(0));
  const Vec2 highest(room.x, corner.y * kTop - size.y / 2);
  return glm::clamp(at + middle, -room, highest) - middle;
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
