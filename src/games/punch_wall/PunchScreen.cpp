/*
 * Builds the controls and displays over the gym and returns references to them, which the scene
 * then connects with the game. The common game screen comes first, and everything else is made
 * inside its canvas. The parts depend on each other in order: AddTraining lists the buttons that
 * AddPunching has made. Some references, such as the maps of the popup, are filled in by the scene
 * later.
 */
#include "games/punch_wall/PunchScreen.h"

#include "collections/RedNoticeBadge.h"

namespace {

constexpr Vec2 kSmall{104, 104};

// What its walls are harder for.
class GymMapPopup : public TeleportPopup {
 public:
  void Build() { AddMaps("Maps", "The walls are harder, and a cup counts more."); }

 protected:
  std::string About(int map) const override {
    // Reads the controller when the text is asked for, not in Build, because the scene sets it
    // only after the popup exists. A map with a multiplier of 2 gives "x2" after the icon.
    return fmt::format("<icon=trophy> x{}", mapController->m_maps.at(static_cast<std::size_t>(map)).m_cupMultiplier);
  }
};

// One part of the body: how strong it is, and how far from what the next ascend asks.
Ref<ValueReceiveDisplay> AddStrength(int part) {
  // Round by 29, half of its height of 58, so that its ends are half circles.
  auto& bar = Add<Image>("Strength", {.size = {196, 58}, .colour = Colours::Ink.WithAlpha(0.8f), .box = {.round = 29}});
  const Inside inside(bar);
  auto& display = bar.With<ValueReceiveDisplay>();
  // Lies 5 inside the bar and is therefore round by 24, which is 29 - 5, so that both edges run in
  // parallel.
  display.m_fillImage = Add<Image>("Fill", {.at = At::Fill(5), .colour = Colours::Pink, .box = {.round = 24}});
  // At 70 it is higher than the bar of 58 and stands out over it. The picture is found by the name
  // of the machine for this part.
  const Image& icon = Add<Image>(
      "Icon", {.at = At::Left(-12),
               .size = Vec2(70),
               .sprite = Sprite(std::string("model/punch_wall/machine-") + TrainingMachine::kNames.at(part))});
  Add<Rect>("Number", {.at = {22, 0}, .size = {130, 50}}, [&] { display.m_valueTxt = Add<Text>({.textSize = 36}); });
  // What is gained flies to the icon of its own bar.
  display.m_targetMove = icon.transform();
  // The strength bars make no sound on arrival, unlike the coins, which tick.
  display.m_receiveValueSound = {};
  return display;
}

void AddItems(const Ref<ValueReceiveDisplay>& display, Sprite icon, int count) {
  // A separate rectangle for the flying pictures, so that they start there and not at the bar they
  // fly to.
  const Inside middle(Add<Rect>("Gains", {}));
  display->AddItems(icon, count);
}

void AddStrengths(PunchScreen& screen) {
  Add<Column>("Strengths", {.at = At::TopRight(28, 214), .gap = 10}, [&screen] {
    for (int part = 0; part < AscendDataManager::kBodyparts; ++part) screen.strengths[part] = AddStrength(part);
  });
  // Done after the column is closed; inside it, each of these rectangles would be laid out as one
  // more row.
  for (const auto& display : screen.strengths) AddItems(display, "muscle", 4);
  auto& coins = *screen.wallet->coins;
  screen.coinsFly = coins.With<ValueReceiveDisplay>();
  // Coins get no bar of their own: the display works on the number that the wallet shows already,
  // and flies to the wallet's own target.
  screen.coinsFly->m_valueTxt = coins.m_view->m_totalCoinTxt;
  screen.coinsFly->m_targetMove = screen.wallet->coinGain->m_moneyTarget;
  screen.coinsFly->m_money = coins;
  screen.coinsFly->m_receiveValueSound = "tick";
  AddItems(screen.coinsFly, "coin", 6);
}

void AddPunching(PunchScreen& screen) {
  screen.punch =
      Add<ButtonEffectLogic>("Punch", {.at = At::BottomRight(34, 380), .size = Vec2(190), .colour = Colours::Pink});
  // Half of the 190 it measures, which makes it a circle.
  screen.punch->Face()->SetBox({.round = 95, .depth = 14, .rim = 7, .rimColour = Colours::White});
  screen.punch->hasSound = false;
  {
    // The block ends this before the next button, which would otherwise be placed inside the face
    // of this one.
    const Inside face(*screen.punch->Face());
    Add<Image>("Fist", {.size = Vec2(124), .sprite = "fist"});
  }
  screen.autoPunch = Add<ButtonEffectLogic>(
      "Auto punch",
      {.at = At::BottomRight(64, 592), .size = {130, 84}, .text = "Auto", .colour = Colours::Silver, .textSize = 38});
  screen.home = Add<ButtonEffectLogic>(
      "Return", {.at = At::BottomRight(212, 584), .size = kSmall, .icon = "back", .colour = Colours::White});
  // Starts hidden. The scene gives it to PunchWallController as m_returnButton.
  screen.home->object().SetActive(false);
}

void AddTraining(PunchScreen& screen) {
  screen.clicker = Add<TrainClickerUI>("Training");
  screen.leave = Add<ButtonEffectLogic>(
      "Leave",
      {.at = At::BottomLeft(104, 460), .size = {136, 92}, .text = "Leave", .colour = Colours::Coral, .textSize = 38});
  screen.swapper = Add<PunchTrainSwapper>("Punching or training");
  // Both buttons must exist by now. The scene adds more to this list: the stick and the marker of
  // the cup.
  screen.swapper->m_whilePunching = {screen.punch->object(), screen.autoPunch->object()};
  screen.swapper->m_whileTraining = {screen.clicker->object(), screen.leave->object()};
  // Puts the screen into its first state, with punching shown and training hidden. Whatever joins
  // the lists later is not touched until the next call.
  screen.swapper->SetTraining(false);
}

}  // namespace

PunchScreen AddPunchScreen() {
  // The outer braces are for this struct and the inner ones for CollectorScreen, whose base is the
  // common game screen.
  PunchScreen screen{{AddGameScreen({.wallet = {.cups = true}})}};
  const Inside inside(*screen.canvas);
  screen.progress = Add<TrainerProgressBar>("Race");
  Rect::Of(*screen.progress).SetAnchoredY(-112);  // below the buttons
  AddStrengths(screen);
  AddPunching(screen);
  AddTraining(screen);
  // The popup is named by its type and looked for on the click, so it may be added further down.
  screen.ascend = Add<ButtonEffectLogic>("Ascend", {.at = At::TopRight(28, 428),
                                                    .size = kSmall,
                                                    .icon = "rebirth",
                                                    .colour = Colours::Purple,
                                                    .click = UIController::ShowElement<AscendPopup>});
  {
    const Inside button(*screen.ascend);
    // Keeps only the dot of the badge, which the scene hands to PunchWallManager to switch.
    screen.ascendDot = Add<RedNoticeBadge>("May ascend").m_redNotice;
  }
  AddCollecting(screen, At::TopLeft(28, 156), At::TopLeft(28, 396));
  screen.maps = screen.popups->AddPopup<GymMapPopup>();
  screen.maps->cupMoney = screen.wallet->cups;
  // The braces are left in the text for the number that the offer puts there.
  screen.wingOffer->m_gives = "<icon=fist> x{}";
  screen.ascending = screen.popups->AddPopup<AscendPopup>();
  return screen;
}
