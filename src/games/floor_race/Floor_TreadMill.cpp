/*
 * Dresses a Treadmill as the one a runner trains on. Build keeps its belt and sparks for
 * ApplyLevelLook to change, adds a stand point and a trigger that records visitors, and leaves the
 * whole hidden until SetVisible.
 */
#include "games/floor_race/Floor_TreadMill.h"

#include "characters/Layers.h"
#include "engine/physics/BoxCollider.h"
#include "games/floor_race/Floor_SpeedTrainingController.h"
#include "props/Treadmill.h"

namespace {

// From slow to fast runners; the last one stays.
constexpr const char* kSparks[] = {"dust", "dust", "wind", "chips", "sparkle", "stars", "embers", "fire", "magic"};

}  // namespace

void Floor_TreadMill::Build(const Settings&) {
  object().SetLayer(kCharacterLayer);  // racers run through it
  auto& machine = With<Treadmill>();
  machine.Build({.sparks = kSparks[0]});
  m_belt = machine.m_belt;
  m_sparks = machine.m_sparks;
  m_standPoint = AddObject("Stand", {.at = {0, Treadmill::kHeight, 0}}).transform();

  auto& place = Add<BoxCollider>("Place", {.at = {0, 1.2f, 0}, .size = {1.1f, 2.4f, 1.8f}, .trigger = true});
  m_place = place.With<Visitors>();
  object().SetActive(false);
}

void Floor_TreadMill::ApplyLevelLook(int level) {
  m_belt->Values().Set(Property::Texture, Floor_SpeedTrainingController::GetTreadmillTextureOf(level));
  // Levels past the end of the list keep its last effect: level 12 becomes min(12, 8) and shows
  // "magic".
  m_sparks->SetEffect(kSparks[std::min<std::size_t>(static_cast<std::size_t>(level), std::size(kSparks) - 1)]);
}

void Floor_TreadMill::PlaceAt(const Transform& runner) {
  // Only the yaw is taken over, so the belt stays level however the runner leans.
  transform().Place(runner.Position(), Yaw(runner.EulerAngles().y));
}
