#pragma once

#include "engine/effects/Particles.h"
#include "engine/time/TweenHandle.h"
#include "games/base_stealing/weapons/BaseWeapon.h"

// Lights a bomb, which its holder has to get rid of (see BombProjectile).
class BombThrower_WP : public BaseWeapon {
 public:
  void Build(const Settings& settings);

  Ref<Object> m_bomb;    // on the weapon, not on its look: that is hidden in bags
  Ref<Object> m_sparks;  // on its look

  bool CanUse() override { return BaseWeapon::CanUse() && !m_bomb->ActiveSelf(); }
  void ResetWeapon() override;

 protected:
  void WeaponAction() override;

 private:
  TweenHandle m_swelling;
};
