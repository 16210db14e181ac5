/*
 * Keeps a character's health from blow to death to return. Strike throws the character and leaves
 * the damage to ChangeHealth, which starts the hurt time and, at zero, marks the death and calls
 * Died. ComeBack undoes that, but only for deaths that m_isGone records.
 */
#include "games/money_run/runners/Health.h"

#include "characters/KillableFlag.h"
#include "engine/motion/CharacterMotor.h"

void Health::Wake() { currentHealth = maxHealth; }

bool Health::CanBeStruck() const { return !IsHurt() && !Get<KillableFlag>().IsDead && !IsShielded(); }

void Health::Strike(const Blow& blow, Vec3 from) {
  if (!CanBeStruck()) return;
  auto& motor = Get<CharacterMotor>();
  if (motor.Enabled()) {  // who lies stays where he is
    motor.ForceUnground();
    // What strikes from above or below throws less far. Who jumps flies no higher: he would be over the fence.
    const float lift = std::max(0.0f, blow.lift - std::max(0.0f, motor.BaseVelocity().y));
    // With a lift of 3, who already rises at 2 gets only 1 more, and who rises at 3 or faster gets
    // none.
    motor.AddBaseVelocity(Flat(Normalized(motor.Position() - from)) * blow.push + kUp * lift);
  }
  ChangeHealth(-blow.damage);
}

void Health::ChangeHealth(int amount) {
  auto& flag = Get<KillableFlag>();
  if (flag.IsDead || (amount < 0 && IsShielded())) return;
  // Healing stops at the maximum: at 90 of 100, 30 more add only 10.
  currentHealth += std::min(amount, maxHealth - currentHealth);
  if (amount < 0 && !IsHurt()) {
    ShowHurt(true);
    m_hurt = After(kHurtSeconds, [this] { ShowHurt(false); });
  }
  const bool dies = IsSpent();
  if (dies) {
    currentHealth = 0;
    flag.IsDead = m_isGone = true;
    if (_graphic) _graphic->SetActive(false);
    if (m_vanishes) m_vanishes->PlayAt(Position() + kUp);
  }
  OnHealthChanged.Raise(currentHealth, maxHealth);
  if (dies) Died();
}

void Health::RefillHealth() {
  currentHealth = maxHealth;
  OnHealthChanged.Raise(currentHealth, maxHealth);
}

void Health::ComeBack() {
  // Once per death: a checkpoint passed alive refills nothing.
  if (!std::exchange(m_isGone, false)) return;
  Get<KillableFlag>().IsDead = false;
  m_hurt.Stop();
  ShowHurt(false);
  if (_graphic) _graphic->SetActive(true);
  RefillHealth();
  CameBack();
}

void Health::ShowHurt(bool hurt) {
  if (_bloodPartical) _bloodPartical->SetActive(hurt);
}
