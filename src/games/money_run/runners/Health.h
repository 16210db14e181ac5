#pragma once

#include "characters/checkpoints/CheckpointProgress.h"
#include "engine/effects/Particles.h"
#include "engine/events/Event.h"
#include "engine/physics/Collider.h"

// What a character can take. A blow throws it away and hurts for two seconds, in which no other counts. With nothing
// left it counts as dead and is gone from sight, until it comes to a checkpoint: then it has all its health again.
class Health : public Component, public CheckpointAction {
 public:
  static constexpr float kHurtSeconds = 2;

  Ref<Object> _graphic;             // its body
  Ref<Object> _bloodPartical;       // shown while it hurts
  Ref<Particles> m_vanishes;        // played as it dies
  Event<int, int> OnHealthChanged;  // what is left, of how much

  int GetHealth() const { return currentHealth; }
  int GetMaxHealth() const { return maxHealth; }
  bool IsHurt() const { return m_hurt.Running(); }
  bool CanBeStruck() const;  // not while it is hurt, dead or shielded

  struct Blow {
    int damage = 0;
    float push = 0, lift = 0;  // metres a second: away from what strikes, and up
  };
  void Strike(const Blow& blow, Vec3 from);
  void ChangeHealth(int amount);
  void RefillHealth();

  void Apply(const CheckpointInfo&) override { ComeBack(); }

 protected:
  void Wake() override;
  virtual bool IsShielded() const { return false; }
  virtual bool IsSpent() const { return currentHealth <= 0; }
  virtual void Died() = 0;  // and who brings it back?
  virtual void CameBack() {}
  bool IsGone() const { return m_isGone; }
  void ComeBack();  // unless it is there: it may have fallen to its death, and kept its health

  int currentHealth = 100, maxHealth = 100;

 private:
  void ShowHurt(bool hurt);

  TweenHandle m_hurt;
  bool m_isGone = false;
};
