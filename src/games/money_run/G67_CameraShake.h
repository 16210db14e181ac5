#pragma once

#include "engine/cameras/CameraRig.h"
#include "engine/time/TweenHandle.h"

// On the player's view: it shakes for a while when he is hit. A new shake takes the place of the old one.
class G67_CameraShake : public Component {
 public:
  static inline Ref<G67_CameraShake> Instance;

  void Shake(float amplitude, float seconds) {
    Get<CameraRig>().m_tremble = amplitude;
    m_end.Stop();
    m_end = After(seconds, [this] { Get<CameraRig>().m_tremble = 0; });
  }

 protected:
  void Wake() override { Instance = *this; }

 private:
  TweenHandle m_end;
};
