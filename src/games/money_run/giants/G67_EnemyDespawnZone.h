/*
 * Gives each giant that enters the trigger back to the pool; the puff comes first, because Despawn
 * moves the giant away.
 */
#pragma once

#include "engine/effects/Particles.h"
#include "games/money_run/giants/G67_EnemyPool.h"

// Where the giants' lane ends.
class G67_EnemyDespawnZone : public Component {
 public:
  Ref<Particles> m_puff;  // may be missing

 protected:
  void TriggerEntered(Collider& other) override {
    if (!other.HasTag(kGiantTag)) return;
    if (m_puff) m_puff->PlayAt(other.Position() + kUp);
    G67_EnemyPool::Instance->Despawn(other.Get<G67_Enemy>());
  }
};
