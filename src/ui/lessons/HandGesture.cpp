#include "ui/lessons/HandGesture.h"

#include "engine/interface/Touch.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Tween.h"

namespace {

constexpr int kOrder = 95;  // above all that a scene shows
constexpr float kSize = 132;
constexpr Vec2 kFingertip{0.47f, 0.88f};  // in the picture

// What lies over it, or nothing to touch there at all: both say that it's not the time to point.
bool CanBeTouched(const Object& target, Vec2 point) {
  static std::vector<Object*> hits;
  Touches::HitsAt(point, hits);
  if (hits.empty() || hits.front()->IsUnder(target) || target.IsUnder(*hits.front())) return true;
  return Canvas::Of(*hits.front())->Order() < Canvas::Of(target)->Order();  // a bar that only shows something
}

}  // namespace

void HandGesture::Build() {
  m_canvas = Add<Canvas>("Hand", {.order = kOrder}, [this] {
    m_hand = Add<Rect>("Hand", {}, [this] {
      auto& ring = Add<Image>("Ring", {.size = {110, 110}, .sprite = "particles/ring"});
      Tween(ring.transform()).ScaleTo(1.3f).From(0.3f).For(0.8f).RealTime().Repeat(kEndless);
      const Rect& picture = Add<Rect>("Picture", {});
      m_picture = picture.transform();
      const Inside inside(picture);
      auto& hand = Add<Image>({.size = Vec2(kSize), .sprite = "hand"});
      hand.rect().SetPivot(kFingertip);
      hand.rect().SetAnchoredPosition({0, 0});
      Tween(hand.transform())
          .ScaleTo(1)
          .From(1.18f)
          .For(0.4f)
          .Ease(Ease::InOutSine)
          .RealTime()
          .Repeat(kEndless, Cycle::ThereAndBack);
    });
  });
  m_canvas->object().SetActive(false);
}

void HandGesture::PointAt(const Transform& target, bool mirrored) {
  m_target = target;
  m_follows = true;
  m_mirrored = mirrored;
  Follow();
}

void HandGesture::PointAt(Vec2 screenPoint) {
  m_follows = false;
  m_canvas->object().SetActive(true);
  m_hand->transform().SetPosition({screenPoint, 0});
  m_picture->SetLocalPosition(kZero);
}

void HandGesture::Hide() {
  m_follows = false;
  m_canvas->object().SetActive(false);
}

void HandGesture::Follow() {
  if (!m_follows) return;
  if (!m_target) return Hide();
  const Object& target = m_target->object();
  const Vec2 middle(target.rect() ? target.rect()->Middle() : target.Position());
  m_canvas->object().SetActive(target.Active() && CanBeTouched(target, middle));
  m_hand->transform().SetPosition({middle, 0});
  if (target.rect()) LayBeside(*target.rect());
}

// At the lower corner towards the screen's middle, and never below its edge.
void HandGesture::LayBeside(const Rect& target) {
  constexpr float kOnTarget = 0.8f;  // from its middle to the corner
  constexpr float kLeans = 35;       // or it would cover what is below, in a column of buttons
  const Transform& screen = m_canvas->transform();  // below another canvas it has no size, and lies anywhere
  const Vec2 low(screen.ToLocal(kZero)), high(screen.ToLocal({Canvas::ScreenSize(), 0}));
  const bool fromLeft = m_mirrored || screen.ToLocal(target.Middle()).x > (low.x + high.x) / 2 + kSize;
  const Vec2 middle = (target.Min() + target.Max()) * 0.5f,
             corner{fromLeft ? target.Min().x : target.Max().x, target.Min().y};
  Vec3 tip = screen.ToLocal(target.transform().ToWorld({Lerp(middle, corner, kOnTarget), 0}));
  tip.y = std::max(tip.y, low.y + kSize * kFingertip.y);
  m_picture->SetPosition(screen.ToWorld(tip));
  m_picture->SetLocalScale({fromLeft ? -1 : 1, 1, 1});
  m_picture->SetLocalEulerAngles({0, 0, fromLeft ? -kLeans : kLeans});
}
