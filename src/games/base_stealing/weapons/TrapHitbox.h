#pragma once

#include "games/base_stealing/weapons/HitReceiver.h"
#include "games/base_stealing/weapons/WeaponAbility.h"

// Lies on the ground and holds the first who steps into it, except its owner. One that catches nobody goes after a
// while.
class TrapHitbox : public HitReceiver, public WeaponAbility {
 public:
  struct Settings {};
  void Build(const Settings&);

  float m_idleReturnDuration = 60;  // seconds
  Ref<Object> m_trappedMode, m_untrappedMode;

  void SetOwner(CharacterMotor& owner) override { SetActor(owner); }
  bool IsTrapped() const { return m_isTrapped; }

 protected:
  void Wake() override;
  void ActorEntered(CharacterMotor& actor) override;

 private:
  void Vanish() { object().Destroy(); }
  void ShowTrapped(bool trapped);

  bool m_isTrapped = false;
};
