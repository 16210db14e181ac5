#pragma once

#include "engine/objects/Object.h"

// The player's shield: while it is up, some hazards can't hurt him.
class ShieldComponent : public Component {
 public:
  static inline Ref<ShieldComponent> Instance;
  static inline bool isShield = false;

  Ref<Object> shieldEffect;  // seen while it is up

  void SetShield(bool on) {
    isShield = on;
    if (shieldEffect) shieldEffect->SetActive(on);
  }

 protected:
  void Wake() override { Instance = *this; }
  void Destroyed() override { isShield = false; }
};
