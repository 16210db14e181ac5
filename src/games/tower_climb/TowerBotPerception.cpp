/*
 * Judges each frame whether a worm has been near for long enough to alarm the climber. With a
 * range of 8, alarm needs it within 4.8 metres and, once raised, lasts out to 9.6.
 */
#include "games/tower_climb/TowerBotPerception.h"

#include "engine/maths/Random.h"
#include "engine/time/Time.h"

void TowerBotPerception::RandomizeTraits() {
  m_detectRange = std::max(1.0f, BaseDetectRange + Random::Between(-RangeVariance, RangeVariance));
  m_reactionTime = std::max(0.0f, BaseReactionTime + Random::Between(0.0f, ReactionTimeVariance));
  m_reactionTimer = 0;
}

void TowerBotPerception::Frame() {
  const Ref<TowerWorm> worm = TowerWorm::NearestTo(Position());
  const float distance = worm ? Distance(worm->Position(), Position()) : kInfinity;
  m_worm = distance <= m_detectRange * CalmThreshold ? worm : nullptr;
  const bool inRange = distance <= m_detectRange * (m_alerted ? CalmThreshold : FleeThreshold);
  // A single frame out of range starts the reaction time over.
  m_reactionTimer = inRange ? m_reactionTimer + Time::Delta() : 0;
  m_alerted = inRange && m_reactionTimer >= m_reactionTime;
}
