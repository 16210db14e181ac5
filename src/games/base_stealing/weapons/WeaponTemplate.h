#pragma once

#include "engine/scenes/Scene.h"

#include <string>

class BaseWeapon;
class DataPlace;

// A kind of weapon, of which any number can be made. Its name is its key everywhere: in code, data, shops and bags.
//
//   WEAPON(hammer) { return Add<Hammer_WP>("Hammer", {.model = "hammer", .cooldown = 3}); }
#define WEAPON(name)                                                                       \
  static BaseWeapon& BuildWeapon_##name();                                                 \
  static const bool g_weapon_##name = WeaponTemplate::Register(#name, BuildWeapon_##name); \
  static BaseWeapon& BuildWeapon_##name()

class WeaponTemplate {
 public:
  using Builder = BaseWeapon& (*)();
  static bool Register(std::string name, Builder build);
  static bool Exists(const std::string& name);

  WeaponTemplate() = default;  // none
  WeaponTemplate(std::string name) : m_weaponName(std::move(name)) {}
  WeaponTemplate(const char* name) : m_weaponName(name) {}

  std::string m_weaponName;

  explicit operator bool() const { return !m_weaponName.empty(); }
  auto operator<=>(const WeaponTemplate&) const = default;

  BaseWeapon& Make() const;  // a new one, that nobody has
};

void ReadData(const DataPlace& place, WeaponTemplate& weapon);
