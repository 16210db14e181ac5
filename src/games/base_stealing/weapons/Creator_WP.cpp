/*
 * Each use makes an object on the ground below the weapon's model, turned the way the holder
 * faces, and names the holder as its owner. A weapon for one use is then dropped and goes back to
 * the pool.
 */
#include "games/base_stealing/weapons/Creator_WP.h"

#include "characters/Layers.h"
#include "characters/moving/Ragdoll.h"
#include "engine/physics/Physics.h"
#include "games/base_stealing/weapons/WeaponAbility.h"
#include "games/base_stealing/weapons/WeaponPool.h"

void Creator_WP::WeaponAction() {
  PlayAudio();
  {
    const Building building;
    Object& made = m_creatable();
    made.transform().Place(PlaceBelow(), Wielder().Rotation());
    made.Get<WeaponAbility>().SetOwner(Wielder());
  }
  if (!m_oneTimeUse) return;
  // Dropped first, so that the controller's lists no longer hold it when the pool gets it.
  Owner().Get<WeaponController>().DropWeapon(*this);
  WeaponPool::ReturnWeapon(*this);
}

// Who flies too high leaves it at his feet.
Vec3 Creator_WP::PlaceBelow() const {
  constexpr float kReach = 10, kAbove = 0.1f;
  // Without these two layers, it can't come to rest on somebody's body.
  const LayerMask ground = LayerMask::All().Without(kCharacterLayer).Without(kLimbLayer);
  const auto hit = Physics::Raycast(m_weaponModel->Position(), -kUp, kReach, ground);
  return hit ? hit->point + kUp * kAbove : Wielder().Position();
}
