/*
 * Defines how the game's weapons are built. A WEAPON block becomes a builder and a static constant
 * whose initialiser registers it, so the name in brackets is the key that WeaponTemplate looks up
 * later. A builder adds the component with its model and pose, then fills in what its kind needs,
 * such as hit, range or sound.
 */
#include "games/base_stealing/FlyingCarpet.h"
#include "games/base_stealing/weapons/AreaEffect_WP.h"
#include "games/base_stealing/weapons/BombThrower_WP.h"
#include "games/base_stealing/weapons/Creator_WP.h"
#include "games/base_stealing/weapons/Hammer_WP.h"
#include "games/base_stealing/weapons/ParticleHit_WP.h"
#include "games/base_stealing/weapons/SpeedBoost_WP.h"
#include "games/base_stealing/weapons/ToggleAbility_WP.h"
#include "games/base_stealing/weapons/TrapHitbox.h"
#include "games/base_stealing/weapons/WeaponTemplate.h"
#include "games/base_stealing/weapons/WebSlinger_WP.h"

// All weapons of the game. What they cost stands in assets/data/heist_weapons.json.

namespace {

// In the fist of a bent right arm, away from the face.
constexpr Vec3 kInFist{0, -0.03f, 0.02f}, kUpright{112, 0, -52};

// Both coils share name and pose; the class decides what they do, the model how they look.
template <class Coil>
BaseWeapon& AddCoil(const char* model) {
  return Add<Coil>("Coil", {.model = model, .at = kInFist, .turn = {105, 0, -48}});
}

// Handed to the trap weapon as a function, so building the weapon doesn't yet put a hitbox into
// the world.
Object& AddTrap() { return Add<TrapHitbox>("Trap", {}).object(); }

}  // namespace

WEAPON(slap_hand) {
  auto& hand = Add<Slapper_WP>("Slap hand", {.model = "slap-hand", .at = kInFist, .turn = kUpright, .cooldown = 0.9f});
  // The hitbox script is dereferenced at once, so Add must already have made it.
  hand.m_hitboxScript->m_hitboxStats = {.m_hitDir = {0, 0.5f, 0}, .m_hitForce = 8, .m_stunTime = 1.5f};
  return hand;
}

WEAPON(hammer) {
  auto& hammer = Add<Hammer_WP>("Hammer", {.model = "hammer", .at = kInFist, .turn = kUpright, .cooldown = 3});
  hammer.m_hitboxScript->m_hitboxStats = {.m_hitDir = {0, 1, 0}, .m_hitForce = 10, .m_stunTime = 3};
  hammer.m_weaponAudio = "land";
  return hammer;
}

WEAPON(ray) {
  auto& ray = Add<ParticleHit_WP>("Ray", {.model = "ray-gun", .at = kInFist, .turn = kUpright, .cooldown = 5});
  ray.m_hitInfo = {.m_hitDir = {0, 0.6f, 0}, .m_hitForce = 9, .m_stunTime = 2.5f};
  ray.m_range = 15;
  ray.m_weaponAudio = "ray";
  return ray;
}

WEAPON(lasso) {
  auto& lasso = Add<WebSlinger_WP>("Lasso", {.model = "lasso", .at = kInFist, .turn = kUpright, .cooldown = 6});
  // The stun time also sets how long the rope holds: WebSlinger_WP lets go half a second before it
  // ends, here after 2 seconds. At its default 5 metres a second the rope's end can travel 10
  // metres by then.
  lasso.m_hitboxStats = {.m_hitDir = {0, 1, 0}, .m_hitForce = 3, .m_stunTime = 2.5f};
  lasso.m_weaponAudio = "whoosh";
  return lasso;
}

WEAPON(stone_mask) {
  auto& mask =
      Add<AreaEffect_WP>("Stone mask", {.model = "stone-mask", .at = kInFist, .turn = kUpright, .cooldown = 12});
  mask.m_range = 6;
  mask.m_weaponAudio = "ray";
  return mask;
}

WEAPON(trap) {
  auto& trap = Add<Creator_WP>("Trap", {.model = "trap-open", .at = kInFist, .turn = kUpright, .cooldown = 1});
  trap.m_creatable = AddTrap;
  trap.m_oneTimeUse = true;
  trap.m_weaponAudio = "plate";
  return trap;
}

WEAPON(bomb) { return Add<BombThrower_WP>("Bomb", {.model = "bomb", .at = kInFist, .turn = kUpright, .cooldown = 1}); }

WEAPON(speed_coil) { return AddCoil<SpeedBoost_WP>("speed-coil"); }
WEAPON(gravity_coil) { return AddCoil<ToggleAbility_WP>("gravity-coil"); }
// Has no pose for the fist, since it is worn on the feet.
WEAPON(carpet) { return Add<FlyingCarpet>("Carpet", {.model = "flying-carpet", .onFeet = true}); }
