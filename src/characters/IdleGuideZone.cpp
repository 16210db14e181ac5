/*
 * Draws a guide line from the player to a random point once he has stayed in the zone for the idle
 * time. Entering starts the count, Frame carries it on, and leaving or switching off resets it and
 * hides the line.
 */
#include "characters/IdleGuideZone.h"

#include "engine/maths/Random.h"
#include "engine/physics/Collider.h"
#include "engine/time/Time.h"

void IdleGuideZone::TriggerEntered(Collider& other) {
  if (!other.HasTag(m_playerTag)) return;
  // The first to enter is kept as the line's start.
  if (!m_player) m_player = other.transform();
  m_playerInside = true;
  m_timer = 0;
}

void IdleGuideZone::TriggerLeft(Collider& other) {
  if (other.HasTag(m_playerTag)) Leave();
}

void IdleGuideZone::Leave() {
  m_playerInside = false;
  m_timer = 0;
  HideGuide();
}

void IdleGuideZone::Frame() {
  // Once the line shows, counting stops, so no new target is picked each frame.
  if (!m_playerInside || m_guideShown) return;
  m_timer += Time::Delta();
  if (m_timer >= m_idleTime) ShowGuide();
}

void IdleGuideZone::ShowGuide() {
  const auto* target = Random::Pick(m_gamePoints);
  // With no points to pick nothing shows, and as the timer isn't reset, the next frame tries
  // again.
  if (!target) return;
  m_guideShown = true;
  m_guideLine->SetEnds(*m_player, **target);
  m_guideLine->object().SetActive(true);
}

void IdleGuideZone::HideGuide() {
  m_guideShown = false;
  if (m_guideLine) m_guideLine->object().SetActive(false);
}
