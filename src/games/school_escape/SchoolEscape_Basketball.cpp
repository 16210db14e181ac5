/*
 * Takes the ball through its rounds: the shelf hands it over with Take, Throw turns it from a
 * kinematic child of the hand into a free body, and a hit or the end of lifeTime goes through
 * EndBall back to the shelf. Whether the object is active, together with m_thrown, tells lying,
 * held and flying apart.
 */
#include "games/school_escape/SchoolEscape_Basketball.h"

#include "characters/player/PlayerView.h"
#include "core/ParticleManager.h"
#include "core/sound/AudioManager.h"
#include "engine/physics/Physics.h"
#include "engine/physics/SphereCollider.h"
#include "engine/time/Time.h"

void SchoolEscape_BasketballShelf::Interact() {
  if (hasBall) return;
  InteractObj::Interact();
  hasBall = true;
  m_shown->SetActive(false);
  _triggerBox->object().SetActive(false);
  sceneBall->Take();
}

void SchoolEscape_BasketballShelf::TakeBack() {
  hasBall = false;
  m_shown->SetActive(true);
  _triggerBox->object().SetActive(true);
}

void SchoolEscape_BallTarget::RegisterHit() {
  if (waypointWait) waypointWait->SetCanMove(true);
  onBallHit.Raise();
}

void SchoolEscape_Basketball::Take() {
  m_flown = 0;
  m_thrown = false;
  Get<Body>().SetKinematic();
  Get<SphereCollider>().Enable(false);  // it may be in the hoop already before he throws it
  object().SetParent(m_hand.Get(), Keep::LocalPlace);
  transform().SetLocalPosition(m_inHand.at);
  transform().SetLocalEulerAngles(m_inHand.turn);
  Get<Trail>().Emit(false);
  object().SetActive(true);
  OnTaken.Raise();
  // Cleared before LookAtTarget, or a view that has changed since the last round would count as
  // turned by him, and he would get no aim.
  m_shown.reset();
  LookAtTarget();
}

bool SchoolEscape_Basketball::HasTurned() const {
  const PlayerView& view = *PlayerView::Instance;
  // Comparing exactly is right here: m_shown holds the very values that LookAtTarget wrote, so
  // whatever else changes the view ends its help for this round.
  return m_shown && *m_shown != Vec2(view.m_pitch, view.m_yaw);
}

Vec3 SchoolEscape_Basketball::WayToTarget(Vec3 from) const {
  const Vec3 way = m_aim - from;
  // The time for the straight way at full speed. 15 metres at 30 a second take 0.5 seconds, so it
  // aims higher by 0.125 times gravity.
  const float seconds = Length(way) / throwForce;
  return way - Physics::kGravity * (0.5f * seconds * seconds);  // it drops meanwhile
}

void SchoolEscape_Basketball::LookAtTarget() {
  if (HasTurned()) return;
  PlayerView& view = *PlayerView::Instance;
  const Vec3 look = EulerAngles(LookRotation(WayToTarget(view.m_target->Position() + view.m_offset)));
  const Vec2 shown{std::max(DeltaAngle(0, look.x), view.m_lowest), look.y};
  // Who runs on below it would be turned to and fro.
  if (m_shown && (shown.x == view.m_lowest || std::abs(DeltaAngle(m_shown->y, shown.y)) > 90)) return;
  m_shown = shown;
  view.m_pitch = m_shown->x;
  view.m_yaw = m_shown->y;
}

void SchoolEscape_Basketball::Throw() {
  if (!IsHeld()) return;
  m_thrown = true;
  object().SetParent(nullptr);
  auto& shape = Get<SphereCollider>();
  const Transform& eyes = m_hand->transform();
  // Who stands close to a wall holds it into that.
  const Vec3 reach = transform().Position() - eyes.Position();
  const auto wall = Physics::SphereCast(eyes.Position(), shape.Radius(), reach, Length(reach),
                                        LayerMask::All().Without(object().layer()));
  if (wall) transform().SetPosition(eyes.Position() + Normalized(reach) * wall->distance);
  // His hands are beside his eyes: from right below the star it would fly past what he looks at.
  const Vec3 way = HasTurned() ? eyes.Forward() * Distance(eyes.Position(), m_aim) : WayToTarget(eyes.Position());
  shape.Enable();
  auto& body = Get<Body>();
  body.SetKinematic(false);
  // From the ball, not from the eyes, to the point chosen above, so that its way meets his line of
  // sight there.
  body.Push(Normalized(eyes.Position() + way - transform().Position()) * throwForce);
  Get<Trail>().Emit();
  AudioManager::Play("whoosh");
}

void SchoolEscape_Basketball::Frame() {
  if (IsHeld()) LookAtTarget();
  // The clock runs only in flight: while he holds the ball, the first half of the condition
  // returns before anything is added.
  if (!m_thrown || (m_flown += Time::Delta()) < lifeTime) return;
  EndBall();
  AudioManager::Play("ball-missed");
}

void SchoolEscape_Basketball::TriggerEntered(Collider& other) {
  auto* target = other.Find<SchoolEscape_BallTarget>();
  if (!m_thrown || !target) return;
  // Ended before the hit is reported: m_thrown is off by then, so a second trigger cannot score
  // again with the same throw.
  EndBall();
  target->RegisterHit();
  AudioManager::Play("ball-scores");
  if (ParticleManager::Instance) ParticleManager::Instance->PlayConfetti();
}

void SchoolEscape_Basketball::ContactBegan(Collider&) {
  if (m_thrown) AudioManager::Play("ball-bounces");
}

void SchoolEscape_Basketball::EndBall() {
  // A second call does nothing, so the shelf gets the ball back and OnEnded is raised once per
  // round.
  if (!object().ActiveSelf()) return;
  m_thrown = false;
  object().SetActive(false);
  shelf->TakeBack();
  OnEnded.Raise();
}
