#include "games/school_escape/SchoolEscape_PlayerHealth.h"

#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "ui/popups/BasePopup.h"
#include "ui/popups/WarningFlash.h"

void SchoolEscape_PlayerHealth::RestoreFull() {
  m_dead = false;
  currentHealth = maxHealth;
  onHealthChanged.Raise(1);
}

// Who has a popup before him can't get out of the way of what is already coming.
void SchoolEscape_PlayerHealth::TakeDamage(float amount) {
  if (m_dead || BasePopup::FindOpen()) return;
  currentHealth = std::clamp(currentHealth - amount, 0.0f, maxHealth);
  if (WarningFlash::Instance) WarningFlash::Instance->Flash(false);
  m_dead = currentHealth <= 0;
  onHealthChanged.Raise(currentHealth / maxHealth);
  if (m_dead) Get<Parkour_DeathEvent>().Kill();
}
