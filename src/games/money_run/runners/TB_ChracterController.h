#pragma once

#include "games/money_run/runners/G67_CharacterHeal.h"

inline constexpr int kWaveDamage = 10000;  // nobody survives it

// On a player with health, where waves roll instead of giants.
class TB_ChracterController : public Component {
 public:
  static inline Ref<TB_ChracterController> Instance;

 protected:
  void Wake() override { Instance = *this; }
  void TriggerEntered(Collider& other) override;
};
