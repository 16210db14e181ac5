/*
 * Tells a fetching bot whether a wave is too near, and finds it a spot beside a spawn zone to wait
 * in.
 */
#include "games/tsunami/TB_GetBrainrotState.h"

#include "characters/Layers.h"
#include "engine/maths/Random.h"
#include "engine/physics/Physics.h"
#include "gameplay/waves/GTS_TsunamiPool.h"

bool TB_GetBrainrotState::IsSafe() const {
  return std::ranges::none_of(GTS_TsunamiPool::Instance->m_activeTsunamis, [this](const auto& wave) {
    // Waves roll towards greater z, so one that has passed gives a negative number and no longer
    // counts.
    const float ahead = Position().z - wave->Position().z;
    return ahead > 0 && ahead <= kDanger;
  });
}

// On the floor of the ditch before it.
Vec3 TB_GetBrainrotState::SafePlace(int zone) const {
  constexpr float kAside = 10;
  const Bounds box = StockedField::Instance->m_spawnZones[static_cast<std::size_t>(zone)]->m_zone->WorldBounds();
  const Vec3 above{Random::Between(box.min.x + kAside, box.max.x - kAside), box.max.y + 1,
                   box.max.z + Random::Between(1.0f, 1.5f)};
  // Characters are left out, or the ray could stop on someone's head; without a hit the point in
  // the air is used.
  const auto ground = Physics::Raycast(above, -kUp, kInfinity, LayerMask::All().Without(kCharacterLayer));
  return ground ? ground->point : above;
}
