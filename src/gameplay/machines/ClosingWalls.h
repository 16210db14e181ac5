#pragma once

#include "engine/time/Tween.h"

// Two walls that close and open again for ever.
class ClosingWalls : public Component {
 public:
  Ref<Transform> leftWall, rightWall;
  float moveDistance = 5;  // of each, towards the other
  float closeDuration = 2, openDuration = 0.5f;

 protected:
  void Begin() override { Start(CloseCycle()); }
  void TurnedOn() override;
  void TurnedOff() override;

 private:
  Routine CloseCycle();
  Vec3 m_left{0}, m_right{0};  // where they stand open
  bool m_known = false;
};
