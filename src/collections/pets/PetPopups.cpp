/*
 * Adds the three popups and connects them: offers and gifts go to the hatching popup, which has
 * the bag as its inventory. The wallet and gifts must exist by then.
 */
#include "collections/pets/PetPopups.h"

#include "ui/UIController.h"

PetPopups AddPetPopups(UIController& popups, const Rewards& rewards) {
  const PetPopups pets{popups.AddPopup<InventoryListDisplayPopup>(), popups.AddPopup<HatchEggPopup>(),
                       popups.AddPopup<UnlockPetPopup>()};
  pets.hatching->m_moneyController = rewards.wallet->coins;
  pets.hatching->m_inventory = pets.bag;
  pets.offer->m_gemMoneyController = rewards.wallet->gems;
  pets.offer->m_hatchPopup = pets.hatching;
  rewards.gifts->m_petPopup = pets.hatching;
  rewards.gifts->m_cup = rewards.wallet->cups;
  return pets;
}
