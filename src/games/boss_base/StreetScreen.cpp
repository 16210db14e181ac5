/*
 * Builds all that lies over the street, and returns references to the parts which the caller still
 * has to wire up. The wallet comes first, because its coins are handed on to the failure notice,
 * the shops and the tools. Popups and the drop button are held in references outside the canvas
 * block, since the tools, added after it, need them.
 */
#include "games/boss_base/StreetScreen.h"

#include "collections/MoneyFailureNotifier.h"
#include "collections/widgets/SpeedWidgets.h"
#include "collections/widgets/WalkSwitch.h"
#include "core/ParticleManager.h"
#include "engine/interface/Canvas.h"
#include "gameplay/G67_NotifyManager.h"
#include "gameplay/G67_TimedAdButton.h"
#include "gameplay/GameMenuButtons.h"
#include "gameplay/creatures/BrainrotDropButton.h"
#include "gameplay/creatures/UpgradeSlotUI.h"
#include "gameplay/gear/Tools.h"
#include "ui/UIController.h"

namespace {

constexpr Vec2 kButton{104, 104};

const Asset<GearDataManager_SO> kGears("gears_boss_base");

template <class Popup>
ButtonEffectLogic& AddOpener(const char* name, Sprite icon, Colour colour) {
  // The popup is looked up by its type at the click, not now. So AddOffers can run before the
  // popups exist, as it does in AddStreetScreen.
  return Add<ButtonEffectLogic>(
      name, {.size = kButton, .icon = icon, .colour = colour, .click = [] { UIController::ShowElement<Popup>(); }});
}

// On the left what he can buy, on the right what helps him run.
Object& AddOffers() {
  auto& offers = Add<Rect>("Offers", {.at = At::Fill()});
  offers.With<DefaultGameMenuButtons>();  // a shield ends with this screen
  const Inside inside(offers);
  Add<Column>({.at = At::TopLeft(28, 156), .gap = 20}, [] {
    auto& faster = AddOpener<TB_UIShopSpeed>("Faster", "speed", Colours::Blue);
    AddOpener<UpgradeSlotUI>("More room", "home", Colours::Blue);
    AddOpener<RebirthScript>("Begin anew", "rebirth", Colours::Purple);
    // Makes the speed text a child of the button, so that At::Bottom counts from the button and
    // not from the column.
    const Inside button(faster);
    faster.With<SpeedUIDisplay>()._speedTexts = {Add<Text>("Speed", {.at = At::Bottom(-14), .textSize = 34})};
  });
  Add<Column>({.at = At::TopRight(28, 156), .gap = 20}, [] {
    Add<ShieldButton>("Shield", {.size = kButton});
    Add<G67_TimedAdButton>("Twice as fast", {.size = kButton});
    Add<WalkSwitch>("Walk", {.size = kButton});
  });
  return offers.object();
}

}  // namespace

StreetScreen AddStreetScreen(Object& character) {
  StreetScreen screen;
  Ref<UIController> popups;
  Ref<BrainrotDropButton> drop;
  Add<Canvas>("Screen", {}, [&] {
    screen.wallet = Add<Wallet>("Wallet");
    MoneyController& money = *screen.wallet->coins;
    screen.wallet->With<MoneyFailureNotifier>().m_coin = money;
    Add<ButtonEffectLogic>("Menu",
                           {.at = At::TopLeft(28, 28), .size = kButton, .icon = "settings", .colour = Colours::Purple})
        .With<HomeButtonLink>();
    screen.offers = AddOffers();
    popups = Add<UIController>("Popups");
    drop = Add<BrainrotDropButton>("Lay down");
    // The drop button isn't made by AddPopup like the others, so it has to be entered in the list
    // by hand.
    popups->uis.emplace_back(drop);
    popups->AddPopup<UpgradeSlotUI>().m_moneyController = money;
    screen.speed = popups->AddPopup<TB_UIShopSpeed>();
    screen.speed->m_moneyController = money;
    screen.rebirth = popups->AddPopup<RebirthScript>();
    screen.rebirth->InitStatsOnBaseUICall = false;
    Add<G67_NotifyManager>("Notices");
    Add<ParticleManager>("Effects", {});
  });
  const Tools tools = AddTools(*popups, {.character = character, .gears = kGears, .money = screen.wallet->coins});
  // Can't be set where the button is made: the toolbar comes from AddTools, which itself needs the
  // finished popups.
  drop->m_toolbar = tools.toolbar->object();
  return screen;
}
