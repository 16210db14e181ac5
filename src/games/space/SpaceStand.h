#pragma once

#include "characters/moving/PlinthMovementState.h"

// Has come down, and gets his breath back. Then he is where the next run-up begins.
class SpaceStand : public PlinthMovementState {
 public:
  float m_respawnTime = 1.4f;
  Ref<Transform> m_respawnPoint;
  bool CanMove = false;

  void OnEnter() override;
  void OnTick(float dt) override { CanMove = (m_stood += dt) >= m_respawnTime; }
  void OnExit() override;

 private:
  float m_stood = 0;  // seconds
};
