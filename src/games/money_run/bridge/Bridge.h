#pragma once

#include "characters/bots/WaypointNode.h"
#include "characters/checkpoints/CheckpointManager.h"
#include "games/money_run/bridge/G67_SummonZone.h"
#include "games/money_run/bridge/G67_World.h"

class G67_DollarPickup;
class G67_HidePlace;

// The bridges above the clouds, one on each map: a plaza, then the way to the vault, along z from 0 on. Whatever comes
// out of the vault rolls towards the plaza.
namespace money_run {

inline constexpr Colour kGold = Colour::Hex(0xFFC93C);  // of rails, coins and signs
inline constexpr float kHalfWidth = 7, kLane = 350;     // metres; how far giants roll
inline constexpr float kRailing = 0.9f;                 // high: who hides still sees something
inline constexpr float kBalconyLong = 5, kBalconyDeep = 3.5f, kBalconyStep = 24;

inline constexpr float kZoneHigh = 4;  // of what somebody steps on: who jumps there is still inside

// On each plaza, seen from where its bridge begins. Who comes back is over 10 m away from the shop.
inline constexpr float kPlazaLong = 44, kPlazaHalfWidth = 16;
inline constexpr Vec3 kStart{0, 0, -36}, kBack{0, 0, -30};  // at first, and after a run
inline constexpr Vec3 kShop{-7, 0, -12}, kWorldPanel{8.5f, 0, -12}, kItemStand{-12.5f, 0, -22},
    kSummoningPad{12.5f, 0, -22};

// On map 1, in the outer railing of a balcony: the way into the gallery for very important runners, which leads on
// along the bridge (towards +z), 3 m deep. The railing is open here, where advertisements open the gallery.
inline constexpr Vec3 kVipDoor{kHalfWidth + kBalconyDeep, 0, 72};

// Where skins are offered on each plaza.
inline constexpr struct {
  Vec3 at;
  float yaw;
} kSkins[] = {{{-13, 0, -31}, 70}, {{13, 0, -31}, -70}, {{13, 0, -36}, -80}};

struct Bridge {
  struct Map {
    Vec3 at{0};  // where the bridge begins
    float length = 0;
    std::vector<Ref<G67_HidePlace>> hidingPlaces;  // for bots: the balconies, and the plaza
    std::vector<Ref<G67_DollarPickup>> notes;
  };
  Map maps[2];
  Ref<CheckpointManager> course;
  Ref<G67_World> world;
  std::vector<Ref<G67_SummonZone>> summonZones;
};
Bridge AddBridge();  // without anybody on it

}  // namespace money_run
