#pragma once

#include "gameplay/bots/Kestrin_BotAIBase.h"
#include "gameplay/screen/RaceBar.h"

enum class Kestrin_Axis { X, NegX, Y, NegY, Z, NegZ };

// How far the player and every bot have come along one axis of the map. A negative axis only counts from the map's end:
// towards -X, take X and a negative length.
class Kestrin_ProgressBar : public RaceBar {
 public:
  Ref<Kestrin_ManagerRefs> mapController;
  Ref<Transform> mapStart, mapEnd;
  Kestrin_Axis axis = Kestrin_Axis::Z;
  float raceLength = 100;  // metres

 protected:
  void Begin() override;
  float ToProgress(Vec3 position) const override;
};
