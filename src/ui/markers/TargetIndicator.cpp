/*
 * Shows indicators on the tagged canvas, in the cameras' turn of the loop. For each one that is
 * on, Track lets Resolve look up canvas and camera, has MarkerPlace turn the object's viewport
 * point into a place and an angle, and leaves the drawing to ShowMarker and ShowCentered. Their
 * boxes stand on the canvas and not under the object, so TurnedOff and Destroyed have to hide and
 * remove them by hand.
 */
#include "ui/markers/TargetIndicator.h"

#include "engine/program/Log.h"
#include "engine/program/Loop.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"
#include "ui/markers/TargetIndicatorHub.h"
#include "ui/popups/NoticePlate.h"

namespace {

constexpr double kSecondsBetweenSearches = 0.5;

std::vector<TargetIndicator*> g_indicators;  // those that are on

// Moves the parts to the end from the lowest depth to the highest, so the highest comes last. At
// equal depths the stable sort keeps the order in which the caller lists them.
void PutInOrder(std::array<std::pair<int, Object*>, 3> parts) {
  std::ranges::stable_sort(parts, {}, [](const auto& part) { return part.first; });
  for (const auto& [depth, part] : parts)
    if (part) part->MoveLast();
}

}  // namespace

void TargetIndicator::Wake() { TargetIndicatorHub::onSwitchCams.Add(*this, &TargetIndicator::OnSwitchCams); }

void TargetIndicator::TurnedOn() {
  // Joined as late as this, it comes after the cameras themselves.
  [[maybe_unused]] static const bool joined = [] {
    Loop::Join(Turn::Cameras, [] {
      // By index, because Track may end in ObjectCreated, and indicators turned on there lengthen
      // the list.
      for (std::size_t i = 0; i < g_indicators.size(); ++i) g_indicators[i]->Track();
    });
    return true;
  }();
  g_indicators.push_back(this);
}

// The boxes are only hidden here, and ShowBox shows the same ones again later.
void TargetIndicator::TurnedOff() {
  std::erase(g_indicators, this);
  for (const Ref<Image>& box : {m_marker->box, m_bar->box})
    if (box) box->object().SetActive(false);
}

void TargetIndicator::Destroyed() {
  for (const Ref<Image>& box : {m_marker->box, m_bar->box})
    if (box) box->object().Destroy();
}

void TargetIndicator::OnSwitchCams(Tag camera, Tag distanceTarget) {
  camera_tag_name = camera;
  distCalTargetTag = distanceTarget;
  m_canvas = nullptr;  // all is looked up anew
  // Zero lets Resolve search at once, and lets FindOnly report a failure again.
  m_nextSearch = 0;
}

// True when canvas and camera are both known. While one is missing, it searches at most twice a
// second, and Track leaves the canvas as it is.
bool TargetIndicator::Resolve() {
  const bool followsMain = camera_tag_name == Camera::kMain;
  if (followsMain) m_camera = Camera::Main();  // whichever that is by now
  if (m_canvas && m_camera) return true;
  if (Time::RealNow() < m_nextSearch) return false;

  const Object* canvas = FindOnly(canvas_tag_name);
  m_canvas = canvas ? canvas->Find<Canvas>() : nullptr;
  const Object* camera = followsMain ? nullptr : FindOnly(camera_tag_name);
  if (camera) m_camera = camera->Find<Camera>();
  // With the same tag as the camera there is no separate target, and Track measures from the
  // camera. It does so too when the tag isn't on exactly one object.
  Object* distanceTarget = distCalTargetTag == camera_tag_name ? nullptr : FindOnly(distCalTargetTag);
  m_distanceTarget = distanceTarget ? &distanceTarget->transform() : nullptr;
  // Set after the searches: FindOnly takes a zero here as the sign that this is the first try.
  m_nextSearch = Time::RealNow() + kSecondsBetweenSearches;
  return m_canvas && m_camera;
}

Object* TargetIndicator::FindOnly(Tag tag) const {
  const std::vector<Object*> found = FindAllTagged(tag);
  if (found.size() == 1) return found.front();
  if (m_nextSearch == 0)  // told once, not twice a second
    Log::Error("the marker of {} needs one object tagged '{}', and there are {}", object().Name(), tag.Name(),
               found.size());
  return nullptr;
}

void TargetIndicator::Track() {
  if (!Resolve()) return;
  const Vec3 seen = m_camera->WorldToViewport(Position());
  const float distance = Distance(Position(), m_distanceTarget ? m_distanceTarget->Position() : m_camera->Position());
  if (enableStandardTracking)
    ShowMarker(seen, distance);
  else if (m_marker->box)
    m_marker->box->object().Destroy();
  // A kind of tracking that is switched off loses its box, and ShowBox makes a new one if it is
  // switched on again.
  if (enableCenteredTracking)
    ShowCentered(seen, distance);
  else if (m_bar->box)
    m_bar->box->object().Destroy();
}

Image& TargetIndicator::ShowBox(Ref<Image>& box, Vec2 at, Vec2 size, Colour colour) const {
  if (!box) {
    const Inside inside(*m_canvas);
    box = Add<Image>(object().Name() + " marker", {});
  }
  // Set on each call, so that ToggleVisibility takes effect with the next Track.
  box->object().SetActive(TargetIndicatorHub::waypoint_indicators_are_visible);
  box->rect().SetSize(size);
  box->rect().SetAnchoredPosition(at);
  box->SetColour(colour);
  return *box;
}

Vec2 TargetIndicator::KeepInside(Vec2 at) const {
  const Vec2 half = m_canvas->rect().Size() * 0.5f;
  at = clamp(at, Vec2(freeAtLeft, freeAtBottom) - half, half - Vec2(freeAtRight, freeAtTop));
  // How deep the point lies in the kept corner; it leaves by the shorter way. On a canvas of 1000
  // x 600 with a corner of {200, 150}, the point {450, -200} is {150, 50} deep, and moves up to
  // {450, -150}.
  const Vec2 into = Vec2(at.x, -at.y) - half + freeCorner;
  if (into.x > 0 && into.y > 0) at += into.x < into.y ? Vec2(-into.x, 0) : Vec2(0, into.y);
  return at;
}

Vec2 TargetIndicator::BelowNotices(const MarkerPlace& place) const {
  constexpr float kWidth = 140, kAtEdge = 95;  // there it turns round its middle, with the metres above or below
  const float above = place.OnScreen() ? label.onScreen.offset.y + 0.6f * label.textSize : kAtEdge;
  const Vec2 size{kWidth, place.OnScreen() ? above : 2 * kAtEdge};
  // RoomBelow is asked about the marker's top, and taking the same height off its answer gives the
  // middle again. With a label offset of 50 and a text size of 40, the top is 50 + 24 = 74 above
  // the middle.
  return {place.at.x, NoticePlate::RoomBelow(m_canvas->transform(), place.at + Vec2(0, above), size) - above};
}

void TargetIndicator::ShowMarker(Vec3 seen, float distance) {
  const Vec2 canvas = m_canvas->rect().Size();
  MarkerPlace place = MarkerPlace::Of(seen, canvas, parentSize);
  place.at = KeepInside(place.at);
  // A marker that waits at the bottom edge is left out.
  if (place.edge.y >= 0) place.at = BelowNotices(place);
  const Colour colour = showBoundaryBox ? boundaryBoxColor : Colours::Clear;
  Image& box = ShowBox(m_marker->box, place.at, parentSize, colour);
  // The parts are put in order again only if this call changes the number of children.
  const int partsBefore = box.object().ChildCount();

  // Who stands in front of it needs no marker.
  const auto range = distance > displayRange.min + 1 ? displayRange.Share(distance) : std::nullopt;
  m_marker->sprite.Show(spritePart, box.object(), place, range);
  if (m_marker->object.Show(objectPart, box.object(), place, range)) ObjectCreated(*GetIndicatorObject());
  ShowLabel(place, range.has_value(), distance);
  if (box.object().ChildCount() == partsBefore) return;
  Object* text = m_marker->text ? &m_marker->text->object() : nullptr;
  PutInOrder({{{spritePart.depth, m_marker->sprite.GetObject()},
               {objectPart.depth, GetIndicatorObject()},
               {label.depth, text}}});
}

void TargetIndicator::ShowLabel(const MarkerPlace& place, bool inRange, float distance) {
  Ref<Text>& text = m_marker->text;
  if (!label.enabled) {
    if (text) text->object().Destroy();
    return;
  }
  // Size, colour, alignment, font and spacing are given to the text here, once; later changes to
  // them don't reach a text that exists.
  if (!text) {
    const Inside inside(*m_marker->box);
    text = Add<Text>("Label",
                     {.textSize = label.textSize, .colour = label.colour, .align = label.align, .font = label.font});
    text->SetLineSpacing(label.lineSpacing);
  }

  const IndicatorLabel::Side& side = place.OnScreen() ? label.onScreen : label.offScreen;
  Vec2 at = side.offset;
  float align = 0.5f * static_cast<float>(label.align);
  // With an edgeDetectOffset of {90, 60}, a label at the right edge goes to x = -90 with pivot 1,
  // so that its right end stands there. At the left edge it is x = 90 with pivot 0, and at the top
  // y = -60 with pivot 0.5.
  if (dot(abs(place.edge), label.edgeDetectOffset) > 0) {  // inwards, so that it can be read
    const Vec2 inwards = -place.edge * label.edgeDetectOffset;
    at = place.edge.x != 0 ? Vec2(inwards.x, at.y) : Vec2(at.x, inwards.y);
    align = 0.5f + 0.5f * place.edge.x;
  }
  // Beside its marker it stands on the other side, if it would lie below what is at the edge.
  if (const float x = place.at.x + at.x, half = m_canvas->rect().Width() / 2;
      place.OnScreen() && (x < freeAtLeft - half || x > half - freeAtRight))
    at.x = -at.x;
  text->rect().SetPivot({align, 0.5f});
  text->rect().SetAnchoredPosition(at);

  const std::string& description = label.description.empty() ? object().Name() : label.description;
  const int metres = ToInt(distance);
  if (!inRange || (side.hideDescription && side.hideDistance))
    text->SetText("");
  else if (side.hideDistance)
    text->SetText(description);
  else if (side.hideDescription)
    text->Format("{0}{1}", metres, label.unit);
  else
    text->Format("{0}\n{1}{2}", description, metres, label.unit);
}

void TargetIndicator::ShowCentered(Vec3 seen, float distance) {
  const MarkerPlace place = MarkerPlace::Of(seen, m_canvas->rect().Size(), Vec2(0));
  const float length = centered.diameterSize;
  // A length of 50 gives a bar 5 wide; at 15 and below it is a square.
  const Vec2 size{length > 15 ? length / 10 : length, length};
  Image& bar = ShowBox(m_bar->box, Vec2(0), size, centered.showDiameter ? centered.diameterColor : Colours::Clear);
  // A target straight to the right has an angle of -90, which turns the bar's upper end, where the
  // parts sit, to the right.
  bar.transform().SetLocalEulerAngles({0, 0, place.angle});

  // Whole units count: with a range of 0 to 50, a distance of 0.8 becomes 0 and shows nothing, and
  // 49.9 becomes 49.
  const auto range = centered.range.Share(std::floor(distance));
  const Vec2 tip{0, length / 2};
  m_bar->sprite.Show(centered.spritePart, bar.object(), place, range, tip);
  m_bar->object.Show(centered.objectPart, bar.object(), place, range, tip);
}
