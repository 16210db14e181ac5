/*
 * Assembles the interface over the lawn and wires its parts to each other. AddKickScreen starts
 * from the common game screen, adds the strength counter, kick button, training panel and menu,
 * then the popups, and returns the handles to them. The helpers pass their results on through the
 * fields of KickScreen, so the order matters: the counter and the kick button must exist before
 * AddPopups reads them, and the menu before the hints point at its buttons. Buttons name their
 * popup by type, so they can be made before it.
 */
#include "games/kick_a_block/KickScreen.h"

#include "collections/rebirth/TrainingRebirthRequirement.h"
#include "collections/widgets/SpeedWidgets.h"
#include "engine/interface/Canvas.h"
#include "ui/lessons/HintGesture.h"
#include "ui/popups/WarningFlash.h"

namespace {

constexpr Vec2 kButton{104, 104};

// His strength, between the menu and the coins. A tap on it limits his kicks.
MoneyController& AddStrength(KickScreen& screen) {
  auto& row = Add<Row>("Strength", {.at = At::TopLeft(150, 36),
                                    .size = {0, 68},
                                    .gap = 8,
                                    .padding = 12,
                                    .colour = Colours::Ink.WithAlpha(0.75f),
                                    .box = {.round = 34}});
  const Inside inside(row);
  const Image& icon = Add<Image>("Icon", {.size = Vec2(52), .sprite = "muscle"});
  // The counter, its view and the display of gains share one object, which is why AddKickScreen
  // can later fetch the display from the counter with Get.
  auto& strength = row.With<MoneyController>();
  strength.m_view = row.With<MoneyView>();
  strength.m_view->m_totalCoinTxt = Add<Text>("Amount", {.text = "0", .textSize = 36});
  auto& gains = row.With<ValueReceiveDisplay>();
  gains.m_valueTxt = strength.m_view->m_totalCoinTxt;
  gains.m_targetMove = icon.transform();
  gains.m_money = strength;
  gains.m_receiveValueSound = "tick";
  screen.strength = strength;
  return strength;
}

void AddKickButton(KickScreen& screen) {
  // Beside him, above the jump: who runs home past it still sees his way.
  auto& button = Add<ButtonEffectLogic>("Kick", {.at = At::BottomRight(24, 390),
                                                 .size = {270, 140},
                                                 .text = "KICK!",
                                                 .icon = "boot",
                                                 .colour = Colours::Pink,
                                                 .textSize = 50});
  button.Face()->SetBox({.round = 60, .depth = 14, .rim = 8, .rimColour = Colours::White});
  screen.kick = button.With<KickBlock_KickButtonUI>();
  screen.kick->m_kickButton = button.With<Group>();
  button.OnClick.Add([] { UIController::ShowElement<KickPopup>(); });
}

template <class Popup>
ButtonEffectLogic& AddOpener(const char* name, ButtonEffectLogic::Settings look) {
  // A size of zero is replaced by the square 104 by 104, while the kick limit brings its own 104
  // by 64 and keeps it.
  look.size = look.size == Vec2(0) ? kButton : look.size;
  look.click = [] { UIController::ShowElement<Popup>(); };
  return Add<ButtonEffectLogic>(name, look);
}

// References to objects in the scene, needed only until AddKickScreen has wired the limiter and
// the hints.
struct MenuButtons {
  Transform &barbells, &speed, &rebirth;
  Text& limit;
};

MenuButtons AddMenu(KickScreen& screen) {
  auto& column = Add<Column>("Ways", {.at = At::TopLeft(28, 156), .gap = 16});
  // The column itself is registered, so the buttons added to it below needn't be listed one by
  // one.
  screen.awayDuringRuns.emplace_back(column.object());
  const Inside inside(column);
  auto& barbells =
      AddOpener<UpgradableGear_ShopPopup>("Barbell shop", {.icon = "model/barbells/iron", .colour = Colours::Pink});
  auto& speed = AddOpener<TB_UIShopSpeed>("Speed shop", {.icon = "speed", .colour = Colours::Blue});
  ShowSpeedOn(speed);
  auto& rebirth = AddOpener<RebirthScript>("Begin anew", {.icon = "rebirth", .colour = Colours::Purple});

  // The training panel must exist by now, because the button goes straight into one of its fields.
  screen.training->m_cooldownButton =
      Add<CooldownButton>("Train twice", {.size = kButton, .text = "x2", .colour = Colours::Green});
  auto& limit =
      AddOpener<SpeedLimiter>("Kick limit", {.size = {kButton.x, 64}, .text = "MAX", .colour = Colours::Slate});
  return {barbells.transform(), speed.transform(), rebirth.transform(), *limit.Label()};
}

void AddPopups(KickScreen& screen, Training_Gear& barbell) {
  UIController& popups = *screen.popups;
  // The barbell, speed and slot popups spend from this one purse. The limiter and the rebirth
  // requirement get his strength instead.
  const Ref<MoneyController> coins = screen.wallet->coins;
  screen.kickPopup = popups.AddPopup<KickPopup>();
  screen.kickPopup->m_component = screen.kick;
  screen.barbells = popups.AddPopup<UpgradableGear_ShopPopup>();
  screen.barbells->m_gear = barbell;
  screen.barbells->m_toolBar = screen.toolbar;
  screen.barbells->m_moneyController = coins;
  screen.speed = popups.AddPopup<TB_UIShopSpeed>();
  screen.speed->m_moneyController = coins;
  screen.slots = popups.AddPopup<UpgradeSlotUI>();
  screen.slots->m_moneyController = coins;
  screen.limiter = popups.AddPopup<SpeedLimiter>();
  screen.limiter->m_kick = screen.strength;
  screen.rebirth = popups.AddPopup<RebirthScript>();
  screen.rebirth->InitStatsOnBaseUICall = false;
  auto& needs = screen.rebirth->AddPart<TrainingRebirthRequirement>();
  needs.m_trainingComponent = screen.strength;
  needs.m_points = "your strength";
  screen.rebirthMoney = screen.rebirth->AddPart<RebirthMoneyPreview>();
}

// What he could afford, once a minute.
void AddHints(const KickScreen& screen, const MenuButtons& buttons) {
  auto& hints = Add<HintGesture>("Hints");
  // Each row pairs a test with the button to point at. The tests copy their handles, since the
  // screen passed in is a local of AddKickScreen and mustn't be relied on once that returns. Who
  // has no barbell gets no hint for the barbell shop: GetNextUpgradeIndex then gives the row count
  // plus one, which CanBuyItemAt turns down.
  hints.m_rows = {
      {[popup = screen.rebirth] { return popup->CanRebirth(); }, buttons.rebirth},
      {[shop = screen.barbells] { return shop->CanBuyItemAt(shop->GetNextUpgradeIndex()); }, buttons.barbells},
      {[shop = screen.speed] { return shop->CanAffordSpeedUpgrade(); }, buttons.speed}};
}

}  // namespace

KickScreen AddKickScreen(GearController& gears, Training_Gear& barbell) {
  KickScreen screen{AddGameScreen()};
  // The toolbar and the warning get canvases of their own, made before the main canvas is entered
  // below.
  Add<Canvas>("Equipment", {.order = -5},
              [&] { screen.toolbar = Add<PlinthToolBar>("Toolbar", {.at = At::BottomLeft(20, 112), .gears = gears}); });
  Add<Canvas>("Warning", {.order = 15}, [] { AddWarningFlash("wave", At::Top(150)).m_flashingSprite = "flash"; });
  const Inside inside(*screen.canvas);
  MoneyController& strength = AddStrength(screen);
  screen.progress = Add<KickBlock_ZoneProgressBar>("Progress", {});
  AddKickButton(screen);
  screen.training = Add<KickBlock_StrengthPanel>("Training");
  screen.training->m_gear = barbell;
  screen.training->m_strengthValue = strength;
  screen.training->m_valueAnim = strength.Get<ValueReceiveDisplay>();
  screen.kick->m_trainingGear = barbell;
  {
    // The braces end the stay in "Gains", so that the menu is added to the canvas again and not to
    // this rect.
    const Inside middle(Add<Rect>("Gains", {}));
    screen.training->m_valueAnim->AddItems("muscle", 6);
  }
  const MenuButtons buttons = AddMenu(screen);
  AddPopups(screen, barbell);
  // Both sides exist only now: the label comes from the menu, the limiter from the popups.
  screen.limiter->m_limitKick = buttons.limit;
  AddHints(screen, buttons);
  return screen;
}
