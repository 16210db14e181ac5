#pragma once

#include "characters/bots/ActorDetector.h"
#include "engine/sound/SoundClip.h"
#include "games/base_stealing/weapons/HitTarget.h"

class BaseWeapon;
class WeaponController;

// Ticks from the moment that it is switched on, jumps to whoever touches its holder, and blows up in the hands of the
// last one.
class BombProjectile : public ActorDetector {
 public:
  static constexpr int kTicks = 10;  // seconds

  PlayerHitInfo m_hitInfo{.m_hitDir = kUp, .m_hitForce = 11, .m_stunTime = 3};
  SoundClip m_tickSound = "tick", m_explodeSound = "explosion";

  WeaponController* Holder() const { return m_owningWP.Get(); }

 protected:
  void TurnedOn() override;
  void TurnedOff() override;
  void ActorEntered(CharacterMotor& actor) override;

 private:
  Routine Burn();
  void Explode();
  void GoTo(WeaponController& holder);
  void LeaveHolder();
  void GoOut();
  void PlayNearby(SoundClip clip) const;

  Ref<BaseWeapon> m_weaponComponent;
  Ref<WeaponController> m_owningWP;
  double m_passableFrom = 0;
};
