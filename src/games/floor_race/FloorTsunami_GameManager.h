#pragma once

#include "games/floor_race/BaseFloorGameManager.h"

// A wave comes from far behind the cup and sweeps along the whole track. Nothing stops it.
class FloorTsunami_GameManager : public BaseFloorGameManager {
 public:
  Ref<Object> waterRender;  // on the floor meanwhile
  Ref<Transform> tsunami;   // its crest

 protected:
  void StartHazard() override;
  void EndHazard() override;
  void TurnedOff() override;

 private:
  TweenHandle m_motion;
};
