#include "games/base_stealing/CustomTrussClimbing.h"

void CustomTrussClimbing::OnExit() {
  PlinthTrussClimbingState::OnExit();
  constexpr float kOntoTop = 3;  // metres a second
  const Vec3 forward = m_motor->Forward();
  const float ahead = dot(m_motor->BaseVelocity(), forward);  // over the top, or back from the truss in a jump
  if (ahead > 0) m_motor->SetBaseVelocity(forward * kOntoTop);
  if (ahead >= 0) return;
  const Vec3 asked = MoveInput();
  const Vec3 way = Normalized(Flat(SquaredLength(asked) > 0.01f ? asked : m_inputHolder->LookForwardPlanar));
  m_motor->SetBaseVelocity(way * jumpVelocity);
  if (way != kZero) m_motor->SetRotation(LookRotation(way));
}
