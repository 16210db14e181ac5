#include "games/tower_climb/WormCameraShake.h"

#include "characters/KillableFlag.h"
#include "engine/cameras/CameraRig.h"
#include "engine/time/Time.h"

void WormCameraShake::Frame() {
  constexpr float kSharpness = 6, kWarnsFrom = 0.1f;
  const float dt = Time::Delta();
  m_intensity += (Wanted() - m_intensity) * Clamp01(dt * kSharpness);
  Shake(dt);
  Warn(m_intensity > kWarnsFrom);
}

float WormCameraShake::Wanted() const {
  const TowerWorm* worm = Perception->Worm();
  if (!worm || SafeZoneTracker->IsProtected() || Get<KillableFlag>().IsDead) return 0;
  return 1 - InverseLerp(MaxRange, StartRange, Distance(worm->Position(), Position()));
}

void WormCameraShake::Shake(float dt) {
  constexpr float kFelt = 0.12f;  // of each: they add up
  m_shakeTimer = m_intensity > 0 ? m_shakeTimer + dt : 0;
  if (m_shakeTimer == 0 || m_shakeTimer < Lerp(ShakeIntervalFar, ShakeIntervalNear, m_intensity)) return;
  CameraRig::Jolt(MaxShakeForce * m_intensity * kFelt);
  m_shakeTimer = 0;
}

void WormCameraShake::Warn(bool on) {
  if (std::exchange(m_warns, on) != on) OnWarning.Raise(on);
}

void WormCameraShake::TurnedOff() {
  m_intensity = m_shakeTimer = 0;
  Warn(false);
}
