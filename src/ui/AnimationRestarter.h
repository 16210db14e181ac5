#pragma once

#include "engine/time/TweenAnimation.h"

// Plays a motion from its beginning whenever this is turned on.
class AnimationRestarter : public Component {
 public:
  Ref<TweenAnimation> m_anim;

 protected:
  void TurnedOn() override { m_anim->Restart(); }
  void TurnedOff() override {
    if (m_anim) m_anim->Stop();
  }
};
