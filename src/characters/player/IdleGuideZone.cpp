/*
 * Counts the time a visitor spends inside and, after m_idleTime, draws a line from the player to a
 * randomly picked point. Leaving hides it, and coming in again starts the count from zero.
 */
#include "characters/player/IdleGuideZone.h"

#include "engine/maths/Random.h"
#include "engine/time/Time.h"

void IdleGuideZone::Came(Collider& who) {
  if (!m_player) m_player = who.transform();
  m_playerInside = true;
  m_timer = 0;
}

void IdleGuideZone::Went(Collider& /*who*/) {
  m_playerInside = false;
  HideGuide();
}

void IdleGuideZone::Frame() {
  if (!m_playerInside || m_guideShown) return;
  m_timer += Time::Delta();
  if (m_timer >= m_idleTime) ShowGuide();
}

void IdleGuideZone::ShowGuide() {
  const auto* target = Random::Pick(m_gamePoints);
  // Without a point or a line the flag stays off, so Frame tries again next time.
  if (!target || !m_guideLine) return;
  m_guideShown = true;
  m_guideLine->SetEnds(*m_player, **target);
  m_guideLine->object().SetActive(true);
}

void IdleGuideZone::HideGuide() {
  m_guideShown = false;
  if (m_guideLine) m_guideLine->object().SetActive(false);
}
