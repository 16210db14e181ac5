/*
 * Shows a wobbling icon from OnDollarsCapped until OnDollarsSpent. Build has to run before Begin,
 * which needs the manager to exist.
 */
#include "games/money_run/screen/G67_CapWarningIcon.h"

#include "engine/scenes/Scene.h"
#include "engine/time/Tween.h"
#include "games/money_run/G67_DollarsManager.h"

void G67_CapWarningIcon::Build(const Settings& settings) {
  constexpr Vec2 kSize{56, 56};
  Rect::Of(*this).Hang(settings.at, kSize);
  m_image = Add<Image>("Full", {.at = At::Fill(), .sprite = "warning"});
  m_image->object().SetActive(false);
}

void G67_CapWarningIcon::Begin() {
  G67_DollarsManager::Instance->OnDollarsCapped.Add(*this, &G67_CapWarningIcon::Warn);
  G67_DollarsManager::Instance->OnDollarsSpent.Add(*this, [this] {
    m_wobble.Stop();
    m_image->object().SetActive(false);
  });
}

void G67_CapWarningIcon::Warn() {
  constexpr float kTilt = 15;
  // The event may come again during the wobble, and two tweens would then turn the same picture.
  m_wobble.Stop();
  m_image->object().SetActive(true);
  // The swing starts at 15 degrees and goes to -15 and back, so it is even on both sides.
  m_image->transform().SetLocalRotation(Euler(0, 0, kTilt));
  m_wobble = Tween(m_image->transform())
                 .TurnLocalTo(Euler(0, 0, -kTilt))
                 .For(0.5f)
                 .Ease(Ease::InOutSine)
                 .Repeat(kEndless, Cycle::ThereAndBack);
}
