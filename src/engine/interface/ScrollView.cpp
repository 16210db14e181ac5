#include "engine/interface/ScrollView.h"

#include "engine/input/Input.h"
#include "engine/interface/TouchArea.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"

namespace {

constexpr float kFriction = 3.5f;     // the share of its speed that it loses in a second, when let go
constexpr float kPullBack = 12;       // the same for what it was dragged beyond its end
constexpr float kBeyond = 0.4f;       // how much of a finger's way it follows there
constexpr double kScrollsOn = 1.5;    // seconds
constexpr float kStandsStill = 4, kGlides = 100;  // units a second
constexpr float kNotch = 140;         // units for each of a wheel
constexpr float kAfterWheel = 20;     // the share of them that it goes in a second

}  // namespace

ScrollView::ScrollView() { Rect::Of(*this); }

void ScrollView::Build(const Settings& settings) {
  m_axis = settings.way == Way::Down ? 1 : 0;
  m_after = settings.after;
  rect().Hang(settings.at, settings.size);
  rect().ClipContents();
  With<TouchArea>();  // a drag may also begin between the elements
  const List::Settings list{.at = m_axis == 1 ? At::AcrossTop() : At::UprightLeft(),
                            .gap = settings.gap,
                            .padding = settings.padding,
                            .columns = settings.columns};
  if (settings.columns != 1)
    m_list = Add<Grid>("List", list);
  else if (m_axis == 1)
    m_list = Add<Column>("List", list);
  else
    m_list = Add<Row>("List", list);
  m_brake = Add<Rect>("Brake", {.at = At::Fill()}).With<TouchArea>().object();
  m_brake->SetActive(false);
}

float ScrollView::Room() const {
  return m_list ? std::max(m_list->rect().Size()[m_axis] + m_after - rect().Size()[m_axis], 0.0f) : 0;
}

// Down the list is up on the screen.
float ScrollView::Offset() const {
  return m_list ? m_list->rect().AnchoredPosition()[m_axis] * (m_axis == 1 ? 1.0f : -1.0f) : 0;
}

void ScrollView::SetOffset(float offset) {
  if (!m_list) return;  // destroyed
  Vec2 position = m_list->rect().AnchoredPosition();
  position[m_axis] = m_axis == 1 ? offset : -offset;
  m_list->rect().SetAnchoredPosition(position);
}

float ScrollView::Position() const { return Room() > 0 ? 1 - Clamp01(Offset() / Room()) : 1; }

void ScrollView::SetPosition(float position) {
  Stop();
  SetOffset((1 - Clamp01(position)) * Room());
}

Vec2 ScrollView::WayOf(const Touch& touch) const {
  const auto from = Touches::PointOn(object(), touch.position - touch.moved),
             to = Touches::PointOn(object(), touch.position);
  if (!from || !to) return Vec2(0);
  const Vec2 way = *to - *from;
  return m_axis == 1 ? Vec2(way.y, way.x) : Vec2(-way.x, way.y);
}

bool ScrollView::HasMore(float way) const { return way > 0 ? Offset() < Room() : Offset() > 0; }

// Where there is something left to scroll. Whoever has just come to an end of it tries once more.
bool ScrollView::Follows(const Touch& touch) const {
  constexpr float kClear = 15;  // a thumb's way begins slanted
  const Vec2 way = WayOf(touch);
  return std::abs(way.x) > std::max(std::abs(way.y), kClear) &&
         (HasMore(way.x) || Time::RealNow() - m_scrolledAt < kScrollsOn);
}

void ScrollView::DragBegan(const Touch& /*touch*/) {
  m_held = m_moving = true;
  Stop();
}

void ScrollView::Dragged(const Touch& touch) {
  const float way = WayOf(touch).x, offset = Offset();
  if (HasMore(way)) m_scrolledAt = Time::RealNow();
  const bool outwards = (offset < 0 && way < 0) || (offset > Room() && way > 0);
  SetOffset(offset + way * (outwards ? kBeyond : 1));
  m_speed = Lerp(m_speed, way / std::max(Time::RealDelta(), 1e-3f), 0.5f);
}

void ScrollView::DragEnded(const Touch& /*touch*/) { m_held = false; }

void ScrollView::Pressed(const Touch& /*touch*/) { Stop(); }

// Where the mouse is over this list, and over none within it. A list that lies sideways goes by the usual wheel, too.
void ScrollView::FollowWheel() {
  const Wheel& wheel = Input::TheWheel();
  const bool sideways = m_axis == 0 && std::abs(wheel.turned.x) > std::abs(wheel.turned.y);
  const float turned = sideways ? wheel.turned.x : -wheel.turned.y;
  if (turned == 0 || m_held) return;
  std::vector<Object*> hits;
  Touches::HitsAt(wheel.position, hits);
  if (hits.empty() || hits.front()->FindInParents<ScrollView>() != this) return;
  m_speed = 0;
  m_ahead = std::clamp(Offset() + m_ahead + turned * kNotch, 0.0f, Room()) - Offset();
  m_moving = true;
}

void ScrollView::Frame() {
  if (!m_list) return;
  FollowWheel();
  m_brake->SetActive(!m_held && std::abs(m_speed) + std::abs(m_ahead) * kAfterWheel > kGlides);
  // The list may have become shorter than where it was scrolled to.
  m_moving |= Offset() < -0.5f || Offset() > Room() + 0.5f;
  if (!m_moving) return;
  const float dt = Time::RealDelta();
  if (m_held) {
    m_speed *= 1 - Smoothing(10, dt);  // a finger that rests throws nothing
    return;
  }
  const float ahead = std::abs(m_ahead) < 1 ? m_ahead : m_ahead * Smoothing(kAfterWheel, dt);
  m_ahead -= ahead;
  float offset = Offset() + m_speed * dt + ahead;
  const float inside = std::clamp(offset, 0.0f, Room());
  m_speed *= 1 - Smoothing(offset == inside ? kFriction : 2 * kPullBack, dt);
  offset = Lerp(offset, inside, Smoothing(kPullBack, dt));
  m_moving = std::abs(m_speed) > kStandsStill || m_ahead != 0 || std::abs(offset - inside) > 0.5f;
  SetOffset(m_moving ? offset : inside);
}
