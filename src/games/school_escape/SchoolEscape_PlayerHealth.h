#pragma once

#include "engine/events/Event.h"
#include "engine/objects/Component.h"

// What the player can take in the canteen. It comes back with him.
class SchoolEscape_PlayerHealth : public Component {
 public:
  float maxHealth = 100;
  float currentHealth = maxHealth;
  Event<float> onHealthChanged;  // the share that is left

  void RestoreFull();
  void TakeDamage(float amount);
  bool IsDead() const { return m_dead; }

 protected:
  void Wake() override { RestoreFull(); }

 private:
  bool m_dead = false;
};
