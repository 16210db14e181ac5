/*
 * Puts the tower scene together and hands its parts to each other. Order matters: the climber
 * comes first because the course is built around his transform, and the course then supplies the
 * fences his carpet ignores and the checkpoints for the manager. Bots come before the progress
 * display that lists them, and popups before the offer buttons that open them. The helpers above
 * the scene each add one group of objects and return or store what later steps need.
 */
#include "characters/FaceCamera.h"
#include "characters/checkpoints/CheckpointTrigger.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/checkpoints/ReturnNotifier.h"
#include "characters/moving/FaceMotorVelocity.h"
#include "characters/player/PlayerRig.h"
#include "collections/clothes/ClimbProgressBar.h"
#include "collections/shops/UnlockSkinPopup.h"
#include "engine/effects/Trail.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/gear/Tools.h"
#include "gameplay/keys/KeyboardKeyManager.h"
#include "games/keyboard_tower/CarpetMountPad.h"
#include "games/keyboard_tower/KeyboardTowerData.h"
#include "games/keyboard_tower/KeyboardTower_AudioManager.h"
#include "games/keyboard_tower/KeyboardTower_FallCheck.h"
#include "games/keyboard_tower/KeyboardTower_GameManager.h"
#include "games/keyboard_tower/KeyboardTower_ProgressBar.h"
#include "games/keyboard_tower/TowerBots.h"
#include "games/keyboard_tower/TowerCourse.h"
#include "games/keyboard_tower/TrailHeightFollow.h"
#include "props/GameScreen.h"
#include "props/GearStand.h"
#include "ui/markers/GoalMarker.h"

// A tower of keyboards in the evening sky, with sweets that chime. Nobody dies here: who falls has lost height.

namespace {

using namespace keyboard_tower;

// Shared by the player's tools and the stand, so both work from the same list.
const Asset<GearDataManager_SO> kGears("gears_keyboard_tower");

PlayerRig AddClimber() {
  const PlayerRig player = AddPlayer({.at = kStart});
  Object& character = player.character;
  // Adds the carpet movement and lists it among the killable states in one go. The scene later
  // fetches this component, CheckpointProgress and KeyboardTower_FallCheck with Get, so they have
  // to be added here.
  character.Get<KillableFlag>().m_killableStates.emplace_back(character.With<FlyingCarpetMovement>());
  character.With<ReturnNotifier>();
  character.With<FaceMotorVelocity>();
  character.With<FaceCamera>().m_cam = player.view;
  character.With<CheckpointProgress>();
  character.With<CheckpointTrigger>();
  character.With<Parkour_DeathEvent>();
  character.With<KeyboardTower_FallCheck>();
  player.view.m_offset.y = 2.2f;  // there is a ceiling
  player.view.m_pitch = 13;
  return player;
}

Object& AddCarpetBelow(Object& character) {
  // Looks up the climber's own figure before the carpet adds a second one below him. Being under
  // its root part, the carpet moves along with the body.
  const Inside inside(character.FindBelow<Figure>(Search::All)->Part("root"));
  Object& carpet = Add<Figure>("Carpet", {.model = "flying-carpet"}).object();
  carpet.SetActive(false);
  return carpet;
}

// What it draws behind itself.
void AddTrail(FlyingCarpetMovement& carpet) {
  // Made outside the character and tied to the carpet only by TrailHeightFollow and trailRenderer.
  // It starts disabled, as nobody is flying yet.
  auto& trail = Add<Trail>("Carpet's trail");
  trail.m_width = 1.4f;
  trail.m_facing = kUp;
  trail.SetColours(Colours::Gold.WithAlpha(0.7f), Colours::Pink.WithAlpha(0));
  trail.Enable(false);
  auto& follows = trail.With<TrailHeightFollow>();
  follows.target = carpet.transform();
  follows.useRelativeHeight = true;
  follows.heightOffset = -0.1f;
  carpet.trailRenderer = trail;
}

// Where skins are offered: in outer corners, away from the flags.
void OfferSkins(KeyboardTower_GameManager& game, UIController& popups) {
  Object& offers = AddObject("Skin offers");
  auto& zones = offers.With<SkinZoneManager>();
  zones.m_skinPopup = popups.AddPopup<UnlockSkinPopup>();
  popups.object().Parent()->With<CollectionShopStateBinder>();
  offers.With<CollectionShopStateBinder>();
  // From here on, whatever is added goes below the offers object, places and zones alike.
  const Inside inside(offers);
  game.m_skinsManager = zones;
  // Adds one place and one zone per call, which keeps their numbers equal: four of each with the
  // calls below. The zone gets no position of its own here; the places go to the game manager in
  // m_skinPos.
  const auto add = [&game](Vec3 at, float yaw) {
    game.m_skinPos.emplace_back(AddObject("Place", {.at = at, .turn = {0, yaw, 0}}).transform());
    Add<SkinUnlockZone>("Skin", {});
  };
  add(kStart + Vec3(4.5f, 0, 9), 200);
  // The three corners share one offset and one yaw, so a corner facing another way would need
  // values of its own.
  for (const int corner : {18, 42, 66}) add(kWay.Corner(corner) + Vec3(1.4f, 0, 1.4f), 225);
}

void AddKeys() {
  // Takes three hex colours and always adds white as the fourth.
  const auto mix = [](uint32_t a, uint32_t b, uint32_t c) {
    return KeyColours{Colour::Hex(a), Colour::Hex(b), Colour::Hex(c), Colours::White};
  };
  Add<KeyboardKeyManager>("Keys").m_colors = {mix(0xBDEBD6, 0xDDF7EA, 0xA6E0F2), mix(0xFFD0E4, 0xFFE8F2, 0xFFB8D6),
                                              mix(0xD9C9FF, 0xEDE4FF, 0xC2D4FF), mix(0xFFE7A8, 0xFFF5D6, 0xFFD3B0),
                                              mix(0xA9DDF8, 0xD6F0FF, 0xBDEBD6), mix(0xFFB8C9, 0xFFE7A8, 0xC9B6FF),
                                              mix(0xFFE7A8, 0xFFF5D6, 0xFFD0E4)};
}

}  // namespace

SCENE(keyboard_tower) {
  const GameScreen screen = AddGameScreen();
  Add<KeyboardTower_AudioManager>("Music");
  AddKeys();
  AddScenery();
  const PlayerRig player = AddClimber();
  const Course course = AddCourse(player.character.transform());
  // Needs the finished course, whose fences the flying carpet is to pass.
  player.character.Get<FlyingCarpetMovement>().IgnoredColliders = course.fences;
  AddTrail(player.character.Get<FlyingCarpetMovement>());

  auto& manager = Add<CheckpointManager>("Course");
  manager.Checkpoints = course.checkpoints;
  manager.Waypoints = course.waypoints;
  manager.m_player = player.character.Get<CheckpointProgress>();
  manager.saveCheckpoint = true;
  manager.mapName = "keyboard_tower";
  // Has to come before the progress display: the loop there copies manager.m_bots once, and a bot
  // added later would have no face on the bar.
  AddBots(manager, course);

  auto& game = manager.With<KeyboardTower_GameManager>();
  game.m_moneyAdd = kKeyboardTower->flagPays;
  game.m_money = screen.wallet->coinGain;
  game.m_winPopup = screen.popups->AddPopup<WinPopup>();
  game.m_top = course.top;
  game.m_next = AddObject("Next goal").transform();
  MarkGoal(game.m_next->object());
  game.m_next->object().SetActive(false);  // he begins in the air
  OfferSkins(game, *screen.popups);

  auto& offersCarpet = screen.popups->AddPopup<CarpetPopup>();
  // CarpetPopup does without this if it is missing, but then closing it would not give the player
  // his movement back.
  offersCarpet.fallCheck = player.character.Get<KeyboardTower_FallCheck>();
  auto& offersReturn = screen.popups->AddPopup<KeyboardTower_FallRespawnPopup>();
  {
    const Inside inside(*screen.canvas);
    auto& buttons = Add<KeyboardTower_UIManager>("Offers");
    buttons.object().MoveFirst();
    // Whatever the field's name says, it receives the carpet's time from the game's data.
    buttons.rewardButtonSummonCarpet->_timeDoubleSpeed = kKeyboardTower->carpetSeconds;
    // The carpet pad reads this popup through the UI manager's Instance whenever it asks whether
    // its ring may fill, so it must be set before play begins.
    buttons.carpetPopup = offersCarpet;
    buttons.fallRespawnPopup = offersReturn;
    buttons.carpet = player.character.Get<FlyingCarpetMovement>();
    buttons.m_carpetModel = AddCarpetBelow(player.character);
    buttons.m_top = kTop + 4;
    auto& progress = Add<KeyboardTower_ProgressBar>("Progress");
    // Moved to the front after the buttons were, so it ends up ahead of them among the canvas's
    // children.
    progress.object().MoveFirst();
    progress.m_checkpointManager = manager;
    progress.m_ais = manager.m_bots;
    auto& faces = progress.With<ClimbProgressBar>();
    for (const auto& bot : manager.m_bots) faces.m_ais.emplace_back(bot->object());
  }
  AddTools(*screen.popups, {.character = player.character, .gears = kGears, .money = screen.wallet->coins});
  Add<GearStand>("Tools", {.at = kStart + Vec3(-4.5f, 0, 6), .yaw = 150, .gears = kGears});
  Add<CarpetMountPad>("Carpet pad", {.at = kStart + Vec3(3.3f, 0, 4.5f)});  // where nobody lands from a fall
}
