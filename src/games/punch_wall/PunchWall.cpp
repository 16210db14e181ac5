/*
 * Builds the whole scene and connects its objects. The functions above the scene each make one
 * piece, and the scene calls them so that whatever a piece refers to exists before it: fighter and
 * screen, then walls and cup, then machines, maps and trainees, and the lessons near the end. Most
 * links are plain references set after both sides are made, or listeners on buttons and triggers.
 * The alley runs along x towards smaller values, from the gate to the cup and the cannon.
 */
#include "characters/player/PlayerRig.h"
#include "collections/eggs/FirstEggGuide.h"
#include "collections/pets/PetFollowers.h"
#include "core/GameConstants.h"
#include "core/sound/SceneMusicStarter.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/CrackSetter.h"
#include "games/punch_wall/AutoPunchToggle.h"
#include "games/punch_wall/Gym.h"
#include "games/punch_wall/PunchLessons.h"
#include "games/punch_wall/PunchScreen.h"
#include "games/punch_wall/PunchWallManager.h"
#include "games/punch_wall/TrainerAI.h"
#include "games/punch_wall/WallPieces.h"
#include "games/punch_wall/WallSpawner.h"
#include "props/MapGate.h"
#include "ui/markers/GoalMarker.h"

// A gym with a long alley of walls that look down on whoever comes. Machines make him stronger, until he goes through
// all forty of them.

namespace {

constexpr float kSpeed = 8;
// One row for each map, in the order of gym::Looks(), since AddMaps reads both with the same
// index. The walls get 20 times harder from map to map: 1, 20, 400.
const struct {
  int price, cups;
  float walls;  // how much harder they are; who opens a map can only just finish the one before
  Asset<EggsData> eggs;
  const char* picture;
} kMaps[] = {{0, 1, 1, Asset<EggsData>("punch_wall_eggs_1"), "model/punch_wall/wall"},
             {3, 2, 20, Asset<EggsData>("punch_wall_eggs_2"), "model/punch_wall/wall-cracked"},
             {10, 5, 400, Asset<EggsData>("punch_wall_eggs_3"), "model/punch_wall/cannon"}};

// --- The player ---

PlayerRig AddFighter() {
  const PlayerRig player = AddPlayer<PunchModeStateInitializer>({.at = gym::kStart, .yaw = -90, .speed = kSpeed});
  Object& character = player.character;
  // PunchModeStateInitializer fetches these four with Get in AddTransitions, so they have to be on
  // the character before that runs.
  character.With<TrainingState>();
  character.With<PunchWallState>();
  character.With<CannonLaunchState>();
  character.With<ClimbFallState>();
  auto& figure = *character.FindBelow<Figure>(Search::All);
  auto& fists = character.With<PunchWallController>();
  figure.With<PunchImpactRelay>().m_punchWall = fists;
  // The muscles belong to the figure and not to the character, so they go wherever its parts go.
  const Inside inside(figure);
  fists.m_muscleSetter = Add<MuscleVisuals>("Muscles");
  fists.m_muscleSetter->Build(figure);
  return player;
}

void AddEffects(PunchWallController& fists) {
  fists.m_particle = Add<Particles>("Hit", {.effect = "hit"});
  fists.m_brokenParticle = Add<Particles>("Broken", {.effect = "starburst"});
  fists.m_smokeParticle = Add<Particles>("Smoke", {.effect = "dust", .scale = 3});
  fists.m_ascendEffect = Add<Particles>("Ascends", {.effect = "starburst", .scale = 1.5f});
}

// --- Walls ---

PunchWallManager& AddWalls() {
  // Stands where the first wall is, and the wall is made inside it, so the wall begins there
  // without a position of its own.
  auto& walls = Add<PunchWallManager>("Walls", {.at = {gym::kFirstWall, 0, 0}});
  walls.WallDistance = gym::kWallDistance;
  walls.WallHps = kPunchWall->walls;
  walls.CanReturn = true;
  const Inside inside(walls);
  // A single display is made for the whole alley; the lessons, the trainees and the fists all get
  // this same one.
  walls.m_wall = Add<WallHpDisplay>("Wall", {.yaw = -90});
  return walls;
}

WallSpawner& AddSpawner(PunchWallController& fists) {
  auto& spawner = Add<WallSpawner>("Walls from the sky");
  const Inside inside(spawner);
  spawner.m_punchWallScript = fists;
  // Three places in a row, 4.2 apart, all at z 11.3.
  for (const Vec3 at : {Vec3(-10.2f, 0, 11.3f), Vec3(-6, 0, 11.3f), Vec3(-1.8f, 0, 11.3f)})
    spawner.m_spawnPositions.emplace_back(AddObject("Place", {.at = at}).transform());
  // As many walls as places. They begin as inactive ones, for the spawner to take from.
  for (int i = 0; i < 3; ++i) spawner.InactiveWalls.emplace_back(Add<FallingWall>("Falling wall", {}));
  auto& mark = Add<MeshRenderer>("Lands here");
  // A ring pressed to a fifth of its height, so that it lies on the ground as a flat mark.
  mark.Show(Shapes::Torus(1.8f, 0.25f, 28).Scale({1, 0.2f, 1}), Colours::Moving).SetCastsShadow(false);
  spawner.m_droppingCollisionBox = mark.object();
  spawner.m_slamParticle = Add<Particles>("Slam", {.effect = "cracks", .scale = 1.5f});
  spawner.m_cutsceneCam = Add<FixedRig>("First one", {.at = {-4.5f, 4.6f, 2.5f}});
  spawner.m_cutsceneCam->SetPriority(50);
  return spawner;
}

// All that lies over the game but popups, which may open at any time.
std::vector<Ref<Group>> ButtonsOf(std::initializer_list<const Object*> screens) {
  std::vector<Ref<Group>> buttons;
  for (const Object* screen : screens)
    for (int i = 0; i < screen->ChildCount(); ++i)
      if (Object& part = screen->Child(i); !part.Find<BasePopup>()) buttons.emplace_back(part.GetOrAdd<Group>());
  return buttons;
}

// --- At its end ---

class CannonZone : public Visitors {
 public:
  Ref<PunchModeStateInitializer> m_player;

 protected:
  // Only sets a flag. The transition from walking sees it, and the state then fires the shot after
  // its own delay.
  void Came(Collider&) override { m_player->EnterCannon(); }
};

void AddCannon(Object& character) {
  auto& cannon = Add<Figure>("Cannon", {.model = "punch_wall/cannon", .at = {gym::kCannon, 0, 0}, .turn = {0, 90, 0}});
  auto& flight = character.Get<CannonLaunchState>();
  {
    // The seat is a child of the barrel and so keeps its place in it however the barrel is turned.
    // The block ends before the colliders, which belong to the cannon itself.
    const Inside barrel(cannon.Part("barrel"));
    flight.m_cannonPos = AddObject("Seat", {.at = {0, 0, 1.3f}}).transform();
  }
  // He comes down nine units from the start, against kRight.
  flight.m_destination = gym::kStart - 9.0f * kRight;
  flight.m_moveTime = 3;
  flight.m_height = 55;
  flight.m_graphics = character.FindBelow<Figure>(Search::All)->transform();
  const Inside inside(cannon);
  // The cannon is turned by 90 degrees, so the x of this box lies across the alley. At twice
  // kAlley it spans the full width, and nobody gets past it to the side.
  Add<BoxCollider>("Way in", {.at = {0, 1, 1.4f}, .size = {2 * gym::kAlley, 2, 1.6f}, .trigger = true})
      .With<CannonZone>()
      .m_player = character.Get<PunchModeStateInitializer>();
  // Solid, and set behind the trigger: this box ends at z 0.4 and the trigger begins at 0.6, so
  // whoever walks up meets the trigger first.
  Add<BoxCollider>("Body", {.at = {0, 1.5f, -0.6f}, .size = {2.6f, 3, 2}});
}

// --- Machines, and who trains there ---

std::vector<Ref<TrainingMachineGroup>> AddMachines(PunchModeStateInitializer& player) {
  constexpr float kApart = 3.4f, kAside = 5;
  // In the order of the bodyparts, which the loop uses as index. The side is the sign of z, so
  // arms and legs share one long side and the chest has the other.
  constexpr struct { float x, side; } kGroups[] = {{-9.5f, -1}, {-9.5f, 1}, {1.2f, -1}};  // arms, chest, legs
  std::vector<Ref<TrainingMachineGroup>> groups;
  for (int part = 0; part < AscendDataManager::kBodyparts; ++part) {
    auto& group = Add<TrainingMachineGroup>(fmt::format("Machines for {}", TrainingMachine::kNames[part]));
    const Inside inside(group);
    const auto& [x, side] = kGroups[part];
    for (int i = 0; i < 3; ++i) {
      // Arms, for example, stand at x -9.5, -6.1 and -2.7, all at z -5. The two sides are turned
      // opposite ways.
      auto& machine = Add<TrainingMachine>(fmt::format("Machine for {} {}", TrainingMachine::kNames[part], i + 1),
                                           {.bodypart = part,
                                            .at = {x + kApart * static_cast<float>(i), 0, side * kAside},
                                            .yaw = side > 0 ? 0.0f : 180});
      machine.m_punchWallInit = player;
    }
    groups.emplace_back(group);
  }
  // The place in the list is the bodypart. The lessons rely on this when they pick a group.
  return groups;
}

AIPetRandomizer& AddTrainees(const std::vector<Ref<TrainingMachineGroup>>& machines, WallHpDisplay& wall) {
  auto& trainees = Add<AIPetRandomizer>("Trainees");
  const Inside inside(trainees);
  auto& places = Add<TrainerBlackboard>("Where they live");
  places.m_machinesManager = machines;
  places.m_wall = wall;
  places.m_startPunchWaypoint = AddObject("To the walls", {.at = {gym::kGate + 1.5f, 0, 0}}).transform();
  for (const Vec3 at :
       {Vec3(0, 0, 0), Vec3(-7, 0, 1.5f), Vec3(-2, 0, -1.5f), Vec3(4, 0, 2), Vec3(9, 0, -2), Vec3(-10, 0, -1)})
    places.m_midWaypoints.emplace_back(AddObject("Place", {.at = at}).transform());
  // They begin at x -9, -5, -1, 3 and 7, in turn on either side of the middle, so that no two
  // start in one place.
  for (int i = 0; i < 5; ++i)
    AddTrainee(places, {GameConstants::DrawBotName(), {-9 + 4 * static_cast<float>(i), 0, i % 2 == 0 ? 2.4f : -2.4f}});
  return trainees;
}

// --- Maps ---

HeightMapController& AddMaps(const PunchScreen& screen, Object& character, CupPickup& cup) {
  auto& maps = Add<HeightMapController>("Maps");
  for (std::size_t i = 0; i < std::size(kMaps); ++i) {
    // Throws if there are fewer looks than rows in kMaps.
    const gym::Look& look = gym::Looks().at(i);
    const int map = static_cast<int>(i);
    MapLayout& layout = gym::AddMap(look);
    // Two wings for each map with none shared: 0 and 1, then 2 and 3, then 4 and 5.
    layout.m_wingsIds = {2 * map, 2 * map + 1};
    // Neighbouring maps share two of their three pets: 25, 26, 27 on the first and 26, 27, 28 on
    // the second.
    layout.m_petIds = {25 + map, 26 + map, 27 + map};
    // Skins 3 and 6 on the first map, 7 and 10 on the second, 11 and 14 on the third.
    layout.m_skinIds = {3 + 4 * map, 6 + 4 * map};
    // All maps are built at once in the same place, so only the first may be active at the start.
    layout.object().SetActive(i == 0);
    // The controller comes from a game of heights: its m_climbMultiplier carries here how much
    // harder the walls are.
    maps.m_maps.push_back({.m_locationName = look.name,
                           .m_cupsRequired = kMaps[i].price,
                           .m_locationGameObject = layout.object(),
                           .m_climbMultiplier = kMaps[i].walls,
                           .m_cupMultiplier = kMaps[i].cups,
                           .m_eggsData = kMaps[i].eggs,
                           .m_posHolder = layout,
                           .m_teleportSprite = kMaps[i].picture});
    // Added in the same pass as the map, so that sky and map keep the same index.
    maps.m_skies.push_back(look.air);
  }
  maps.m_player = character;
  // The same place and direction in which AddFighter sets him down.
  maps.m_playerResetPos = AddObject("Start", {.at = gym::kStart, .turn = {0, -90, 0}}).transform();
  maps.m_sphereVis = Add<SphereZone>("Trainees appear here", {.at = {2, 0, 0}});
  maps.m_sphereVis->Radius = 3;
  maps.m_cup = cup;
  // Takes the offers and the hatching from the screen, which therefore has to be built before the
  // maps.
  maps.m_zones = Add<MapZones>("Zones", {.hatching = screen.pets.hatching,
                                         .petOffer = screen.pets.offer,
                                         .skinOffer = screen.skinOffer,
                                         .wingOffer = screen.wingOffer});
  // The popup was made with the screen, before there were any maps, and needs this before it can
  // tell about one.
  screen.maps->mapController = maps;
  // So low that nothing shines through below.
  AddMapGate({.at = {gym::kBack + 0.2f, -0.05f, 0}, .yaw = -90, .maps = screen.maps});
  return maps;
}

void ShowProgress(TrainerProgressBar& bar, const AIPetRandomizer& trainees, Object& character) {
  // Finds the trainees that exist now, so AddTrainees has to come first.
  for (ClimberAIBase* trainee : trainees.object().FindAllBelow<ClimberAIBase>(Search::All))
    bar.m_bots.emplace_back(*trainee);
  bar.m_player = character.Get<CharacterMotor>();
  // The race is measured from the gate to the cup, for him and for the trainees alike.
  bar.m_firstGate = AddObject("First gate", {.at = {gym::kGate, 0, 0}}).transform();
  bar.m_lastGate = AddObject("Last gate", {.at = {gym::kCup, 0, 0}}).transform();
}

// A marker leads to the cup, but not while he trains; among the walls the next one is his goal.
void MarkTheCup(PunchTrainSwapper& swapper, Visitors& alley) {
  constexpr float kLower = -7;  // so that no lesson hides the metres
  Object& place = AddObject("End of the alley", {.at = {gym::kCup, kLower, 0}});
  // Two switches work on two objects: training hides the place, and the alley hides the goal
  // inside it. With one object for both, leaving a machine could show a marker that the alley had
  // hidden.
  swapper.m_whilePunching.emplace_back(place);
  const Inside inside(place);
  TargetIndicator& marker = MarkGoal(AddObject("Goal"), {.icon = "trophy", .colour = Colours::Gold});
  marker.displayRange.max = 500;
  // Captures a reference by value, since the listener is called long after this function has
  // returned.
  alley.OnCame.Add([goal = Ref(marker.object())](Collider&) { goal->SetActive(false); });
  alley.OnWent.Add([goal = Ref(marker.object())](Collider&) {
    // The goal may be gone by the time somebody leaves the alley.
    if (goal) goal->SetActive(true);
  });
}

PunchZoneTrigger& AddAlley(PunchWallController& fists) {
  auto& zone = Add<BoxCollider>("Among the walls", {.at = {gym::kGate, 0, 0}});
  // The box stands at the gate but has to reach to the end, so its centre is moved by half of the
  // way. With a gate at g and an end at e, it is g - e long and centred on (g + e) / 2, which
  // covers just that stretch. Its height of 12 is centred on 6, so that it starts at the ground.
  zone.SetSize({gym::kGate - gym::kEnd, 12, 2 * gym::kAlley});
  zone.SetCentre({(gym::kEnd - gym::kGate) / 2, 6, 0});
  zone.SetTrigger();
  auto& alley = zone.With<PunchZoneTrigger>();
  alley.m_punchWallScript = fists;
  return alley;
}

// --- What he does, and what shows it ---

void SetUpWalkingAlong(PunchWallController& fists) {
  auto& walks = fists.Get<PunchWallState>();
  walks.m_startDir = AddObject("Way along the walls", {.at = gym::kStart, .turn = {0, -90, 0}}).transform();
  walks.m_endDir = AddObject("End of the walls", {.at = {gym::kCup, 0, 0}}).transform();
  walks.m_punchWallScript = fists;
  // Takes what the fists hold at this moment, so the scene must have set m_movement and m_cup on
  // them before it calls this.
  walks.m_normalMovementStats = fists.m_movement;
  walks.m_cup = fists.m_cup;
}

void ListenToButtons(const PunchScreen& screen, PunchWallController& fists, PunchModeStateInitializer& states) {
  // Down and up instead of a click, so that he goes on punching for as long as the button is held.
  screen.punch->onDown.Add(fists, [&fists] { fists.KeepPunching(true); });
  screen.punch->onUp.Add(fists, [&fists] { fists.KeepPunching(false); });
  screen.home->OnClick.Add(fists, &PunchWallController::LeavePunching);
  screen.leave->OnClick.Add(states, &PunchModeStateInitializer::StopTraining);
  screen.autoPunch->With<AutoPunchToggle>().m_stateInit = states;
  screen.clicker->m_trainingState = fists.Get<TrainingState>();
  screen.clicker->m_trainingScript = fists;
  screen.ascending->m_punchWallScript = fists;
  screen.pets.bag->OnMultiplier.Add(fists, &PunchWallController::AddPetMultiplier);
}

void AddEggGuide(const PunchScreen& screen, Object& character, const MapZones& zones) {
  auto& guide = Add<FirstEggGuide>("First egg");
  guide.m_coins = screen.wallet->coins;
  guide.m_hatching = screen.pets.hatching;
  guide.m_target1 = character.transform();
  // Leads to the first child of the eggs, so there has to be one.
  guide.m_target2 = zones.m_eggs->object().Child(0).transform();
  guide.m_guideLine = Add<GuideLine>("Way to an egg");
}

}  // namespace

SCENE(punch_wall) {
  PersistentAppRoot::Ensure();
  Add<SceneMusicStarter>("Music").m_music = "gym";
  // The lessons ask for its Instance, so it is among the first things made.
  Add<AscendDataManager>("Strength");
  const PlayerRig player = AddFighter();
  Object& character = player.character;
  auto& states = character.Get<PunchModeStateInitializer>();
  auto& fists = character.Get<PunchWallController>();
  const PunchScreen screen = AddPunchScreen();
  // The parent of the stick is hidden along with the punch button, so he cannot steer while he is
  // on a machine.
  screen.swapper->m_whilePunching.emplace_back(*player.stick.object().Parent());
  states.m_swapper = screen.swapper;
  states.m_trainingScript = fists;

  PunchWallManager& walls = AddWalls();
  walls.m_ascendButtonDot = screen.ascendDot;
  Add<WallPieces>("Pieces of walls");
  WallSpawner& spawner = AddSpawner(fists);
  auto& cup =
      Add<CupPickup>("Cup", {.at = {gym::kCup, 0, 0}, .yaw = 90, .size = 2, .reach = 2.5f, .width = 2 * gym::kAlley});
  cup.m_cupAnimator = screen.wallet->cupGain;
  MarkTheCup(*screen.swapper, AddAlley(fists));
  AddCannon(character);

  const auto machines = AddMachines(states);
  HeightMapController& maps = AddMaps(screen, character, cup);
  maps.OnMapShown.Add(fists, &PunchWallController::BeginMap);
  // The trainees need the machines and the wall, and the progress bar below needs the trainees.
  maps.m_bots = AddTrainees(machines, *walls.m_wall);
  maps.m_raceBar = screen.progress->Get<RaceIconBar>();
  ShowProgress(*screen.progress, *maps.m_bots, character);

  // From here on the fists get what they work with, all of which was made above.
  fists.m_wall = walls.m_wall;
  fists.m_mapController = maps;
  fists.m_movement = character.Get<PlinthNormalMovementState>();
  fists.m_cup = cup;
  fists.m_coins = screen.wallet->coins;
  fists.m_moneyAnim = screen.coinsFly;
  fists.m_bodyPartPowerDisplay = screen.strengths;
  fists.m_returnButton = screen.home->object();
  AddEffects(fists);
  // Comes after the lines that set the movement and the cup, because it copies both.
  SetUpWalkingAlong(fists);
  ListenToButtons(screen, fists, states);
  screen.pets.bag->m_petAssigner = AddPets(character);

  // The three groups go in by bodypart. AddLessons gives 0, 1 and 2 their own texts, so another
  // order would send him to the wrong machines.
  AddLessons({.machines = {machines[0], machines[1], machines[2]},
              .player = character,
              .wall = *walls.m_wall,
              .leave = *screen.leave,
              .punch = *screen.punch,
              .ascend = *screen.ascend});
  AddEggGuide(screen, character, *maps.m_zones);
  // Near the end, so that the buttons added to the canvas on the way are all found.
  spawner.m_buttons = ButtonsOf({&screen.canvas->object(), player.stick.object().Parent()});
  const Inside feet(character);
  // Made inside the character, so that the crack shows where he comes down.
  states.OnGroundHitEvent.Add(Add<CrackSetter>("Crack", {}), &CrackSetter::Play);
}
