#include "ui/popups/UIShowEffect.h"

#include "engine/graphics/Screen.h"
#include "engine/interface/Tweens.h"
#include "engine/time/Sequence.h"

namespace {

constexpr float kBeyond = 100;  // past the edge of the screen

// Where each comes from, and which way it then swings past its place.
constexpr struct {
  Vec2 from, overshoot;
} kWays[] = {{{-1, 0}, {1, 0}}, {{1, 0}, {-1, 0}}, {{0, 1}, {0, 0}}, {{0, -1}, {0, 0}}};

}  // namespace

void UIShowEffect::Wake() { shownPosition = hiddenPosition = rect().AnchoredPosition(); }

void UIShowEffect::TurnedOn() {
  if (showType == ShowType::Automatic) Show();
}

void UIShowEffect::TurnedOff() { StopTweens(*this); }

void UIShowEffect::Prepare() {
  if (std::exchange(prepared, true)) return;
  shownScale = transform().LocalScale();
  if (showEffectTypeState == ShowEffectType::Scale) return;
  const auto& way = kWays[static_cast<int>(showEffectTypeState)];
  const Vec2 size = rect().Size();
  if (size == Vec2(0))
    hiddenPosition = way.from * (Vec2(Screen::Width(), Screen::Height()) * 0.5f + kBeyond);
  else
    hiddenPosition += way.from * (size + kBeyond);
  overshoot = way.overshoot * effectMove;
}

void UIShowEffect::Show() {
  if (!object().ActiveSelf()) {
    object().SetActive(true);  // an automatic one shows itself by that
    if (showType == ShowType::Automatic) return;
  }
  Prepare();
  StopTweens(*this);  // a hide that is still on its way would win
  if (showEffectTypeState == ShowEffectType::Scale) {
    Tween(transform()).ScaleTo(shownScale).From(0).For(timeShow).RealTime(setUpdate);
    return;
  }
  Sequence(*this)
      .Then(Tween(rect()).MoveTo(shownPosition + overshoot).From(hiddenPosition).For(timeShow))
      .Then(Tween(rect()).MoveTo(shownPosition).For(settleTime))
      .RealTime(setUpdate);
}

void UIShowEffect::Hide() {
  if (!object().ActiveSelf()) return;
  Prepare();  // hidden before it was ever shown, it must know what to come back to
  StopTweens(*this);
  if (showEffectTypeState == ShowEffectType::Scale) {
    Tween(transform()).ScaleTo(0).For(timeShow).RealTime(setUpdate).OnDone([this] { Leave(); });
    return;
  }
  Sequence(*this)
      .Then(Tween(rect()).MoveTo(shownPosition + overshoot).For(settleTime))
      .Then(Tween(rect()).MoveTo(hiddenPosition).For(timeShow))
      .RealTime(setUpdate)
      .OnDone([this] { Leave(); });
}

void UIShowEffect::Leave() {
  if (showType == ShowType::Automatic) object().SetActive(false);
}
