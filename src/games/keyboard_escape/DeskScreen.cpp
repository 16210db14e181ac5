/*
 * Builds the player's screen and hands back references to its parts in a DeskScreen. AddScreen
 * first lays out what lies straight over the world: the training points with their level bar, two
 * columns at the sides and a hidden warning. Then it adds the popups and ties them to the cups in
 * the wallet, to the points and to the stats passed in. The buttons follow, since an opener needs
 * a popup that already exists, and the hints come last because they refer to both. An Inside sets
 * the parent for what is added while it lives, so the braces around it decide where a part ends
 * up.
 */
#include "games/keyboard_escape/DeskScreen.h"

#include "collections/CollectionDataManager.h"
#include "collections/ShopHintGesture.h"
#include "collections/pets/PetFollowers.h"
#include "core/lessons/TutorialProgress.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Lists.h"
#include "games/keyboard_escape/DeskRules.h"
#include "ui/lessons/LessonPlate.h"

namespace desk {
namespace {

constexpr Vec2 kButton{104, 104};

// The click handler outlives this call, so it holds a Ref of its own to the popup.
ButtonEffectLogic& AddOpener(const char* name, Sprite icon, Colour colour, UIElement& popup) {
  return Add<ButtonEffectLogic>(
      name, {.size = kButton, .icon = icon, .colour = colour, .click = [popup = Ref(popup)] { popup->Show(); }});
}

// Has to run before the rebirth popup is set up, which takes both the points and the level bar
// from the screen.
void AddLevels(DeskScreen& screen) {
  auto& points = Add<MoneyController>("Points");
  screen.points = points;
  screen.levels = Add<MoneyLevelBar>("Speed");
  screen.levels->object().rect()->Hang(At::Top(42), {420, 92});
  screen.levels->transform().SetLocalScale(0.78f);  // between the menu and his cups
  screen.levels->m_moneyController = points;
  screen.levels->m_baseMax = kDeskRules->firstLevel;
  screen.levels->m_multiplyPerLevel = kDeskRules->levelGrowth;
  screen.levels->m_levelFormat = "<icon=speed> Level {0}";
  screen.gains = Add<Rect>("Gains", {.at = {0, 40}}).With<ValueReceiveDisplay>();
  const Inside inside(*screen.gains);
  screen.gains->AddItems("speed", 8, 52);
}

}  // namespace

DeskScreen AddScreen(Object& character, const Stats& stats) {
  DeskScreen screen{AddGameScreen({.wallet = {.cups = true}})};
  const Wallet& wallet = *screen.wallet;
  wallet.With<CollectionDataManager>();
  for (const auto& unused : {wallet.coins, wallet.gems}) unused->object().SetActive(false);
  // Made inside the block below but filled only after the popups, so they are declared out here.
  Ref<Object> left, right;
  {
    const Inside canvas(*screen.canvas);
    auto& game = Add<Rect>("Game", {.at = At::Fill()});
    game.object().MoveFirst();  // below the popups
    const Inside inside(game);
    AddLevels(screen);
    left = Add<Column>("Shops", {.at = At::TopLeft(28, 156), .gap = 20}).object();
    right = Add<Column>("Help", {.at = At::TopRight(28, 250), .gap = 20}).object();  // below the lessons
    auto& wakes = Add<Column>("Head start", {.at = At::Top(330), .gap = 8});
    const Inside column(wakes);
    AddLessonPlate("Warning", {}).SetText("It wakes up! Run!");
    // The countdown sits on the column itself, so switching its object on or off shows or hides
    // the warning and the seconds together.
    screen.headStart = wakes.With<CountdownText>();
    screen.headStart->m_display = Add<NoticePlate>("Seconds", {.textSize = 84}).Label();
    screen.headStart->m_format = " {1} ";  // on a round plate
    wakes.object().SetActive(false);
  }
  UIController& popups = *screen.popups;
  // The bag comes before the boosts, whose shop takes it as its inventory.
  auto& bag = popups.AddPopup<InventoryListDisplayPopup>();
  bag.m_petAssigner = AddPets(character);
  bag.m_whereFrom = "Look at the pet stall!";
  screen.boosts = popups.AddPopup<StockItemShopPopup>();
  screen.boosts->m_money = wallet.cups;
  screen.boosts->m_inventory = bag;
  screen.trails = popups.AddPopup<TrailItemShopPopup>();
  screen.trails->m_cup = wallet.cups;
  screen.trails->m_buffStat = stats.trail;
  screen.trails->m_multiplies = "Training";
  screen.trails->m_canBeHeard = true;
  screen.rooms = popups.AddPopup<KB_TeleportPopup>();
  screen.rooms->m_cup = wallet.cups;
  // One price for each room, in the order of the rules, so that index 0 is the price of the first
  // room.
  for (const DeskRoom& room : kDeskRules->rooms) screen.rooms->m_prices.push_back(room.price);
  screen.rebirth = popups.AddPopup<RebirthScript>();
  screen.rebirthNeeds = screen.rebirth->AddPart<KB_RebirthTrainingRequirement>();
  screen.rebirthNeeds->m_levelReq = kDeskRules->rebirthLevels;
  screen.rebirthNeeds->m_moneyControl = screen.points;
  screen.rebirthNeeds->m_fillMoney = screen.levels;
  auto& preview = screen.rebirth->AddPart<KB_RebirthMoneyMultiplier>();
  preview.m_stat = stats.rebirth;
  screen.rebirthNeeds->m_buttons = {*screen.rebirth->m_currentRebirthText->object().Parent(), preview.object(),
                                    screen.rebirth->m_price->object(), screen.rebirth->m_rebirthButton->object(),
                                    screen.rebirth->m_rebirthAdCount.m_button->object()};
  screen.revival = popups.AddPopup<Kestrin_RevivePopup>();  // above all others: he may be caught while they are open

  // Kept beyond the block because the hints at the end need the transforms of these three buttons.
  Ref<ButtonEffectLogic> trails, boosts, rebirth;
  {
    const Inside inside(*left);
    trails = AddOpener("Trails", "trail", Colours::Magenta, *screen.trails);
    boosts = AddOpener("Boosts", "shop", Colours::Orange, *screen.boosts);
    AddOpener("Rooms", "flag", Colours::Blue, *screen.rooms);
    bag.m_bagIcon = AddOpener("Pets", "paw", Colours::Teal, bag).transform();
    rebirth = AddOpener("Rebirth", "rebirth", Colours::Purple, *screen.rebirth);
  }
  {
    const Inside inside(*right);
    auto& twice = Add<CooldownButton>("Twice the training", {.size = kButton, .icon = "muscle"});
    screen.twice = twice;
    // The bonus is a second component on the button's own object, and raises the boost stat that
    // the caller passed in.
    auto& boost = twice.With<VideoStatBonus>();
    boost.m_btn = twice;
    boost.m_videoStat = stats.boost;
    auto& coil = Add<CooldownButton>("Speed coil", {.size = kButton, .icon = "model/speed-coil"});
    // Its m_gearController is not set here. It has to be there before the button's Begin, which
    // makes the tool with it.
    screen.coil = coil.With<GearBonusButton>();
    screen.coil->m_button = coil;
    screen.coil->m_lends = "speed_coil";
  }
  const Inside inside(*screen.canvas);
  auto& hints = Add<ShopHintGesture>("Hints");
  hints.m_rebirthScript = screen.rebirth;
  hints.m_rebirthButton = rebirth->transform();
  hints.m_stockShopPopup = screen.boosts;
  hints.m_shopPopups = {screen.trails};
  // Boosts first, then trails. The boosts popup goes in by m_stockShopPopup above, so m_shopPopups
  // holds the trails alone.
  hints.m_shopTabButtons = {boosts->transform(), trails->transform()};
  return screen;
}

}  // namespace desk
