/*
 * Moves an orbiting camera with tweens: one pulls its distance out, another shakes its roll, and a
 * reset stops both and puts the values back. The distance to return to is read just once, on
 * waking, so the reset undoes whatever has changed it since.
 */
#include "games/kick_a_block/KickBlock_KickCamera.h"

#include "engine/objects/Object.h"

void KickBlock_KickCamera::Wake() {
  m_cam = Get<OrbitRig>();
  m_distance = m_cam->m_distance;
}

void KickBlock_KickCamera::ZoomOut() {
  m_zoom = DistanceTween(*m_cam, m_cam->m_distance, m_zoomOutDistance, m_zoomOutDuration);
}

void KickBlock_KickCamera::Shake() {
  m_shake = ::Shake(*this, m_shakeSetting, [this](Vec3 offset) { m_cam->m_roll = offset.z; });
}

void KickBlock_KickCamera::ResetView() {
  // Both are stopped first, or a running tween would write over the values restored below.
  m_zoom.Stop();
  m_shake.Stop();
  m_cam->m_roll = 0;
  m_cam->m_distance = m_distance;
}

TweenOf<float> KickBlock_KickCamera::DistanceTween(OrbitRig& rig, float from, float to, float seconds, Ease ease) {
  TweenOf<float> tween = Tween(rig, from, to, [&rig](float distance) { rig.m_distance = distance; });
  tween.For(seconds).Ease(ease);
  return tween;
}

TweenOf<float> KickBlock_KickCamera::FovTween(CameraRig& rig, float from, float to, float seconds, Ease ease) {
  TweenOf<float> tween = Tween(rig, from, to, [&rig](float degrees) { rig.m_fieldOfView = degrees; });
  tween.For(seconds).Ease(ease);
  return tween;
}
