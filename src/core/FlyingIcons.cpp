/*
 * Throws the icons out to random spots and then sends them, one shortly after another, to the
 * counter's picture. Play starts the Fly routine, which waits for the burst and launches the
 * flights; each flight ends in OnIconArrived. The routine is over once the flights are launched,
 * so Bursts is false while they are under way. Motions and icons share their indices.
 */
#include "core/FlyingIcons.h"

#include "core/sound/AudioManager.h"
#include "engine/interface/Image.h"
#include "engine/maths/Random.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Tween.h"

void FlyingIcons::AddIcons(Sprite icon, int count) {
  for (int i = 0; i < count; ++i) {
    auto& graphic = Add<Image>("Flying", {.size = {64, 64}, .sprite = icon});
    graphic.object().SetActive(false);
    m_moneyGraphics.emplace_back(graphic.transform());
  }
}

void FlyingIcons::Play() {
  // Otherwise the older routine could launch its flights in the middle of the new burst.
  playRoutine.Stop();
  playRoutine = Start(Fly());
}

void FlyingIcons::TurnedOff() {
  playRoutine.Stop();
  // The motions outlive the routine and need stopping too; the icons are then hidden here, as no
  // arrival will do it.
  for (TweenHandle& motion : iconMotions) motion.Stop();
  for (const Ref<Transform>& icon : m_moneyGraphics)
    if (icon) icon->object().SetActive(false);
}

Routine FlyingIcons::Fly() {
  iconMotions.resize(m_moneyGraphics.size());
  for (std::size_t i = 0; i < m_moneyGraphics.size(); ++i) {
    Transform& icon = *m_moneyGraphics[i];
    icon.object().SetActive(true);
    iconMotions[i].Stop();
    iconMotions[i] = Tween(icon).MoveLocalTo(Vec3(400.0f * Random::InDisc(), 0)).From(0).Ease(Ease::InQuad).For(0.3f);
  }
  // All bursts last 0.3 seconds, so waiting for the last covers the others. Without icons there is
  // no last one.
  if (!iconMotions.empty()) co_await iconMotions.back();

  FlightsStart();
  for (std::size_t i = 0; i < m_moneyGraphics.size(); ++i) {
    Transform& icon = *m_moneyGraphics[i];
    // Taken once, in the space of the icon's parent, as MoveLocalTo expects; a picture that moves
    // later isn't followed.
    const Vec3 target = icon.object().Parent()->transform().ToLocal(m_moneyTarget->Position());
    iconMotions[i].Stop();
    iconMotions[i] = Tween(icon)
                         .MoveLocalTo(target)
                         .Ease(Ease::InQuart)
                         .For(1)
                         .Delay(0.05f * static_cast<float>(i))
                         .OwnedBy(*this)
                         .OnDone([this, &icon] { OnIconArrived(icon); });
  }
}

void FlyingIcons::OnIconArrived(Transform& icon) {
  if (m_playSound) AudioManager::PlayCoinCollectSound();
  icon.object().SetActive(false);
  // Starting from 1 keeps hops that overlap from adding up.
  Tween(*m_moneyTarget).ScaleTo(1.2f).From(1).Ease(Ease::Linear).For(0.1f).ThereAndBack();
}
