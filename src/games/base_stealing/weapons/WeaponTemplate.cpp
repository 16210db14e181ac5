/*
 * Maps the names of weapons to the functions that build them. The WEAPON macro fills the map
 * through Register, and Make and ReadData look names up in it.
 */
#include "games/base_stealing/weapons/WeaponTemplate.h"

#include "engine/data/DataPlace.h"
#include "games/base_stealing/weapons/BaseWeapon.h"

#include <map>

namespace {
// Made at the first call, so registrations during static initialisation find it in whatever order
// the source files get their turn.
std::map<std::string, WeaponTemplate::Builder>& All() {
  static std::map<std::string, WeaponTemplate::Builder> all;
  return all;
}
}  // namespace

// A name that is taken keeps its first builder, and the result is false.
bool WeaponTemplate::Register(std::string name, Builder build) { return All().emplace(std::move(name), build).second; }

bool WeaponTemplate::Exists(const std::string& name) { return All().contains(name); }

BaseWeapon& WeaponTemplate::Make() const {
  const auto found = All().find(m_weaponName);
  if (found == All().end()) throw std::logic_error(fmt::format("there is no weapon '{}'", m_weaponName));
  const Building building;
  BaseWeapon& weapon = found->second();
  weapon.m_weaponName = m_weaponName;
  return weapon;
}

void ReadData(const DataPlace& place, WeaponTemplate& weapon) {
  if (!WeaponTemplate::Exists(place.Text())) place.Fail("there is no weapon '" + place.Text() + "'");
  weapon = WeaponTemplate(place.Text());
}
