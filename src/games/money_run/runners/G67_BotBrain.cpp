/*
 * Wires up what a bot does and when it may change its mind. Wake sets the transitions between the
 * states, Begin puts the slapping hand into the attack state, and Frame gives back, after a
 * cooldown, the permissions that the states use up. Running along the waypoints is the hub:
 * attacking, following and hiding start from there and lead back to it, while looting branches off
 * from following. Death leads from any other state to rest.
 */
#include "games/money_run/runners/G67_BotBrain.h"

#include "characters/checkpoints/ReturnNotifier.h"
#include "characters/gear/GearTemplate.h"
#include "engine/maths/Random.h"
#include "engine/time/Time.h"
#include "games/money_run/bridge/G67_EntryVipZone.h"

namespace {

// Drawn anew at each question, so a bot hesitates for a few frames instead of reacting at once:
// with 2, it says yes in about one of five.
bool InTenFrames(int times) { return Random::Below(0, 10) < times; }

// Time counts only while the thing is forbidden. With a cooldown of 20, it is allowed again once
// more than 20 seconds have added up.
void AllowAgain(bool& allowed, float& since, float cooldown) {
  if (allowed || (since += Time::Delta()) <= cooldown) return;
  allowed = true;
  since = 0;
}

}  // namespace

void G67_BotBrain::Wake() {
  BotBrain& brain = *StateController;
  const auto isDead = [flag = Ref(Get<KillableFlag>())] { return flag->IsDead; };
  // Resting is left out, or a dead bot would have a transition from rest to itself.
  for (BotState* state : object().FindAll<BotState>())
    if (state != m_rests.Get()) brain.AddTransition(*state, *m_rests, isDead);
  brain.AddTransition(*m_rests, *m_followWaypoint, [isDead] { return !isDead(); });

  brain.AddTransition(*m_followWaypoint, *m_attackState, [this] { return ShouldAttack(); });
  // Also ends without a slap, when the player dies, opens a popup or goes into the gallery.
  brain.AddTransition(*m_attackState, *m_followWaypoint, [this] { return m_attackState->attacked || !CanBeSlapped(); });
  brain.AddTransition(*m_followWaypoint, *m_followPlayer,
                      [this] { return m_followPlayer->canFollow && InTenFrames(2); });
  brain.AddTransition(*m_followPlayer, *m_followWaypoint, [this] { return m_followPlayer->done; });
  brain.AddTransition(*m_followPlayer, *m_lootItemState, [this] { return m_lootItemState->canLoot && InTenFrames(7); });
  brain.AddTransition(*m_lootItemState, *m_followPlayer, [this] { return m_lootItemState->looted; });
  brain.AddTransition(*m_followWaypoint, *m_hideState, [this] { return m_hideState->_CheckEnemy->detected; });
  brain.AddTransition(*m_hideState, *m_followWaypoint, [this] { return m_hideState->continueMove; });
  // A bot that is brought back elsewhere mustn't run on to the hiding place it had chosen before.
  Get<ReturnNotifier>().OnReturning.Add(*m_hideState, &G67_BotHideState::Forget);
}

void G67_BotBrain::Begin() {
  m_attackState->m_gearController = m_gearController;
  m_attackState->slapGear = GearTemplate("slap_hand").Make(*m_gearController);
  m_attackState->slapGear->OnSetup();
}

void G67_BotBrain::Frame() {
  AllowAgain(m_attackState->m_canAttack, _timeNextAttack, _cooldownAttack);
  AllowAgain(m_followPlayer->canFollow, _timeToFollow, _cooldownFollow);
  AllowAgain(m_lootItemState->canLoot, _timeToLoot, _cooldownLoot);
}

bool G67_BotBrain::ShouldAttack() const {
  if (!m_attackState->m_canAttack || !CanBeSlapped()) return false;
  const Vec3 offset = _player->Position() - Position();
  // Distance on the ground and height have limits of their own. Chance comes last, so it is drawn
  // only when all else fits.
  return Length(Flat(offset)) <= margins && std::abs(offset.y) <= yMargins && InTenFrames(2);
}

// Not while he reads: he can't run then. Nor behind glass.
bool G67_BotBrain::CanBeSlapped() const {
  if (!_player || _player->object().Get<KillableFlag>().IsDead || BasePopup::FindOpen()) return false;
  const auto& gallery = G67_EntryVipZone::Instance;
  return !gallery || !gallery->Has(_player->object());
}
