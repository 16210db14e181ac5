/*
 * Adds the buttons of the gifts and the bag, the popups of rewards and pets and the offers of
 * skins and wings to a screen, and keeps them in it. Its popups, wallet and canvas have to be set
 * beforehand, as they are dereferenced at once.
 */
#include "props/creatures/CollectorScreen.h"

namespace {

const Asset<RewardItemData_SO> kGifts("climb_gifts"), kWheel("climb_wheel");

}  // namespace

void AddCollecting(CollectorScreen& screen, const At& gifts, const At& bag) {
  UIController& popups = *screen.popups;
  const Wallet& wallet = *screen.wallet;
  screen.canvas->With<CollectionShopStateBinder>();
  const Inside canvas(*screen.canvas);
  auto& button = Add<ButtonEffectLogic>("Bag", {.at = bag,
                                                .size = {104, 104},
                                                .icon = "paw",
                                                .colour = Colours::White,
                                                .click = UIController::ShowElement<InventoryListDisplayPopup>});
  screen.rewards = AddRewards(popups, *screen.wallet, {.gifts = kGifts, .wheel = kWheel, .at = gifts});
  screen.pets = AddPetPopups(popups, screen.rewards);
  screen.pets.bag->m_bagIcon = button.Icon()->transform();
  screen.skinOffer = popups.AddPopup<UnlockSkinPopup>();
  screen.wingOffer = popups.AddPopup<UnlockWingPopup>();
  screen.wingOffer->m_gemMoneyController = wallet.gems;
  // From here on things go below the button, so the badge belongs to the bag.
  const Inside inside(button);
  screen.pets.bag->m_redDot = Add<RedNoticeBadge>("New").m_redNotice;
}
