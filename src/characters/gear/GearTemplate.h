#pragma once

#include "characters/gear/GearBase.h"

// A kind of gear, of which any number can be made. It has a name, for code and data:
//
//   GEAR(speed_coil) {
//     return Add<SpeedCoilGear>({.model = "speed-coil", .slot = PlinthSlotType::HAND_LEFT, .bodypart = "left hand"});
//   }
#define GEAR(name)                                                                    \
  static GearBase& BuildGear_##name();                                                \
  static const bool g_gear_##name = GearTemplate::Register(#name, BuildGear_##name); \
  static GearBase& BuildGear_##name()

class GearTemplate {
 public:
  using Builder = GearBase& (*)();
  static bool Register(std::string name, Builder build);
  static bool Exists(const std::string& name);

  GearTemplate() = default;  // none
  GearTemplate(std::string name) : m_name(std::move(name)) {}
  GearTemplate(const char* name) : m_name(name) {}

  const std::string& Name() const { return m_name; }
  explicit operator bool() const { return !m_name.empty(); }
  auto operator<=>(const GearTemplate&) const = default;

  GearBase& Make(GearController& controller) const;  // below it, and attached

 private:
  std::string m_name;
};

void ReadData(const DataPlace& place, GearTemplate& gear);
