#pragma once

#include "engine/motion/CharacterMotor.h"
#include "gameplay/bots/Kestrin_BotAIBase.h"
#include "gameplay/screen/RaceIconBar.h"

enum class Kestrin_Axis { X, NegX, Y, NegY, Z, NegZ };

// Shows beside the screen how far the player and every bot have come along one axis of the map. A negative axis only
// counts from the map's end: towards -X, take X and a negative length.
class Kestrin_ProgressBar : public Component {
 public:
  Ref<CharacterMotor> m_player;  // none: the first one in the scene
  Ref<Kestrin_ManagerRefs> mapController;
  Ref<Transform> mapStart, mapEnd;
  Kestrin_Axis axis = Kestrin_Axis::Z;
  float raceLength = 100;  // metres

  float ToProgress(float coordinate) const { return (coordinate - m_origin) / raceLength; }

 protected:
  void Begin() override;
  void Frame() override;
  virtual void UpdateProgress(float /*progress*/) {}  // the player's

 private:
  float Coordinate(Vec3 position) const { return position[static_cast<int>(axis) / 2]; }

  float m_origin = 0;
};
