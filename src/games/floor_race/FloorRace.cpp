/*
 * Builds both scenes from code and ties their parts together. Each scene makes its flood and its
 * manager first and then calls AddFloorRace, which adds the player, the screen, the course, the
 * goal, the rooms and the guides in an order where later steps use what earlier ones have made.
 * After that, play is driven by events: triggers start new runs, OnRunAgain puts the pickups back,
 * and pickups pay into the wallet.
 */
#include "characters/player/PlayerRig.h"
#include "collections/eggs/FirstEggGuide.h"
#include "collections/pets/PetFollowers.h"
#include "core/GameConstants.h"
#include "core/sound/AudioManager.h"
#include "core/sound/SceneMusicStarter.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/scenes/Scenes.h"
#include "games/floor_race/BaseFloor_StateMachineInitializer.h"
#include "games/floor_race/Floods.h"
#include "games/floor_race/FloorLava_CharacterTraining.h"
#include "games/floor_race/FloorLava_GameManager.h"
#include "games/floor_race/FloorTsunami_CharacterTraining.h"
#include "games/floor_race/FloorTsunami_GameManager.h"
#include "games/floor_race/Floor_AICharacter.h"
#include "games/floor_race/Floor_EscapeGuide.h"
#include "games/floor_race/Floor_MapController.h"
#include "games/floor_race/Floor_RaceCourse.h"
#include "games/floor_race/Floor_SpeedTrainingController.h"
#include "games/floor_race/RaceScreen.h"
#include "games/floor_race/Room.h"
#include "props/MapGate.h"
#include "props/course/Lava.h"
#include "props/course/RunGoal.h"

// A race through a giant's house whose floor floods again and again. The hazard is all that differs between the scenes,
// and the rooms.

namespace {

// Each scene has two rooms.
const struct {
  // The second room costs 20 cups, but pays 25 instead of 5 for a coin and three cups instead of
  // one. Looks takes its size from this table, so a row added here needs another look in both
  // scenes; a look left out would be a null pointer, which AddRooms dereferences.
  int price;    // in cups
  double coin;  // what one is worth
  int cups;     // for each run
  Asset<EggsData> eggs;
} kRooms[] = {{0, 5, 1, Asset<EggsData>("eggs_first_map")}, {20, 25, 3, Asset<EggsData>("eggs_second_map")}};
using Looks = std::array<const RoomLook*, std::size(kRooms)>;

// --- The player ---

PlayerRig AddRunner() {
  const PlayerRig player = AddPlayer<BaseFloor_StateMachineInitializer>({.at = track::kStart, .yaw = 90});
  Object& character = player.character;
  character.With<Ragdoll>();
  character.With<RagdollState>();
  auto& states = character.Get<BaseFloor_StateMachineInitializer>();
  // Added outside of the character, since it must stay in place while he moves. The state
  // machine's Wake subscribes to it and to killTrigger, so both have to be set by then.
  states.treadMill = Add<Floor_TreadMill>("Treadmill");
  // A slab far below the house, from y = -40 to -20: whoever falls off the course lands in it and
  // dies.
  auto& outside =
      Add<BoxCollider>("Outside", {.at = {track::kLength / 2, -30, 0}, .size = {900, 20, 900}, .trigger = true});
  states.killTrigger = outside.With<Visitors>();

  // From here on, things are added to the character and go with him.
  const Inside inside(character);
  states.trail = Add<Trail>("Trail", {.at = {0, 0.7f, -0.2f}});
  states.trail->SetColours(Colours::White.WithAlpha(0.8f), Colours::White.WithAlpha(0));
  states.levelUpParticle = Add<Particles>("Faster", {.effect = "starburst", .at = {0, 1, 0}});
  return player;
}

// --- What all rooms have ---

void AddCourse() {
  auto& course = Add<Floor_RaceCourse>("Course");
  const Inside inside(course);
  // Two opposite corners of a rectangle on the terrace, x from -30 to -13 and z from -5 to 5. The
  // racers start inside it.
  course.safeZone = {AddObject("Corner", {.at = {-30, track::kTerrace, -5}}).transform(),
                     AddObject("Corner", {.at = {-13, track::kTerrace, 5}}).transform()};
  const auto add = [&course](Vec3 at) { course.runningPart.emplace_back(AddObject("Way", {.at = at}).transform()); };
  add({-0.5f, track::kTerrace, 0});
  // One point for every half spacing, each in the lane that LaneAt gives for it. The points must
  // be added in the order of the run, from the terrace to the cup and on to the portal.
  for (float x = track::kSpacing / 2; x < track::kCup; x += track::kSpacing / 2) add({x, 0, track::LaneAt(x)});
  add({track::kCup, 0, 0});
  add({track::kPortal, 0, 0});

  auto& start = Add<BoxCollider>(
      "Start", {.at = {-1.6f, track::kTerrace + 1, 0}, .size = {1, 2, 2 * track::kHalfWidth}, .trigger = true});
  start.object().SetTag(kRaceStartTag);
}

// Where a run begins. Whoever has the cup and comes back on foot, or from the dead, also has a new one before him.
Visitors& AddTerrace(BaseFloorGameManager& floor) {
  // Reaches from 1 metre below the terrace to 3 above it, and ends at x = 0, where the track
  // begins.
  auto& terrace = Add<BoxCollider>("Terrace", {.at = {-track::kTerraceLength / 2, track::kTerrace + 1, 0},
                                               .size = {track::kTerraceLength, 4, 2 * track::kHalfWidth},
                                               .trigger = true});
  auto& visitors = terrace.With<Visitors>();
  visitors.OnCame.Add(floor, [&floor](Collider&) {
    // Only a taken cup starts a new run. Otherwise one could step off the terrace and back again
    // to have all coins put back.
    if (!floor._cupScript->IsThere()) floor.RunAgain();
  });
  return visitors;
}

// What is below it shows itself on the terrace only: nobody should turn back right before the cup.
Object& AddGuides(Visitors& terrace) {
  Object& guides = AddObject("Guides");
  terrace.OnCame.Add([guides = Ref(guides)](Collider&) { guides->SetActive(true); });
  terrace.OnWent.Add([guides = Ref(guides)](Collider&) {
    // The guides may be gone before the terrace reports that someone has left, for instance when
    // the scene ends.
    if (guides) guides->SetActive(false);
  });
  return guides;
}

void AddEggGuide(Object& guides, Object& player, const RaceScreen& screen, const MapZones& zones) {
  auto& guide = Add<FirstEggGuide>("First egg");
  guide.m_coins = screen.wallet->coins;
  guide.m_hatching = screen.pets.hatching;
  guide.m_target1 = player.transform();
  // Points at the first child of the eggs, so the zones must have been filled before this is
  // called.
  guide.m_target2 = zones.m_eggs->object().Child(0).transform();
  // Only the line goes below the guides. The guide itself stays outside, so it isn't switched off
  // along with them when the player leaves the terrace.
  const Inside inside(guides);
  guide.m_guideLine = Add<GuideLine>("Way");
}

std::vector<Ref<Component>> AddRacers(AIPetRandomizer& group) {
  const Inside inside(group);
  std::vector<Ref<Component>> racers;
  // The speed also sets the place: at 8 a racer starts at x = -22, at 16 at x = -30. The slowest
  // stands in front, and nobody starts inside another.
  for (const float speed : {8.0f, 10.0f, 12.0f, 14.0f, 16.0f})
    racers.emplace_back(AddRacer({GameConstants::DrawBotName(), {-14 - speed, track::kTerrace, 0}, speed}));
  return racers;
}

// --- All of it ---

// All of it is there again for the next run.
void LetPay(Pickups& things, Object& player, MoneyController& money, double worth, BaseFloorGameManager& floor) {
  things.m_collector = player.transform();
  // Each event pays the fixed worth; the number that comes with it isn't used. worth is captured
  // by value because it is a parameter and ends with this call, while money is held by reference
  // and must outlive the things.
  things.OnTaken.Add(money, [&money, worth](int) { money.AddMoney(worth); });
  // Holds for the hidden room's things as well, so they are also complete when the player changes
  // rooms.
  floor.OnRunAgain.Add(things, &Pickups::PutAll);
}

Floor_MapController& AddRooms(const Looks& looks, Object& player, const RaceScreen& screen,
                              BaseFloorGameManager& floor) {
  auto& rooms = Add<Floor_MapController>("Rooms");
  // Copied here, so floor._cupScript must be set before the rooms are added.
  rooms.m_cup = floor._cupScript;
  rooms.m_zones = Add<MapZones>(
      "Zones",
      {.wings = 0, .hatching = screen.pets.hatching, .petOffer = screen.pets.offer, .skinOffer = screen.skinOffer});
  rooms.m_bots = Add<AIPetRandomizer>("Racers");
  screen.progress->m_bots = AddRacers(*rooms.m_bots);
  rooms.m_raceBar = screen.progress->Get<RaceIconBar>();
  for (std::size_t i = 0; i < looks.size(); ++i) {
    const RoomLook& look = *looks[i];
    const Room room = AddRoom(look);
    // All rooms are built at once, and only the first is visible to begin with.
    room.layout.object().SetActive(i == 0);
    LetPay(room.coins, player, *screen.wallet->coins, kRooms[i].coin, floor);
    LetPay(room.gems, player, *screen.wallet->gems, 1, floor);
    // m_maps and m_skies are filled side by side: the same index means the same room in both, and
    // in kRooms. The picture for the room is its first piece of furniture, so a look needs at
    // least one.
    rooms.m_maps.push_back({.m_locationName = look.name,
                            .m_cupsRequired = kRooms[i].price,
                            .m_locationGameObject = room.layout.object(),
                            .m_cupMultiplier = kRooms[i].cups,
                            .m_eggsData = kRooms[i].eggs,
                            .m_posHolder = room.layout,
                            .m_teleportSprite = Sprite(fmt::format("model/furniture/{}", look.furniture.front()))});
    rooms.m_skies.push_back({.sky = look.sky, .fog = look.sky.horizon, .fogDensity = 0.003f});
  }
  return rooms;
}

// What both scenes share. Training is the scene's own kind of BaseFloor_CharacterTraining; it is
// put on the player here and returned, so that the scene can add what only its hazard needs.
template <class Training>
Training& AddFloorRace(BaseFloorGameManager& floor, Visitors& flood, const Looks& looks) {
  // The player's speed, his training and the look of the treadmill are all read from this, so it
  // comes before him.
  Add<Floor_SpeedTrainingController>("Progress");
  const PlayerRig player = AddRunner();
  const RaceScreen screen = AddRaceScreen();
  player.character.Get<BaseFloor_StateMachineInitializer>().revivalPopup = screen.revival;
  auto& training = player.character.With<Training>();
  training.speedReceiveEffect = screen.speed;
  training.m_hazard = flood;
  training.m_boost = screen.boost;
  screen.pets.bag->m_petAssigner = AddPets(player.character);
  // The bag reports changes and not totals: AddGainMultiplier adds each to a multiplier that
  // starts at 1.
  screen.pets.bag->OnMultiplier.Add(training, &BaseFloor_CharacterTraining::AddGainMultiplier);

  Add<SceneMusicStarter>("Music").m_music = "giants_house";
  AddCourse();
  const RunGoal goal =
      AddRunGoal({.cup = {track::kCup, 0, 0}, .portal = {track::kPortal, 0, 0}, .width = 2 * track::kHalfWidth});
  goal.cup.m_cupAnimator = screen.wallet->cupGain;
  // The manager's Wake subscribes to the portal, and both the terrace and the rooms use the cup,
  // so these are set before anything below.
  floor._cupScript = goal.cup;
  floor.portalTrigger = goal.portal;
  // The player's Home. It has the place and the turn he was created with, so he comes back facing
  // down the track.
  floor.respawnPos = AddObject("Start of the track", {.at = track::kStart, .turn = {0, 90, 0}}).transform();
  floor.OnWarned.Add([] { AudioManager::Play("siren"); });

  auto& rooms = AddRooms(looks, player.character, screen, floor);
  screen.rooms->mapController = rooms;
  screen.progress->m_player = player.character.Get<CharacterMotor>();
  screen.progress->raceLength = track::kLength;
  Add<Floor_EscapeGuide>("Escape").m_player = player.character.transform();

  // At the back of the terrace.
  auto& door = AddMapGate({.at = {-track::kTerraceLength + 0.4f, track::kTerrace, 0},
                           .yaw = 90,
                           .sign = "Other rooms",
                           .maps = screen.rooms});
  // The terrace switches the guides on and off, so whatever should show only there is put below
  // them: the line to the eggs and, further down, the door's marker.
  Object& guides = AddGuides(AddTerrace(floor));
  AddEggGuide(guides, player.character, screen, *rooms.m_zones);
  door.m_marker->SetParent(&guides);
  return training;
}

}  // namespace

SCENE(floor_lava) {
  PersistentAppRoot::Ensure();
  Visitors& lava = AddLava();
  auto& floor = Add<FloorLava_GameManager>("Floor");
  floor.lava = lava.transform();
  // Seconds for the way up, and as many again for the way down.
  floor.floorSpeed = 8;
  auto& training = AddFloorRace<FloorLava_CharacterTraining>(floor, lava, {&kLivingRoom, &kKitchen});
  lava.Get<Lava>().m_player = training.transform();
  // The fire belongs to the player and goes with him; it is emitted from his figure, which
  // AddFloorRace has already made.
  const Inside inside(training);
  training.smokeEffect = Add<Particles>("Burning", {.effect = "fire"});
  training.smokeEffect->EmitFrom(training.object().FindBelow<Figure>(Search::All));
}

// Built like the lava scene, but the manager also gets the film of water to show, and the training
// needs nothing more, so what AddFloorRace returns is dropped.
SCENE(floor_tsunami) {
  PersistentAppRoot::Ensure();
  Visitors& wave = AddWave();
  auto& floor = Add<FloorTsunami_GameManager>("Floor");
  floor.tsunami = wave.transform();
  floor.waterRender = AddFilmOfWater();
  floor.floorSpeed = 16;
  AddFloorRace<FloorTsunami_CharacterTraining>(floor, wave, {&kBathroom, &kLaundry});
}
