#include "characters/player/ParkourJoystick.h"

#include "engine/input/Input.h"
#include "engine/interface/Group.h"
#include "engine/interface/TouchArea.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"
#include "ui/popups/BasePopup.h"

namespace {

constexpr float kSize = 230;
constexpr float kLowest = 45;  // its middle, above the area's lower edge

// Below nothing but popups on their way out, and what can't be used any more.
bool IsUncovered(const Object& area, Vec2 point) {
  std::vector<Object*> hits;
  Touches::HitsAt(point, hits);
  for (const Object* hit : hits) {
    if (hit->IsUnder(area)) return true;
    const auto* popup = hit->FindInParents<BasePopup>();
    if (popup ? popup->isShow : Group::LetsUse(*hit)) return false;
  }
  return false;
}

}  // namespace

void ParkourJoystick::Build(const Settings& settings) {
  rect().Hang(settings.at, settings.size);
  deadZone = 0.08f;  // a thumb never keeps quite still
  m_look = settings.look;
  Add<Rect>("Touch area", {.at = At::Fill()}).With<TouchArea>();
  Image& ring =
      Add<Image>("Stick", {.size = Vec2(kSize),
                           .colour = Colours::Ink.WithAlpha(0.25f),
                           .box = {.round = kSize / 2, .rim = 6, .rimColour = Colours::White.WithAlpha(0.6f)}});
  background = ring.rect();
  {
    const Inside inside(ring);
    const float size = kSize * 0.42f;
    handle = Add<Image>("Handle",
                        {.size = Vec2(size), .colour = Colours::White.WithAlpha(0.85f), .box = {.round = size / 2}})
                 .rect();
  }
  ring.object().SetActive(false);
  m_place = Add<Image>("Place", {.size = Vec2(kSize), .sprite = "stick", .colour = Colours::White.WithAlpha(0.35f)});
}

// Whoever steers with keys has the mouse for the view, wherever it comes down, and for a while after the last key.
void ParkourJoystick::NoticeKeys() {
  constexpr float kWhile = 10;
  if (BasePopup::FindOpen()) return;
  const bool steers = Input::RawAxis("Horizontal") != 0 || Input::RawAxis("Vertical") != 0;
  if (steers) ForgetPlace();
  m_sparesMouse = steers ? kWhile : m_sparesMouse - Time::RealDelta();
}

void ParkourJoystick::Frame() {
  // Nobody tells it of a thumb that comes down while a popup closes: that would be lost until it is lifted.
  for (const Pointer& pointer : Input::Pointers()) {
    const Touch touch{pointer.id, pointer.position, pointer.moved, nullptr};
    if (pointer.wentDown && IsUncovered(object(), pointer.position)) Pressed(touch);
    if (pointer.moved != Vec2(0)) Joystick::Dragged(touch);
    if (pointer.wentUp) Released(touch);
  }
  NoticeKeys();
}

void ParkourJoystick::Pressed(const Touch& touch) {
  if (touch.finger == Pointer::kMouse) m_mouseLooks = m_sparesMouse > 0;
  if (!Looks(touch)) Joystick::Pressed(touch);
}

void ParkourJoystick::Dragged(const Touch& touch) { Looks(touch) ? m_look->Dragged(touch) : Joystick::Dragged(touch); }

void ParkourJoystick::DragEnded(const Touch& touch) {
  if (Looks(touch)) m_look->DragEnded(touch);
}

bool ParkourJoystick::Looks(const Touch& touch) const { return m_mouseLooks && touch.finger == Pointer::kMouse; }

void ParkourJoystick::ForgetPlace() {
  if (m_place) m_place->object().Destroy();
}

void ParkourJoystick::TakenHold(const Touch& touch) {
  ForgetPlace();
  background->object().SetActive(true);
  if (const auto point = Touches::PointOn(object(), touch.position)) {
    const Vec2 middle = (rect().Min() + rect().Max()) * 0.5f;
    background->SetAnchoredPosition({point->x - middle.x, std::max(point->y, rect().Min().y + kLowest) - middle.y});
  }
}

void ParkourJoystick::LetGo() {
  Joystick::LetGo();
  if (background) background->object().SetActive(false);
}
