#include "engine/interface/Touch.h"

#include "engine/cameras/Camera.h"
#include "engine/events/PerScene.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/input/Input.h"
#include "engine/interface/TouchArea.h"
#include "engine/interface/drawing/Walk.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/program/Log.h"
#include "engine/time/Time.h"

namespace {

// What one finger is doing. What it has to do with may be gone at any time.
struct Finger {
  int id = 0;
  double from = 0;  // when it came down
  Vec2 at{0};
  Vec2 dragFrom{0};
  Ref<Object> over;  // those that have a receiver
  Ref<Object> pressed;
  Ref<Object> dragged;
  bool dragging = false;
  bool clicks = true;
};

std::vector<Finger> g_fingers;

// A finger never keeps quite still. Where a drag would take a click away from what was pressed, it has to be meant.
constexpr float kMeant = 0.012f;  // of the screen's height

// Nobody sees at once what appears where he is just using something. Who taps on without a pause hasn't looked yet.
constexpr double kLately = 1.5, kSees = 0.5, kPause = 0.3, kSurelySees = 1;
constexpr float kSamePlace = 0.1f;  // of the screen's height

struct Lifted {
  int finger;
  Vec2 at;
  double from, until;
};
struct News {
  Ref<Object> what;
  double since = 0;
};
PerScene<std::vector<Lifted>> g_lifted;  // of late, in their order
PerScene<News> g_news;
PerScene<std::vector<Ref<Object>>> g_forKeys;  // buttons that keys have tapped since the last frame
constexpr int kKey = -2;                       // the finger that does it

bool IsSamePlace(Vec2 a, Vec2 b) { return glm::distance(a, b) < kSamePlace * Canvas::ScreenSize().y; }

// For a finger that comes down: the one that it goes on for, if it is meant for what was there before.
const Lifted* FindBefore(const Object* hit, const Pointer& pointer) {
  const double now = Time::RealNow(), since = g_news->since;
  if (g_lifted->empty() || !hit || !g_news->what || !hit->IsUnder(*g_news->what)) return nullptr;
  const Lifted& last = g_lifted->back();
  const bool tapsOn = last.from <= since && now < last.until + kPause;
  if (now > since + (tapsOn ? kSurelySees : kSees)) return nullptr;
  // Whoever has just opened it from elsewhere has come here for it.
  const auto opened = std::ranges::find(*g_lifted, since, &Lifted::until);
  if (opened != g_lifted->end() && !IsSamePlace(opened->at, pointer.position)) return nullptr;
  const auto found = std::ranges::find_if(*g_lifted, [since, &pointer](const Lifted& lifted) {
    // Whoever presses a key looks at no place.
    const bool goesOn = pointer.id == kKey ? lifted.finger == kKey : IsSamePlace(lifted.at, pointer.position);
    return goesOn && lifted.from <= since && lifted.until > since - kLately;
  });
  return found == g_lifted->end() ? nullptr : &*found;
}

template <class Receiver>
Object* FindReceiver(Object* object) {
  const auto listens = [](Component* component) { return component->Running() && dynamic_cast<Receiver*>(component); };
  for (; object; object = object->Parent())
    if (std::ranges::any_of(object->Components(), listens)) return object;
  return nullptr;
}

// A receiver that fails must not take the game down with it.
template <class Receiver, class Operation>
void TellAll(const Ref<Object>& object, Operation operation, const Touch& touch, bool alsoSleeping = true) {
  for (std::size_t i = 0; object && i < object->Components().size(); ++i) {
    Component* component = object->Components()[i];
    auto* receiver = alsoSleeping || component->Running() ? dynamic_cast<Receiver*>(component) : nullptr;
    if (receiver) try {
        (receiver->*operation)(touch);
      } catch (const std::exception& error) {
        Log::Error("a touch on '{}' failed: {}", object ? object->Name() : "something gone", error.what());
      }
  }
}

// What is switched off only hears how a touch ends: it may have heard the beginning.
template <class Receiver, class Operation>
void Tell(const Ref<Object>& object, Operation operation, const Touch& touch) {
  TellAll<Receiver>(object, operation, touch, false);
}

bool HasFaded(const Object& object) {
  const auto* look = object.Find<MeshRenderer>();
  return look && look->Values().Float(Property::Fade, 1) < 0.5f;
}

// Behind something solid that is seen. What the canvas belongs to doesn't count, nor what it hangs close to.
bool IsHidden(const Canvas& canvas, Vec2 point) {
  constexpr float kClose = 0.3f, kInto = 0.01f;
  const Vec3 place = canvas.transform().ToWorld(Vec3(point, 0));
  Vec3 from = Camera::Main()->Position();
  const Vec3 way = Normalized(place - from);
  for (float free = Distance(from, place) - kClose; free > 0;) {
    const auto hit = Physics::Raycast(from, way, free);
    if (!hit || canvas.object().IsUnder(hit->collider->object())) return false;
    if (!HasFaded(hit->collider->object())) return true;
    from = hit->point + way * kInto;
    free -= hit->distance + kInto;
  }
  return false;
}

// For a drag, areas that take nothing else count, too.
void FindHits(Vec2 screenPoint, std::vector<Object*>& hits, bool forDrag) {
  hits.clear();
  for (const Canvas* canvas : Walk::Canvases()) {
    const Walk walk(*canvas);
    const Canvas& root = *Canvas::Of(canvas->object());
    const bool onScreen = root.GetMode() == Canvas::Mode::Overlay;
    const std::optional<Vec2> onCanvas = onScreen ? screenPoint : Touches::PointOn(root.object(), screenPoint);
    if (!onCanvas) continue;
    std::optional<bool> hidden = onScreen ? std::optional(false) : std::nullopt;  // a ray is only worth it for a hit
    for (const Shown& shown : walk.All()) {
      const bool catches = shown.graphic->CatchesPointers() || (forDrag && dynamic_cast<DragArea*>(shown.graphic));
      if (!catches || !shown.blocksPointers || !shown.clip.Has(*onCanvas)) continue;
      Object& object = shown.graphic->object();
      const Vec2 min = object.rect()->Min(), max = object.rect()->Max();
      const auto point = Touches::PointOn(object, screenPoint);
      if (!point || !Clipping{min, max}.Has(*point) || (!hits.empty() && hits.back() == &object)) continue;
      if (!hidden) hidden = IsHidden(root, *onCanvas);
      if (*hidden) break;
      hits.push_back(&object);
    }
  }
  std::ranges::reverse(hits);
}

Object* TopHit(Vec2 point, bool forDrag = false) {
  static std::vector<Object*> hits;
  FindHits(point, hits, forDrag);
  return hits.empty() ? nullptr : hits.front();
}

Object* WorldHit(Vec2 point) {
  const Camera* camera = Camera::Main();
  const auto hit = camera ? Physics::Raycast(camera->RayThrough(point)) : std::nullopt;
  return hit ? &hit->collider->object() : nullptr;
}

bool CanFollow(const Object& object, const Touch& touch) {
  return std::ranges::none_of(object.Components(), [&touch](const Component* component) {
    const auto* receiver = component->Running() ? dynamic_cast<const DragReceiver*>(component) : nullptr;
    return receiver && !receiver->Follows(touch);
  });
}

// The next below that can follow, if this one can't. A dialog below a list takes no drags, and lets none through.
Ref<Object> LeftTo(const Finger& finger, const Touch& touch) {
  if (CanFollow(*finger.dragged, touch)) return nullptr;
  static std::vector<Object*> hits;
  FindHits(finger.dragFrom, hits, true);
  // What has appeared over it since then isn't meant, nor is anything below that. It may have moved on itself.
  const auto isThere = [&](Object* hit) { return finger.dragged == FindReceiver<DragReceiver>(hit); };
  if (hits.empty()) return nullptr;
  const bool isNews = g_news->since >= finger.from && g_news->what && hits.front()->IsUnder(*g_news->what);
  if (!isThere(hits.front()) && (isNews || std::ranges::any_of(hits, isThere))) return nullptr;
  for (Object* hit : hits) {
    Object* receiver = FindReceiver<DragReceiver>(hit);
    if (!receiver || CanFollow(*receiver, touch)) return receiver;
  }
  return nullptr;
}

// As if the finger had come down there.
void HandOn(Finger& finger, const Ref<Object>& next, Touch touch) {
  TellAll<TouchReceiver>(finger.pressed, &TouchReceiver::Released, touch);
  finger.pressed = finger.dragged = next;
  touch.position = finger.dragFrom;
  touch.moved = Vec2(0);
  Tell<TouchReceiver>(next, &TouchReceiver::Pressed, touch);
}

void Follow(Finger& finger, const Pointer& pointer) {
  Touch touch{pointer.id, pointer.position, pointer.position - finger.at, nullptr};
  finger.at = pointer.position;
  Object* hit = TopHit(pointer.position);
  if (!hit && (pointer.wentDown || pointer.wentUp)) hit = WorldHit(pointer.position);
  touch.target = hit;

  const Ref<Object> over = FindReceiver<TouchReceiver>(hit);
  if (over != finger.over) {
    TellAll<TouchReceiver>(std::exchange(finger.over, over), &TouchReceiver::TouchLeft, touch);
    Tell<TouchReceiver>(over, &TouchReceiver::TouchEntered, touch);
  }
  if (pointer.wentDown) {
    const Lifted* before = FindBefore(hit, pointer);
    if (before) finger.from = before->from;
    finger.pressed = before ? nullptr : over;
    Object* dragged = TopHit(pointer.position, true);
    finger.dragged = FindReceiver<DragReceiver>(dragged ? dragged : hit);
    finger.dragFrom = pointer.position;
    Tell<TouchReceiver>(finger.pressed, &TouchReceiver::Pressed, touch);
  }
  if (finger.dragged && !pointer.wentDown && pointer.position != finger.dragFrom) {
    const bool takesClick = finger.pressed && finger.pressed != finger.dragged;
    const Vec2 way = pointer.position - finger.dragFrom;
    touch.moved = way;
    const Ref<Object> next = finger.dragging ? nullptr : LeftTo(finger, touch);
    const float moved = glm::length(way) / Canvas::ScreenSize().y;
    finger.clicks &= !takesClick || moved < kMeant;
    if (!finger.dragging && moved >= (next ? 2 * kMeant : takesClick ? kMeant : 0)) {  // a thumb's way begins slanted
      finger.dragging = true;
      if (next) HandOn(finger, next, touch);
      Tell<DragReceiver>(finger.dragged, &DragReceiver::DragBegan, touch);
    }
    if (finger.dragging) {
      finger.dragFrom = pointer.position;
      Tell<DragReceiver>(finger.dragged, &DragReceiver::Dragged, touch);
    }
  }
  if (!pointer.wentUp) return;
  TellAll<TouchReceiver>(finger.pressed, &TouchReceiver::Released, touch);
  if (finger.clicks && !pointer.cancelled && finger.pressed && finger.pressed == over)
    Tell<TouchReceiver>(finger.pressed, &TouchReceiver::Clicked, touch);
  if (finger.dragging) TellAll<DragReceiver>(finger.dragged, &DragReceiver::DragEnded, touch);
  TellAll<TouchReceiver>(finger.over, &TouchReceiver::TouchLeft, touch);

  const double now = Time::RealNow();
  std::erase_if(*g_lifted, [now](const Lifted& lifted) { return lifted.until < now - kLately - kSurelySees; });
  g_lifted->push_back({pointer.id, pointer.position, finger.from, now});
}

// Its middle, if a finger there would touch it.
std::optional<Vec2> ReachOf(const Object& button) {
  const Vec2 middle(button.rect()->Middle());
  const Object* hit = TopHit(middle);
  return hit && hit->IsUnder(button) ? std::optional(middle) : std::nullopt;
}

// Down and up at once: a button over something in the world moves on while he runs or looks around.
void TapForKeys() {
  for (const Ref<Object>& button : std::exchange(*g_forKeys, {})) {
    const auto at = button ? ReachOf(*button) : std::nullopt;
    if (!at) continue;
    Finger finger{.id = kKey, .from = Time::RealNow(), .at = *at};
    Follow(finger, {.id = kKey, .position = *at, .wentDown = true});
    Follow(finger, {.id = kKey, .position = *at, .wentUp = true});
  }
}

}  // namespace

std::optional<Vec2> Touches::PointOn(const Object& element, Vec2 screenPoint) {
  const Canvas* canvas = Canvas::Of(element);
  const Mat4& place = element.transform().Matrix();
  if (!canvas || std::abs(glm::determinant(glm::mat3(place))) < 1e-20f) return std::nullopt;  // scaled to nothing
  if (canvas->GetMode() == Canvas::Mode::Overlay) return Vec2(element.transform().ToLocal({screenPoint, 0}));
  const Camera* camera = Camera::Main();
  if (!camera) return std::nullopt;
  const Ray ray = camera->RayThrough(screenPoint);
  const Vec3 normal = element.transform().Forward();
  const float steepness = dot(ray.direction, normal);
  if (std::abs(steepness) < 1e-5f) return std::nullopt;
  const float distance = dot(element.Position() - ray.from, normal) / steepness;
  if (distance <= 0) return std::nullopt;
  return Vec2(element.transform().ToLocal(ray.At(distance)));
}

void Touches::HitsAt(Vec2 screenPoint, std::vector<Object*>& hits) { FindHits(screenPoint, hits, false); }

bool Touches::OverInterface(Vec2 screenPoint) { return TopHit(screenPoint) != nullptr; }

void Touches::Cover(Object& by) { *g_news = {by, Time::RealNow()}; }

void Touches::TapForKey(Object& button) {
  if (ReachOf(button)) g_forKeys->emplace_back(button);
}

void Touches::Update() {
  for (const Pointer& pointer : Input::Pointers()) {
    auto finger = std::ranges::find(g_fingers, pointer.id, &Finger::id);
    if (pointer.wentDown) {
      if (finger != g_fingers.end()) g_fingers.erase(finger);
      g_fingers.push_back({.id = pointer.id, .from = Time::RealNow(), .at = pointer.position});
      finger = g_fingers.end() - 1;
    }
    if (finger == g_fingers.end()) continue;
    Finger following = *finger;  // a receiver may ask for anything, even for another frame
    Follow(following, pointer);
    finger = std::ranges::find(g_fingers, pointer.id, &Finger::id);
    if (finger == g_fingers.end()) continue;
    if (pointer.wentUp)
      g_fingers.erase(finger);
    else
      *finger = following;
  }
  TapForKeys();
}
