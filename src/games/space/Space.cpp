#include "collections/widgets/ClimbMoneyCashIn.h"
#include "core/AudioManager.h"
#include "core/GameConstants.h"
#include "core/SceneMusicStarter.h"
#include "core/TutorialRunner.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/climbing/CamFOVSwapper.h"
#include "gameplay/climbing/ClimbStats.h"
#include "gameplay/climbing/RushEffects.h"
#include "games/space/LaunchLesson.h"
#include "games/space/LaunchPad.h"
#include "games/space/SkyTraffic.h"
#include "games/space/SpaceCup.h"
#include "games/space/SpaceMoneyController.h"
#include "games/space/Worlds.h"
#include "props/MapGate.h"
#include "props/ThinAir.h"
#include "props/TrussClimberAI.h"

// A run-up on a roof, a tap, and up: past kites, satellites and cows, to a cup that hangs in space.

namespace {

using namespace space;

const Asset<ClimbGameData> kSpace("space");

constexpr Vec3 kStart{0, 0, 12}, kPad{0, 0, kHalfLength + 1.2f}, kCable{-5, 0, -8};

// --- The player ---

PlayerRig AddJumper() {
  const PlayerRig player = AddPlayer<SpaceStateInitializer>({.at = kStart, .speed = 8});
  Object& character = player.character;
  character.With<ClimbStats>();
  character.With<SpaceRunState>();
  character.With<SpaceStand>().m_respawnPoint = AddObject("Start", {.at = kStart}).transform();
  auto& jumps = character.With<SpaceJumpState>();
  auto& falls = character.With<ClimbFallState>();
  jumps.OnStateChanged().Add([](bool begins) {
    if (begins) AudioManager::Play("launches");
  });

  // He sees where he rises to, and where he falls.
  auto& view = player.view.With<CamFOVSwapper>();
  view.m_cam = player.view;
  view.While(jumps, {7, -16});
  view.While(falls, {10, 58});
  const Inside inside(character);
  Add<RushEffects>("Fall", {.rushes = falls});
  return player;
}

MoneyController& AddCoins(Object& counter) {
  auto& coins = counter.With<SpaceMoneyController>();
  coins.m_heightPerMoney = kSpace->heightPerMoney;
  return coins;
}

// --- The way up ---

void AddPads(SpaceStateInitializer& player) {
  const auto add = [&player](const char* name, float z, float length) -> LaunchPad& {
    auto& way = Add<BoxCollider>(name, {.at = {0, 1.5f, z}, .size = {kRunUp, 5, length}, .trigger = true});
    auto& pad = way.With<LaunchPad>();
    pad.m_player = player;
    return pad;
  };
  Add<Figure>("Arrows", {.model = "shared/speed-pad", .at = kPad + kUp * 0.02f});
  add("Run-up begins", kPad.z + 0.4f, 2);
  add("Edge", kEdge - 0.6f, 1.2f).m_isAtEdge = true;
}

// --- The others climb the cable of a lift ---

void AddCable() {
  constexpr float kHeight = 2170, kPiece = 10, kNear = 120;
  const Inside inside(AddObject("Cable", {.at = kCable}));
  for (float height = 0; height < kNear; height += kPiece)
    Add<Figure>("Piece", {.model = "space/lift-cable", .at = {0, height, 0}});
  Add<MeshRenderer>("Far", {.at = {0, (kNear + kHeight) / 2, 0}})
      .Show(Shapes::Cylinder(0.09f, kHeight - kNear, 0, 5), Colours::White)
      .SetCastsShadow(false);
  Add<BoxCollider>("Foot", {.at = {0, 1, 0}, .size = {1.6f, 2, 1.6f}, .trigger = true});
}

AIPetRandomizer& AddRivals(SphereZone& zone) {
  constexpr int kRivals = 5;
  AddCable();
  auto& truss = Add<BoxCollider>("Grip", {.at = kCable + kUp * 1085.0f, .size = {0.2f, 2170, 0.2f}});
  truss.object().SetLayer(kRunnerLayer);  // the player walks past it
  auto& rivals = Add<AIPetRandomizer>("Rivals");
  const Inside inside(rivals);
  for (int i = 0; i < kRivals; ++i)
    AddTrussClimber({.name = GameConstants::DrawBotName(), .strollsIn = zone, .truss = truss});
  return rivals;
}

// --- What flies over each world ---

void AddTraffic(const std::vector<ClimbPlace>& worlds, const Transform& player) {
  const std::vector<SkyTraffic::Layer> over[] = {
      {{0, {"cloud", "shared/gull", "shared/kite"}},
       {0.35f, {"shared/hot-air-balloon", "cloud", "shared/kite"}},
       {0.65f, {"shared/propeller-plane", "shared/hot-air-balloon", "cloud"}},
       {1, {"space/satellite", "space/cow"}},
       {2, {"space/satellite", "pets/alien", "space/cow", "pets/comet"}}},
      {{0, {"space/satellite", "pets/alien"}}, {0.8f, {"space/cow", "space/satellite", "pets/comet"}}},
      {{0, {"pets/comet", "pets/planet"}}, {0.8f, {"pets/alien", "space/cow", "pets/planet"}}}};
  for (std::size_t i = 0; i < worlds.size(); ++i) {
    const Inside inside(*worlds[i].layout);
    Add<SkyTraffic>("Traffic", {.at = {0, 0, kEdge + 34}, .cupAt = kSpace->maps.at(i).cupAt, .layers = over[i]})
        .m_player = player;
  }
}

// On each map he flies higher: the bar ends at the cup, and so does the air.
void FollowMaps(const ClimbGame& game, const ClimbScreen& screen, const Transform& player) {
  constexpr float kSaid = 100;  // metres for each one: space is far
  auto& air = Add<ThinAir>("Air");
  air.m_player = player;
  game.maps->OnMapShown.Add(air, [&air, bar = screen.height](const TeleportLocation& map) {
    air.TakeSky();
    air.m_top = bar->m_trussHeight = map.m_cupPos->Position().y;
    bar->m_fakeHeight = bar->m_trussHeight * kSaid;
  });
}

void AddLesson(const PlayerRig& player) {
  auto& runner = Add<TutorialRunner>("Lessons");
  Rect& plate = Rect::Of(runner.m_tutorialTab->object());
  plate.Hang(At::Top(134, -14), plate.Size());
  auto& launch = runner.Then<LaunchLesson>("Run onto the arrows!");
  launch.m_player = player.character.Get<SpaceStateInitializer>();
  launch.m_jumpButton = player.stick.object().Parent()->FindChild("Jump")->transform();
}

}  // namespace

SCENE(space) {
  const ClimbScreen screen = AddClimbScreen(AddCoins);
  Add<SceneMusicStarter>("Music").m_music = "liftoff";
  const PlayerRig player = AddJumper();
  Object& character = player.character;
  auto& jumps = character.Get<SpaceJumpState>();
  screen.wallet->coins->Get<SpaceMoneyController>().m_spaceJumpState = jumps;
  AddPads(character.Get<SpaceStateInitializer>());

  auto& zone = Add<SphereZone>("Rivals stroll here", {.at = {0, 0, -6}});
  zone.Radius = 7;
  const std::vector<ClimbPlace> worlds = AddWorlds();
  const ClimbGame game = AddClimbGround(screen, player,
                                        {.data = *kSpace,
                                         .places = worlds,
                                         .start = character.Get<SpaceStand>().m_respawnPoint,
                                         .foot = AddObject("Begins here", {.at = kPad}).transform(),
                                         .cup = [](float height) { return Vec3(0, height, kEdge + 14); },
                                         .rivals = AddRivals(zone),
                                         .rivalsZone = zone});
  AddTraffic(worlds, character.transform());
  FollowMaps(game, screen, character.transform());
  game.cup->With<SpaceCup>().m_jump = jumps;
  game.cup->transform().SetLocalScale(Vec3(4));  // seen from afar
  character.Get<ClimbFallState>().OnGroundHitEvent.Add(*game.pays, &ClimbMoneyCashIn::CashInPotentialMoney);
  AddMapGate({.at = {0, 0, -kHalfLength + 1}, .sign = "Other worlds", .maps = screen.maps});
  AddLesson(player);
}
