/*
 * Lays out a yard with the player's base and slot shop, three bots with bases of their own, a
 * field of four strips and a training room. The player and his gears come first, because the
 * toolbar on the screen looks for them. Next the creature controller is made with the screen's
 * coins, and bases, shop, field and rain all share it. The player's home and the training room
 * come last, since they need his states and the finished screen.
 */
#include "characters/player/PlayerRig.h"
#include "core/saves/OwnSaves.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/data/Texts.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/creatures/BrainrotDropButton.h"
#include "gameplay/creatures/StockedField.h"
#include "gameplay/gear/PlinthToolBar.h"
#include "games/creature_yard/CreatureBot.h"
#include "games/creature_yard/TrainingRoom.h"
#include "props/GameScreen.h"
#include "props/Signboard.h"
#include "props/course/Platform.h"
#include "props/creatures/Creatures.h"
#include "props/creatures/MutationRain.h"

namespace {

// Used twice, for the kinds of creatures that are made and for the strips, so that each strip has
// a tier that exists.
constexpr std::array kTiers{0, 2, 4, 6};
constexpr float kStrip = 12, kFieldWidth = 56;

// Beside the player's door: each slot costs more than the one before.
class SlotShop : public Component {
 public:
  Ref<PlinthBrainrot_DataController> m_creatures;

 protected:
  void Begin() override {
    auto& interact = Get<EventInteract>();
    // The shop stays usable after a purchase, for the next slot.
    interact.HideOnClick = false;
    interact._disIndicator = 2;
    interact.InteractAction.Add(*this, &SlotShop::Buy);
    ShowPrice();
  }

 private:
  // 200 at 10 slots and 1.6 times as much for each further one: 320 at 11, 512 at 12.
  double Price() const { return 200 * std::pow(1.6, PlinthBrainrot_DataController::SlotCount - 10); }
  void Buy() {
    const Brainrot_BaseManager& home = *m_creatures->m_playerBase;
    // Spending is the last test because it takes the money: with a full base it isn't reached, and
    // nothing is paid for no slot.
    if (home.m_currentSlots >= home.m_maxSlots || !m_creatures->m_cashMoney->TrySpend(Price())) return;
    m_creatures->UnlockNextSlot();
    // The sign holds a finished text, so it has to be written again once the slot count has
    // changed.
    ShowPrice();
  }
  void ShowPrice() {
    Get<EventInteract>().SetIndicatorName(Format("New slot\n${0}", MoneyView::ToShortNumberText(Price(), true)));
  }
};

struct Neighbour {
  const char* model;
  float x;
  Colour colour;
};
// With the neighbours at -21, 7 and 21 the bases stand 14 apart, and four times 14 is the field's
// width of 56.
constexpr float kHomeX = -7;
constexpr Neighbour kNeighbours[] = {
    {"cat", -21, Colours::Pink}, {"dino", 7, Colours::Mint}, {"robot", 21, Colours::Violet}};

GameScreen AddScreen(const PlayerRig& player) {
  const GameScreen screen = AddGameScreen();
  const Inside inside(*screen.canvas);
  // Looks below the player for his gears, so the GearController must be there before this runs.
  auto& toolbar = Add<PlinthToolBar>(
      "Toolbar", {.at = At::BottomLeft(20, 112), .gears = player.character.FindBelow<GearController>(Search::All)});
  screen.popups->AddElement<BrainrotDropButton>().m_toolbar = toolbar.object();
  return screen;
}

TsunamiSpawnZone& AddStrip(int index, int tier) {
  const CollectibleRarity_SO& rarity = CollectibleRarity_SO::Of(static_cast<CollectibleRarityEnum>(tier));
  // Strip 0 has its middle at -10 and reaches from -4 to -16; strip 3 ends at -52. The next one
  // begins where the last ends, with no gap.
  const float z = -4 - kStrip * (static_cast<float>(index) + 0.5f);
  const Inside inside(Add<Platform>("Strip", {.at = {0, 0, z},
                                              .size = {kFieldWidth, 1, kStrip},
                                              .colour = index % 2 ? Colours::Grass : Colours::Grass.Lighter(0.15f),
                                              .ground = Ground::Grass}));
  auto& zone = Add<TsunamiSpawnZone>("Zone");
  zone.m_rarity = &rarity;
  // The zone has two boxes. This one is 6 high, covers the whole strip and shares its object with
  // the relay in m_box; the flat one below becomes m_zone and stays 2 short of the edge on either
  // side.
  auto& air = zone.With<BoxCollider>();
  air.SetSize({kFieldWidth, 6, kStrip});
  air.SetTrigger();
  auto& ground = Add<BoxCollider>("Place for creatures",
                                  {.at = {0, -0.1f, 0}, .size = {kFieldWidth - 4, 0.2f, kStrip}, .trigger = true});
  zone.m_zone = ground;
  zone.m_box = zone.With<TriggerRelay>();
  return zone;
}

// When the last strip is filled, and when it rains.
void AddClocks(StockedField& field) {
  // Adds a title with its time below it to whatever is being built, and returns the countdown for
  // the field to keep.
  const auto clock = [](const char* title) -> CountdownText& {
    Add<Text>({.text = title, .textSize = 34, .colour = Colours::Yellow});
    auto& time = Add<Text>({.text = "0:00", .textSize = 60});
    auto& countdown = time.With<CountdownText>();
    countdown.m_display = time;
    return countdown;
  };
  AddSignboard("Events", {0.5f, 0, -2.5f}, 180, {330, 270}, [&] {
    field.m_celestialCountdown = clock("The rarest land in");
    field.m_adminAbuseCountdown = clock("Mutation rain in");
  });
}

}  // namespace

// To try what games with creatures are made of.
SCENE(creature_yard) {
  PersistentAppRoot::Ensure();
  Add<OwnSaves>("Saves");
  Add<Platform>(
      "Meadow",
      {.at = {0, -0.3f, 0}, .size = {300, 1, 300}, .colour = Colours::Grass.Darker(0.1f), .ground = Ground::Grass});
  Add<Platform>("Street",
                {.at = {0, 0, 10}, .size = {kFieldWidth + 4, 1, 28}, .colour = Colours::Sand, .ground = Ground::Slabs});
  const PlayerRig player = AddPlayer<YardPlayer>({.at = {kHomeX, 0, -2}, .yaw = 180, .speed = 9});
  {
    // Below the player, where AddScreen searches.
    const Inside inside(player.character);
    Add<GearController>("Gears");
  }
  const GameScreen screen = AddScreen(player);

  auto& creatures = AddCreatures({.kinds = {.tiers = {kTiers.begin(), kTiers.end()}}, .money = screen.wallet->coins});
  AddCarrier(player.character, AddCreatureBase(creatures, {.at = {kHomeX, 0, 0}, .floors = 3, .forPlayer = true}));
  auto& shop = Add<Figure>("Slot shop", {.model = "arrow-sign", .at = {kHomeX - 7, 0, -1}, .turn = {0, 200, 0}});
  shop.With<EventInteract>();
  shop.With<SlotShop>().m_creatures = creatures;
  for (const Neighbour& neighbour : kNeighbours) {
    // The base is made first, because the bot's carrier is tied to it. The bot starts 3 in front
    // of it.
    auto& home = AddCreatureBase(creatures, {.at = {neighbour.x, 0, 0}, .floors = 3, .colour = neighbour.colour});
    AddCreatureBot({.model = neighbour.model, .at = {neighbour.x, 0, -3}, .yaw = 180, .speed = 8}, home);
  }

  auto& field = Add<StockedField>("Field");
  field.Controller = creatures;
  // Nearest strip first: indices 0 to 3 get the tiers 0, 2, 4 and 6.
  for (std::size_t i = 0; i < kTiers.size(); ++i)
    field.m_spawnZones.emplace_back(AddStrip(static_cast<int>(i), kTiers[i]));
  field.m_rain = AddMutationRain(creatures, *screen.notices, {{-12, 0, -9}, {12, 0, -9}});
  AddClocks(field);

  auto& states = player.character.Get<YardPlayer>();
  // The same spot and direction as the player's start. It must be set before he can decline a
  // revive, which sends him here.
  states.m_home = AddObject("Door", {.at = {kHomeX, 0, -2}, .turn = {0, 180, 0}}).transform();
  // 56 / 2 + 10 is 38, so the room's floor, 16 wide, begins at 30, where the street ends.
  AddTrainingRoom({.at = {kFieldWidth / 2 + 10, 0, 10},
                   .player = states,
                   .screen = *screen.canvas,
                   .popups = *screen.popups,
                   .wallet = *screen.wallet});
}
