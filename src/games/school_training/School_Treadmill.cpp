/*
 * Builds a treadmill that trains stamina and shows by its belt and sparks whether it is in use.
 * Build() keeps the belt and the sparks, which Move() then changes.
 */
#include "games/school_training/School_Treadmill.h"

#include "engine/physics/BoxCollider.h"
#include "props/Treadmill.h"

namespace {
constexpr const char* kSparks[] = {"dust", "sparkle"};  // of the fast, and of the fastest
}

void School_Treadmill::Build(const Settings& settings) {
  School_BaseTraining::Build(settings, "Train stamina");
  _disIndicator = 3;
  rsType = School_RsType::Energy;
  trainingPos = AddObject("Stand", {.at = {0, Treadmill::kHeight, 0}}).transform();
  auto& machine = With<Treadmill>();
  machine.Build({.sparks = kSparks[0]});
  treadmillMainRenderer = machine.m_belt;
  treadmillMainRenderer->SetMaterial(Material::Make({.texture = Textures::Arrows(Colours::White, Colours::Teal)}));
  treadmillParticle = machine.m_sparks;
  // Off until Move() is told of a tier.
  treadmillParticle->object().SetActive(false);
  auto& place = Add<BoxCollider>("Place", {.at = {0, 1.2f, 0}, .size = {1.1f, 2.4f, 1.8f}, .trigger = true});
  machineTrigger = place.With<Visitors>();
}

void School_Treadmill::Move(bool moves, int tier) {
  constexpr float kBelt = 3;  // textures a second
  // At a shown pace of 1.5 the belt scrolls 4.5 textures a second.
  treadmillMainRenderer->OwnMaterial().scroll = {0, moves ? kBelt * ShownPace() : 0};
  treadmillParticle->object().SetActive(moves && tier >= 0);
  // Tier 0 gives dust, 1 and above sparkle. A negative tier has to stay out, as the cast would
  // make it a huge number.
  if (tier >= 0)
    treadmillParticle->SetEffect(
        kSparks[std::min<std::size_t>(static_cast<std::size_t>(tier), std::size(kSparks) - 1)]);
}
