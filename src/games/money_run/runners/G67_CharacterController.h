#pragma once

#include "games/money_run/runners/G67_CharacterHeal.h"

// On the player: what a giant does to him.
class G67_CharacterController : public Component {
 public:
  static inline Ref<G67_CharacterController> Instance;

  float _knockbackForce = 5, _knockbackUpForce = 3;  // metres a second

 protected:
  void Wake() override { Instance = *this; }
  void TriggerEntered(Collider& other) override;
};
