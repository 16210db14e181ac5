/*
 * Sets up the whole scene, from the ground and the player to the screen, the map, the lessons and
 * the building. EarthAt tells the diggable ground what lies at each point, and the helpers build
 * single parts, which the scene then wires to Dig_GameManager. The order matters: the data has to
 * be there before the lessons take their lines from it, the hand before AddDigging takes its
 * shovel, and the screen before its depth bar is set up.
 */
#include "characters/player/PlayerRig.h"
#include "characters/player/PlinthPlayerBrain.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/cameras/Camera.h"
#include "engine/effects/Line.h"
#include "engine/graphics/Surroundings.h"
#include "engine/navigation/NavSurface.h"
#include "engine/physics/Physics.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/digging/DiggableGround.h"
#include "gameplay/lessons/QuestManager.h"
#include "gameplay/screen/Kestrin_RevivePopup.h"
#include "games/prison_dig/Dig_AudioController.h"
#include "games/prison_dig/Dig_CamController.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_EffectManager.h"
#include "games/prison_dig/Dig_GameManager.h"
#include "games/prison_dig/Dig_Inventory.h"
#include "games/prison_dig/Dig_Player.h"
#include "games/prison_dig/Prison.h"
#include "games/prison_dig/digging/Dig_CarpetInteract.h"
#include "games/prison_dig/digging/Dig_DigController.h"
#include "games/prison_dig/digging/Dig_HandControl.h"
#include "games/prison_dig/digging/Dig_ItemScatter.h"
#include "games/prison_dig/digging/Dig_PoolController.h"
#include "games/prison_dig/inmates/Dig_StateMachineInitializer.h"
#include "games/prison_dig/screen/Dig_TutorController.h"
#include "games/prison_dig/screen/Dig_UIGame.h"
#include "games/prison_dig/screen/Dig_UIPopups.h"
#include "props/GameScreen.h"
#include "ui/buttons/TappedByKey.h"

namespace {

constexpr float kSpeed = 5;
constexpr float kClayFrom = 2.4f, kRockFrom = 1.2f, kRockAside = 5;  // metres down; on both sides of the wall

// --- The ground ---

enum Earth { Grass, Soil, Clay, Rock, ClayVein, RockVein };

// Leads below the wall, and behind it up to the light.
bool IsInVein(Vec3 at) {
  constexpr float kHalf = 0.4f, kRises = prison::kWall + 2;
  // Stays 5.2 m deep as far as z = 10, then rises one metre for each metre ahead: at z = 12 the
  // vein's middle is at 2 - 5.2 = -3.2.
  const float height = std::max(at.z - kRises, 0.0f) - prison::kVeinDeep;
  // A square 0.8 m across; the added 0.01 lets in heights that lie right on its edge.
  return std::abs(at.x - prison::kHole.x) < kHalf && std::abs(at.y - height) < kHalf + 0.01f;
}

Earth EarthAt(Vec3 at) {
  // Depth counts from the underside of the floors: a point at y = -1.4 is 1.2 m deep.
  const float deep = -prison::kFloor - at.y;
  const bool vein = IsInVein(at);
  // Comes first, so that the top layer behind the wall is grass whatever else would lie there.
  if (at.z > prison::kWall && deep < DiggableGround::kCube) return Grass;
  // Rock fills z from 3 to 13 below a depth of 1.2 m. The vein in it is as hard as the rock
  // around, and differs only in colour.
  if (std::abs(at.z - prison::kWall) < kRockAside && deep > kRockFrom) return vein ? RockVein : Rock;
  // Asked before the vein: outside the rock, whatever is less than 2.4 m deep is soil, even along
  // the vein's way.
  if (deep < kClayFrom) return Soil;
  return vein ? ClayVein : Clay;
}

DiggableGround& AddGround() {
  using enum Earth;
  constexpr uint8_t kSoft = 3, kFirm = 15, kHard = 180;
  // Goes through all 32 layers, the use layer itself included. Rays such as the one in
  // Dig_Player::Look still hit it.
  for (uint8_t layer = 0; layer < 32; ++layer) Physics::NeverTouch(prison::kUseLayer, {layer});
  // The kinds stand in the order of Earth, whose values pick them: RockVein is 5 and so takes the
  // sixth, as hard as rock but yellow. Whoever adds a kind has to change both.
  auto& ground = Add<DiggableGround>("Ground", {.at = prison::kGroundCorner,
                                                .size = prison::kGroundSize,
                                                .kinds = {{kSoft, Colour::Hex(0x8CCB5A), "dig-earth"},
                                                          {kSoft, Colour::Hex(0xA8683E), "dig-earth"},
                                                          {kFirm, Colour::Hex(0xD07048), "dig-clay"},
                                                          {kHard, Colour::Hex(0x7C84A0), "dig-rock"},
                                                          {kFirm, Colour::Hex(0xFFC928), "dig-clay"},
                                                          {kHard, Colour::Hex(0xE9B428), "dig-rock"}},
                                                .kindAt = EarthAt,
                                                .layer = prison::kEarthLayer});
  ground.With<NavSurface>().m_ignored = true;  // else each hole asks for a new mesh to walk on at the next start
  return ground;
}

// --- The player ---

PlayerRig AddPrisoner() {
  const PlayerRig rig = AddPlayer<Dig_StateMachineInitializer>({.at = prison::kWakesUp, .speed = kSpeed});
  auto& player = rig.character.With<Dig_Player>();
  player.plinthBrain = rig.character.Get<PlinthPlayerBrain>();
  player.inventory = rig.character.With<Dig_Inventory>();
  // What is built from here on hangs on the camera, so that the hand goes along with his view.
  const Inside eyes(*FindInScene<Camera>(Search::All));
  player.handControl = Add<Dig_HandControl>("Hand");
  return rig;
}

Dig_UIGame& AddScreen(const GameScreen& screen) {
  auto& game = screen.popups->AddElement<Dig_UIGame>();
  game.moneyController = screen.wallet->coins;
  game.moneyAnim = screen.wallet->coinGain;
  screen.popups->AddPopup<Dig_InventoryPopup>();
  screen.popups->AddPopup<Dig_RefillEnergyPopup>();
  return game;
}

// Who says no has to know what it costs: that stands below this button alone, and no Escape says it for him.
Kestrin_RevivePopup& AddRevival(UIController& popups) {
  auto& popup = popups.AddPopup<Kestrin_RevivePopup>();
  popup.m_ogTimer = 10;
  popup.buttonNoThanks->Get<TappedByKey>().Enable(false);
  constexpr float kHigh = 88;
  {
    const Inside button(*popup.buttonNoThanks);
    Add<Text>("Loss", {.at = At::Bottom(-kHigh),
                       .size = {260, kHigh},
                       .text = "Back to day 1: money, tools and tunnel are gone",
                       .textSize = 23,
                       .colour = Colours::Slate,
                       .wrap = true});
  }
  const Inside dialog(popup.dialog->Contents());
  // The text hangs outside its button and takes no room in the dialog itself, so this empty rect,
  // 68 high, keeps some free.
  Add<Rect>("Room for it", {.size = {10, kHigh - 20}});
  return popup;
}

Dig_DigController& AddDigging(DiggableGround& ground, const Dig_Player& player) {
  auto& digging = Add<Dig_DigController>("Digging");
  digging.ground = ground;
  digging.itemManager = digging.With<Dig_ItemScatter>();
  // Belongs to the hand, so the player has to be complete by now.
  digging.animAddon = player.handControl->Shovel();
  digging.m_dirt = Add<Particles>("Dirt", {.effect = "dirt"});
  return digging;
}

// --- The map, and what leads over it ---

Dig_MapController& AddMap() {
  auto& map = Add<Dig_MapController>("Map");
  // Marks the hole for more than one reader: the lessons point to it, and the depth bar has its
  // end there.
  map.terrain = AddObject("Digs here", {.at = prison::kHole}).transform();
  map.carpet = Add<Dig_CarpetInteract>("Carpet", {.at = prison::kHole, .turn = {0, 90, 0}});
  return map;
}

void AddDepth(Dig_ProgressBar& depth, Dig_MapController& map) {
  constexpr float kNoRope = 0.5f;  // so far down he still gets out by himself
  depth.mapController = map;
  depth.axis = Kestrin_Axis::Y;
  depth.mapStart = AddObject("Deepest", {.at = prison::kGroundCorner}).transform();
  depth.mapEnd = map.terrain;
  // The ground's lowest point is at y = -9.8, so the length is 9.8 - 0.5 = 9.3: measured from the
  // bottom, it ends half a metre below the top of the floors.
  depth.raceLength = -prison::kGroundCorner.y - kNoRope;
}

Dig_TutorController& AddLessons(const PlayerRig& rig, const Dig_UITop& top) {
  auto& way = Add<Dig_Direction>("Way");
  way.AddArrows(rig.character.transform()).m_width = 0.3f;  // his eyes are near it
  auto& lessons = Add<Dig_TutorController>("Lessons");
  // RefreshGuide and ShowWay reach the target and the line through this.
  lessons.direction = way;
  lessons.m_lines = Dig_DataController::Data().stepTutorData.data;
  lessons.m_tutorText = top.timeOrTutorText;
  return lessons;
}

}  // namespace

SCENE(prison_dig) {
  PersistentAppRoot::Ensure();
  Add<Atmosphere>("Cardboard", {.sky = {.top = Colour::Hex(0x3FA0F0), .horizon = Colour::Hex(0xFFF3D2)},
                                .sun = {0.34f, 0.31f, 0.22f},
                                .shade = {0.74f, 0.72f, 0.68f},
                                .bounce = {0.66f, 0.58f, 0.5f},
                                .fog = Colour::Hex(0xF6E3C0),
                                .fogDensity = 0.005f});
  Add<Dig_AudioController>("Sounds");
  Add<Dig_DataController>("Data");
  Add<QuestManager>("Quests");
  DiggableGround& ground = AddGround();
  const PlayerRig rig = AddPrisoner();
  const GameScreen screen = AddGameScreen();
  auto& states = rig.character.Get<Dig_StateMachineInitializer>();

  auto& game = Add<Dig_GameManager>("Game");
  game.player = rig.character.Get<Dig_Player>();
  game.respawnPos = AddObject("Wakes up here", {.at = prison::kWakesUp}).transform();
  game.popups = screen.popups;
  game.uiGame = AddScreen(screen);
  game.mapController = AddMap();
  Add<Dig_PoolController>("Finds and food");
  Add<Dig_EffectManager>("Banknotes");
  game.digController = AddDigging(ground, *game.player);
  Add<Dig_CamController>("Eyes").virtualCam = rig.view;
  game.tutorController = AddLessons(rig, *game.uiGame->uiTop);
  AddDepth(*game.uiGame->m_depth, *game.mapController);
  AddPrison(game);
  states.revivalPopup = AddRevival(*screen.popups);  // above all others
}
