/*
 * Puts the shadow at the character's feet while it stands firmly, else where a ray downwards meets
 * something. The figure casts its own shadow only while it stands.
 */
#include "characters/moving/LandingSpot.h"

#include "characters/Layers.h"
#include "characters/moving/Ragdoll.h"
#include "engine/physics/Physics.h"

void LandingSpot::Wake() {
  m_motor = object().FindInParents<CharacterMotor>();
  m_figure = m_motor->object().FindBelow<Figure>();
}

void LandingSpot::LateFrame() {
  if (m_figure) m_figure->SetCastsShadow(m_motor->StableOnGround());
  const Vec3 feet = m_motor->transform().Position();
  HitPoint ground{.point = feet, .normal = m_motor->Ground().normal};
  m_hasGround = true;
  if (!m_motor->Running() || !m_motor->StableOnGround()) {
    constexpr float kFarthest = 15, kStep = 0.3f;
    const LayerMask all = LayerMask::All().Without(kCharacterLayer).Without(kLimbLayer);
    // Starting 0.3 above the feet, it still hits ground that is level with them; it ends 14.7
    // below them.
    const auto below = Physics::Raycast(feet + kUp * kStep, -kUp, kFarthest, all);
    m_hasGround = below.has_value();
    ground = below.value_or(HitPoint{.point = feet - kUp * kFarthest});
  }
  transform().Place(ground.point, FromTo(kUp, ground.normal));
}
