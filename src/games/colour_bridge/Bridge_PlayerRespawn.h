#pragma once

#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/gear/GearController.h"

inline const Tag kFinishTag("finish");

// On everybody who is on the course: dies of what is deadly and of wrong answers, and comes back to the last landing
// that he has reached.
class Bridge_PlayerRespawn : public Parkour_DeathEvent {
 public:
  Ref<Transform> m_spawnPoint;       // none: where he died
  float m_respawnDelay = 2;          // seconds
  Ref<GearController> m_controller;  // may be missing
  Event<> OnReachedFinish, OnRespawned;
  Event<> OnWrongAnswer;  // he has died of one

  bool IsDead() const { return m_data->m_deathToggler->IsDead; }
  void SetSpawnPoint(Transform& point) { m_spawnPoint = point; }
  void GoToSpawnPoint();
  void Respawn();

 protected:
  void Wake() override;
  void TriggerEntered(Collider& other) override;
  bool IsShielded() const override;

 private:
  void Die();
};
