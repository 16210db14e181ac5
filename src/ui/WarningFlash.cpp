/*
 * Drives the alpha of one canvas group, either for a short flash or for a warning that pulses
 * until Stop. Both share that group, so each stops the running tweens before starting its own.
 */
#include "ui/WarningFlash.h"

#include "engine/interface/Tweens.h"

void WarningFlash::Wake() {
  if (Instance) return object().Destroy();
  Instance = *this;
}

void WarningFlash::Flash(bool useWarningSprite) {
  m_image->SetSprite(useWarningSprite ? m_warningSprite : m_flashingSprite);
  StopTweens(*m_canvasGroup);
  Tween(*m_canvasGroup).FadeTo(0.6f).From(0).For(0.2f).Ease(Ease::Linear).ThereAndBack();
}

void WarningFlash::StartWarning() {
  m_warningImage->object().SetActive(true);
  m_image->SetSprite(m_warningSprite);
  StopTweens(*m_canvasGroup);
  Tween(*m_canvasGroup).FadeTo(1).From(0).For(1).Ease(Ease::Linear).Repeat(kEndless, Cycle::ThereAndBack);
}

void WarningFlash::Stop() {
  m_warningImage->object().SetActive(false);
  StopTweens(*m_canvasGroup);
  // A stopped pulse may be at any alpha, so it is cleared here.
  m_canvasGroup->SetAlpha(0);
}
