#pragma once

#include "characters/checkpoints/FlagCheckpoint.h"
#include "games/tower_climb/HollowMouth.h"
#include "games/tower_climb/PlatformReveal.h"
#include "games/tower_climb/TowerPassWordTruss.h"
#include "games/tower_climb/TowerWaypoint.h"
#include "games/tower_climb/TowerWinTrigger.h"
#include "games/tower_climb/TowerWorm.h"
#include "games/tower_climb/WaypointPath.h"

class JetpackState;

// The tower: eight apples, one on the other, and a way of peel around them. In front lies a level landing before each
// apple's mouth, in which one hides; behind it another one, with a trap; ramps lead from the one to the other.
namespace tower {

inline constexpr int kStoreys = 8;
inline constexpr float kStorey = 5;  // metres from landing to landing
inline constexpr float kTop = kStoreys * kStorey;
inline constexpr float kWay = 6;  // from the middle of the tower to that of the way
inline constexpr float kGround = -0.3f;
inline constexpr Vec3 kStart{0, kGround, -21};

float YawAt(Vec3 place);       // where the way leads on from there,
Vec3 CornerAhead(Vec3 place);  // up to where it turns; from the meadow to its foot

struct Tower {
  std::vector<Ref<Object>> checkpoints;      // the start, each storey's landing, the top
  std::vector<Ref<WaypointNode>> waypoints;  // where bots go on from there
  std::vector<Ref<FlagCheckpoint>> flags;
  std::vector<Ref<HollowMouth>> mouths;
  Ref<TowerWaypoint> firstWaypoint;
  Ref<WaypointPath> way;  // the middle of it, from the ground to the top
  Ref<TowerWinTrigger> top;
  Ref<TowerPassWordTruss> keypad;
};
Tower AddTower();
void AddWorms(const WaypointPath& way);  // each has four apples
void AddLids(JetpackState& jetpack);     // nobody flies past a third of the tower, but along its way

}  // namespace tower
