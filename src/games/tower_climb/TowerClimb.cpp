/*
 * Builds the scene of the climb and ties its parts together: the meadow, the climber, the tower
 * with its worms, the course with its bots, and the buttons, popups and offers on screen. Most of
 * the work is handing references on, so the order follows the need: the tower stands before worms,
 * bots, checkpoints and camera take their data from it. The course object carries the components
 * that run a climb side by side. Once built, the parts speak through events and these references;
 * the one piece of code here that runs each frame leads the marker round the corners.
 */
#include "characters/checkpoints/NextCheckpointArrow.h"
#include "collections/clothes/ClimbProgressBar.h"
#include "engine/graphics/Surroundings.h"
#include "engine/interface/Canvas.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/climbing/CamFOVSwapper.h"
#include "gameplay/gear/Tools.h"
#include "games/tower_climb/Climbers.h"
#include "games/tower_climb/TowerClimbData.h"
#include "games/tower_climb/TowerRun.h"
#include "games/tower_climb/Tower_AudioManager.h"
#include "games/tower_climb/Tower_Manager.h"
#include "games/tower_climb/Tower_UIManager.h"
#include "games/tower_climb/WormCameraShake.h"
#include "props/GameScreen.h"
#include "props/GearStand.h"
#include "props/SkinOffers.h"
#include "props/course/Platform.h"
#include "ui/markers/GoalMarker.h"

// Up a tower of apples, past the worms whose apples they are.

namespace {

const Asset<GearDataManager_SO> kGears("gears_tower_climb");

void AddMeadow() {
  // The horizon, the sky below it and the fog share one colour, so distant ground fades into the
  // sky without an edge.
  const Colour horizon = Colour::Hex(0xDDF4FF);
  Add<Atmosphere>("Noon", {.sky = {.top = Colour::Hex(0x3FA9F5), .horizon = horizon, .bottom = horizon},
                           .bounce = {0.85f, 0.84f, 0.72f},
                           .fog = horizon,
                           .fogDensity = 0.005f});
  Add<Platform>(
      "Meadow",
      {.at = {0, tower::kGround, 0}, .size = {160, 1, 160}, .colour = Colour::Hex(0x86CC5C), .ground = Ground::Grass});
  const struct {
    const char* model;
    Vec3 at;
    float yaw, size;
  } windfalls[] = {{"tower_climb/apple-rosy", {-25, 0, 14}, 35, 1.5f}, {"tower_climb/apple", {27, 0, 24}, -30, 1.9f},
                   {"tower_climb/apple", {-38, 0, 44}, 20, 2.4f},      {"tower_climb/apple-rosy", {46, 0, 50}, -25, 2},
                   {"tower_climb/apple-rosy", {17, 0, -6}, -60, 0.7f}, {"tower_climb/apple", {-15, 0, -10}, 60, 0.6f}};
  for (const auto& apple : windfalls)
    Add<Figure>("Windfall", {.model = apple.model,
                             .at = apple.at + kUp * (tower::kGround - 0.1f),
                             .turn = {0, apple.yaw, 0},
                             .scale = Vec3(apple.size)});
  // The walls stand well inside the meadow, which is 160 metres across, so there is still ground
  // to see behind them; the apple at z = 50 lies out there.
  constexpr float kFar = 46;
  for (const float side : {-1.0f, 1.0f})
    for (const Vec3 along : {Vec3(1, 0, 0), Vec3(0, 0, 1)}) {
      // Swapping x and z gives the direction in which a wall runs. For (1, 0, 0) the size comes to
      // 1 by 64 by 92: thin along x, and as long as the two walls across it are apart.
      const Vec3 size = along + kUp * 64.0f + Vec3(along.z, 0, along.x) * (2 * kFar);
      Add<BoxCollider>("Fence", {.at = along * (side * kFar) + kUp * 30.0f, .size = size})
          .object()
          .SetLayer(kFenceLayer);
    }
}

// His hand gets a glove once he may slap.
Object& AddGlove(Object& character) {
  // While this scope lasts, what is added hangs on the right hand, so the glove follows it and its
  // place and turn are relative to the hand.
  const Inside hand(character.FindBelow<Figure>(Search::All)->Part("right hand"));
  auto& glove = Add<Figure>("Glove", {.model = "slap-hand", .at = {0, -0.03f, 0.02f}, .turn = {112, 0, -52}});
  // Hidden at first; the scene hands the object to the buttons as slapObj.
  glove.object().SetActive(false);
  return glove.object();
}

// Over the next flag a pin would lead him into the ceiling, as that lies a storey higher: it leads round the corners.
class NextCorner : public Component {
 public:
  Ref<Transform> m_player;

 protected:
  void Frame() override {
    constexpr float kAbove = 3;
    // Worked out afresh each frame from where he stands, so the marker is right after a fall or a
    // flight too.
    transform().SetPosition(tower::CornerAhead(m_player->Position()) + kUp * kAbove);
  }
};

}  // namespace

SCENE(tower_climb) {
  const GameScreen screen = AddGameScreen();
  AddMeadow();
  Add<Tower_AudioManager>("Music");
  const PlayerRig player = tower::AddClimber();
  const tower::Tower tower = tower::AddTower();
  // The worms get the way that AddTower has laid, so they can't come before it.
  tower::AddWorms(*tower.way);
  auto& view = player.view.With<CamFOVSwapper>();
  view.m_cam = player.view;
  for (const auto& mouth : tower.mouths)  // from so far that the worm passes before him
    view.While(*mouth, {.distance = 10, .pitch = 8, .yaw = HollowMouth::kLooksIn});

  // What With adds sits on this same object; that is how TowerRun finds the CheckpointManager
  // through Get.
  auto& course = Add<CheckpointManager>("Course");
  course.m_player = player.character.Get<CheckpointProgress>();
  course.m_bots = tower::AddBots(tower);
  course.Checkpoints = tower.checkpoints;
  course.Waypoints = tower.waypoints;
  course.With<Tower_Manager>().boomParticle = Add<Particles>("Boom", {.effect = "explosion"});
  course.With<CollectionShopStateBinder>();
  auto& skins = course.With<ClimbProgressBar>();
  for (const auto& bot : course.m_bots) skins.m_ais.emplace_back(bot->object());
  // One object in another: the arrow gets the outer one, while the marker hangs on the inner one,
  // whose place NextCorner sets each frame. So the marker keeps to the corners wherever the outer
  // one is.
  auto& next = AddObject("Next goal");
  course.With<NextCheckpointArrow>().Arrow = next.transform();
  {
    const Inside inside(next);
    auto& corner = Add<NextCorner>("Next corner");
    corner.m_player = player.character.transform();
    MarkGoal(corner.object());
  }

  Ref<Tower_UIManager> buttons;
  {
    const Inside inside(*screen.canvas);
    buttons = Add<Tower_UIManager>("Tower");
    buttons->object().MoveFirst();  // below notices and popups
  }
  buttons->m_course = course;
  buttons->slapAction = player.character.Get<TowerSlap>();
  buttons->slapObj = AddGlove(player.character);
  buttons->btnSummonJetpack->jetpack = player.character.Get<JetpackState>();
  auto& worms = player.character.Get<WormCameraShake>();
  worms.OnWarning.Add(*buttons, &Tower_UIManager::SetWarning);
  worms.OnThreat.Add(*buttons, &Tower_UIManager::AdviseToHide);
  // TowerRun's Wake listens to two buttons of this popup, so it must be set by then.
  tower.top->winPopup = screen.popups->AddPopup<WinPopup>();
  tower.keypad->calculatorPopup = screen.popups->AddPopup<CalculatorPopup>();
  AddTools(*screen.popups, {.character = player.character, .gears = kGears, .money = screen.wallet->coins});
  Add<GearStand>("Tools", {.at = {6.5f, tower::kGround, -14}, .yaw = 215, .gears = kGears});

  auto& run = course.With<TowerRun>();
  // The data asset decides on the reward; the default in TowerRun is replaced.
  run.m_topPays = kTowerClimb->topPays;
  run.m_top = tower.top;
  run.m_pays = screen.wallet->coinGain;
  run.m_player = player.character.Get<WalkingState>();
  run.m_flags = tower.flags;
  // One place for each checkpoint, in the same order, as TowerRun tells the skins which checkpoint
  // the player has reached.
  std::vector<Ref<Transform>> places;
  for (const auto& checkpoint : tower.checkpoints) places.emplace_back(checkpoint->transform());
  run.m_skins = AddSkinOffers(*screen.popups, places, {.at = {3.2f, 0, 7.6f}, .turn = {0, 225, 0}});
}
