#pragma once

#include "ui/markers/GuideLine.h"

// Once a flood is announced: the screen has a red rim while the player is on the floor, and arrows lead him to the
// nearest ramp, or home.
class Floor_EscapeGuide : public Component {
 public:
  Ref<Transform> m_player;

  void Build();

 protected:
  void Frame() override;

 private:
  void Warn(bool on);

  Ref<GuideLine> m_line;
  Ref<Transform> m_goal;
};
