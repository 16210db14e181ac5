/*
 * Puts together the scene of a toy factory: the hall, a belt with paper figures, three lucky
 * blocks, the screen and the lessons. The helpers only create and connect objects; what happens in
 * play is up to the components they add. Positions hang on a few shared measures, so belt,
 * machines, walls and the ends of the ride move together when one is changed. The scene function
 * at the end calls the helpers in an order that lets later ones use what earlier ones made.
 */
#include "characters/Layers.h"
#include "characters/player/OutOfTheWay.h"
#include "characters/player/PlayerRig.h"
#include "collections/album/BrainrotListPopup.h"
#include "collections/album/CollectibleCounterText.h"
#include "collections/album/UnlockCollectiblePopup.h"
#include "core/lessons/TutorialRunner.h"
#include "core/sound/AudioManager.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/graphics/Surroundings.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/models/Figure.h"
#include "engine/scenes/Scenes.h"
#include "games/lucky_conveyor/G_Find_BrainrotConveyor.h"
#include "games/lucky_conveyor/G_Find_LuckMultiplier.h"
#include "games/lucky_conveyor/G_Find_LuckyBlock_Popup.h"
#include "games/lucky_conveyor/ToyData.h"
#include "games/lucky_conveyor/ToyLessons.h"
#include "props/GameScreen.h"
#include "props/course/Belt.h"
#include "props/course/Platform.h"
#include "ui/UIController.h"
#include "ui/markers/GoalMarker.h"

// A toy factory at night. Paper figures ride past; three lucky blocks hold those that never do.

namespace {

// The floor lies around the origin, so it ends at x = 13 and z = 17 on either side. The belt runs
// along z.
constexpr float kBelt = 27, kHall = 34, kWidth = 26, kBeltX = -6;
constexpr Colour kTeal = Colour::Hex(0x127F86), kFloor = Colour::Hex(0xDCE6EE);
constexpr Colour kNight = Colour::Hex(0x07202E), kDusk = Colour::Hex(0x1C6A72);

// The music of the factory.
class G_Find_AudioManager : public Component {
 protected:
  void Begin() override { AudioManager::PlayMusicTrack(MusicType::Gameplay); }
};

void AddWall(Vec3 at, Vec3 size, Colour colour) {
  auto& wall = Add<BoxCollider>("Wall", {.at = at, .size = size});
  wall.With<MeshRenderer>().Show(Shapes::Box(size, 0.1f), colour);
}

void AddLamp(Vec3 at, float radius, Colour colour) {
  auto& lamp = Add<MeshRenderer>("Lamp", {.at = at});
  lamp.Show(Shapes::Sphere(radius, 10), colour).SetCastsShadow(false);
  lamp.Values().Set(Property::Glow, 1);
}

// A machine out of which the figures come, or into which they go. Who stands in its mouth is seen through it.
void AddMachine(float z, float yaw) {
  Object& machine = AddObject("Machine", {.at = {kBeltX, 0, z}, .turn = {0, yaw, 0}});
  machine.With<OutOfTheWay>().m_radius = 2.6f;
  const Inside inside(machine);
  Add<Figure>("Body", {.model = "lucky_conveyor/machine"});
  // With the two side posts this leaves a mouth 3.4 wide and 2.2 high, enough for the belt, which
  // is 3 wide. One box around the whole machine would close it.
  Add<BoxCollider>("Wall", {.at = {0, 3, 0}, .size = {5, 1.6f, 3.4f}});
  for (const float side : {-2.1f, 2.1f}) Add<BoxCollider>("Wall", {.at = {side, 1.1f, 0}, .size = {0.8f, 2.2f, 3.4f}});
  Add<Particles>("Steam", {.effect = "smoke", .at = {1.2f, 5.9f, 0}, .plays = true});
  machine.SetLayer(kFenceLayer, true);
}

// Crates as large as houses: this is where toys are made.
void AddToys() {
  const struct {
    float x, z, size, turn;
    Colour colour;
  } blocks[] = {{-11, -13.5f, 2.6f, 20, Colours::Violet}, {-11.3f, -10.4f, 1.8f, -15, Colours::Mint},
                {11, -10.6f, 1.7f, 10, Colours::Teal},    {8.4f, -14.4f, 1.6f, 35, Colours::Pink},
                {-11, 13.6f, 2.2f, -25, Colours::Sand},   {11.2f, -14, 2.1f, 15, Colours::Mint}};
  for (const auto& block : blocks) {
    // The collider's origin is its middle and the model's is its foot, so the box is lifted by
    // half its size and the crate lowered by as much. For 2.6 that is 1.3 up and 1.3 down, which
    // sets the crate on the floor.
    const Inside box(Add<BoxCollider>(
        "Toy", {.at = {block.x, block.size / 2, block.z}, .turn = {0, block.turn, 0}, .size = Vec3(block.size)}));
    Add<Figure>("Crate", {.model = "lucky_conveyor/crate", .at = {0, -block.size / 2, 0}, .scale = Vec3(block.size)})
        .SetColour(block.colour);
  }
}

// A mat to play on, between the entrance and the blocks.
void AddMat() {
  // Four discs with radii 5.2, 3.9, 2.6 and 1.3 lie on each other. Each top is 0.01 higher than
  // the one before; at equal heights the colours would flicker through each other.
  float radius = 5.2f, top = 0.01f;
  for (const Colour colour : {Colours::Violet, Colours::Pink, Colours::Sand, Colours::Mint}) {
    Add<MeshRenderer>("Mat", {.at = {3.3f, top - 0.05f, 0.2f}})
        .Show(Shapes::Cylinder(radius, 0.1f, 0, 40), colour)
        .SetCastsShadow(false);
    radius -= 1.3f, top += 0.01f;
  }
}

// The hall behind the low walls, and what is seen beyond it.
void AddHall() {
  constexpr float kPiece = 8.5f;
  for (int side = 0; side < 4; ++side) {
    const bool isAcross = side % 2 == 0;
    const float length = isAcross ? kWidth : kHall, away = (isAcross ? kHall : kWidth) / 2 + 0.4f;
    // Whole pieces are stretched to fill a side exactly. For 26 it is round(3.06) = 3 pieces
    // scaled by 1.02, for 34 it is 4 at their own size. The loop starts at 0.5 because it counts
    // the middles of the pieces.
    const auto pieces = std::round(length / kPiece);
    const Inside wall(AddObject("Hall", {.turn = {0, 90.0f * static_cast<float>(side), 0}}));
    for (float i = 0.5f; i < pieces; ++i)
      Add<Figure>("Piece", {.model = "lucky_conveyor/hall",
                            .at = {(i / pieces - 0.5f) * length, 0, -away},
                            .scale = {length / pieces / kPiece, 1, 1}})
          .SetCastsShadow(false);
  }
  for (const Vec3 at : {Vec3(-11, 0, 27), Vec3(15, 0, 32), Vec3(-26, 0, -8)})
    Add<Figure>("Stack", {.model = "lucky_conveyor/stack", .at = at}).SetCastsShadow(false);
}

// Over the lucky blocks: what one sees from everywhere. From the start neither notices nor counters lie on it.
void AddSign() {
  constexpr float kHigh = 7.4f;
  const Inside sign(AddObject("Sign", {.at = {3.3f, 0, 13}}));
  // The posts reach from the floor to 7.1, and the board begins at 6.4, so their ends are hidden
  // in it.
  for (const float side : {-5.4f, 5.4f})
    AddWall({side, kHigh / 2 - 0.15f, 0}, {0.8f, kHigh - 0.3f, 0.8f}, Colours::Violet);
  Add<MeshRenderer>("Board", {.at = {0, kHigh, 0}}).Show(Shapes::Box({11.8f, 2, 0.8f}, 0.3f), Colours::Navy);
  Add<WorldCanvas>("Words", {.at = {0, kHigh, -0.45f}, .size = {1140, 190}},
                   [] { Add<Text>({.text = "LUCKY TOYS", .textSize = 150, .colour = Colours::Yellow}); });
  // i - 6 centres the row, from -5.52 to 5.52. With 13 lamps both ends are pink.
  for (int i = 0; i < 13; ++i)
    AddLamp({0.92f * static_cast<float>(i - 6), kHigh + 1.1f, 0}, 0.24f, i % 2 ? Colours::Yellow : Colours::Pink);
}

void AddFactory() {
  Add<Atmosphere>("Air", {.sky = {.top = kNight, .horizon = kDusk, .bottom = kDusk, .clouds = 0}, .fog = kDusk});
  Add<Platform>("Floor", {.size = {kWidth, 1, kHall}, .colour = kFloor, .ground = Ground::Slabs});
  for (const float side : {-1.0f, 1.0f}) {
    // The side walls are 0.8 longer at each end, the thickness of the end walls, so the corners
    // are closed.
    AddWall({side * (kWidth / 2 + 0.4f), 1, 0}, {0.8f, 2, kHall + 1.6f}, kTeal);
    AddWall({0, 1, side * (kHall / 2 + 0.4f)}, {kWidth, 2, 0.8f}, kTeal);
    // One can't jump over them either, not even from the toys.
    constexpr float kHigh = 16;
    // The inner face is at 13 + 1.4 - 1 = 13.4, in the middle of the wall's thickness: it stops a
    // jump over the wall but isn't felt in front of it.
    Add<BoxCollider>("Edge", {.at = {side * (kWidth / 2 + 1.4f), kHigh / 2, 0}, .size = {2, kHigh, kHall + 4}});
    Add<BoxCollider>("Edge", {.at = {0, kHigh / 2, side * (kHall / 2 + 1.4f)}, .size = {kWidth + 4, kHigh, 2}});
  }
  // The speed matches kSpeed of the paper figures, which are moved by their own tween. Change both
  // together, or the pictures slide over the belt.
  Add<Belt>("Belt", {.at = {kBeltX, 0.25f, 0}, .size = {3, kBelt}, .speed = 1.5f});
  // The machines stand just beyond the ends of the belt, but their boxes are 3.4 deep and reach
  // 0.9 over it. So figures appear and vanish inside a mouth.
  AddMachine(-kBelt / 2 - 0.8f, 0);
  AddMachine(kBelt / 2 + 0.8f, 180);
  AddHall();
  AddToys();
  AddMat();
  AddSign();
}

void AddConveyor() {
  auto& belt = Add<G_Find_BrainrotConveyor>("Conveyor");
  belt.startPos = AddObject("Start", {.at = {kBeltX, 0.3f, -kBelt / 2}}).transform();
  belt.endPos = AddObject("End", {.at = {kBeltX, 0.3f, kBelt / 2}}).transform();
  // Weight first, then tier; the weights add up to 100. No luck is applied to this draw.
  belt.rarityWeight = ToyOdds({{40, 0}, {25, 1}, {17, 2}, {10, 3}, {6, 4}, {2, 5}});
  // Comes after the belt and its two ends, which are real objects; only the pattern for the pool
  // is added under it.
  const AsTemplate kept;
  belt.m_figures.Configure(Add<G_Find_CollectibleBrainrotConveyor>("Paper figure"), 12);
}

void AddBlocks() {
  const struct {
    const char* name;
    float x;
    const char* model;
    int tier;
  } blocks[] = {{"Sky Block", -0.5f, "blocks/rare", 1},
                {"Plum Block", 3.3f, "blocks/epic", 3},
                {"Star Block", 7.1f, "blocks/basic", 5}};
  int own = 0;
  for (const auto& block : blocks) {
    const int tier = block.tier;
    const Inside place(AddObject(block.name, {.at = {block.x, 0, 9}}));
    // Each block draws from four tiers in a row, starting at its own, so Star Block has 5 to 8.
    // The fifth entry is of tier 9 for all of them, but own++ numbers it 0, 1 and 2, which keeps
    // those entries apart.
    Add<G_Find_LuckyBlock>(
        "Lucky block", {.name = block.name,
                        .model = block.model,
                        .odds = ToyOdds({{45, tier}, {30, tier + 1}, {17, tier + 2}, {7, tier + 3}, {2, 9, own++}})});
  }
}

void AddScreen(G_Find_LuckMultiplier& luck) {
  const GameScreen screen = AddGameScreen({.hasMoney = false});
  {
    const Inside canvas(*screen.canvas);
    auto& album = Add<ButtonEffectLogic>("Album", {.at = At::TopRight(28, 28),
                                                   .size = {190, 104},
                                                   .icon = "star",
                                                   .colour = Colours::Purple,
                                                   .click = UIController::ShowElement<BrainrotListPopup>});
    screen.popups->AddPopup<BrainrotListPopup>();
    screen.popups->AddPopup<UnlockCollectiblePopup>().m_indexImage = album.transform();
    const Inside inside(album.Contents());
    Add<Text>("Count", {.textSize = 36}).With<CollectibleCounterText>();
  }
  // Below the popups, above the controls.
  Add<Canvas>("Odds", {.order = -5}, [&luck] {
    auto& odds = Add<G_Find_LuckyBlock_Popup>("Lucky block");
    // Hidden until SetTarget shows it for a block in reach. The multiplier gets its reference here
    // and does without the popup until then.
    odds.SetVisible(false);
    luck.m_popup = odds;
  });
}

void AddLessons(Object& player) {
  auto& tutorial = Add<TutorialRunner>("Tutorial");
  Rect::Of(tutorial.m_tutorialTab->object()).Hang(At::TopRight(232, 44), {});  // beside the album
  tutorial.Then<ToLuckyBlockStep>("Open a block!", [&](auto& step) {
    // At least one lucky block must be in the scene by now, as front() of an empty list is
    // undefined.
    const G_Find_LuckyBlock& block = *FindAllInScene<G_Find_LuckyBlock>().front();
    step.m_player = player.transform();
    step.m_block = block.collectPos;
    step.m_marker = AddObject("Goal", {.at = block.Position() + kUp * 2.2f});
    MarkGoal(*step.m_marker, {.icon = "star"}).distCalTargetTag = kPlayerTag;
    // Starts hidden; the step holds the reference with which it can be shown.
    step.m_marker->SetActive(false);
  });
  tutorial.Then<CatchPicturesStep>("Catch these!", [&](auto& step) {
    step.m_player = player.transform();
    step.m_tab = tutorial.m_tutorialTab->object();
  });
}

}  // namespace

// The order matters: AddScreen needs the multiplier to give it the popup, and AddLessons needs the
// player and the lucky blocks. The album gets its figures before anything is added that looks them
// up through CollectibleManager.
SCENE(lucky_conveyor) {
  PersistentAppRoot::Ensure();
  AddFactory();
  Add<G_Find_AudioManager>("Sounds");
  Add<CollectibleManager>("Album").m_collectibleData = &ToyFigures();
  auto& luck = Add<G_Find_LuckMultiplier>("Luck");
  const PlayerRig player = AddPlayer({.at = {2.2f, 0, -10}, .speed = 7});
  AddConveyor();
  AddBlocks();
  AddScreen(luck);
  AddLessons(player.character);
}
