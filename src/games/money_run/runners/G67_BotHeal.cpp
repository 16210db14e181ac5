/*
 * Gives a bot its health, lets giants hurt it and chooses where it comes back. A hit goes through
 * DamageOf to Strike; Died then sets the checkpoint after a delay, and CameBack draws a new speed.
 * A change of map overwrites the checkpoint as well.
 */
#include "games/money_run/runners/G67_BotHeal.h"

#include "characters/checkpoints/CheckpointManager.h"
#include "engine/maths/Random.h"
#include "games/money_run/bridge/G67_World.h"
#include "games/money_run/giants/G67_Enemy.h"
#include "games/money_run/runners/G67_BotSpeed.h"

void G67_BotHeal::Begin() {
  maxHealth = currentHealth = Random::Below(200, 1000);
  if (G67_World::Instance) G67_World::Instance->OnMapChanged.Add(*this, &G67_BotHeal::OnMapChanged);
}

void G67_BotHeal::TriggerEntered(Collider& other) {
  if (const int damage = DamageOf(other))
    Strike({.damage = damage, .push = _knockbackForce, .lift = _knockbackUpForce}, other.Position());
}

int G67_BotHeal::DamageOf(const Collider& other) const {
  return other.HasTag(kGiantTag) ? ToInt(other.Get<G67_Enemy>()._data.damage) : 0;
}

void G67_BotHeal::Died() {
  After(kGoneFor, [this] {
    const int map = G67_World::Instance ? G67_World::Instance->GetCurrentMap() : 1;
    // Asked again after the delay, since the bot may have come back by then. Map 1 starts at
    // checkpoint 0, map 2 at 1.
    if (IsGone()) _checkpointManager->SetCheckpoint(Get<CheckpointProgress>(), map - 1);
  });
}

void G67_BotHeal::CameBack() {
  if (auto* speed = Find<G67_BotSpeed>()) speed->RandomizeSpeed();
}

// Somewhere on the map, so that the player isn't alone there. The numbers are those of the course's checkpoints.
void G67_BotHeal::OnMapChanged(int map) {
  constexpr int kStart1 = 0, kStart2 = 1, kEnd1 = 8, kFirst2 = 9, kEnd2 = 15;
  int& id = Get<CheckpointProgress>().CurrentCheckpointId;
  if (map == 1) {
    id = Random::Below(kStart1, kEnd1);
    // Checkpoint 1 belongs to the second map though it lies among the first one's numbers; whoever
    // draws it goes to the start.
    if (id == kStart2) id = kStart1;
  } else {
    id = Random::Below(0, 5) == 0 ? kStart2 : Random::Below(kFirst2, kEnd2);
  }
}
