/*
 * Moves the owner of a house between two states: watching visitors and chasing one. Rotate turns
 * his body towards a target, while LateFrame aims head and pupils in either state. Chase runs as a
 * routine from the outcry to the slap, then waits until CallOff names his home, and Vanish puts
 * him back there. Stop resets what these routines have switched on.
 */
#include "games/boss_base/Boss_Chase.h"

#include "characters/Character.h"
#include "characters/ComponentRegistry.h"
#include "core/sound/AudioManager.h"
#include "engine/cameras/CameraRig.h"
#include "engine/effects/Particles.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"

namespace {

constexpr float kTurnSpeed = 100;  // degrees a second, while he only looks
constexpr float kReach = 3;
constexpr float kFumes = 1.2f;  // seconds that he stands there, empty-handed

// Both the limit of the gaze and the measure for the pupils: at 75 degrees to the side they have
// rolled the full 0.075.
constexpr Vec2 kWidest{75, 35};  // of his gaze
constexpr float kGazeSharpness = 9;
constexpr float kPupils = 0.075f;  // how far they roll

constexpr int kStepsEvery = 4;   // looks
constexpr float kFeltFrom = 16;  // metres
constexpr float kHeavy = 0.35f;

void Say(SoundClip clip, float pitch) { AudioManager::PlayWithPitch(clip, pitch); }

}  // namespace

void Boss_Chase::Wake() {
  m_outcry->SetActive(false);
  ShowAlarm(false);
  // The pupils' place at rest, to which Look adds its offset afresh; adding to their current place
  // would let them wander off.
  m_pupilsAt = m_figure->Part("pupils").transform().LocalPosition();
  agent->Enable(false);
}

void Boss_Chase::ShowAlarm(bool shown) {
  m_alarm->SetActive(shown);
  m_nameTag->SetActive(!shown);
}

// A routine may be cut off at any of its waits, so what it would have tidied up later is undone
// here.
void Boss_Chase::Stop() {
  StopRoutines();
  agent->Enable(false);
  ShowWalking(false);
  m_outcry->SetActive(false);
  ShowAlarm(false);
  m_currentTarget = nullptr;
  m_calledBy = nullptr;
  m_isAfter = false;
}

void Boss_Chase::ReturnTo(const Transform& home) {
  Stop();
  transform().Place(home.Position(), home.Rotation());
  // Raised last: a listener may call StartRotate, which refuses while a chase is running.
  OnBack.Raise();
}

void Boss_Chase::CallOff(const Transform& home) {
  // A running chase isn't broken off here. It sees m_calledBy, ends its loop and brings him home
  // itself.
  if (Chases())
    m_calledBy = home;
  else
    ReturnTo(home);
}

// --- He looks ---

void Boss_Chase::StartRotate(int id) {
  const auto& all = ComponentRegistry::Slappables();
  if (Chases() || id < 0 || id >= static_cast<int>(all.size())) return;
  Stop();
  m_currentTarget = all[static_cast<std::size_t>(id)];
  Start(Rotate());
}

void Boss_Chase::StopRotate(int /*id*/) {
  if (!Chases()) Stop();
}

Routine Boss_Chase::Rotate() {
  while (m_currentTarget) {
    // Height is left out, so that he turns on the spot and doesn't tilt. Straight above or below
    // him there is no direction, and he stays as he is.
    const Vec3 way = Flat(m_currentTarget->Position() - Position());
    if (way != kZero)
      transform().SetRotation(RotateTowards(transform().Rotation(), LookRotation(way), kTurnSpeed * Time::Delta()));
    co_await NextFrame();
  }
}

void Boss_Chase::LateFrame() {
  if (m_figure->Visible()) Look(Time::Delta());
}

// Quicker than he turns: first the pupils, then the head.
void Boss_Chase::Look(float dt) {
  Vec2 wish{0};
  Transform& head = m_figure->Part("head").transform();
  if (m_currentTarget) {
    const Vec3 way = transform().Rotation() * kForward, there = m_currentTarget->Position() + kUp - head.Position();
    // Measured from the body, not from the head, whose own turn would otherwise feed back into the
    // angle.
    wish.x = SignedAngle(way, Flat(there), kUp);
    wish.y = std::atan2(there.y, Length(Flat(there))) * kDegrees;
  }
  wish = glm::clamp(wish, -kWidest, kWidest);
  m_gaze += (wish - m_gaze) * Smoothing(kGazeSharpness, dt);
  if (m_currentTarget) head.SetRotation(transform().Rotation() * Euler(-m_gaze.y, m_gaze.x, 0));
  // Uses the wish and not the smoothed gaze, which is what lets the pupils run ahead. For a target
  // 90 degrees aside the wish is cut to 75, and they are at the edge at once.
  const Vec2 roll = wish / kWidest * kPupils;
  m_figure->Part("pupils").transform().SetLocalPosition(m_pupilsAt + Vec3(roll, 0));
}

// --- He runs ---

void Boss_Chase::ChaseTarget(int index) {
  const auto& all = ComponentRegistry::Slappables();
  if (!object().Active() || index < 0 || index >= static_cast<int>(all.size())) return;
  // While he is after somebody, a new call merely changes the target, without a second outcry. If
  // he is just looking, has struck already or was called off, all is reset and a new chase starts.
  if (!m_isAfter || m_calledBy) Stop();
  m_currentTarget = all[static_cast<std::size_t>(index)];
  if (!m_isAfter) m_chase = Start(Chase());
}

bool Boss_Chase::Reaches() const {
  return m_currentTarget && Distance(m_currentTarget->Position(), Position()) <= kReach;
}

Routine Boss_Chase::Chase() {
  m_isAfter = true;
  m_outcry->SetActive(true);
  Tween(m_outcry->transform()).ScaleTo(1).From(0.1f).For(0.25f).Ease(Ease::OutBack);
  Say("grunt", m_voice);
  co_await Seconds(m_startled);
  m_outcry->SetActive(false);
  ShowAlarm(m_currentTarget && m_currentTarget->HasTag(kPlayerTag));

  agent->Enable();
  bool hit = false;
  int looks = 0;
  while (m_currentTarget && !m_calledBy && !hit) {
    if (WaitsForReader()) {
      co_await Frames(kLooksEvery);
      continue;
    }
    WalkTo(m_currentTarget->Position());
    ShowWalking(true);
    if (++looks % kStepsEvery == 0) Stamp();
    co_await Frames(kLooksEvery);
    // Asked again after the wait, since he may have been called off meanwhile and must not strike
    // then.
    if (!Arrived() || m_calledBy) continue;
    // Who has left the ground that he can walk on is out of his reach.
    hit = Reaches();
    if (hit) {
      m_stars->PlayAt(m_currentTarget->Position() + kUp);
      m_alarm->SetActive(false);
    }
    // Out of reach he strikes the air, and the loop goes on; a hit ends it.
    co_await Slap(hit ? &m_currentTarget->object() : nullptr);
    if (hit) Say("giggle", m_voice);
  }
  // From here the routine still runs, so Chases() stays true, but ChaseTarget may start a new one.
  // He now waits for the call home; if he hasn't hit anybody, he fumes before he goes.
  m_isAfter = false;
  ShowAlarm(false);
  agent->Enable(false);
  ShowWalking(false);
  while (!m_calledBy) co_await NextFrame();
  if (!hit) co_await Seconds(kFumes);
  Vanish();
}

// Whom he is after feels him come.
void Boss_Chase::Stamp() const {
  // Falls from 1 beside the target to 0 at 16 metres. At 4 metres it is 0.75, and the jolt 0.35 *
  // 0.75, about 0.26.
  const float near = 1 - Distance(m_currentTarget->Position(), Position()) / kFeltFrom;
  if (near > 0 && m_currentTarget->HasTag(kPlayerTag)) CameraRig::Jolt(kHeavy * near);
}

void Boss_Chase::Vanish() {
  m_puff->PlayAt(Position());
  // Kept here, because ReturnTo calls Stop, which clears m_calledBy.
  const Ref home = m_calledBy;
  ReturnTo(*home);
}
