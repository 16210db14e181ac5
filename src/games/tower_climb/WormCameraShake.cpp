/*
 * Turns the nearness of a worm into camera jolts and two events. The strength glides towards
 * Wanted each frame, and Shake and Warn follow it, while Advise asks by itself for a worm that
 * threatens.
 */
#include "games/tower_climb/WormCameraShake.h"

#include "engine/cameras/CameraRig.h"
#include "engine/time/Time.h"

void WormCameraShake::Frame() {
  constexpr float kSharpness = 6, kWarnsFrom = 0.1f;
  const float dt = Time::Delta();
  m_intensity += (Wanted() - m_intensity) * Clamp01(dt * kSharpness);
  Shake(dt);
  Warn(m_intensity > kWarnsFrom);
  Advise(dt);
}

float WormCameraShake::Wanted() const {
  const TowerWorm* worm = Perception->Worm();
  if (!worm || IsSafe()) return 0;
  // At 12 metres this gives 0, at 7.5 it gives 0.5 and at 3 it gives 1.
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

void WormCameraShake::Advise(float dt) {
  constexpr float kStays = 1;
  // Safety ends the threat at once; otherwise it outlasts the last threatening worm by a second.
  m_threat = IsSafe() ? 0 : TowerWorm::AnyThreatens(Position(), StartRange) ? kStays : m_threat - dt;
  if (const bool on = m_threat > 0; std::exchange(m_advises, on) != on) OnThreat.Raise(on);
}

void WormCameraShake::TurnedOff() {
  m_intensity = m_shakeTimer = 0;
  Warn(false);
  if (std::exchange(m_advises, false)) OnThreat.Raise(false);
}
