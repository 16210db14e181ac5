/*
 * Moves a bot by tweens and keeps the animator's speed and grounded values in step. Travel and
 * turning act on the parent transform, hopping only on the skin, so a hop can run while the bot
 * travels. Separate handles hold the motion, turn and hop, so that one can be replaced without
 * ending the others; turns along a path belong to the motion. The returned handles let a caller
 * wait for the end.
 */
#include "characters/bots/SimpleAIMovementComponent.h"

#include "engine/time/Sequence.h"

namespace {

constexpr NameId kSpeed = "speed", kGrounded = "grounded";
constexpr float kNear = 0.1f;  // not worth a step or a turn
constexpr float kTurnSeconds = 0.5f;
constexpr float kHopHeight = 1.8f, kHopSeconds = 0.4f;  // up, and as long down

}  // namespace

TweenHandle SimpleAIMovementComponent::MoveTo(Vec3 point, float speed) {
  m_anim.Set(kGrounded, true);
  const Vec3 from = m_parentTransform->Position();
  return MoveBetween(from, {point.x, from.y, point.z}, speed);
}

TweenHandle SimpleAIMovementComponent::MoveBetween(Vec3 from, Vec3 to, float speed) {
  m_motionHandle.Stop();
  LookTowards(to, true);
  const auto arrive = [animator = m_anim] { animator.Set(kSpeed, 0); };
  // Already there: the animator is set to standing here, since no tween will run to call arrive,
  // and the caller gets the stopped handle.
  if (Distance(m_parentTransform->Position(), to) < kNear) {
    arrive();
    return m_motionHandle;
  }
  m_anim.Set(kSpeed, m_moveSpeed);
  m_motionHandle = Tween(*m_parentTransform)
                       .MoveTo(to)
                       .From(from)
                       .AtSpeed(speed < 0 ? m_moveSpeed : speed)
                       .Ease(Ease::Linear)
                       .OnDone(arrive);
  return m_motionHandle;
}

TweenHandle SimpleAIMovementComponent::FollowPath(std::span<const Vec3> points, float speed) {
  StopAll();
  m_anim.Set(kGrounded, true);
  m_anim.Set(kSpeed, speed);
  Transform& bot = *m_parentTransform;
  // Takes the height of the first point at once, so the first leg is level.
  if (!points.empty()) bot.SetPosition({bot.Position().x, points.front().y, bot.Position().z});

  Sequence path(bot);
  Vec3 from = bot.Position();
  for (const Vec3 point : points) {
    path.Then(Tween(bot).MoveTo(point).AtSpeed(speed).Ease(Ease::Linear));
    // Turns run beside the leg they belong to; a leg that goes almost straight up or down has no
    // heading to turn to.
    if (const Vec3 leg = Flat(point - from); Length(leg) >= kNear)
      path.With(Tween(bot).TurnTo(LookRotation(leg)).For(kTurnSeconds));
    from = point;
  }
  path.Then([animator = m_anim] { animator.Set(kSpeed, 0); });
  m_motionHandle = path;
  return m_motionHandle;
}

void SimpleAIMovementComponent::LookTowards(Vec3 point, bool planar) {
  Vec3 direction = point - m_parentTransform->Position();
  if (planar) direction.y = 0;
  if (Length(direction) < kNear) return;
  m_rotateHandle.Stop();
  m_rotateHandle = Tween(*m_parentTransform).TurnTo(LookRotation(direction)).For(kTurnSeconds);
}

TweenHandle SimpleAIMovementComponent::Hop() {
  m_jumpHandle.Stop();
  m_anim.Set(kGrounded, false);
  // From(0) lets a hop that interrupts another start on the ground again.
  m_jumpHandle = Sequence(*m_skin)
                     .Then(Tween(*m_skin).MoveLocalTo(Axis::Y, kHopHeight).From(0).For(kHopSeconds).Ease(Ease::OutQuad))
                     .Then(Tween(*m_skin).MoveLocalTo(Axis::Y, 0).For(kHopSeconds).Ease(Ease::InQuad))
                     .Then([animator = m_anim] { animator.Set(kGrounded, true); });
  return m_jumpHandle;
}

void SimpleAIMovementComponent::StopAll() {
  m_motionHandle.Stop();
  m_rotateHandle.Stop();
  m_jumpHandle.Complete();  // nobody is left hanging in the air
  m_anim.Set(kSpeed, 0);
}
