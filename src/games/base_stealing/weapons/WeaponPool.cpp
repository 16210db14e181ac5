/*
 * Lends weapons out and takes them back, so that one which was used before can serve again.
 * AttachWeapon gets its weapon from Take, which prefers an idle one of the same name and otherwise
 * has the template make it; ReturnWeapon closes the circle.
 */
#include "games/base_stealing/weapons/WeaponPool.h"

#include "engine/events/PerScene.h"

WeaponPool& WeaponPool::Instance() {
  static PerScene<Ref<WeaponPool>> pool;
  if (!*pool) *pool = Add<WeaponPool>("Weapon pool");
  return **pool;
}

BaseWeapon& WeaponPool::Take(const WeaponTemplate& weapon) {
  auto& idle = Instance().m_idle;
  const auto found = std::ranges::find_if(
      idle, [&weapon](const Ref<BaseWeapon>& other) { return other && other->m_weaponName == weapon.m_weaponName; });
  if (found == idle.end()) return weapon.Make();
  BaseWeapon& taken = **found;
  // The weapon itself lives on; its entry goes, so that nobody else is given it.
  idle.erase(found);
  return taken;
}

BaseWeapon* WeaponPool::AttachWeapon(const WeaponTemplate& weapon, WeaponController& controller) {
  if (controller.HasWeapon(weapon.m_weaponName)) return nullptr;
  BaseWeapon& taken = Take(weapon);
  taken.object().SetParent(&controller.object());
  taken.transform().SetLocalPosition(kZero);
  taken.transform().SetLocalRotation(kNoRotation);
  controller.AddWeapon(taken);
  taken.object().SetActive(true);
  return &taken;
}

void WeaponPool::ReturnWeapon(BaseWeapon& weapon) {
  WeaponPool& pool = Instance();
  // Returned twice, a weapon would be listed twice and could be handed to two owners.
  if (std::ranges::find(pool.m_idle, &weapon) != pool.m_idle.end()) return;
  weapon.ResetWeapon();
  weapon.object().SetActive(false);
  weapon.object().SetParent(&pool.object());
  pool.m_idle.emplace_back(weapon);
}
