/*
 * An endless tween of an angle writes m_goal, and the Mover fetches it through UpdateMovement
 * together with the position held since Begin.
 */
#include "gameplay/machines/RotatingPlatform.h"

#include "engine/objects/Object.h"
#include "engine/time/Tween.h"

void RotatingPlatform::Begin() {
  m_position = Position();
  m_goal = transform().Rotation();
  object().GetOrAdd<Mover>().SetController(this);
  const auto turn = [this, base = m_goal, axis = Normalized(m_rotateAround)](float angle) {
    // Reckoned from the first rotation, so rounding errors don't add up from step to step. The
    // angle may grow on and on; fmod turns 450 into 90.
    m_goal = base * AngleAxis(std::fmod(angle, 360.0f), axis);
  };
  m_motion = Tween(*this, 0, m_rotateAngle, turn)
                 .For(m_rotateTime)
                 .Ease(m_rotateEase)
                 .Repeat(kEndless, Cycle::Onward)
                 .RestAfterEachCycle(m_startDelay)
                 .InSteps();
}

void RotatingPlatform::UpdateMovement(Vec3& position, Quat& rotation, float) {
  position = m_position;
  rotation = m_goal;
}
