/*
 * Puts the screen of a floor race together and returns handles to its parts. It starts from the
 * common game screen, adds the race's own elements to the canvas, and then the popups. The order
 * counts: the pet popups need the rewards, while the bag's icon and its red dot can be handed over
 * only once the pet popups exist.
 */
#include "games/floor_race/RaceScreen.h"

#include "games/floor_race/Floor_ResourceReceiveEffect.h"
#include "games/floor_race/Floor_UIController.h"
#include "games/floor_race/Notify_Floor.h"
#include "ui/popups/WarningFlash.h"

namespace {

const Asset<RewardItemData_SO> kGifts("floor_race_gifts"), kWheel("floor_race_wheel");

void AddPopups(RaceScreen& screen, UIController& popups) {
  const Wallet& wallet = *screen.wallet;
  screen.pets = AddPetPopups(popups, screen.rewards);
  screen.pets.offer->m_adsNeedRoom = false;
  screen.skinOffer = popups.AddPopup<UnlockSkinPopup>();
  screen.rooms = popups.AddPopup<Floor_TeleportPopup>();
  screen.rooms->cupMoney = wallet.cups;
  screen.revival = popups.AddPopup<Kestrin_RevivePopup>();  // above all others: he may die while they are open
  screen.revival->m_lastNumber = 0;
}

}  // namespace

RaceScreen AddRaceScreen() {
  // Only the GameScreen part is filled here; the race's own handles are set one by one below.
  RaceScreen screen{AddGameScreen({.wallet = {.cups = true}})};
  UIController& popups = *screen.popups;
  screen.canvas->With<CollectionShopStateBinder>();
  const Inside inside(*screen.canvas);
  AddWarningFlash("jump", {0, 70}).object().MoveFirst();
  screen.progress = Add<Floor_ProgressBar>("Race");
  screen.speed = Add<Floor_ResourceReceiveEffect>("Speed");
  auto& game = Add<Floor_UIController>("Game");
  screen.boost = game.buttonBoostSpeed;
  Add<Notify_Floor>("Floods");
  auto& bag = Add<ButtonEffectLogic>("Bag", {.at = At::TopRight(28, 364),
                                             .size = {104, 104},
                                             .icon = "paw",
                                             .colour = Colours::White,
                                             .click = UIController::ShowElement<InventoryListDisplayPopup>});
  screen.rewards = AddRewards(popups, *screen.wallet, {.gifts = kGifts, .wheel = kWheel, .at = At::TopRight(28, 124)});
  // Not before the line above: AddPetPopups reads screen.rewards.
  AddPopups(screen, popups);
  screen.pets.bag->m_bagIcon = bag.Icon()->transform();
  // Floor_UIController hides these in its Begin until the player has trained, so a new element
  // that should wait as well belongs in this list.
  game.m_later = {screen.progress->object(), screen.rewards.giftsButton->object(), screen.rewards.wheelButton->object(),
                  bag.object()};
  // From here on the bag is the parent, so the red badge is added to it and not to the canvas.
  const Inside button(bag);
  screen.pets.bag->m_redDot = Add<RedNoticeBadge>("New").m_redNotice;
  return screen;
}
