/*
 * Fades a button in and out while its name slides, and runs the stored callback on completion.
 * m_usable guards Complete: PlayShow sets it, and PlayHide clears it before the fade begins, so a
 * tap on a vanishing button does nothing.
 */
#include "ui/buttons/ButtonIndicator.h"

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
  m_usable = true;
  canvasGroupDisplay->SetAlpha(0);
  rectText->SetAnchoredPosition(Vec2(0));
  Move(1, m_textShownAt);
}

void ButtonIndicator::PlayHide(const std::function<void()>& onHidden) {
  m_usable = false;
  if (!canvasGroupDisplay) return;
  // With the alpha at 0 there is nothing to fade, so the callback runs at once.
  if (canvasGroupDisplay->Alpha() > 0)
    Move(0, Vec2(0), onHidden);
  else if (onHidden)
    onHidden();
}

void ButtonIndicator::Complete() {
  if (!m_usable) return;
  ResetFill();
  if (m_hideAfterClick) {
    m_usable = false;
    // A fade-in that still runs would bring the alpha back up after it is set to 0.
    m_fade.Stop();
    canvasGroupDisplay->SetAlpha(0);
  }
  const std::function<void()> completed = m_onCompleted;  // it may give the button to something else
  if (completed) completed();
}

void ButtonIndicator::ResetFill() {
  if (fill) fill->SetFill(0);
}

// Nobody finds it half on its way when it is switched on again.
void ButtonIndicator::TurnedOff() {
  m_fade.Complete();
  m_slide.Complete();
}

void ButtonIndicator::Move(float alpha, Vec2 textAt, const std::function<void()>& onDone) {
  m_fade.Stop();
  m_slide.Stop();
  m_fade = Tween(*canvasGroupDisplay).FadeTo(alpha).For(kSeconds);
  // Both tweens last equally long, so onDone hangs on one of them and isn't called twice.
  m_slide = Tween(*rectText).MoveTo(textAt).For(kSeconds).OnDone(onDone);
}
