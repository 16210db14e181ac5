/*
 * Runs the fight with the cook: one endless routine looks at the distance to the player and from
 * it chooses to walk, shoot or slam, the last two as routines of their own beside it.
 * startBehaviour pauses her, while m_beaten ends it for good. Her health only counts hits and
 * raises events, and the wave finds out by itself whom it reaches.
 */
#include "games/school_escape/SchoolEscape_BossAI.h"

#include "core/sound/AudioManager.h"
#include "engine/maths/Random.h"
#include "engine/models/Figure.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "gameplay/fights/Shootable.h"
#include "games/school_escape/SchoolEscape_PlayerHealth.h"
#include "ui/popups/BasePopup.h"

// --- The wave ---

void SchoolEscape_BossSlamSkill::PlayWave() {
  m_radius = 0;
  m_hasHit = false;
  waveObject->transform().SetPosition(Position() + kUp * 0.15f);
  waveObject->SetActive(true);
}

void SchoolEscape_BossSlamSkill::HideWave() { waveObject->SetActive(false); }

void SchoolEscape_BossSlamSkill::Frame() {
  if (!waveObject->ActiveSelf()) return;
  constexpr float kThick = 0.5f, kHigh = 0.5f;
  const float before = std::exchange(m_radius, m_radius + m_speed * Time::Delta());
  if (m_radius > m_reach) return HideWave();
  const Vec3 middle = waveObject->transform().Position(), feet = player->Position();
  waveObject->transform().SetLocalScale({m_radius, 1, m_radius});
  const float away = FlatDistance(middle, feet);
  // The wave hits with all it has swept in this frame, so a fast one cannot skip him. Growing from
  // 4 to 5, it reaches whoever is between 3.5 and 5.5 away. Feet more than 0.5 above its middle
  // are clear of it, and m_hasHit allows one hit per wave.
  if (m_hasHit || away < before - kThick || away > m_radius + kThick || feet.y > middle.y + kHigh) return;
  m_hasHit = true;
  player->Get<SchoolEscape_PlayerHealth>().TakeDamage(damage);
}

// --- What she can take ---

void SchoolEscape_BossHealth::Wake() { Get<Shootable>().OnShot.Add(*this, &SchoolEscape_BossHealth::TakeHit); }

void SchoolEscape_BossHealth::TakeHit() {
  if (m_dead) return;
  // Held at 0, as the loss need not divide her health. With 100 and 3 a hit, 33 hits leave 1 and
  // the 34th ends it.
  currentHealth = std::max(0, currentHealth - healthLossPerHit);
  OnTakeDamage.Raise(currentHealth, maxHealth);
  if (currentHealth == 0) Die();
}

void SchoolEscape_BossHealth::Die() {
  if (!std::exchange(m_dead, true)) OnDeath.Raise();
}

// --- What she does ---

void SchoolEscape_BossAI::Begin() {
  if (!agent) agent = Get<NavAgent>();
  if (!myAnim) myAnim = object().FindBelow<Animator>();
  m_home = Position();
  // She may have been sat down before this runs, and then must not start to fight.
  if (!m_beaten) Start(Behave());
}

void SchoolEscape_BossAI::Frame() {
  if (!startBehaviour || m_beaten) return;
  constexpr float kTurns = 5;
  const Vec3 way = Flat(player->Position() - Position());
  // Standing on one spot with him gives no direction to look in. The share is capped at 1 for long
  // frames; one of 0.02 seconds turns her a tenth of the way.
  if (Length(way) > 0.01f)
    transform().SetRotation(Slerp(transform().Rotation(), LookRotation(way), std::min(kTurns * Time::Delta(), 1.0f)));
}

Routine SchoolEscape_BossAI::Behave() {
  while (true) {
    co_await Seconds(startBehaviour ? 0.2f : 0.5f);
    if (!startBehaviour || WaitsForReader()) continue;
    const float distance = Distance(Position(), player->Position());
    Move(distance);
    if (distance <= attackRange && !m_shooting) Start(Burst());
    if (distance <= slamRange && m_canSlam) Start(Slam(distance));
  }
}

void SchoolEscape_BossAI::Move(float distance) {
  const bool walks = distance > stopDistance;
  if (walks) {
    agent->GoOn();
    agent->SetDestination(player->Position());
  } else {
    agent->Stop();
  }
  ShowWalking(walks);
}

Routine SchoolEscape_BossAI::Burst() {
  m_shooting = true;
  for (int i = 0; i < 3; ++i) {
    // An open popup swallows the shot but not its time, so a burst always takes 0.6 seconds plus
    // shootInterval.
    if (!BasePopup::FindOpen()) gun->ShootAt(player->Position() + kUp);
    co_await Seconds(0.2f);
  }
  co_await Seconds(shootInterval);
  m_shooting = false;
}

// Until it lands she may begin another one, up to three in a row.
Routine SchoolEscape_BossAI::Slam(float distance) {
  AudioManager::Play("cook-slams");
  myAnim.FadeTo("punch big");
  co_await Seconds(0.5f);
  m_canSlam = false;
  agent->Stop();
  slamSkill->PlayWave();
  // The distance is the one at which she began. At half of slamRange the pause lies midway between
  // near and far.
  co_await Seconds(Lerp(slamCooldownNear, slamCooldownFar, Clamp01(distance / slamRange)));
  m_canSlam = true;
}

void SchoolEscape_BossAI::GoHome() {
  if (m_beaten) return;
  // Her routine keeps running and only idles, so switching this on again is enough to resume the
  // fight.
  startBehaviour = false;
  agent->Place(m_home);
  ShowWalking(false);
}

void SchoolEscape_BossAI::SitDown(bool seen) {
  if (std::exchange(m_beaten, true)) return;
  startBehaviour = false;
  // It has to come before the Start below, or it would stop her fall as well.
  StopRoutines();
  slamSkill->HideWave();
  constexpr float kJump = 0.7f;
  Start(FallIntoPudding(seen ? kJump : 0));
}

Routine SchoolEscape_BossAI::FallIntoPudding(float seconds) {
  constexpr float kTop = 1.3f;
  // From here on the tween moves her, not the agent.
  Get<NavAgent>().Enable(false);
  ShowWalking(false);
  if (seconds > 0) {
    myAnim.FadeTo("startled");
    co_await Seconds(1);
    AudioManager::Play("cook-sits");
  }
  const Vec3 from = Position(), to = m_pudding->Position() + kUp * kTop;
  myAnim.Set("seated");
  transform().SetRotation(Yaw(180));
  co_await Tween(*this, 0, 1,
                 [this, from, to](float share) {
                   // The arc is 0 at both ends and highest halfway, 8 * 0.5 * 0.5 = 2 above the
                   // straight line.
                   transform().SetPosition(Lerp(from, to, share) + kUp * (8 * share * (1 - share)));
                 })
      .For(seconds)
      .Ease(Ease::Linear);
  Tween(*m_pudding).ScaleTo({1.25f, 0.6f, 1.25f}).For(0.15f);
}

void SchoolEscape_BossBullet::TurnedOn() {
  static constexpr Colour kColours[] = {{0, 1, 0}, {1, 0, 0}, {1, 0.92156863f, 0.015686275f}, {0, 0, 1}};
  Get<Figure>().SetColour(kColours[Random::Below(0, static_cast<int>(std::size(kColours)))]);
}
