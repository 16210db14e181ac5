#pragma once

#include "characters/moving/IStateChangeSource.h"
#include "characters/player/PlayerView.h"
#include "engine/time/TweenHandle.h"

// Takes the view elsewhere while somebody climbs or falls, and glides back afterwards.
class CamFOVSwapper : public Component {
 public:
  struct From {
    float distance, pitch;
    std::optional<float> yaw = {};  // none: as it is; afterwards it stays there
  };
  Ref<PlayerView> m_cam;

  void While(IStateChangeSource& state, const From& from);

 protected:
  void Wake() override { m_usual = {m_cam->m_distance, m_cam->m_pitch}; }

 private:
  void GlideTo(const From& from);

  From m_usual{};
  TweenHandle m_motion;
};
