/*
 * Static calls drive one shared set of pointers: a line over the ground, a hand at a target and a
 * sign to tap. Calls that show something make the instance if there is none; calls that hide use
 * only one that exists, so hiding never builds it.
 */
#include "ui/lessons/TutorialHandPointer.h"

#include "engine/interface/Text.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "ui/popups/BasePopup.h"

void TutorialHandPointer::Build() {
  m_line = Add<GuideLine>("Guide line");
  m_line->object().SetActive(false);
  m_pointGesture = Add<HandGesture>("Point gesture");
  auto& tap = Add<Canvas>("Tap gesture", {}, [] {
    Add<Text>("Tap", {.at = {0, 150}, .text = "Tap!", .textSize = 72});
    auto& hand = Add<Image>("Hand", {.size = Vec2(200), .sprite = "hand"});
    Tween(hand.transform()).ScaleTo(1.2f).For(0.4f).Ease(Ease::InOutSine).Repeat(kEndless, Cycle::ThereAndBack);
  });
  m_tapGesture = tap.object();
  m_tapGesture->SetActive(false);
}

void TutorialHandPointer::Wake() {
  // The first one keeps Instance; a later one removes itself.
  if (Instance) return object().Destroy();
  Instance = *this;
}

TutorialHandPointer& TutorialHandPointer::Shared() {
  return Instance ? *Instance : Add<TutorialHandPointer>("Tutorial pointer");
}

void TutorialHandPointer::ShowGuideLine(const Transform& start, const Transform& end) {
  GuideLine& line = *Shared().m_line;
  line.SetEnds(start, end);
  line.object().SetActive(true);
}

void TutorialHandPointer::HideGuideLine() {
  if (Instance) Instance->m_line->object().SetActive(false);
}

void TutorialHandPointer::ShowPointAt(const Transform& target, bool mirrored) {
  Shared().m_pointGesture->PointAt(target, mirrored);
}

void TutorialHandPointer::ShowPointAtPosition(float x, float y, float /*z*/) {
  Shared().m_pointGesture->PointAt({x, y});
}

void TutorialHandPointer::ShowDrag(Vec2 from, Vec2 to) {
  constexpr double kSpeed = 3;  // radians a second
  // Checked on each call, so a popup that opens during the drag takes the hand away at the next
  // one.
  if (BasePopup::FindOpen()) return HidePointGesture();
  // The share of the way is 0 where the cosine is 1, 0.5 where it is 0, and 1 where it is -1, so
  // the hand slows down at both ends. At 3 radians a second, there and back takes about 2.1 s. The
  // phase comes from the clock, so the first call may find the hand anywhere between the two.
  const Vec2 at = Lerp(from, to, 0.5f - 0.5f * static_cast<float>(std::cos(Time::RealNow() * kSpeed)));
  ShowPointAtPosition(at.x, at.y);
}

void TutorialHandPointer::HidePointGesture() {
  if (Instance) Instance->m_pointGesture->Hide();
}

void TutorialHandPointer::HideAll() {
  HidePointGesture();
  HideGuideLine();
}

void TutorialHandPointer::SetTapVisible(bool visible) {
  // Hiding without an instance would otherwise build one just to switch it off.
  if (visible || Instance) Shared().m_tapGesture->SetActive(visible);
}
