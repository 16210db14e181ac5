/*
 * Runs an endless sequence: the ball falls, rolls while it spins, jumps back and waits.
 */
#include "collections/widgets/BallFallRollLoop.h"

#include "engine/time/Sequence.h"

void BallFallRollLoop::Play() {
  m_sequence.Stop();
  Transform& ball = *m_targetTransform;
  // Without this, a run that was stopped midway would shift the next start.
  ball.SetLocalPosition(kZero);
  // The middle of the ball stops a radius above the ground: 3 - 0.5 = 2.5 below the start.
  const Vec3 start = ball.Position(), ground = start - kUp * (m_fallDistance - m_ballRadius);
  m_sequence = Sequence(*this)
                   .Then(Tween(ball).MoveTo(ground).From(start).For(m_fallDuration).Ease(m_fallEase))
                   .Then(Tween(ball).MoveTo(ground + m_rollDiff).From(ground).For(m_rollDuration).Ease(m_rollEase))
                   .With(Tween(ball).Spin(kRight, m_spins * 360).For(m_rollDuration).Ease(m_spinEase))
                   .Then([ball = Ref(ball), start] { ball->SetPosition(start); })
                   .Wait(m_delay)
                   .Repeat(kEndless);
}
