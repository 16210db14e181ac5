/*
 * An endless sequence writes m_goal, and the Mover asks for it through UpdateMovement. The
 * platform doesn't set its own transform here.
 */
#include "gameplay/machines/MovingPlatform.h"

#include "engine/objects/Object.h"
#include "engine/time/Sequence.h"

void MovingPlatform::Begin() {
  const Vec3 from = m_useSelfAsStart || !m_start ? Position() : m_start->Position();
  const Vec3 to = m_useOffset || !m_end ? from + m_offset : m_end->Position();
  // Holds the platform where it stands until the sequence first writes a goal.
  m_goal = Position();
  m_rotation = transform().Rotation();
  object().GetOrAdd<Mover>().SetController(this);

  // The speed is a mean over the way, whatever the easing: 12 metres at 3 take 4 seconds.
  const float seconds = Distance(from, to) / m_moveSpeed;
  const auto leg = [this, seconds](Vec3 start, Vec3 end) {
    return Tween(*this, start, end, [this](Vec3 at) { m_goal = at; }).For(seconds).Ease(m_moveEase);
  };
  m_motion = Sequence(*this)
                 .Then(leg(from, to))
                 .Wait(m_waitTime)
                 .Then(leg(to, from))
                 .Wait(m_waitTime)
                 .Delay(m_startDelay)
                 .Repeat(kEndless)
                 .InSteps();
}

void MovingPlatform::UpdateMovement(Vec3& position, Quat& rotation, float) {
  position = m_goal;
  rotation = m_rotation;
}
