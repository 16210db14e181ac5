#pragma once

#include "characters/moving/PlinthNormalMovementState.h"

// Makes a character faster for a while: it takes back just what it has added, whatever others do meanwhile.
struct AddSpeed {
  Ref<PlinthNormalMovementState> m_normalMovement;
  float m_speedDelta = 5;         // metres a second
  float m_accelerationDelta = 5;  // sharpness

  void ApplyBonus() const { Add(1); }
  void RemoveBonus() const { Add(-1); }

 private:
  void Add(float times) const {
    if (!m_normalMovement) return;
    m_normalMovement->AddMoveSpeed(times * m_speedDelta);
    m_normalMovement->AddAcceleration(times * m_accelerationDelta);
  }
};
