/*
 * Moves the cup ahead of each jump and collects it when his height passes the cup's.
 */
#include "games/space/SpaceCup.h"

void SpaceCup::Begin() {
  m_jump->OnStateChanged().Add(*this, [this](bool jumps) {
    if (!jumps) return;
    const auto& jumper = m_jump->Get<CharacterMotor>();
    const Vec3 above = jumper.Position() + Normalized(Flat(jumper.BaseVelocity())) * SpaceJumpState::kFliesAhead;
    transform().SetPosition({above.x, Position().y, above.z});
  });
}

void SpaceCup::PhysicsStep() {
  // Comparing two steps catches a jump from 90 to 110 past a cup at 100.
  const float now = m_jump->Get<CharacterMotor>().Position().y, before = std::exchange(m_before, now);
  if (m_jump->StateActive() && before < Position().y && now >= Position().y) Get<CupPickup>().Collect();
}
