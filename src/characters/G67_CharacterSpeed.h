#pragma once

#include "characters/PlinthNormalMovementState.h"

// How fast the player has become, in the whole numbers that he buys and reads. Slow mode holds him at the first speed
// without taking any away.
class G67_CharacterSpeed : public Component {
 public:
  static inline Ref<G67_CharacterSpeed> Instance;

  int _defaultSpeed = 20;
  float m_speedScale = 0.3f;  // metres a second for each
  Event<> ActionChangeSpeedInit;

  float GetCurrentSpeed() const { return static_cast<float>(_currentSpeed); }
  void SetSpeed(int speed);
  void ResetSpeed() { SetSpeed(_defaultSpeed); }
  void ApplyMoveSpeed(int speed);  // for now; the current speed stays what it is
  void SetSlowMode(bool slow);
  bool IsSlowMode() const { return m_slow; }

 protected:
  void Wake() override;

 private:
  int _currentSpeed = 20;
  std::optional<float> m_applied;  // metres a second: others may have added to it
  bool m_slow = false;
};
