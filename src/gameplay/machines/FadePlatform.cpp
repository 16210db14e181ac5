/*
 * Answers a touch with one routine: fade out, both colliders off, a wait, both on again, then a
 * fade in or full sight at once.
 */
#include "gameplay/machines/FadePlatform.h"

#include "characters/Character.h"
#include "engine/time/Tween.h"

void FadePlatform::Wake() {
  if (!m_renderer) m_renderer = Get<MeshRenderer>();
}

// Hidden while it was away, it would never come back.
void FadePlatform::TurnedOn() {
  SetSolid(true);
  m_renderer->SetFade(1);
}

void FadePlatform::TriggerEntered(Collider& other) {
  // While the routine runs, further visitors start nothing.
  if (!m_busy.Running() && GivesWayTo(other)) m_busy = Start(Vanish());
}

bool FadePlatform::GivesWayTo(const Collider& other) const { return other.HasTag(kPlayerTag) || other.HasTag(kBotTag); }

Routine FadePlatform::Vanish() {
  co_await Fade(1, 0);
  SetSolid(false);
  co_await Seconds(m_respawnDelay);
  // Solid before it is seen again, so it can be stood on while still faint.
  SetSolid(true);
  if (m_fadesBack)
    co_await Fade(0, 1);
  else
    m_renderer->SetFade(1);
}

Until FadePlatform::Fade(float from, float to) {
  return Tween(*this, from, to, [this](float fade) { m_renderer->SetFade(fade); })
      .For(m_fadeDuration)
      .Ease(Ease::Linear);
}

void FadePlatform::SetSolid(bool solid) {
  m_mainCollider->Enable(solid);
  m_triggerCollider->Enable(solid);
}
