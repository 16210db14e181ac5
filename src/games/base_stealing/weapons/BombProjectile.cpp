/*
 * Runs a lit bomb from its first tick to the explosion. TurnedOn finds the weapon and its holder
 * among the parents and starts Burn, while ActorEntered may pass the weapon on through GoTo, which
 * doesn't start the count anew. m_owningWP tells who has it now; LeaveHolder empties it, and that
 * marks the bomb as done with for the calls that come after.
 */
#include "games/base_stealing/weapons/BombProjectile.h"

#include "core/sound/AudioManager.h"
#include "engine/graphics/View.h"
#include "engine/time/Time.h"
#include "games/base_stealing/Pilferix_EffectManager.h"
#include "games/base_stealing/weapons/WeaponPool.h"

void BombProjectile::TurnedOn() {
  m_weaponComponent = object().FindInParents<BaseWeapon>();
  m_owningWP = object().FindInParents<WeaponController>();
  m_owningWP->SetSwitchLock(false);
  m_passableFrom = 0;
  Start(Burn());
}

Routine BombProjectile::Burn() {
  for (int tick = 0; tick < kTicks; ++tick) {
    co_await Seconds(1);
    PlayNearby(m_tickSound);
  }
  Explode();
}

void BombProjectile::ActorEntered(CharacterMotor& actor) {
  auto* taker = actor.Find<WeaponController>();
  // Its own holder doesn't count, nor does anyone during the short rest after a jump.
  if (!taker || !m_owningWP || m_owningWP == taker || Time::Now() < m_passableFrom) return;
  if (!taker->HasWeapon(m_weaponComponent->m_weaponName)) GoTo(*taker);
}

void BombProjectile::GoTo(WeaponController& holder) {
  constexpr float kRest = 0.3f;  // else it would bounce straight back
  // The old holder has to drop the weapon before the new one gets it, and m_owningWP is empty in
  // between.
  LeaveHolder();
  Object& weapon = m_weaponComponent->object();
  weapon.SetParent(&holder.object());
  weapon.transform().SetLocalPosition(kZero);
  weapon.transform().SetLocalRotation(kNoRotation);
  holder.AddWeapon(*m_weaponComponent);
  holder.HoldFast(*m_weaponComponent);  // also thieves, who have no hand free
  holder.SetSwitchLock(false);
  m_owningWP = holder;
  m_passableFrom = Time::Now() + kRest;
}

void BombProjectile::LeaveHolder() {
  // Emptied before the drop, so if that switches the bomb off, TurnedOff finds no holder and
  // doesn't ask for GoOut again.
  const Ref<WeaponController> holder = std::exchange(m_owningWP, nullptr);
  if (!holder) return;
  holder->SetSwitchLock(true);
  holder->DropWeapon(*m_weaponComponent);
}

void BombProjectile::Explode() {
  // Kept here because GoOut empties m_owningWP, and the hit comes only after the weapon has gone
  // back to the pool.
  const Ref<WeaponController> holder = m_owningWP;
  PlayNearby(m_explodeSound);
  Pilferix_EffectManager::PlayAt(Position(), &Pilferix_EffectManager::m_explosionParticle);
  GoOut();
  m_hitInfo.m_owningActor = holder->Find<CharacterMotor>();
  holder->Get<HitTarget>().Hit(m_hitInfo);
}

void BombProjectile::GoOut() {
  LeaveHolder();
  object().SetActive(false);
  WeaponPool::ReturnWeapon(*m_weaponComponent);
}

// Together with whoever held it: he comes back without it.
void BombProjectile::TurnedOff() {
  // After GoOut there is no holder, so the usual end asks for nothing more. Otherwise the return
  // is put off, not done in the midst of the switching off.
  if (m_owningWP) After(0, &BombProjectile::GoOut);
}

void BombProjectile::PlayNearby(SoundClip clip) const {
  constexpr float kHeard = 20;
  if (Distance(View::Current().position, Position()) < kHeard) AudioManager::Play(clip);
}
