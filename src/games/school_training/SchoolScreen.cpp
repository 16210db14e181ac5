/*
 * Builds the school's user interface and returns references to its parts, through which the scene
 * connects them to the game. AddScreen has to run AddPopups before AddButtons, because the buttons
 * write into the bag popup. Counters, buttons, race bar and lesson plate then go into a full-size
 * layer that is moved below the popups. The speed button keeps itself up to date from
 * School_DataController in each frame.
 */
#include "games/school_training/SchoolScreen.h"

#include "collections/CollectionDataManager.h"
#include "collections/RedNoticeBadge.h"
#include "engine/interface/Lists.h"
#include "games/school_training/Course.h"
#include "games/school_training/School_CheckpointPopup.h"
#include "games/school_training/School_DataController.h"
#include "games/school_training/School_InventoryPopup.h"
#include "games/school_training/School_LimitPopup.h"
#include "games/school_training/School_RebirthPopup.h"
#include "ui/lessons/LessonPlate.h"
#include "ui/money/ShortNumber.h"

namespace school_training {
namespace {

const Asset<SO_PetItemDataV2> kSchoolPets("school_training_pets");

// How far everybody has come. Whoever is in the hall is below the bar.
class School_ProgressBar : public RaceBar {
 protected:
  // The share of the way along x to the cup: 0 at x = 0, 1 at the cup, negative in the hall. With
  // a cup at x = 400, somebody at x = 100 would be at 0.25.
  float ToProgress(Vec3 position) const override { return position.x / kCup.x; }
};

// How fast he runs now, and how fast he could. Whoever wants to go slower taps it.
class SpeedButton : public Component {
 public:
  static constexpr float kWidth = 180;

 protected:
  void Frame() override {
    const School_DataController& data = *School_DataController::Instance;
    const std::pair speeds{Tenths(data.GetMoveSpeed()), Tenths(data.GetBaseMoveSpeed())};
    // The exchange stores the new pair and yields the old one, so width and text are set again
    // just when a shown tenth has changed.
    if (std::exchange(m_shown, speeds) == speeds) return;
    const auto [speed, fastest] = speeds;
    const auto& button = Get<ButtonEffectLogic>();
    // Compares the rounded speeds. 7.93 of 7.98 both become 7.9, so that he does not read "7.9 of
    // 7.9".
    const bool isHeldBack = speed < fastest;
    button.rect().SetWidth(isHeldBack ? 250 : kWidth);
    if (isHeldBack)
      button.Label()->Format("{:.1f} of {} m/s", speed, ShortNumber(fastest));
    else
      button.Label()->Format("{:.1f} m/s", speed);
  }

 private:
  // Rounds down, where the format alone would round to the nearest: 7.96 becomes 7.9 and not 8.0,
  // so nobody is shown a speed he has not reached.
  static float Tenths(float speed) { return std::floor(speed * 10) / 10; }
  // No real speed is -1, so the first frame differs and replaces the text that the button was made
  // with.
  std::pair<float, float> m_shown{-1, -1};
};

void AddCounters(SchoolScreen& screen) {
  screen.stamina = Add<School_ResourceReceiveEffect>(
      "Stamina", {.at = At::TopLeft(62, 222), .icon = "heart", .colour = Colours::Green});
  screen.speed = Add<School_ResourceReceiveEffect>("Speed", {.at = At::TopLeft(62, 154)});
  auto& button = Add<ButtonEffectLogic>("How fast", {.at = At::TopLeft(150, 44),
                                                     .size = {SpeedButton::kWidth, 70},
                                                     .text = "2.0 m/s",
                                                     .colour = Colours::Blue,
                                                     .textSize = 34,
                                                     .click = UIController::ShowElement<School_LimitPopup>});
  button.With<SpeedButton>();
}

void AddButtons(SchoolScreen& screen) {
  constexpr Vec2 kSize{104, 104};
  auto& column = Add<Column>("Help", {.at = At::TopRight(28, 320), .gap = 20});
  screen.buttons = column.object();
  const Inside inside(column);
  Add<ButtonEffectLogic>("Rebirth", {.size = kSize,
                                     .icon = "rebirth",
                                     .colour = Colours::Purple,
                                     .click = UIController::ShowElement<School_RebirthPopup>});
  auto& bag = Add<ButtonEffectLogic>("My pets", {.size = kSize,
                                                 .icon = "paw",
                                                 .colour = Colours::Teal,
                                                 .click = UIController::ShowElement<School_InventoryPopup>});
  screen.boostSpeed = Add<GainBoost>("Twice the speed", {.event = "rw_boost_speed"});
  screen.boostEnergy = Add<GainBoost>(
      "Twice the stamina", {.icon = "heart", .placement = where::rw_boost_energy, .event = "rw_boost_energy"});
  // The popup gets the icon and the red dot of the button that opens it. Both lines need
  // screen.bag to be set already.
  screen.bag->m_bagIcon = bag.Icon()->transform();
  const Inside button(bag);
  screen.bag->m_redDot = Add<RedNoticeBadge>("New").m_redNotice;
}

void AddPopups(SchoolScreen& screen) {
  UIController& popups = *screen.popups;
  const Wallet& wallet = *screen.wallet;
  wallet.With<CollectionDataManager>().m_petData = kSchoolPets;
  // The order matters: hatching takes the bag, and the pet offer takes hatching. Made the other
  // way round, they would be handed references that are still empty.
  screen.bag = popups.AddPopup<School_InventoryPopup>();
  screen.hatching = popups.AddPopup<HatchEggPopup>();
  // Eggs are paid for in cups, while the pet offer and rebirth take gems.
  screen.hatching->m_moneyController = wallet.cups;
  screen.hatching->m_inventory = screen.bag;
  screen.hatching->m_autoHatchAd = where::rw_climb_auto_hatch_egg;
  screen.petOffer = popups.AddPopup<UnlockPetPopup>();
  screen.petOffer->m_gemMoneyController = wallet.gems;
  screen.petOffer->m_hatchPopup = screen.hatching;
  screen.skinOffer = popups.AddPopup<UnlockSkinPopup>();
  popups.AddPopup<School_CheckpointPopup>();
  popups.AddPopup<School_LimitPopup>();
  popups.AddPopup<School_RebirthPopup>().m_money = wallet.gems;
  screen.schools = popups.AddPopup<School_TeleportPopup>();
  screen.schools->cupMoney = wallet.cups;
}

}  // namespace

SchoolScreen AddScreen() {
  // Fills the GameScreen part; the references that SchoolScreen adds are set one by one below.
  SchoolScreen screen{AddGameScreen({.wallet = {.cups = true}})};
  screen.wallet->coins->object().SetActive(false);
  screen.canvas->With<CollectionShopStateBinder>();
  const Inside inside(*screen.canvas);
  AddPopups(screen);
  auto& game = Add<Rect>("Game", {.at = At::Fill()});
  // The popups had to be made first, for the buttons' sake, so the order among the canvas's
  // children is put right afterwards.
  game.object().MoveFirst();  // below the popups
  const Inside below(game);
  AddCounters(screen);
  AddButtons(screen);
  screen.progress = Add<School_ProgressBar>("Progress");
  screen.lesson = AddLessonPlate("Lesson");
  screen.quest = Add<Rect>("Quests", {.at = At::TopRight(28, -26), .size = {400, 300}});
  return screen;
}

}  // namespace school_training
