/*
 * Defines how each tool is made: its model, its slot, the part of the body that carries it and how
 * it is held. The coils share one function template and the carpets another, so there only the
 * gear class and the model differ. Each definition adds its gear and returns it. The jetpack also
 * gets two flames, and tells the fuel bar when it is put on or taken off.
 */
#include "characters/gear/CarpetGear.h"
#include "characters/gear/FlyingCarpetGear.h"
#include "characters/gear/GearTemplate.h"
#include "characters/gear/GravityCoilGear.h"
#include "characters/gear/HitboxGear.h"
#include "characters/gear/PlainGear.h"
#include "characters/gear/SpeedCoilGear.h"
#include "engine/effects/Particles.h"
#include "gameplay/gear/FuelBarUI.h"

// The tools that several games sell. Their models stand on the hand, or on the ground below the feet.

namespace {

// Held in the fist of a bent arm, away from the face.
constexpr Vec3 kInFist{0, -0.03f, 0.02f};

template <class Coil>
GearBase& AddCoil(const char* model) {
  auto& coil = Add<Coil>({.model = model,
                          .slot = PlinthSlotType::HAND_LEFT,
                          .bodypart = "left hand",
                          .at = kInFist,
                          .turn = {105, 0, 48},
                          .heldLayer = GearBase::kLeftHandLayer});
  return coil;
}

template <class Carpet>
GearBase& AddCarpet(const char* model) {
  return Add<Carpet>({.model = model, .slot = PlinthSlotType::BODY, .bodypart = "root"});
}

}  // namespace

GEAR(gravity_coil) { return AddCoil<GravityCoilGear>("gravity-coil"); }
GEAR(speed_coil) { return AddCoil<SpeedCoilGear>("speed-coil"); }
GEAR(flying_carpet) { return AddCarpet<FlyingCarpetGear>("flying-carpet"); }
GEAR(sky_carpet) { return AddCarpet<CarpetGear>("sky-carpet"); }

GEAR(slap_hand) {
  return Add<HitboxGear>(
      {.model = "slap-hand", .at = kInFist, .turn = {112, 0, -52}, .heldLayer = GearBase::kRightHandLayer});
}

GEAR(jetpack) {
  auto& jetpack = Add<PlainGear>({.model = "jetpack", .slot = PlinthSlotType::BODY, .bodypart = "back"});
  // From here on things are added to the jetpack's graphic, so the flames stand 0.15 to either
  // side of its own middle.
  const Inside look(jetpack.m_equipGraphic->object());
  for (const float side : {-0.15f, 0.15f})
    Add<Particles>("Flame", {.effect = "jet", .at = {side, -0.34f, -0.18f}, .plays = true});
  jetpack.OnEquipState.Add([](bool worn) {
    // Looked up at each change, so a scene without a fuel bar can have the jetpack too.
    // Search::All is needed because the bar switches its own object off between flights.
    if (auto* fuel = FindInScene<FuelBarUI>(Search::All)) fuel->UseJetpack(worn);
  });
  return jetpack;
}
