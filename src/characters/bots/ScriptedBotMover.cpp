/*
 * Plays one routine per bot, to a shuffled target or back to the position noted on waking. Both go
 * through Send, which ends the bot's previous routine before starting another. The vectors m_seqs
 * and m_ogTarget run parallel to m_bots, so that list must keep its size and order after waking.
 */
#include "characters/bots/ScriptedBotMover.h"

#include "engine/maths/Random.h"

void ScriptedBotMover::Wake() {
  for (const SimpleAIMovementComponent& bot : m_bots) m_ogTarget.push_back(bot.m_parentTransform->Position());
  m_seqs.resize(m_bots.size());
}

void ScriptedBotMover::MoveAllToTargets() {
  std::vector<Ref<Transform>> targets = m_targets;
  std::erase(targets, nullptr);
  Random::Shuffle(targets);
  for (std::size_t i = 0; i < std::min(m_bots.size(), targets.size()); ++i) Send(i, GoTo(i, targets[i]->Position()));
}

void ScriptedBotMover::ReturnAll() {
  for (std::size_t i = 0; i < m_bots.size(); ++i) Send(i, GoHome(i));
}

void ScriptedBotMover::Send(std::size_t bot, Routine way) {
  m_seqs[bot].Stop();
  m_bots[bot].StopAll();
  m_seqs[bot] = Start(std::move(way));
}

// Most of the way on the ground, then up to the spot with a hop.
Routine ScriptedBotMover::GoTo(std::size_t bot, Vec3 spot) {
  const Vec3 start = m_bots[bot].m_parentTransform->Position();
  // With x going from 0 to 10, the hop starts at 8.
  const Vec3 mid(Lerp(start.x, spot.x, 0.8f), m_ground, Lerp(start.z, spot.z, 0.8f));
  co_await Seconds(Random::Between(1.0f, 3.0f));
  co_await m_bots[bot].MoveBetween(start, mid);
  m_bots[bot].Hop();
  co_await m_bots[bot].MoveBetween(mid, spot);
}

Routine ScriptedBotMover::GoHome(std::size_t bot) {
  m_bots[bot].Hop();
  co_await m_bots[bot].MoveBetween(m_bots[bot].m_parentTransform->Position(), m_ogTarget[bot]);
}
