#pragma once

#include "games/floor_race/BaseFloorGameManager.h"

// Lava rises through the floor, stays for a moment and sinks again.
class FloorLava_GameManager : public BaseFloorGameManager {
 public:
  Ref<Transform> lava;  // its surface; at 0 it is level with the floor

  void AbortHazard() override;

 protected:
  void StartHazard() override;
  void EndHazard() override;
  void TurnedOff() override;

 private:
  TweenHandle m_motion;
};
