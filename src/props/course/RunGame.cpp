/*
 * Assembles what a running game needs: the player, the screen with its buttons, popups and tools,
 * the rebirth paid in speed, and the event board. AddRunScreen builds its parts in turn and
 * returns references to them; both shops and the tools share one MoneyController. The hints come
 * last, because they read buttons and popups from the filled RunScreen.
 */
#include "props/course/RunGame.h"

#include "characters/moving/DeathStateInitializer.h"
#include "characters/moving/G67_CharacterSpeed.h"
#include "characters/player/SlapVibration.h"
#include "collections/rebirth/RebirthMoneyPreview.h"
#include "collections/rebirth/SpeedRebirthRequirement.h"
#include "collections/widgets/SpeedWidgets.h"
#include "collections/widgets/WalkSwitch.h"
#include "core/lessons/TutorialProgress.h"
#include "engine/interface/Canvas.h"
#include "gameplay/creatures/BrainrotDropButton.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "gameplay/screen/G67_TimedAdButton.h"
#include "props/Signboard.h"
#include "ui/lessons/HintGesture.h"

PlayerRig AddRunner(const CharacterSettings& settings) {
  // The death initializer is chosen here as the type argument, while slaps and speed are added to
  // the finished character.
  const PlayerRig player = AddPlayer<DeathStateInitializer>(settings);
  Object& character = player.character;
  LetSlapsThrow(character);
  character.With<SlapVibration>();
  character.With<G67_CharacterSpeed>();
  return player;
}

// --- The screen ---

namespace {

constexpr Vec2 kButton{104, 104};

Ref<ButtonEffectLogic> AddButton(const char* name, Sprite icon, Colour colour) {
  return Add<ButtonEffectLogic>(name, {.size = kButton, .icon = icon, .colour = colour});
}

// Out there nobody has time to shop.
bool IsAtHome() {
  constexpr float kYard = 15;
  // Needs a player who already has a base, as both are followed without asking.
  const BrainrotCarrier& player = *BrainrotInteractUsers::Player();
  return FlatDistance(player.Position(), player.m_owningBase->Position()) < kYard;
}

// Who still learns is pointed at enough.
void AddHints(const RunScreen& screen) {
  // Puts two conditions in front of the given one. Since && stops at the first that fails, the
  // player's base is not looked up before the lessons are finished.
  const auto learned = [](auto affordable) {
    return [affordable] { return TutorialProgress::IsFinished() && IsAtHome() && affordable(); };
  };
  // These conditions outlive the call, so they capture the popups themselves and not the screen,
  // which is a local of AddRunScreen.
  Add<HintGesture>("Hints").m_rows = {{learned([rebirth = screen.rebirth] { return rebirth->CanRebirth(); }),
                                       screen.buttons->rebirthButton->transform()},
                                      {learned([shop = screen.speedShop] { return shop->CanAffordSpeedUpgrade(); }),
                                       screen.buttons->speedButton->transform()}};
}

}  // namespace

void RunButtons::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  // What the lambda adds lands in this column, which is why AddButton needs no parent.
  Add<Column>("Shops", {.at = At::TopLeft(28, 156), .gap = 20}, [&] {
    speedButton = AddButton("Faster", "speed", Colours::Blue);
    slotButton = AddButton("More room", "home", Colours::Blue);
    rebirthButton = AddButton("Begin anew", "rebirth", Colours::Purple);
  });
  ShowSpeedOn(*speedButton);
  // Keeps the column's object, so that ShowHelp switches the shield, the advertisement and the
  // walk button together.
  m_help = Add<Column>("Help", {.at = At::TopRight(28, 156), .gap = 20}, [&] {
             shieldButton = Add<ShieldButton>("Shield", {.size = kButton});
             Add<G67_TimedAdButton>("Twice as fast", {.size = kButton});
             Add<WalkSwitch>("Walk", {.size = kButton});
           }).object();
  // The rebirth button gets no handler here: it is inherited, and OnRebirthClicked opens its
  // popup.
  speedButton->OnClick.Add(*this, [] { UIController::ShowElement<TB_UIShopSpeed>(); });
  slotButton->OnClick.Add(*this, [] { UIController::ShowElement<UpgradeSlotUI>(); });
}

void RunButtons::ShowHelp(bool shown) { m_help->SetActive(shown); }

RunScreen AddRunScreen(const RunScreen::Settings& settings) {
  // The GameScreen part arrives complete; the fields that RunScreen adds are empty until they are
  // filled below.
  RunScreen screen{AddGameScreen({.wallet = {.firstCoins = settings.firstCoins}})};
  const Ref<MoneyController> money = screen.wallet->coins;
  UIController& popups = *screen.popups;
  {
    // Puts the buttons on the canvas itself, while the popups go through the UIController.
    const Inside inside(*screen.canvas);
    screen.buttons = Add<RunButtons>("Buttons");
  }
  auto& drop = popups.AddElement<BrainrotDropButton>();
  screen.speedShop = popups.AddPopup<TB_UIShopSpeed>();
  screen.speedShop->m_moneyController = money;
  screen.slotShop = popups.AddPopup<UpgradeSlotUI>();
  screen.slotShop->m_moneyController = money;
  screen.rebirth = popups.AddPopup<RebirthScript>();
  screen.tools = AddTools(popups, {.character = settings.character, .gears = settings.gears, .money = money});
  // The drop button is made before the tools are, so it gets their toolbar afterwards.
  drop.m_toolbar = screen.tools.toolbar->object();
  // Has to follow the lines that set rebirth, speedShop and buttons, as it copies the first two
  // and follows the third.
  AddHints(screen);
  return screen;
}

void AddSpeedRebirth(RebirthScript& rebirth, TB_UIShopSpeed& shop, Brainrot_BaseManager& home, int firstSpeed) {
  auto& needs = rebirth.AddPart<SpeedRebirthRequirement>();
  needs.m_requiredSpeedDiff = firstSpeed;
  // Ties the two popups together: speed spent on a rebirth also resets the upgrades bought in the
  // shop.
  needs.OnSpeedSpent.Add(shop, &TB_UIShopSpeed::ResetSpeedUpgrades);
  rebirth.AddPart<RebirthMoneyPreview>().m_base = home;
}

EventBoard AddEventBoard(const EventBoard::Settings& settings) {
  EventBoard event;
  // Set inside the lambda and used after it, because the AdBoard goes on the canvas's parent,
  // which is known once AddSignboard has returned.
  Ref<Object> offer;
  auto& canvas = AddSignboard(settings.title, settings.at, settings.yaw, {380, 250}, [&] {
    Add<Text>({.text = settings.title, .textSize = 40, .colour = settings.colour});
    auto& clock = Add<Text>("Clock", {.text = "0:00", .textSize = 76});
    event.clock = clock.With<CountdownText>();
    event.clock->m_display = clock;
    event.now = Add<Text>("Now", {.text = "<rainbow>Now!</rainbow>", .textSize = 76}).object();
    // The clock shows first; the game swaps the two when the event begins.
    event.now->SetActive(false);
    auto& skip = Add<Text>("Skip", {.textSize = 40, .colour = Colours::Cyan});
    // Minutes, then seconds padded to two digits: 90 gives -1:30, and 65 gives -1:05.
    skip.Format("<icon=film> -{0}:{1:02}", settings.skips / 60, settings.skips % 60);
    offer = skip.object();
  });
  event.skip = canvas.object().Parent()->With<AdBoard>();
  event.skip->m_placement = settings.placement;
  event.skip->display = offer;
  return event;
}
