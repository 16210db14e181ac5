/*
 * Builds the lucky block scene from top to bottom and wires its parts together. Each helper
 * returns what later ones need, and the order in the SCENE body follows from that: the player
 * comes before the screen that equips him, the screen's wallet before the creatures, the creatures
 * before the bases, the field before the map and the bots, and the player's base and shop before
 * the lessons. The game root comes last and receives the map, the creatures, the rebirth popup and
 * the lessons. The code here only sets things up; the play itself is left to the components.
 */
#include "characters/player/OutOfTheWay.h"
#include "collections/items/SkinWingShopState.h"
#include "collections/rebirth/RebirthMoneyPreview.h"
#include "collections/zones/SkinZone.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/interface/Canvas.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/creatures/BrainrotDropButton.h"
#include "gameplay/gear/Tools.h"
#include "games/lucky_block/Lucky_Bot.h"
#include "games/lucky_block/Lucky_BrainrotController.h"
#include "games/lucky_block/Lucky_Effects.h"
#include "games/lucky_block/Lucky_GameRoot.h"
#include "games/lucky_block/Lucky_PoolController.h"
#include "games/lucky_block/Lucky_Rebirth.h"
#include "games/lucky_block/Lucky_UIGame.h"
#include "games/lucky_block/Quarry.h"
#include "props/GameScreen.h"
#include "props/GearStand.h"
#include "props/Labels.h"
#include "props/Signboard.h"
#include "props/course/RunGame.h"
#include "props/creatures/Creatures.h"
#include "ui/UIController.h"
#include "ui/lessons/LessonPlate.h"
#include "ui/markers/GoalMarker.h"

namespace {

// Together with kNeighbours this gives four bases 15 apart, at -22.5, -7.5, 7.5 and 22.5. The skin
// pads count on that spacing to lie between them.
constexpr float kHomeX = -7.5f;
constexpr struct {
  const char* model;
  float x;
  Colour colour;
} kNeighbours[] = {{"cat", -22.5f, Colours::Pink}, {"dino", 7.5f, Colours::Mint}, {"robot", 22.5f, Colours::Violet}};
// Given to the player and to the bots alike, so that they start with the same pace.
constexpr float kSpeed = 8;
constexpr int kFirstMoney = 150;
constexpr float kTrialSeconds = 60;

const Asset<GearDataManager_SO> kGears("gears_lucky_block");

// What AddScreen makes and the rest of the scene still has to wire, beside the canvas, wallet and
// popups of the common screen.
struct QuarryScreen : GameScreen {
  Ref<Lucky_UIGame> game;
  Ref<BrainrotDropButton> drop;
  Ref<RebirthScript> rebirth;
  Ref<Lucky_ShopPopup> shop;
  Ref<Object> lesson;
  Ref<Text> lessonText;
  Tools tools;
};

QuarryScreen AddScreen(Object& character) {
  QuarryScreen screen{AddGameScreen({.wallet = {.firstCoins = kFirstMoney}})};
  {
    const Inside inside(*screen.canvas);
    screen.lessonText = AddLessonPlate("Lesson");
    // The plate is the parent of its text. The lessons receive both, the plate as their panel and
    // the text for their lines.
    screen.lesson = screen.lessonText->object().Parent();
  }
  UIController& popups = *screen.popups;
  screen.game = popups.AddElement<Lucky_UIGame>();
  screen.drop = popups.AddElement<BrainrotDropButton>();
  screen.shop = popups.AddPopup<Lucky_ShopPopup>();
  screen.shop->m_money = screen.wallet->coins;
  screen.rebirth = popups.AddPopup<RebirthScript>();
  screen.rebirth->InitStatsOnBaseUICall = false;
  popups.AddPopup<Lucky_RebirthPopup>().m_money = screen.wallet->coins;
  screen.tools =
      AddTools(*screen.popups,
               {.character = character, .gears = kGears, .money = screen.wallet->coins, .trialSeconds = kTrialSeconds});
  // The toolbar comes out of AddTools, so these two elements, which were added before it, can only
  // get it now.
  screen.drop->m_toolbar = screen.tools.toolbar->object();
  screen.game->m_toolbar = screen.tools.toolbar;
  return screen;
}

// Over what he carries.
void AddTimeLeft(Object& character) {
  // Sits on the character himself, while its text is a child 3.7 above his origin and so moves
  // along with him.
  auto& user = character.With<Lucky_PlayerInteractUser>();
  const Inside inside(character);
  AddLabels("Time left", {0, 3.7f, 0}, [&user] { user.m_timeLeft = AddLine(44); });
}

// The requirement first: it takes what the others then give.
void AddRebirth(RebirthScript& rebirth, MoneyController& money, Brainrot_BaseManager& base) {
  auto& needs = rebirth.AddPart<Lucky_RebirthRequirementPanel>();
  needs.m_coinMoney = money;
  needs.m_playerBase = base;
  rebirth.AddPart<Lucky_MoneyDisplay>().m_moneyController = money;
  rebirth.AddPart<Lucky_SlotUnlockDisplay>();
  auto& income = rebirth.AddPart<RebirthMoneyPreview>();
  income.m_rebirthRatio = 1;
  income.m_base = base;
}

Lucky_BlockManager& AddField() {
  Add<Lucky_PoolController>("Blocks");
  auto& blocks = Add<Lucky_BlockManager>("Field");
  constexpr float kAside = 27, kDepth = quarry::kFieldTo - quarry::kFieldFrom;
  constexpr float kFar = quarry::kFieldTo - 3.5f;  // before the cave
  // The three other corners share x = -27 and differ only in how close they come to kFieldFrom.
  // For a field from 0 to 60, this corner would lie at z = 56.5, and the others at 1.5 for plain
  // blocks, 20 for legendary and 30 for VIP.
  blocks.limitMin = {kAside, 0, kFar};
  blocks.limitMax = {-kAside, 0, quarry::kFieldFrom + 1.5f};
  blocks.limitMaxLegendary = {-kAside, 0, quarry::kFieldFrom + kDepth / 3};
  blocks.limitMaxVIP = {-kAside, 0, quarry::kFieldFrom + kDepth / 2};
  return blocks;
}

Lucky_Shamy& AddGiant() {
  const Vec3 home = quarry::kCave - Vec3(0, 0, 2.5f);
  auto& agent = Add<NavAgent>("Giant", {.at = home, .turn = {0, 180, 0}});
  agent.m_speed = 2.5f;
  agent.m_stoppingDistance = 1.5f;
  agent.m_brakes = false;
  auto& giant = agent.With<Lucky_Shamy>();
  giant.agent = agent;
  // Made before the agent is entered, and so not its child: it keeps marking the starting place
  // when the giant walks away.
  giant.posBoss = AddObject("Giant's place", {.at = home, .turn = {0, 180, 0}}).transform();
  // The figure, the sound of the steps and the ice hang below the agent, so they go wherever it
  // goes.
  const Inside inside(agent);
  auto& figure = Add<Figure>("Figure", {.model = "stilt-giant"});
  figure.With<OutOfTheWay>().m_radius = 1;
  giant.myAnim = figure.With<Animator>().Use("character");
  giant.walk = Add<AudioSource>("Steps", {.clip = "stilts", .loop = true, .minDistance = 5, .maxDistance = 30});
  auto& ice = Add<MeshRenderer>("Ice", {.at = {0, 2.4f, 0}});
  ice.Show(Shapes::Box({2.4f, 4.9f, 2}, 0.3f), Colours::Sky.WithAlpha(0.45f)).SetCastsShadow(false);
  giant.frozen = ice.object();
  return giant;
}

// Boards beside the field: what lands next, and what the sky will bring.
void AddClocks(Lucky_MapController& map) {
  // Returns the text, so that the map can keep the lines that it needs, while the headings are
  // simply left on the board.
  const auto line = [](const char* text, float size, Colour colour = Colours::White) -> Text& {
    return Add<Text>({.text = text, .textSize = size, .colour = colour});
  };
  ShowBehind(AddSignboard("Clocks", {0.8f, 0, 4}, 14, {250, 230}, [&] {
    line("Mythic block in", 27, Colours::Pink);
    map.mythicTimeText = line("5:00", 46);
    line("Secret block in", 27, Colours::Mint);
    map.secretTimeText = line("15:00", 46);
  }));
  auto& event = AddSignboard("Rainbow storm", {-16, 0, 4}, -14, {300, 330}, [&] {
    line("Rainbow storm", 36, Colours::Yellow);
    map.eventTimeText = line("7:00", 58);
    Add<Row>({.gap = 8}, [&] {
      map.iconBlock = Add<Image>({.size = Vec2(72)});
      map.amountBlockText = line("x4", 36);
    });
    map.amountLuckText = line("", 27, Colours::Mint);
    map.reduceText = line("", 34, Colours::Cyan);
  });
  ShowBehind(event);
  // Goes on the parent of the sign's object, not on the sign's contents. Its display is the
  // reduceText made in the block above, so it can't be set up before the sign.
  auto& offer = event.object().Parent()->With<AdBoard>();
  offer.m_placement = where::rw_lucky_reduce_time_event;
  offer.display = map.reduceText->object();
  map.boardEvent = offer;
}

// Two pads between the bases, each with a skin that he doesn't have.
void AddSkins() {
  Object& skins = AddObject("Skins");
  skins.With<CollectionShopStateBinder>();
  skins.With<SkinZoneSpawner>();
  const Inside inside(skins);
  // Gives x = -15 and x = 0, half way from his base to the neighbours at -22.5 and 7.5.
  for (const float x : {kHomeX - 7.5f, kHomeX + 7.5f}) Add<SkinZone>("Skin pad", {.at = {x, 0, -3.5f}});
}

Lucky_MapController& AddMap(Lucky_BlockManager& blocks) {
  // The parts added with With all sit on the map's own object; the rain and the sparkle are
  // objects of their own, handed to the particle controller.
  auto& map = Add<Lucky_MapController>("Map");
  map.With<Lucky_EventRainbow>();
  map.With<Lucky_EnvironmentController>();
  map.With<Lucky_AudioController>();
  map.With<Lucky_CamController>();
  auto& effects = map.With<Lucky_ParticleController>();
  effects.rain = Add<Particles>("Rainbow drops", {.effect = "rainbow-drops", .plays = true});
  Add<Canvas>("Sparkles", {.order = 20},
              [&effects] { effects.parSparkling = Add<CanvasParticles>("Sparkle", {.effect = "starburst"}); });
  map.blockManager = blocks;
  map.shamy = AddGiant();
  map.posHouse = AddObject("Before the base", {.at = {kHomeX, 0, -5}}).transform();
  // A spot to stand on, not the shop, which the SCENE body places at z = 3.2. This one lies 2.8
  // before it and 0.5 to the side, and has to be moved along with it.
  map.posShop = AddObject("Before the shop", {.at = {kHomeX + 4.1f, 0, 0.4f}}).transform();
  AddClocks(map);
  return map;
}

Lucky_TutorialController& AddLessons(const PlayerRig& player, const QuarryScreen& screen, Lucky_BlockManager& blocks,
                                     Brainrot_BaseManager& base, Lucky_ShopPickaxe& shop) {
  auto& way = Add<Lucky_Direction>("Way");
  way.AddArrows(player.character.transform());
  way.m_blocks = blocks;
  way.m_shop = shop.transform();
  // Used without a test for null, so the base must already have its BrainrotReturnToBase somewhere
  // below it.
  way.m_door = base.object().FindBelow<BrainrotReturnToBase>(Search::All)->transform();
  way.m_base = base;

  auto& lessons = Add<Lucky_TutorialController>("Lessons");
  lessons.direction = way;
  lessons.m_lines = Lucky_DataController::TutorialSteps();
  lessons.m_panel = screen.lesson;
  lessons.m_tutorText = screen.lessonText;
  lessons.m_toolbar = screen.tools.toolbar;
  lessons.m_shop = screen.shop;
  lessons.m_money = screen.wallet->coins;
  lessons.m_base = base;
  // One object for all the lessons; the marker is attached to it, and the lessons hold on to it as
  // m_marker.
  lessons.m_marker = AddObject("Goal");
  auto& marker = MarkGoal(*lessons.m_marker, {.icon = "flag", .colour = Colours::Green});
  marker.distCalTargetTag = kPlayerTag;
  marker.freeAtBottom = 255;       // the tools
  marker.displayRange.min = 2.5f;  // who stands below it has arrived
  return lessons;
}

}  // namespace

SCENE(lucky_block) {
  PersistentAppRoot::Ensure();
  Add<Lucky_DataController>("Data");
  quarry::AddGround();
  quarry::AddScenery();
  AddNavigation({.agentRadius = 0.6f});
  const PlayerRig player = AddRunner({.at = {kHomeX, 0, -3}, .speed = kSpeed});
  player.view.m_lowest = 5;
  // The tools are made for this character, so he has to be there first.
  const QuarryScreen screen = AddScreen(player.character);

  auto& creatures = AddCreatures<Lucky_PlinthBaseBrainrot, Lucky_BrainrotController>(
      {.kinds = {.tiers = {0, 1, 2, 3, 4, 5, 6, 7, 8, 9}, .kinds = 3}, .money = screen.wallet->coins});
  // Of the four bases, only this one is set up for the player and assigned by itself. The
  // neighbours' bases are of the same types but get a colour and are handed to their bots.
  auto& base = AddCreatureBase<Brainrot_BaseManager, Brainrot_BaseSlot, Brainrot_PlayerPlate, Lucky_BaseReturnZone>(
      creatures, {.at = {kHomeX, 0, quarry::kBasesAt}, .yaw = 180, .floors = 2, .forPlayer = true, .autoAssign = true});
  AddCarrier<Lucky_BrainrotCarrier>(player.character, base, 1);
  AddTimeLeft(player.character);

  // Kept by reference, because the map, the bots and the lessons must all work with this one
  // field.
  Lucky_BlockManager& blocks = AddField();
  Lucky_MapController& map = AddMap(blocks);
  auto& shop = Add<Lucky_ShopPickaxe>("Pickaxe shop", {.at = {kHomeX + 4.6f, 0, 3.2f}, .yaw = 196});
  Add<GearStand>("Tool shop", {.at = {kHomeX - 4.6f, 0, 3.2f}, .yaw = 164, .gears = kGears});
  // Everything of a neighbour shares his x: the base, the bot's start at z = -4 and his waiting
  // line at z = -2. A new entry in kNeighbours is enough for a further one, if its x leaves room.
  for (const auto& neighbour : kNeighbours) {
    auto& home = AddCreatureBase<Brainrot_BaseManager, Brainrot_BaseSlot, Brainrot_PlayerPlate, Lucky_BaseReturnZone>(
        creatures, {.at = {neighbour.x, 0, quarry::kBasesAt}, .yaw = 180, .floors = 2, .colour = neighbour.colour});
    AddLuckyBot({.character = {.model = neighbour.model, .at = {neighbour.x, 0, -4}, .speed = kSpeed},
                 .home = home,
                 .waitingLine = {neighbour.x, 0, -2},
                 .strollsIn = {4, 1, 2}},
                blocks);
  }
  AddSkins();
  // Takes the player's own base and purse; the neighbours have no part in his rebirth.
  AddRebirth(*screen.rebirth, *screen.wallet->coins, base);

  auto& root = Add<Lucky_GameRoot>("Game");
  root.mapController = map;
  root.Controller = creatures;
  root.rebirth = screen.rebirth;
  // The lessons are built here, at the very end, since they point at the field, the base, the
  // shop, the toolbar and the purse.
  root.tutorController = AddLessons(player, screen, blocks, base, shop);
}
