#pragma once

#include "ui/GuideLine.h"

// Once a flood is announced: arrows lead the player from the floor to the nearest ramp.
class Floor_EscapeGuide : public Component {
 public:
  Ref<Transform> m_player;

  void Build();

 protected:
  void Frame() override;

 private:
  Ref<GuideLine> m_line;
  Ref<Transform> m_goal;
};
