/*
 * Fades a button in and out while its text slides, and runs a stored callback on completion. Init
 * sets that callback and Complete runs it; showing and hiding both stop the running tweens first,
 * so that they don't pull at the same values.
 */
#include "gameplay/ButtonIndicator.h"

#include "engine/interface/Tweens.h"

namespace {
constexpr float kSeconds = 0.3f;
}

void ButtonIndicator::Init(std::function<void()> onCompleted, bool offUi, Colour colourText) {
  ResetFill();
  m_onCompleted = std::move(onCompleted);
  m_hideAfterClick = offUi;
  nameText->SetColour(colourText);
}

void ButtonIndicator::PlayShow(bool showAdIcon) {
  if (adsIcon) adsIcon->SetActive(showAdIcon);
  StopMoving();
  Tween(*canvasGroupDisplay).FadeTo(1).From(0).For(kSeconds);
  Tween(*rectText).MoveTo(m_textShownAt).From(Vec2(0)).For(kSeconds);
}

void ButtonIndicator::PlayHide(const std::function<void()>& onHidden) {
  StopMoving();
  // At alpha 0 there is nothing to fade, so onHidden runs at once; it is tested first because
  // calling an empty std::function throws.
  if (canvasGroupDisplay->Alpha() > 0) {
    Tween(*canvasGroupDisplay).FadeTo(0).For(kSeconds);
    Tween(*rectText).MoveTo(Vec2(0)).For(kSeconds).OnDone(onHidden);
  } else if (onHidden) {
    onHidden();
  }
}

void ButtonIndicator::Complete() {
  // Resetting and hiding come before the callback, so that whatever it shows anew isn't undone
  // afterwards.
  ResetFill();
  if (m_hideAfterClick) canvasGroupDisplay->SetAlpha(0);
  const std::function<void()> completed = m_onCompleted;  // it may give the button to something else
  if (completed) completed();
}

void ButtonIndicator::ResetFill() {
  if (fill) fill->SetFill(0);
}

void ButtonIndicator::StopMoving() {
  StopTweens(*canvasGroupDisplay);
  StopTweens(*rectText);
}
