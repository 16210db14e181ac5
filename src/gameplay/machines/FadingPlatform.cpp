/*
 * Loops one sequence without needing a visitor: the mesh fades, the collider goes, and after a
 * wait both return.
 */
#include "gameplay/machines/FadingPlatform.h"

#include "engine/time/Sequence.h"

void FadingPlatform::Begin() {
  if (!m_mesh) m_mesh = Get<MeshRenderer>();
  if (!m_collider) m_collider = Get<Collider>();
  const auto fade = [this](float alpha) {
    if (m_mesh) m_mesh->SetFade(alpha);
  };
  // With the defaults a round takes 1 + 2 + 3 = 6 seconds. The first fade doesn't wait for
  // m_startDelay, which ends the round.
  m_motion = Sequence(*this)
                 .Then(Tween(*this, 1, 0, fade).For(m_duration).Ease(Ease::Linear))
                 .Then([this] { Vanish(); })
                 .Wait(m_waitDelay)
                 .Then([this] { Return(); })
                 .Wait(m_startDelay)
                 .Repeat(kEndless);
}

void FadingPlatform::Vanish() {
  if (m_collider) m_collider->Enable(false);
  m_onColliderDisappear.Raise();
}

void FadingPlatform::Return() {
  if (m_mesh) m_mesh->SetFade(1);
  if (m_collider) m_collider->Enable();
  m_onColliderAppear.Raise();
}
