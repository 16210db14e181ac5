#include "games/space/SpaceCup.h"

#include "gameplay/climbing/ClimbFallState.h"

void SpaceCup::Begin() {
  m_jump->OnStateChanged().Add(*this, [this](bool jumps) {
    if (!jumps) return;
    const auto& jumper = m_jump->Get<CharacterMotor>();
    const Vec3 above = jumper.Position() + Normalized(Flat(jumper.BaseVelocity())) * SpaceJumpState::kFliesAhead;
    transform().SetPosition({above.x, Position().y, above.z});
  });
  m_jump->Get<ClimbFallState>().OnGroundHitEvent.Add(*this, [this] { Get<CupPickup>().EnableCollider(true); });
}

void SpaceCup::PhysicsStep() {
  const float now = m_jump->Get<CharacterMotor>().Position().y, before = std::exchange(m_before, now);
  if (m_jump->StateActive() && before < Position().y && now >= Position().y) Get<CupPickup>().Collect();
}
