/*
 * Sends a light from point to point, two seconds for each stretch, and ends with confetti at the
 * last one.
 */
#include "games/clown_escape/Escape_StageLight.h"

#include "engine/time/Tween.h"

void Escape_StageLight::Begin() {
  m_start = Position();
  m_pointLight->SetActive(false);
}

void Escape_StageLight::TurnedOff() {
  transform().SetPosition(m_start);
  m_pointLight->SetActive(false);
  m_CurrentTarget = nullptr;
}

void Escape_StageLight::PlayShow() {
  if (!m_show.Running()) m_show = Start(Show());
}

Routine Escape_StageLight::Show() {
  constexpr float kWanders = 2, kCelebrates = 2.5f;
  m_pointLight->SetActive(true);
  for (const Ref<Transform>& point : _listPoint) {
    m_CurrentTarget = point;
    co_await Tween(transform()).MoveTo(point->Position()).For(kWanders).Ease(Ease::InOutSine);
    co_await Seconds(m_WaitTime);
  }
  // Before the light jumps home, as the confetti plays two above where the light is at that
  // moment.
  ShowConfetti();
  transform().SetPosition(m_start);
  m_pointLight->SetActive(false);
  co_await Seconds(kCelebrates);
  HideConfetti();
}

void Escape_StageLight::ShowConfetti() { m_particalConfeti->PlayAt(Position() + kUp * 2.0f); }

void Escape_StageLight::HideConfetti() {
  m_particalConfeti->Stop();
  // Cleared here and not when the light goes out, so the show counts as running for another 2.5 s.
  m_CurrentTarget = nullptr;
}
