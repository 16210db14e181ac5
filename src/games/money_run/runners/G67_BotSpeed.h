#pragma once

#include "characters/moving/SharedSpeed.h"
#include "engine/maths/Random.h"

// How fast a bot is, in the numbers in which players buy speed.
class G67_BotSpeed : public Component {
 public:
  static constexpr float kMetres = 0.3f;  // a second, for each

  int _currentSpeed = 20;

  void SetSpeed(int speed) { WalkingSpeed(object()).SetBase(static_cast<float>(_currentSpeed = speed) * kMetres); }
  void RandomizeSpeed() { SetSpeed(Random::Below(20, 150)); }

 protected:
  void Begin() override { SetSpeed(_currentSpeed); }
};
