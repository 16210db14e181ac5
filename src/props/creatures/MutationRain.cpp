/*
 * Builds the mutation zone with its column, trigger and falling drops, and hands it the places,
 * the creatures and the notices it works with.
 */
#include "props/creatures/MutationRain.h"

#include "engine/effects/Particles.h"

MutationZone& AddMutationRain(PlinthBrainrot_DataController& creatures, G67_NotifyManager& notices,
                              const std::vector<Vec3>& places) {
  auto& rain = Add<MutationZone>("Mutation rain");
  // Made before anything goes inside the rain: as its children, the places would move along
  // whenever the rain itself is moved.
  for (const Vec3 place : places)
    rain.m_spawnLocations.emplace_back(AddObject("Rains here", {.at = place}).transform());
  const Inside inside(rain);
  auto& column = Add<MeshRenderer>("Column", {.at = {0, 3, 0}});
  column.Show(Shapes::Cylinder(3, 6, 0.1f, 20), Colours::Violet.WithAlpha(0.25f)).SetCastsShadow(false);
  rain.m_collider = rain.With<BoxCollider>();
  rain.m_collider->SetSize({5, 6, 5});
  rain.m_collider->SetTrigger();
  rain.m_renderer = column;
  rain.m_particle = Add<Particles>("Drops", {.effect = "rain", .at = {0, 6, 0}, .plays = true}).object();
  rain.Controller = creatures;
  rain.NotifyManager = notices;
  return rain;
}
