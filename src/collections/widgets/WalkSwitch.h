#pragma once

#include "engine/interface/Rect.h"
#include "engine/objects/Component.h"

// A button that lets a player walk for a while who has become too fast for small steps. It shows a snail then.
class WalkSwitch : public Component {
 public:
  struct Settings {
    At at;
    Vec2 size{104};
  };
  void Build(const Settings& settings);

  float m_fast = 35;  // the speed from which it is there

 protected:
  void Begin() override;
};
