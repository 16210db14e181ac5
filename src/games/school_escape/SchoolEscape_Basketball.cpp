#include "games/school_escape/SchoolEscape_Basketball.h"

#include "characters/player/PlayerView.h"
#include "core/ParticleManager.h"
#include "core/sound/AudioManager.h"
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
  m_shown.reset();
  LookAtTarget();
}

void SchoolEscape_Basketball::LookAtTarget() {
  PlayerView& view = *PlayerView::Instance;
  if (m_shown && *m_shown != Vec2(view.m_pitch, view.m_yaw)) return;
  const Vec3 way = EulerAngles(LookRotation(m_aim - view.m_target->Position() - view.m_offset));
  m_shown = {DeltaAngle(0, way.x), way.y};
  view.m_pitch = m_shown->x;
  view.m_yaw = m_shown->y;
}

void SchoolEscape_Basketball::Throw() {
  if (!IsHeld()) return;
  m_thrown = true;
  object().SetParent(nullptr);
  // Who stands below it holds the ball past it already, or into the wall.
  constexpr float kBelow = 1.5f;
  const Vec3 eyes = m_hand->transform().Position(), way = m_aim - eyes;
  const bool isBelow = Length(Flat(way)) < kBelow;
  if (isBelow) transform().SetPosition(eyes);
  const Vec3 ahead = isBelow ? Normalized(way) : m_hand->transform().Forward();
  Get<SphereCollider>().Enable();
  auto& body = Get<Body>();
  body.SetKinematic(false);
  body.Push(ahead * throwForce);
  Get<Trail>().Emit();
  AudioManager::Play("whoosh");
}

void SchoolEscape_Basketball::Frame() {
  if (IsHeld()) LookAtTarget();
  if (!m_thrown || (m_flown += Time::Delta()) < lifeTime) return;
  EndBall();
  AudioManager::Play("ball-missed");
}

void SchoolEscape_Basketball::TriggerEntered(Collider& other) {
  auto* target = other.Find<SchoolEscape_BallTarget>();
  if (!m_thrown || !target) return;
  EndBall();
  target->RegisterHit();
  AudioManager::Play("ball-scores");
  if (ParticleManager::Instance) ParticleManager::Instance->PlayConfetti();
}

void SchoolEscape_Basketball::ContactBegan(Collider&) {
  if (m_thrown) AudioManager::Play("ball-bounces");
}

void SchoolEscape_Basketball::EndBall() {
  if (!object().ActiveSelf()) return;
  m_thrown = false;
  object().SetActive(false);
  shelf->TakeBack();
  OnEnded.Raise();
}
