#pragma once

#include "characters/moving/PlinthNormalMovementState.h"

// How fast the player has become, in the whole numbers that he buys and reads. Slow mode holds him at the first speed
// without taking any away; a boost multiplies it for a while.
class G67_CharacterSpeed : public Component {
 public:
  static inline Ref<G67_CharacterSpeed> Instance;

  int _defaultSpeed = 20;
  float m_speedScale = 0.3f;  // metres a second for each
  Event<> ActionChangeSpeedInit;

  float GetCurrentSpeed() const { return static_cast<float>(_currentSpeed); }
  void SetSpeed(int speed);  // takes off whatever he wears
  float AddSpeed(int amount);
  void ResetSpeed() { SetSpeed(_defaultSpeed); }
  void ApplyMoveSpeed(int speed);  // for now; the current speed stays what it is

  void SetSlowMode(bool slow);
  void ToggleSlowMode() { SetSlowMode(!m_slow); }
  bool IsSlowMode() const { return m_slow; }

  void ActivateSpeedBoost(int factor);  // one at a time; also in slow mode
  void EndSpeedBoost();

 protected:
  void Wake() override;

 private:
  int _currentSpeed = 20;
  int m_bonus = 0;  // of the boost that runs
  bool m_slow = false, m_boosts = false;
};
