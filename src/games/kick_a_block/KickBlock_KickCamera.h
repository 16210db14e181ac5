#pragma once

#include "engine/cameras/OrbitRig.h"
#include "engine/time/Tween.h"

// On the camera that watches the run-up: it leaps back and shakes as the block is hit.
class KickBlock_KickCamera : public Component {
 public:
  float m_zoomOutDistance = 13;
  float m_zoomOutDuration = 0.45f;  // seconds
  ShakeSettings m_shakeSetting{.strength = {0, 0, 7}, .frequency = 9, .duration = 0.45f};

  void ZoomOut();
  void Shake();
  void ResetView();

  static TweenOf<float> DistanceTween(OrbitRig& rig, float from, float to, float seconds, Ease ease = Ease::Linear);
  static TweenOf<float> FovTween(CameraRig& rig, float from, float to, float seconds, Ease ease = Ease::Linear);

 protected:
  void Wake() override;

 private:
  Ref<OrbitRig> m_cam;
  float m_distance = 0;  // as the scene has set it
  TweenHandle m_zoom, m_shake;
};
