#include "characters/PlayerRig.h"
#include "characters/PlayerSpawnReset.h"
#include "characters/Slappable.h"
#include "collections/Rewards.h"
#include "collections/eggs/FirstEggGuide.h"
#include "collections/pets/PetFollowers.h"
#include "core/GameConstants.h"
#include "core/ParticleManager.h"
#include "core/PersistentAppRoot.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/ProximityAnchor.h"
#include "games/floor_race/BaseFloor_StateMachineInitializer.h"
#include "games/floor_race/FloorLava_CharacterTraining.h"
#include "games/floor_race/FloorLava_GameManager.h"
#include "games/floor_race/FloorTsunami_CharacterTraining.h"
#include "games/floor_race/FloorTsunami_GameManager.h"
#include "games/floor_race/Floor_ProgressBar.h"
#include "games/floor_race/Floor_RaceCourse.h"
#include "games/floor_race/Floor_SpeedTrainingController.h"
#include "games/floor_race/Floor_TeleportPopup.h"
#include "games/floor_race/Floor_UIController.h"
#include "games/floor_race/Notify_Floor.h"
#include "games/floor_race/Room.h"
#include "props/Lava.h"
#include "ui/GoalMarker.h"
#include "ui/HomeMenuButtons.h"
#include "ui/IndicatorController.h"
#include "ui/UIController.h"

// A race through a giant's house whose floor floods again and again. The hazard is all that differs between the scenes,
// and the rooms.

namespace {

const Asset<EggsData> kEggs("eggs_first_map"), kMoreEggs("eggs_second_map");
const Asset<RewardItemData_SO> kGifts("floor_race_gifts"), kWheel("floor_race_wheel");

constexpr int kSecondRoom = 20;  // cups

// --- The player, and his screen ---

PlayerRig AddRunner() {
  const PlayerRig player = AddPlayer<BaseFloor_StateMachineInitializer>({.at = track::kStart, .yaw = 90});
  Object& character = player.character;
  character.With<Ragdoll>();
  character.With<RagdollState>();
  character.With<ProximityAnchor>();
  auto& states = character.Get<BaseFloor_StateMachineInitializer>();
  states.treadMill = Add<Floor_TreadMill>("Treadmill");
  auto& outside = Add<BoxCollider>("Outside", {.at = {track::kLength / 2, -30, 0}});
  outside.SetSize({900, 20, 900});
  outside.SetTrigger();
  states.killTrigger = outside.With<Visitors>();
  auto& returns = Add<PlayerSpawnReset>("Returns");
  returns.PlayerMotor = character.Get<CharacterMotor>();
  returns.m_cam = player.view;

  const Inside inside(character);
  states.trail = Add<Trail>("Trail", {.at = {0, 0.7f, -0.2f}});
  states.trail->SetColours(Colours::White.WithAlpha(0.8f), Colours::White.WithAlpha(0));
  states.levelUpParticle = Add<Particles>("Faster", {.effect = "stars", .at = {0, 1, 0}});
  return player;
}

struct RaceScreen {
  Rewards rewards;
  Ref<InventoryListDisplayPopup> bag;
  Ref<HatchEggPopup> hatching;
  Ref<UnlockPetPopup> petOffer;
  Ref<UnlockSkinPopup> skinOffer;
  Ref<Kestrin_RevivePopup> revival;
  Ref<Floor_TeleportPopup> rooms;
  Ref<Floor_ResourceReceiveEffect> speed;
  Ref<Floor_ProgressBar> progress;
};

void AddPopups(RaceScreen& screen, UIController& popups) {
  const Wallet& wallet = *screen.rewards.wallet;
  screen.bag = popups.AddPopup<InventoryListDisplayPopup>();
  screen.hatching = popups.AddPopup<HatchEggPopup>();
  screen.hatching->m_moneyController = wallet.coins;
  screen.hatching->m_inventory = screen.bag;
  screen.rewards.gifts->m_petPopup = screen.hatching;
  screen.rewards.gifts->m_cup = wallet.cups;
  screen.petOffer = popups.AddPopup<UnlockPetPopup>();
  screen.petOffer->m_gemMoneyController = wallet.gems;
  screen.petOffer->m_hatchPopup = screen.hatching;
  screen.petOffer->m_adsNeedRoom = false;
  screen.skinOffer = popups.AddPopup<UnlockSkinPopup>();
  screen.rooms = popups.AddPopup<Floor_TeleportPopup>();
  screen.rooms->cupMoney = wallet.cups;
  screen.revival = popups.AddPopup<Kestrin_RevivePopup>();  // above all others: he may die while they are open
  screen.revival->m_lastNumber = 0;
}

RaceScreen AddScreen() {
  RaceScreen screen;
  Add<Canvas>("Screen", {}, [&screen] {
    Add<ButtonEffectLogic>(
        "Menu", {.at = At::TopLeft(28, 28), .size = {104, 104}, .icon = "settings", .colour = Colours::Purple})
        .With<HomeButtonLink>();
    screen.progress = Add<Floor_ProgressBar>("Race");
    screen.speed = Add<Floor_ResourceReceiveEffect>("Speed");
    Add<Floor_UIController>("Game");
    Add<Notify_Floor>("Notices");
    auto& popups = Add<UIController>("Popups");
    screen.rewards =
        AddRewards(popups, {.gifts = kGifts, .wheel = kWheel, .at = At::TopRight(28, 124), .wallet = {.cups = true}});
    AddPopups(screen, popups);
    auto& bag = Add<ButtonEffectLogic>("Bag", {.at = At::TopRight(28, 364),
                                               .size = {104, 104},
                                               .icon = "paw",
                                               .colour = Colours::White,
                                               .click = [bag = screen.bag] { bag->Show(); }});
    bag.object().MoveFirst();  // below all popups
    screen.bag->m_bagIcon = bag.Icon()->transform();
    const Inside inside(bag);
    screen.bag->m_redDot = Add<RedNoticeBadge>("New").m_redNotice;
    Add<ParticleManager>("Effects", {});
  }).With<CollectionShopStateBinder>();
  Add<IndicatorController>("Indicators");
  return screen;
}

// --- What all rooms have ---

void AddCourse() {
  auto& course = Add<Floor_RaceCourse>("Course");
  const Inside inside(course);
  course.safeZone = {AddObject("Corner", {.at = {-30, track::kTerrace, -5}}).transform(),
                     AddObject("Corner", {.at = {-13, track::kTerrace, 5}}).transform()};
  const auto add = [&course](Vec3 at) { course.runningPart.emplace_back(AddObject("Way", {.at = at}).transform()); };
  add({-0.5f, track::kTerrace, 0});
  for (float x = track::kSpacing / 2; x < track::kCup; x += track::kSpacing / 2) add({x, 0, track::LaneAt(x)});
  add({track::kCup, 0, 0});
  add({track::kPortal, 0, 0});

  auto& start = Add<BoxCollider>("Start", {.at = {-1.6f, track::kTerrace + 1, 0}});
  start.SetSize({1, 2, 2 * track::kHalfWidth});
  start.SetTrigger();
  start.object().SetTag(kRaceStartTag);
}

Visitors& AddPortal() {
  const Inside inside(AddObject("Portal", {.at = {track::kPortal, 0, 0}, .turn = {0, 90, 0}}));
  Add<MeshRenderer>("Ring", {.at = {0, 4.6f, 0}, .turn = {90, 0, 0}})
      .Show(Shapes::Torus(4.6f, 1.1f, 40).Paint(Colours::Violet, Colours::Purple));
  Add<MeshRenderer>("Light", {.at = {0, 4.6f, 0}, .turn = {90, 0, 0}})
      .Show(Shapes::Cylinder(4.3f, 0.1f, 0.01f, 40), Colours::Violet.WithAlpha(0.6f))
      .SetCastsShadow(false);
  Add<Particles>("Sparks", {.effect = "magic", .at = {0, 4.6f, 0}, .scale = 4, .plays = true});
  auto& way = Add<BoxCollider>("Way", {.at = {0, 2, 0}});
  way.SetSize({2 * track::kHalfWidth, 60, 3});  // nobody runs past it, nor jumps over it
  way.SetTrigger();
  return way.With<Visitors>();
}

// Over the cup; once he has it, over the way back.
void MarkGoals(CupPickup& cup) {
  constexpr float kAbove = 11.5f;
  Object& goal = AddObject("Goal", {.at = {track::kCup, kAbove, 0}});
  MarkGoal(goal, {.icon = "trophy", .colour = Colours::Gold});
  Object& back = AddObject("Way back", {.at = {track::kPortal, kAbove, 0}});
  MarkGoal(back, {.icon = "home", .colour = Colours::Purple});
  back.SetActive(false);
  cup.OnChanged.Add([goal = Ref(goal), back = Ref(back)](bool there) {
    if (goal) goal->SetActive(there);
    if (back) back->SetActive(!there);
  });
}

// At the back of the terrace.
Floor_TeleportZone& AddDoor() {
  const Inside inside(
      AddObject("Door", {.at = {-track::kTerraceLength + 0.4f, track::kTerrace, 0}, .turn = {0, 90, 0}}));
  auto& body = Add<Figure>("Frame", {.model = "room/door"}).With<BoxCollider>();
  body.SetSize({6, 6.4f, 1});
  body.SetCentre({0, 3.2f, 0});
  Add<WorldCanvas>("Sign", {.at = {0, 6.6f, 0.9f}, .turn = {0, 180, 0}, .size = {500, 100}},
                   [] { Add<Text>({.text = "Other rooms", .textSize = 80}); });
  auto& way = Add<BoxCollider>("Way out", {.at = {0, 1.5f, 1}});
  way.SetSize({4, 3, 1.6f});
  way.SetTrigger();
  return way.With<Floor_TeleportZone>();
}

std::vector<Ref<Floor_AICharacter>> AddRacers(AIPetRandomizer& group) {
  const Inside inside(group);
  std::vector<Ref<Floor_AICharacter>> racers;
  for (const float speed : {8.0f, 10.0f, 12.0f, 14.0f, 16.0f})
    racers.emplace_back(AddRacer({GameConstants::DrawBotName(), {-14 - speed, track::kTerrace, 0}, speed}));
  return racers;
}

struct Hazard {
  BaseFloorGameManager& floor;
  Visitors& area;
};

template <class Training>
Training& AddFloorRace(const Hazard& hazard, const RoomLook& first, const RoomLook& second) {
  Add<Floor_SpeedTrainingController>("Progress");
  const PlayerRig player = AddRunner();
  const RaceScreen screen = AddScreen();
  auto& states = player.character.Get<BaseFloor_StateMachineInitializer>();
  states.revivalPopup = screen.revival;
  auto& training = player.character.With<Training>();
  training.speedReceiveEffect = screen.speed;
  training.m_hazard = hazard.area;
  screen.bag->m_petAssigner = AddPets(player.character);
  screen.bag->OnMultiplier.Add(training, &BaseFloor_CharacterTraining::AddGainMultiplier);
  AddCourse();

  auto& cup = Add<CupPickup>("Cup", {.at = {track::kCup, 0, 0}, .yaw = 90, .size = 7, .reach = 4.5f});
  cup.m_cupAnimator = screen.rewards.wallet->cupGain;
  MarkGoals(cup);
  hazard.floor._cupScript = cup;
  hazard.floor.portalTrigger = AddPortal();
  hazard.floor.respawnPos = AddObject("Start of the track", {.at = track::kStart, .turn = {0, 90, 0}}).transform();

  auto& maps = Add<Floor_MapController>("Rooms");
  maps.m_cup = cup;
  maps.m_zones = Add<MapZones>(
      "Zones", {.wings = 0, .hatching = screen.hatching, .petOffer = screen.petOffer, .skinOffer = screen.skinOffer});
  maps.m_petSetter = Add<AIPetRandomizer>("Racers");
  maps.m_racers = AddRacers(*maps.m_petSetter);
  for (const RoomLook* look : {&first, &second}) {
    const bool isFirst = look == &first;
    const Room room = AddRoom(*look, isFirst ? Floor_Coins::kCoin : 5 * Floor_Coins::kCoin);
    room.coins.m_player = player.character.transform();
    room.coins.m_wallet = screen.rewards.wallet;
    hazard.floor.OnRunAgain.Add(room.coins, &Floor_Coins::GrowBack);
    maps.mapData.push_back({.m_locationName = look->name,
                            .m_cupsRequired = isFirst ? 0 : kSecondRoom,
                            .m_locationGameObject = room.layout.object(),
                            .m_cupMultiplier = isFirst ? 1 : 3,
                            .m_eggsData = isFirst ? kEggs : kMoreEggs,
                            .m_posHolder = room.layout,
                            .m_teleportSprite = Sprite(fmt::format("model/furniture/{}", look->furniture.front()))});
    maps.m_skies.push_back({.sky = look->sky, .fog = look->sky.horizon, .fogDensity = 0.003f});
    if (!isFirst) room.layout.object().SetActive(false);
  }
  screen.rooms->mapController = maps;
  screen.progress->m_player = player.character.transform();
  screen.progress->m_bots = {maps.m_racers.begin(), maps.m_racers.end()};
  screen.progress->raceLength = track::kLength;
  maps.m_raceBar = screen.progress->Get<RaceIconBar>();

  AddDoor().teleportPopup = screen.rooms;

  auto& guide = Add<FirstEggGuide>("First egg");
  guide.m_coins = screen.rewards.wallet->coins;
  guide.m_hatching = screen.hatching;
  guide.m_target1 = player.character.transform();
  guide.m_target2 = maps.m_zones->m_eggs->object().Child(0).transform();
  guide.m_guideLine = Add<GuideLine>("Way");
  return training;
}

// --- Lava, and the wave ---

// What touches it is hurt, from its surface down.
Visitors& AddDanger(Object& hazard, Tag tag, Vec3 size) {
  constexpr float kLenient = 0.15f;  // metres
  hazard.SetTag(tag);
  auto& body = hazard.With<BoxCollider>();
  body.SetSize(size);
  body.SetCentre({0, -size.y / 2 - kLenient, 0});
  body.SetTrigger();
  hazard.SetActive(false);
  return hazard.With<Visitors>();
}

constexpr float kAcross = 2 * track::kHalfWidth + 1, kDeep = 8;

Object& AddLava() {
  const Inside below(AddObject("Below the floor", {.at = {track::kEnd / 2, 0, 0}}));
  return Add<Lava>("Lava", {.size = {track::kEnd, kAcross}}).object();
}

// Its crest is at 0, and it rolls towards -x. Slices that stand a little before or behind each other make it alive.
Object& AddWave() {
  constexpr float kSlice = 1.4f;
  const Colour deep = Colour::Hex(0x123C86), bright = Colour::Hex(0x2FA8E8), foam = Colours::White;
  const MeshData slice = Shapes::Extrude({{-2.4f, -kDeep},
                                          {7, -kDeep},
                                          {4.5f, -2.6f},
                                          {2.2f, -0.6f},
                                          {0, 0},
                                          {-1.9f, -0.15f},
                                          {-2.7f, -0.9f},
                                          {-1.5f, -0.9f},
                                          {-0.7f, -2},
                                          {-0.9f, -4.4f}},
                                         kSlice + 0.1f, 0.1f);
  MeshData wave;
  for (int i = 0; static_cast<float>(i) * kSlice < kAcross + kSlice; ++i) {
    const auto index = static_cast<float>(i);
    const Vec3 at{0.55f * std::sin(index * 1.7f), 0.22f * std::sin(index * 2.3f), index * kSlice - kAcross / 2};
    wave.Add(MeshData(slice).Paint(deep, i % 2 ? bright : bright.Lighter(0.18f)).Move(at));
    for (int k = 0; k < 3; ++k) {  // and drops off its crest
      const float size = 0.45f + 0.28f * std::abs(std::sin(index * 3.1f + static_cast<float>(k) * 2));
      wave.Add(Shapes::Sphere(size, 8).Paint(foam).Move(at + Vec3(-2.2f + 0.9f * static_cast<float>(k),
                                                                  0.1f - 0.35f * static_cast<float>(k == 0),
                                                                  0.45f * static_cast<float>(k - 1))));
    }
    if (i % 3 == 1) wave.Add(Shapes::Capsule(0.16f, 3.4f, 8).Paint(foam).Move(at + Vec3(-1, -3.4f, 0)));
  }
  Object& object = AddObject("Wave");
  const Inside inside(object);
  auto& body = Add<MeshRenderer>("Body").Show(wave);
  body.SetCastsShadow(false);
  body.Values().Set(Property::Glow, 0.5f);
  Add<Particles>("Spray", {.effect = "wave-spray", .at = {-2, 0, 0}, .plays = true});
  return object;
}

Object& AddFilmOfWater() {
  constexpr float kLong = 900;
  auto& water = Add<MeshRenderer>("Water", {.at = {kLong / 2, 0.12f, 0}});
  water.Show(Shapes::Plane({kLong, kAcross}).WrapTexture(10));
  water.SetMaterial(Material::Make({.colour = Colours::White.WithAlpha(0.75f),
                                    .texture = Textures::Noise(Colours::Blue, Colours::Sky, 8),
                                    .scroll = {0.25f, 0.03f},
                                    .glow = 0.5f}));
  water.SetCastsShadow(false);
  water.object().SetActive(false);
  return water.object();
}

}  // namespace

SCENE(floor_lava) {
  PersistentAppRoot::Ensure();
  Object& lava = AddLava();
  auto& floor = Add<FloorLava_GameManager>("Floor");
  floor.lava = lava.transform();
  floor.floorSpeed = 8;
  Visitors& area = AddDanger(lava, kLavaTag, {track::kEnd, kDeep, kAcross});
  auto& training = AddFloorRace<FloorLava_CharacterTraining>({floor, area}, kLivingRoom, kKitchen);
  const Inside inside(training);
  training.smokeEffect = Add<Particles>("Burning", {.effect = "fire"});
  training.smokeEffect->EmitFrom(training.object().FindBelow<Figure>(Search::All));
}

SCENE(floor_tsunami) {
  PersistentAppRoot::Ensure();
  Object& wave = AddWave();
  auto& floor = Add<FloorTsunami_GameManager>("Floor");
  floor.tsunami = wave.transform();
  floor.waterRender = AddFilmOfWater();
  floor.floorSpeed = 16;
  constexpr float kThick = 4;
  Visitors& area = AddDanger(wave, kWaveTag, {kThick, kDeep, kAcross});
  AddFloorRace<FloorTsunami_CharacterTraining>({floor, area}, kBathroom, kLaundry);
}
