/*
 * Joins a bot's states into one machine: wandering, fetching a creature, setting it down,
 * attacking and being dead. Wake enters the transitions, whose conditions read the states and
 * IsHitting. AttackNowAndThen switches IsHitting by the clock, in turns of calm and attack, and a
 * death clears it.
 */
#include "gameplay/bots/CheckpointBotBrain.h"

#include "characters/ComponentRegistry.h"
#include "engine/maths/Random.h"

void CheckpointBotBrain::Wake() {
  putBrainrotState->m_manager = user->m_owningBase;
  putBrainrotState->m_user = user;
  if (m_hasMoods) {
    const bool slow = Random::Chance(0.5f);
    wanderInZone->SetFastMode(slow);
    m_wanderCount = slow ? 5 : 15;
  }
  BotState &wander = *wanderInZone, &get = *getBrainrotState, &put = *putBrainrotState, &attack = *attackState,
           &idle = *doNothing;
  // These locals are copied into the transitions, which are still asked after Wake has returned.
  const auto dead = [this] { return deathToggler->IsDead; };
  const auto hitting = [this] { return IsHitting; };
  // Who brings a creature home has no hand to slap with, until it is set down.
  const auto canHit = [this] {
    return IsHitting && user->m_stackedCarrierGear->m_brainrots.empty() && !user->GetEquippedBrainrot();
  };
  // An attack ends in wandering, so a fetch that it broke off begins again only after the
  // wandering is done.
  const struct {
    BotState &from, &to;
    std::function<bool()> when;
  } ways[] = {
      {wander, get, [this] { return wanderInZone->HasMovedTimes(m_wanderCount); }},
      {get, put, [this] { return getBrainrotState->WentHome; }},
      {put, m_wandersAgain ? wander : get, [this] { return putBrainrotState->Done; }},
      {put, idle, dead},
      {get, idle, dead},
      {attack, idle, dead},
      {idle, get, [dead] { return !dead(); }},
      {wander, attack, hitting},
      {get, attack, canHit},
      {attack, wander, [hitting] { return !hitting(); }},
  };
  for (const auto& way : ways) StateController->AddTransition(way.from, way.to, way.when);
  // Otherwise a bot that revives during the attack time would go straight back to hitting.
  // Reviving itself leaves the flag as it is.
  deathState->OnDeadChanged.Add(*this, [this](bool isDead) { IsHitting &= !isDead; });
}

void CheckpointBotBrain::Begin() {
  if (m_attacks) Start(AttackNowAndThen());
}

Routine CheckpointBotBrain::AttackNowAndThen() {
  while (true) {
    // Chosen before the calm, so it is whoever was nearest then; it is tested afterwards because
    // it may be gone.
    attackState->m_player = FindNearest();
    co_await Seconds(static_cast<float>(Random::Between(m_calm[0], m_calm[1])));
    const auto& target = attackState->m_player;
    // An empty m_mayAttack allows any target.
    IsHitting = target && (!m_mayAttack || m_mayAttack(*target));
    co_await Seconds(static_cast<float>(Random::Between(m_attack[0], m_attack[1])));
    IsHitting = false;
  }
}

// Null if there is nobody else, and then that round passes without an attack. At equal distance
// the earlier one in the registry stays.
const Transform* CheckpointBotBrain::FindNearest() const {
  const Transform* nearest = nullptr;
  for (const Ref<Slappable>& other : ComponentRegistry::Slappables())
    if (other && other != slappable &&
        (!nearest || FlatDistance(other->Position(), Position()) < FlatDistance(nearest->Position(), Position())))
      nearest = &other->transform();
  return nearest;
}
