/*
 * Pulses a picture by fading the group that holds it, either briefly or until Stop is called. The
 * sign is a child of the same group, so it pulses along during a warning. Both ways of starting
 * first stop the tween before them, since two would fight over one alpha.
 */
#include "ui/popups/WarningFlash.h"

#include "engine/interface/Tweens.h"
#include "engine/scenes/Scene.h"

void WarningFlash::Wake() {
  // The first one stays the Instance; a later one removes itself.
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
  // A stopped tween leaves the alpha wherever it was, which could be fully visible.
  m_canvasGroup->SetAlpha(0);
}

WarningFlash& AddWarningFlash(Sprite sign, const At& at) {
  auto& warning = Add<Rect>("Warning", {.at = At::Fill()}).With<WarningFlash>();
  const Inside inside(warning);
  warning.m_canvasGroup = warning.With<Group>();
  warning.m_canvasGroup->SetAlpha(0);
  // Both are the same picture here, so the argument of Flash makes no difference to the look.
  warning.m_warningSprite = warning.m_flashingSprite = "danger";
  warning.m_image = Add<Image>("Rim", {.at = At::Fill(), .sprite = "danger"});
  warning.m_warningImage = Add<Image>("Sign", {.at = at, .size = Vec2(130), .sprite = sign});
  warning.m_warningImage->object().SetActive(false);
  return warning;
}
