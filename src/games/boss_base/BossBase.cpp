/*
 * Puts together the scene of the villains' street. The SCENE block makes ground, player and screen
 * first, then creatures, houses, neighbours, stall and lessons, because the later ones are given
 * references to the earlier. SFB_GameController ties them together: it holds the houses and the
 * special wall, and receives the rebirth screen and the tutorial once these exist.
 */
#include "collections/widgets/Tsunami_LeaderBoard.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/navigation/NavMesh.h"
#include "engine/navigation/NavSurface.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/TB_MusicZone.h"
#include "gameplay/creatures/TB_BaseReviveManager.h"
#include "games/boss_base/Garden.h"
#include "games/boss_base/SFB_Bot.h"
#include "games/boss_base/Street.h"
#include "games/boss_base/StreetGoal.h"
#include "games/boss_base/TB_BossPlateStep.h"
#include "games/boss_base/VillainHouse.h"
#include "props/Signboard.h"
#include "props/SpeedStand.h"
#include "props/course/RunGame.h"
#include "props/creatures/Creatures.h"

// A street of villains' houses at night. Before each stand creatures, and behind them their owner.

namespace {

constexpr int kFirstRebirth = 50;  // the speed that it costs
constexpr float kBotSpeed = 7;
const Asset<GearDataManager_SO> kGears("gears_boss_base");
// One row makes one neighbour: x places his home, his start and his waiting line, and house must
// be a valid number for street::Garden.
constexpr struct {
  const char* model;
  float x;
  Colour colour;
  int house;  // around which it strolls
} kNeighbours[] = {{"cat", -24, Colours::Pink, 0},
                   {"dino", 6, Colours::Mint, 1},
                   {"robot", 21, Colours::Violet, 2},
                   {"penguin", 36, Colours::Sky, 3}};

// --- On the square ---

void AddMusic(const Object& player) {
  // A thin strip across the way, from x -40 to 50 and 1.5 metres deep, so that it is crossed in
  // passing between square and street.
  auto& zone = Add<BoxCollider>("Before the homes", {.at = {5, 2, -12}, .size = {90, 4, 1.5f}, .trigger = true});
  auto& music = zone.With<TB_MusicZone>();
  music.m_baseIdleMusic = "gameplay";
  music.m_runMusic = "villains";
  music.m_playerDeath = player.Get<DeadMovementState>();
}

// --- The special house ---

void AddSpecialWall(SFB_GameController& game) {
  // A little wider than the street, so that no gap is left at its sides. Its centre lies at half
  // its height, 3.75, which puts its foot on the ground.
  constexpr Vec3 kSize{2 * street::kHalfWidth + 1, 7.5f, 1};
  auto& wall = Add<BoxCollider>("Special wall", {.at = {0, kSize.y / 2, street::kEnds + 1}, .size = kSize});
  // Paths are laid as if the wall weren't there.
  wall.With<NavSurface>().m_ignored = true;
  wall.With<MeshRenderer>().Show(Shapes::Box(kSize, 0.2f).Paint(Colour::Hex(0x6B2F78), Colours::Magenta));
  game.m_specialWall = wall.object();
  // Half a metre in front of the wall's face, on the side of the board: the wall is 1 deep around
  // kEnds + 1, so that face is at kEnds + 1.5.
  game.m_specialZPos = AddObject("Special line", {.at = {0, 0, street::kEnds + 2}}).transform();
  // Must exist before the board is built, which gives it the text to write to.
  game.m_specialBaseCountdown = game.With<CountdownText>();
  const Inside inside(wall);
  // The face is 0.5 from the wall's centre; the further 0.05 keeps the board from sinking into it.
  Add<WorldCanvas>("Board", {.at = {0, -0.6f, kSize.z / 2 + 0.05f}, .turn = {0, 180, 0}, .size = {1400, 420}}, [&] {
    Add<Column>({.at = At::Fill(), .gap = 6}, [&] {
      Add<Text>({.text = "GRANNY DOOM", .textSize = 130});
      game.m_specialBaseCountdown->m_display = Add<Text>({.text = "07:00", .textSize = 190, .colour = Colours::Yellow});
    });
  });
}

// The houses keep the order of VillainHouse::All(), and the last becomes the special one. Whoever
// adds a villain at the end of that list therefore moves the special house, and the list must not
// be empty.
SFB_GameController& AddHouses(PlinthBrainrot_DataController& creatures, MoneyController& money) {
  auto& game = Add<SFB_GameController>("Game");
  game.Controller = creatures;
  for (int i = 0; i < static_cast<int>(VillainHouse::All().size()); ++i)
    game.m_bases.emplace_back(AddVillain(i, creatures, money));
  game.m_specialBase = game.m_bases.back();
  AddSpecialWall(game);
  return game;
}

// --- Who plays ---

void AddNeighbour(PlinthBrainrot_DataController& creatures, SFB_GameController& game, TB_BaseReviveManager& revival,
                  int number) {
  const auto& neighbour = kNeighbours[number];
  auto& home = AddCreatureBase(creatures, {.at = {neighbour.x, 0, 0}, .colour = neighbour.colour});
  // Centred on the middle of the street at the height of his chosen garden, not on his own home.
  const Bounds strolls = Bounds::Around({0, 0, street::Garden(neighbour.house).at.z}, {14, 0, 40});
  auto& bot =
      AddStreetBot({.character = {.model = neighbour.model, .at = {neighbour.x, 0, -3}, .yaw = 180, .speed = kBotSpeed},
                    .home = home,
                    .waitingLine = {neighbour.x, 0, -6}},
                   strolls);
  revival.Add(*bot.user);
  // The lasers bar the player, not the bots, so the movement states get those of every house to
  // ignore. That is why the houses must be complete, lasers included, before a neighbour is added.
  for (auto* state : bot.object().FindAll<PlinthMovementState>())
    for (const auto& house : game.m_bases) state->IgnoredColliders.emplace_back(house->m_lazer->Get<Collider>());
}

TutorialRunner& AddLessons(BrainrotCarrier& player, SFB_GameController& game, const RunScreen& screen,
                           Transform& stall) {
  auto& tutorial = Add<TutorialRunner>("Lessons");
  // The runner doesn't begin by itself; the scene hands it to the game controller.
  tutorial.RunOnStart = false;
  // The buttons are captured by themselves, since the screen is a local of the scene block and is
  // gone when the event comes. Help is hidden during the lessons and returns when they are
  // finished.
  tutorial.OnBeginEvent.Add(*screen.buttons, [buttons = screen.buttons] { buttons->ShowHelp(false); });
  tutorial.OnFinishedEvent.Add(*screen.buttons, [buttons = screen.buttons] { buttons->ShowHelp(true); });
  // The step is kept, because the lesson about bringing the creature home builds on it. It points
  // at the first house in the row.
  auto& steal = tutorial.Then<TB_BossPlateStep>("Steal a creature!", [&](auto& step) {
    step.m_user = player;
    step.m_house = game.m_bases.front();
    step.m_marksIt = false;
  });
  TeachToBringHome(tutorial, steal, player);
  TeachToBuySpeed(tutorial, screen.speedShop->BuyButton(), stall, *screen.wallet->coins);
  return tutorial;
}

}  // namespace

SCENE(boss_base) {
  PersistentAppRoot::Ensure();
  street::AddGround();
  street::AddScenery();
  AddNavigation({.agentRadius = 0.6f});
  const PlayerRig player = AddRunner({.at = {street::kHomeX, 0, -2.5f}, .yaw = 194});
  const RunScreen screen = AddRunScreen({.character = player.character, .gears = kGears});
  screen.rebirth->InitStatsOnBaseUICall = false;

  auto& creatures =
      AddCreatures({.kinds = {.tiers = {0, 1, 2, 3, 4, 5, 6, 7, 8, 9}}, .money = screen.wallet->coins, .ahead = 60});
  auto& home = AddCreatureBase(creatures, {.at = {street::kHomeX, 0, 0}, .floors = 2, .forPlayer = true});
  auto& carrier = AddCarrier(player.character, home);
  // Made before the neighbours, because AddNeighbour enters their bots here next to the player's
  // carrier.
  auto& revival = Add<TB_BaseReviveManager>("Revival");
  revival.ShowPopup = false;
  revival.Add(carrier);

  SFB_GameController& game = AddHouses(creatures, *screen.wallet->coins);
  // Runs over the table, so a new row there needs no change here.
  for (int i = 0; i < static_cast<int>(std::size(kNeighbours)); ++i) AddNeighbour(creatures, game, revival, i);
  auto& stall =
      Add<SpeedStand>("Speed shop", {.at = {street::kHomeX + 6.5f, 0, -7.5f}, .yaw = -25, .shop = screen.speedShop});
  AddSignboard("Ranking", {20, 0, -19}, 165, {560, 400}, [] { Add<Tsunami_LeaderBoard>("Fastest"); });
  AddMusic(player.character);
  AddSpeedRebirth(*screen.rebirth, *screen.speedShop, home, kFirstRebirth);
  game.m_rebirthScript = screen.rebirth;
  // Comes this late because the lessons need the carrier, the first house, the shop's button and
  // the stall.
  game.m_tutorial = AddLessons(carrier, game, screen, stall.transform());
  Add<StreetGoal>("Goal").m_game = game;
}
