/*
 * Builds the interface of a run and connects its parts. AddRunScreen fills a RunScreen from the
 * wallet outwards: the shops take their money from it, and the tools need both the popups and the
 * coins. RunButtons only opens popups; what is bought there is up to the popups themselves.
 * AddRebirth is a second step, as it needs the home base besides the finished screen.
 */
#include "games/tsunami/RunScreen.h"

#include "collections/MoneyFailureNotifier.h"
#include "collections/rebirth/RebirthMoneyPreview.h"
#include "collections/rebirth/SpeedRebirthRequirement.h"
#include "collections/widgets/SpeedWidgets.h"
#include "collections/widgets/WalkSwitch.h"
#include "core/ParticleManager.h"
#include "engine/interface/Canvas.h"
#include "gameplay/G67_TimedAdButton.h"
#include "gameplay/Kestrin_RevivePopup.h"
#include "gameplay/creatures/BrainrotDropButton.h"
#include "ui/HintGesture.h"
#include "ui/TutorialProgress.h"

namespace {

constexpr Vec2 kButton{104, 104};
constexpr int kFirstMoney = 100;

Ref<ButtonEffectLogic> AddButton(const char* name, Sprite icon, Colour colour) {
  return Add<ButtonEffectLogic>(name, {.size = kButton, .icon = icon, .colour = colour});
}

}  // namespace

void RunButtons::Build(const Settings& settings) {
  // Fills its parent, so that the corners named below are those of the whole area.
  Rect::Of(*this).Hang(At::Fill(), {});
  settingButton =
      Add<ButtonEffectLogic>(
          "Menu", {.at = At::TopLeft(28, 28), .size = kButton, .icon = "settings", .colour = Colours::Purple})
          .With<HomeButtonLink>();
  // Starts below the menu button: that one ends at 28 + 104 = 132, which leaves a gap of 24.
  Add<Column>("Shops", {.at = At::TopLeft(28, 156), .gap = 20}, [&] {
    speedButton = AddButton("Faster", "speed", Colours::Blue);
    slotButton = AddButton("More room", "home", Colours::Blue);
    rebirthButton = AddButton("Begin anew", "rebirth", Colours::Purple);
  });
  {
    const Inside inside(*speedButton);
    auto& display = speedButton->With<SpeedUIDisplay>();
    display._CharacterSpeed = settings.speed;
    display._speedTexts = {Add<Text>("Speed", {.at = At::Bottom(-14), .textSize = 34})};
  }
  // Keeps the object of the whole column, so that ShowHelp switches the three buttons with one
  // call.
  m_help = Add<Column>("Help", {.at = At::TopRight(28, 156), .gap = 20}, [&] {
             shieldButton = Add<ShieldButton>("Shield", {.size = kButton});
             Add<G67_TimedAdButton>("Twice as fast", {.size = kButton});
             Add<WalkSwitch>("Walk", {.size = kButton});
           }).object();
  // Only two are connected here. The rebirth button is answered by the override of
  // OnRebirthClicked.
  speedButton->OnClick.Add(*this, [] { UIController::ShowElement<TB_UIShopSpeed>(); });
  slotButton->OnClick.Add(*this, [] { UIController::ShowElement<UpgradeSlotUI>(); });
}

void RunButtons::ShowHelp(bool shown) { m_help->SetActive(shown); }

RunScreen AddRunScreen(const PlayerRig& player, G67_CharacterSpeed& speed) {
  RunScreen screen;
  // Declared out here because it is needed twice: it is made inside the canvas, but its toolbar
  // exists only after AddTools, which in turn needs the popups.
  Ref<BrainrotDropButton> drop;
  Add<Canvas>("Screen", {}, [&] {
    screen.wallet = Add<Wallet>("Wallet", {.firstCoins = kFirstMoney});
    screen.wallet->With<MoneyFailureNotifier>().m_coin = screen.wallet->coins;
    screen.buttons = Add<RunButtons>("Buttons", {.speed = speed});
    screen.zone = Add<Text>("Where", {.at = At::Top(214), .textSize = 52});
    screen.notices = Add<G67_NotifyManager>("Notices");
    auto& popups = Add<UIController>("Popups");
    screen.popups = popups;
    drop = Add<BrainrotDropButton>("Lay down");
    popups.uis.emplace_back(drop);
    screen.speedShop = popups.AddPopup<TB_UIShopSpeed>();
    screen.speedShop->m_moneyController = screen.wallet->coins;
    screen.slotShop = popups.AddPopup<UpgradeSlotUI>();
    screen.slotShop->m_moneyController = screen.wallet->coins;
    screen.rebirth = popups.AddPopup<RebirthScript>();
    screen.tunnel = popups.AddPopup<UnlockVIPPopup>();
    screen.present = popups.AddPopup<ReceiveBrainrotPopup>();
    popups.AddPopup<Kestrin_RevivePopup>();
    Add<ParticleManager>("Effects", {});
  });
  screen.tools =
      AddTools(*screen.popups, {.character = player.character, .gears = kRunGears, .money = screen.wallet->coins});
  drop->m_toolbar = screen.tools.toolbar->object();

  // Who still learns is pointed at enough.
  const auto learned = [](auto affordable) {
    // The inner function keeps its own copy of the condition, since it is called long after
    // AddRunScreen has returned. During the tutorial the condition isn't even asked.
    return [affordable] { return TutorialProgress::IsFinished() && affordable(); };
  };
  Add<HintGesture>("Hints").m_rows = {{learned([rebirth = screen.rebirth] { return rebirth->CanRebirth(); }),
                                       screen.buttons->rebirthButton->transform()},
                                      {learned([shop = screen.speedShop] { return shop->CanAffordSpeedUpgrade(); }),
                                       screen.buttons->speedButton->transform()}};
  return screen;
}

void AddRebirth(const RunScreen& screen, Brainrot_BaseManager& home) {
  // Whoever pays for a rebirth with his speed also has the upgrades in the shop reset; otherwise
  // the shop would go on counting from the old ones.
  screen.rebirth->AddPart<SpeedRebirthRequirement>().OnSpeedSpent.Add(*screen.speedShop,
                                                                      &TB_UIShopSpeed::ResetSpeedUpgrades);
  screen.rebirth->AddPart<RebirthMoneyPreview>().m_base = home;
}
