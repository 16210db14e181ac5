#pragma once

#include "collections/items/EggsData.h"
#include "engine/data/Asset.h"
#include "engine/maths/Maths.h"

// What a machine trains.
enum class School_RsType { None, Speed, Energy, All = 100 };

// How speed points become metres a second, and these a jump.
struct SO_SchoolPlayerData {
  Vec2 limitSpeedMovement{2, 80};  // the slowest and the fastest
  float stableMoveSpeed = 5;       // is reached at so many points:
  int speedMoveNormal = 50;
  Vec2 limitJumpSpeed{8, 14}, limitGravity{-30, -40};  // of the slowest and the fastest
  std::vector<float> landmark{10, 25, 81};             // speeds that show on a treadmill

  float SpeedCurve(float points, float scale) const;
  // Past the first part of the curve what is left takes `scale` points for each metre of the fastest speed.
  static constexpr float kScale = 50000;
};

struct DataRwCheckpoint {
  double reward = 0;  // gems, for finishing the room
  int price = 1;      // advertisements, for a way back to it
  float asked = 5;    // how fast one has to be
};

struct SchoolMapDataItem {
  std::string mapName;
  Sprite mapIcon;
  std::vector<DataRwCheckpoint> rwCheckpoints;  // one for each room
  int cupsRequired = 0;
  int cupMultiplier = 1;
  std::vector<int> petIds, skinIds;
  Asset<EggsData> eggData;
};
using SO_SchoolMapData = std::vector<SchoolMapDataItem>;

inline const Asset<SO_SchoolPlayerData> kSchoolPlayer("school_training_player");
inline const Asset<SO_SchoolMapData> kSchoolMaps("school_training_maps");
