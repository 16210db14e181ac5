/*
 * Puts the whole scene together: the player with his states and effects, the pads of the run-up,
 * the rivals on their cable, the worlds with their skies, and the first lesson. The pads start the
 * run and the jump, and the jump's state in turn drives the sound, the trails, the coins and the
 * cup. The order in the scene matters, because later parts are handed what earlier ones made: the
 * screen comes first, then the player, then the worlds, then the game that joins them.
 */
#include "core/GameConstants.h"
#include "core/lessons/TutorialRunner.h"
#include "core/sound/AudioManager.h"
#include "core/sound/SceneMusicStarter.h"
#include "engine/scenes/Scenes.h"
#include "engine/time/TweenAnimation.h"
#include "gameplay/climbing/CamFOVSwapper.h"
#include "gameplay/climbing/ClimbStats.h"
#include "gameplay/climbing/RushEffects.h"
#include "games/space/LaunchLesson.h"
#include "games/space/LaunchPad.h"
#include "games/space/SpaceCup.h"
#include "games/space/SpaceMoneyController.h"
#include "games/space/Worlds.h"
#include "props/MapGate.h"
#include "props/climb/HighSky.h"
#include "props/climb/TrussClimberAI.h"

// A run-up on a roof, a tap, and up: past kites, satellites and cows, to a cup that hangs in space.

namespace {

using namespace space;

const Asset<ClimbGameData> kSpace("space");

// The run goes along z. After a fall he begins 10 metres farther along it than at the start.
constexpr Vec3 kStart{0, 0, 2}, kAgain{0, 0, 12}, kPad{0, 0, kHalfLength + 1.2f};
constexpr Vec3 kCable{-5.9f, 0, 17.4f}, kLift{6.2f, 0, 18};
constexpr float kCableTop = 2170;  // metres: rivals climb to its end

// --- The player ---

PlayerRig AddJumper() {
  const PlayerRig player = AddPlayer<SpaceStateInitializer>({.at = kStart, .speed = 8});
  Object& character = player.character;
  character.With<ClimbStats>();
  character.With<SpaceRunState>().m_runSpeed = 12;
  // Made before the character becomes the parent below, so the place stays on the roof and doesn't
  // travel with him.
  character.With<SpaceStand>().m_respawnPoint = AddObject("Again", {.at = kAgain}).transform();
  auto& jumps = character.With<SpaceJumpState>();
  auto& falls = character.With<ClimbFallState>();
  jumps.OnStateChanged().Add([](bool begins) {
    if (begins) AudioManager::Play("launches");
  });

  // He sees where he rises to, and where he falls.
  auto& view = player.view.With<CamFOVSwapper>();
  view.m_cam = player.view;
  view.While(jumps, {9, -10});
  view.While(falls, {10, 58});
  const Inside inside(character);
  Add<RushEffects>("Fall", {.rushes = falls});
  // Both trails hang on the character, one on each side.
  for (const float side : {-0.25f, 0.25f}) {  // from his shoes
    auto& trail = Add<Trail>("Rises", {.at = {side, 0.1f, 0}});
    trail.m_width = 0.2f;
    trail.m_leap = 60;
    trail.SetColours(Colours::Yellow.WithAlpha(0.8f), Colours::Pink.WithAlpha(0));
    // Off until the first jump: the state only reports changes, so nothing else would stop them
    // while he walks. From then on Emit gets true when a jump begins and false when it ends.
    trail.Emit(false);
    jumps.OnStateChanged().Add(trail, &Trail::Emit);
  }
  return player;
}

MoneyController& AddCoins(Object& counter) {
  auto& coins = counter.With<SpaceMoneyController>();
  coins.m_heightPerMoney = kSpace->heightPerMoney;
  return coins;
}

// --- The way up ---

void AddPads(SpaceStateInitializer& player) {
  // Both pads are triggers that differ only in place, length and m_isAtEdge. From -1 to 4 metres
  // of height they catch him on his feet as well as in a small hop.
  const auto add = [&player](const char* name, float z, float length) -> LaunchPad& {
    auto& way = Add<BoxCollider>(name, {.at = {0, 1.5f, z}, .size = {kRunUp, 5, length}, .trigger = true});
    auto& pad = way.With<LaunchPad>();
    pad.m_player = player;
    return pad;
  };
  Add<Figure>("Arrows", {.model = "shared/speed-pad", .at = kPad + kUp * 0.02f});
  add("Run-up begins", kPad.z + 0.4f, 2);
  // The box ends exactly at the edge, so the jump begins on the last 1.2 metres of the roof.
  // Without the flag, which is false by default, this pad would begin another run-up.
  add("Edge", kEdge - 0.6f, 1.2f).m_isAtEdge = true;
}

// --- The others climb a cable of the lift, whose cabins never stop ---

void AddCable(Vec3 at) {
  // Detailed pieces are used only up to 120 metres, twelve of them. A single plain cylinder goes
  // on from there to the top, 2050 metres long with its middle at 1145, so a change of kNear moves
  // the joint for both.
  constexpr float kPiece = 10, kNear = 120;
  const Inside inside(AddObject("Cable", {.at = at}));
  for (float height = 0; height < kNear; height += kPiece)
    Add<Figure>("Piece", {.model = "space/lift-cable", .at = {0, height, 0}});
  Add<MeshRenderer>("Far", {.at = {0, (kNear + kCableTop) / 2, 0}})
      .Show(Shapes::Cylinder(0.09f, kCableTop - kNear, 0, 5), Colours::White)
      .SetCastsShadow(false);
}

// The cabins begin at 5, 35, 65 and 95 metres, and each rises 160 from its own start and comes
// back. As all take the same time, they keep 30 metres between them; the highest turns at 255.
void AddCabins(Vec3 at) {
  constexpr int kCabins = 4;
  constexpr float kWay = 160, kSeconds = 40, kLowest = 5;
  AddCable(at);
  for (int i = 0; i < kCabins; ++i)
    Add<Figure>("Cabin", {.model = "space/lift-cabin", .at = at + kUp * (kLowest + 30.0f * static_cast<float>(i))})
        .With<TweenAnimation>()
        .m_motion = [](Transform& cabin) {
      return Tween(cabin).MoveLocalBy(kUp * kWay).For(kSeconds).Repeat(kEndless, Cycle::ThereAndBack);
    };
}

AIPetRandomizer& AddRivals(SphereZone& zone) {
  constexpr int kRivals = 5;
  AddCable(kCable);
  AddCabins(kLift);
  Add<BoxCollider>("Foot of the cable", {.at = kCable + kUp, .size = {2.4f, 2, 2.4f}, .trigger = true});
  // The rivals climb this thin box, not the figures of the cable. It reaches from the ground to
  // kCableTop, the same height at which the cable ends.
  auto& truss = Add<BoxCollider>("Grip", {.at = kCable + kUp * (kCableTop / 2), .size = {0.2f, kCableTop, 0.2f}});
  truss.object().SetLayer(kRunnerLayer);  // the player walks past it
  auto& rivals = Add<AIPetRandomizer>("Rivals");
  const Inside inside(rivals);
  // Each rival gets the same zone to stroll in and the same truss. The zone must therefore exist
  // before this is called.
  for (int i = 0; i < kRivals; ++i)
    AddTrussClimber({.name = GameConstants::DrawBotName(), .strollsIn = zone, .truss = truss});
  return rivals;
}

// --- The air over each world, and who flies there ---

using Kinds = std::vector<HighSky::Kind>;
constexpr HighSky::Kind kKite{.model = "shared/kite", .speed = 1.5f},
    kBalloon{.model = "shared/hot-air-balloon", .scale = 0.7f, .away = 3},
    kPlane{.model = "shared/propeller-plane", .clip = "fan-spin", .speed = 11, .away = 2},
    kSatellite{.model = "space/satellite", .speed = 3, .sound = "satellite"},
    kCow{.model = "space/cow", .clip = "wobble", .speed = 1.5f, .sound = "cow"},
    kAlien{.model = "pets/alien", .scale = 3, .speed = 5}, kComet{.model = "pets/comet", .scale = 4, .speed = 12},
    kPlanet{.model = "pets/planet", .scale = 6, .speed = 0.5f, .away = 4};

// Up to a share of the cup's height, these take turns.
void Join(Kinds& kinds, float upTo, std::initializer_list<HighSky::Kind> these) {
  // Each kind is copied, since the same one may join several times with another limit, and the
  // constants above stay as they are.
  for (HighSky::Kind kind : these) {
    kind.upTo = upTo;
    kinds.push_back(kind);
  }
}

// Lists who flies over a world, from the lowest band to the highest. The first world has four
// bands of its own: with its cup at 1000 metres, kites go up to 350 and balloons join them up to
// 700. Other worlds begin at once with the last band, which has no upper end, so there is somebody
// at any height.
Kinds FliersOver(std::size_t world) {
  Kinds kinds;
  if (world == 0) {
    Join(kinds, 0.35f, {HighSky::kOverLand.front(), kKite});
    Join(kinds, 0.7f, {kBalloon, kKite});
    Join(kinds, 1, {kPlane, kBalloon, kCow});
    Join(kinds, 2, {kSatellite, kCow});
  }
  Join(kinds, kInfinity,
       world == 2 ? std::initializer_list{kComet, kPlanet, kAlien, kCow}
                  : std::initializer_list{kSatellite, kAlien, kCow, kComet});
  return kinds;
}

// Worlds and maps are matched by their index, so both must have the same order, and there must be
// a map for each world; at() throws if one is lacking.
void AddSkies(const std::vector<ClimbPlace>& worlds) {
  for (std::size_t i = 0; i < worlds.size(); ++i) {
    const ClimbMapData& world = kSpace->maps.at(i);
    const Inside inside(*worlds[i].layout);
    // The spacing and the top come from the cup's height, so a higher world isn't more crowded: in
    // the first, a cup at 500 metres gives a step of 30. The middle lies 20 times the world's
    // climb beyond the line on which the cup hangs.
    Add<HighSky>("Sky", {.at = {0, 0, kEdge + 14 + 20 * world.climb},
                         .top = world.cupAt,
                         .every = (i == 0 ? 0.06f : 0.04f) * world.cupAt,  // there are no clouds elsewhere
                         .nearest = 7,
                         .size = world.climb,
                         .kinds = FliersOver(i),
                         .beyond = 7.5f,  // with the best wings
                         .clouds = i == 0 ? 14 : 0,
                         .thinAir = {0.1f, 0.1f, 0.14f},
                         .stars = true});
  }
}

// On each map he flies higher. The bar ends at the cup.
void FollowMaps(const ClimbGame& game, const ClimbScreen& screen) {
  constexpr float kSaid = 100;  // metres for each one: space is far
  // The bar is set anew for each map shown. The true height comes first because the one he reads
  // is made from it: a cup at 500 metres is shown as 50000.
  game.maps->OnMapShown.Add(*screen.height, [bar = screen.height](const TeleportLocation& map) {
    bar->m_trussHeight = map.m_cupPos->Position().y;
    bar->m_fakeHeight = bar->m_trussHeight * kSaid;
  });
}

void AddLesson(const PlayerRig& player) {
  auto& runner = Add<TutorialRunner>("Lessons");
  Rect& plate = Rect::Of(runner.m_tutorialTab->object());
  plate.Hang(At::Top(134, -14), plate.Size());
  auto& launch = runner.Then<LaunchLesson>("Run onto the arrows!");
  launch.m_player = player.character.Get<SpaceStateInitializer>();
  // The button is looked up by name among the stick's neighbours, so renaming it or moving it
  // elsewhere would break the lesson's pointing hand.
  launch.m_jumpButton = player.stick.object().Parent()->FindChild("Jump")->transform();
}

}  // namespace

SCENE(space) {
  const ClimbScreen screen = AddClimbScreen(AddCoins);
  Add<SceneMusicStarter>("Music").m_music = "liftoff";
  const PlayerRig player = AddJumper();
  Object& character = player.character;
  auto& jumps = character.Get<SpaceJumpState>();
  // The coins were made together with the screen, before there was a player, so they get his jump
  // only now.
  screen.wallet->coins->Get<SpaceMoneyController>().m_spaceJumpState = jumps;
  AddPads(character.Get<SpaceStateInitializer>());

  auto& zone = Add<SphereZone>("Rivals stroll here", {.at = kSquare});
  zone.Radius = kSquareRadius;
  const std::vector<ClimbPlace> worlds = AddWorlds();
  // Joins the parts made so far into one game. A cup may hang at any height, but each on the same
  // upright line, 14 metres beyond the edge. The rivals are made within this call and share their
  // zone with the game.
  const ClimbGame game = AddClimbGround(screen, player,
                                        {.data = *kSpace,
                                         .lands = character.Get<ClimbFallState>().OnGroundHitEvent,
                                         .places = worlds,
                                         .start = AddObject("Start", {.at = kStart}).transform(),
                                         .foot = AddObject("Begins here", {.at = kPad}).transform(),
                                         .cup = [](float height) { return Vec3(0, height, kEdge + 14); },
                                         .rivals = AddRivals(zone),
                                         .rivalsZone = zone});
  AddSkies(worlds);
  FollowMaps(game, screen);
  // The cup exists only once the game is made, so it is given the jump here.
  game.cup->With<SpaceCup>().m_jump = jumps;
  game.cup->transform().SetLocalScale(Vec3(4));  // seen from afar
  // So low that nothing shines through below.
  AddMapGate({.at = {12.5f, -0.05f, kHalfLength + 0.25f}, .yaw = 180, .sign = "Other worlds", .maps = screen.maps});
  AddLesson(player);
}
