#pragma once

#include "characters/player/PlayerRig.h"
#include "collections/zones/HeightMapController.h"
#include "gameplay/climbing/HeightMoneyController.h"
#include "gameplay/screen/HeightProgressBar.h"
#include "props/course/Platform.h"
#include "props/creatures/CollectorScreen.h"

// What the games of climbing share: their screen, and a ground with eggs, wings, pets, skins and ways to other maps.

// --- What designers tune ---

struct ClimbMapData {
  std::string name;
  int price = 0;               // cups
  float climb = 1, money = 1;  // times his speed, and what a metre pays
  float cupAt = 100;           // metres up
  int cups = 1;                // each time
  Asset<EggsData> eggs;
  std::vector<int> pets, skins, wings;  // what is offered
};
struct ClimbGameData {
  float heightPerMoney = 1;  // metres for a coin
  float stamina = 20;        // seconds
  std::vector<ClimbMapData> maps;
};

// --- The screen ---

struct ClimbScreen : CollectorScreen {
  Ref<HeightProgressBar> height;
};
// With coins of the game's own kind; what waits to be paid stands in the middle.
ClimbScreen AddClimbScreen(MoneyController& (*addCoins)(Object& counter) = Wallet::AddMoney<HeightMoneyController>);

// --- The ground ---

// One of the maps: all that is there on it alone, in an object of its own.
struct ClimbPlace {
  Ref<MapLayout> layout;
  Surroundings air;
  Sprite picture;
};

// How one looks, in air through which one sees far.
struct ClimbScenery {
  std::string model;
  Vec3 at{0};
  float yaw = 0, size = 1;
  bool isSolid = false;  // for what he can get to
};
struct ClimbLook {
  std::string name, picture;
  Colour ground, sky, horizon;
  std::vector<ClimbScenery> scenery;
};
// Its ground is a platform of that colour. The offers stand on both sides of the way to what is climbed: that is at 0,
// and he comes from -z, unless they are put elsewhere.
ClimbPlace AddClimbPlace(const ClimbLook& look, Platform::Settings ground, const Place& offers = {});
// For offers of one kind, in a row; all look the same way.
void AddPlaces(std::vector<Ref<Transform>>& places, Vec3 first, Vec3 next, int count, float yaw);

struct ClimbGround {
  const ClimbGameData& data;
  Event<>& lands;                         // a climb has ended: it pays, and there is another cup
  std::vector<ClimbPlace> places;         // as many as there are maps
  Ref<Transform> start, foot;             // where the player begins, and where the way up does
  std::function<Vec3(float height)> cup;  // where it hangs
  float cupReach = 6;                     // metres; nobody is so fast that he misses it
  bool cupFromFoot = false;               // on the ground its pin stands at the foot: the cup itself is far above
  Ref<AIPetRandomizer> rivals;            // above all of them
  Ref<SphereZone> rivalsZone;             // where they appear
  float top = 1000;                       // metres
};
struct ClimbGame {
  Ref<HeightMapController> maps;
  Ref<CupPickup> cup;
};
ClimbGame AddClimbGround(const ClimbScreen& screen, const PlayerRig& player, const ClimbGround& ground);

void AddSpeedTrails(Object& player, TiringClimbState& climbs);
