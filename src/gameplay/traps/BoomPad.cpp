/*
 * Somebody who can be slapped sets it off; Explode then gathers all such within its radius and
 * throws them away from the pad.
 */
#include "gameplay/traps/BoomPad.h"

#include "characters/ComponentRegistry.h"
#include "engine/physics/Physics.h"

void BoomPad::Came(Collider& who) {
  if (IsUsed() || !ComponentRegistry::FindSlappable(who)) return;
  // Comes first, so that a touch caused by the slaps finds the pad used.
  UseUp();
  Explode();
}

void BoomPad::Explode() const {
  constexpr float kAtEdge = 0.4f;    // of the strength
  std::vector<Ref<Slappable>> near;  // a slap may add and remove colliders
  for (Collider* other : Physics::Overlapping(Position(), ExplosionRadius))
    if (Slappable* slappable = ComponentRegistry::FindSlappable(*other)) near.emplace_back(*slappable);
  for (const auto& slappable : near) {
    if (!slappable) continue;
    const Vec3 away = slappable->Position() - Position();
    // At 2 of 4 metres the factor is 0.7, so 18 becomes 12.6.
    const float strength = HitStrength * Lerp(1, kAtEdge, Length(away) / ExplosionRadius);
    // Normalized again after the upward part is added, which so changes the direction but not the
    // strength.
    slappable->TrySlap(Normalized(Normalized(away) + kUp * UpwardBias) * strength);
  }
}
