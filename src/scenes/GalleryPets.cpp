/*
 * Opens one popup per scene, with enough money and pets behind it to look real. Each scene passes
 * `Present` a function that shows its popup. `Present` builds the saves, the album, the wallet and
 * the whole set of popups, then leaves that function with a `PetPresenter`. When the presenter
 * begins, it fills the wallet and the bag and calls the function last, so the function may count
 * on both. `OpenEgg` and `ShowOffer` hold the steps that several scenes share.
 */
#include "collections/CollectionDataManager.h"
#include "collections/Wallet.h"
#include "collections/album/BrainrotListPopup.h"
#include "collections/album/CollectibleManager.h"
#include "collections/album/UnlockCollectiblePopup.h"
#include "collections/boosts/StockItemShopPopup.h"
#include "collections/eggs/HatchEggPopup.h"
#include "collections/quiz/MultipleChoiceQuestionPopup.h"
#include "collections/quiz/QuestionPopup.h"
#include "collections/rebirth/RebirthMoneyPreview.h"
#include "collections/rebirth/RebirthScript.h"
#include "collections/rebirth/TrainingRebirthRequirement.h"
#include "collections/shops/UnlockPetPopup.h"
#include "collections/shops/UnlockSkinPopup.h"
#include "collections/shops/UnlockWingPopup.h"
#include "collections/trails/TrailItemShopPopup.h"
#include "collections/zones/SkinZoneManager.h"
#include "collections/zones/WingsManager.h"
#include "core/saves/OwnSaves.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/interface/Canvas.h"
#include "engine/scenes/Scenes.h"
#include "ui/UIController.h"

// The popups of games with pets, each in a scene of its own, to be judged by eye.

namespace {

const Asset<EggsData> kEggs("eggs_first_map");

// Shows one as soon as all are ready, to a player who has something.
class PetPresenter : public Component {
 public:
  // `Present` sets both fields after `Add` has returned, so they are still empty in the
  // constructor and must not be used before `Begin`.
  std::function<void()> m_show;
  Ref<Wallet> m_wallet;

 protected:
  void Begin() override {
    // Adds only the difference, so the total comes to 4321 however much there was: 1000 gets 3321
    // more, and running the scene again does not pile money up.
    for (MoneyController* money : {m_wallet->coins.Get(), m_wallet->gems.Get(), m_wallet->cups.Get()})
      money->AddMoney(4321 - money->m_totalMoney);
    auto& bag = *UIController::GetElement<InventoryListDisplayPopup>();
    // Asked once before the loop, since the first pet added would make the answer false.
    const bool isNew = bag.Pets().empty();
    // `kPets` needs at least 25 entries. The second value runs through 0, 1, 2, and the last
    // argument is 1 but for each fourth pet: for pet 3, 3 % 4 / 3 is 1, which gives 2.
    for (int pet = 0; pet < 25 && isNew; ++pet)
      bag.AddPets({&kPets->at(static_cast<std::size_t>(pet)), pet % 3}, false, 1 + pet % 4 / 3);
    bag.EquipBest();
    m_show();
  }
};

void Present(const std::function<void()>& show) {
  PersistentAppRoot::Ensure();
  Add<OwnSaves>("Saves").m_scope = 102;
  Add<CollectibleManager>("Album");
  Ref<Wallet> wallet;
  // The callback must have run by the time `Add` returns, as the wallet it stores is handed to the
  // presenter below.
  Add<Canvas>("Popups", {}, [&wallet] {
    // Cups are asked for because the boosts, the trails and the presenter all use them.
    wallet = Add<Wallet>("Wallet", {.cups = true});
    wallet->With<CollectionDataManager>();
    auto& popups = Add<UIController>("Popups");
    // Comes before the other popups, as hatching and boosts are given this same bag.
    auto& bag = popups.AddPopup<InventoryListDisplayPopup>();
    auto& hatching = popups.AddPopup<HatchEggPopup>();
    hatching.m_inventory = bag;
    hatching.m_moneyController = wallet->coins;
    auto& boosts = popups.AddPopup<StockItemShopPopup>();
    boosts.m_inventory = bag;
    boosts.m_money = wallet->cups;
    popups.AddPopup<TrailItemShopPopup>().m_cup = wallet->cups;
    auto& rebirth = popups.AddPopup<RebirthScript>();
    rebirth.AddPart<TrainingRebirthRequirement>().m_trainingComponent = wallet->coins;
    rebirth.AddPart<RebirthMoneyPreview>();
    popups.AddPopup<BrainrotListPopup>();
    popups.AddPopup<UnlockCollectiblePopup>();
    popups.AddPopup<MultipleChoiceQuestionPopup>();
    popups.AddPopup<QuestionPopup>();
    popups.AddPopup<UnlockPetPopup>().m_gemMoneyController = wallet->gems;
    popups.AddPopup<UnlockSkinPopup>();
    popups.AddPopup<UnlockWingPopup>().m_gemMoneyController = wallet->gems;
  }).With<CollectionShopStateBinder>();
  auto& presenter = Add<PetPresenter>("Presenter");
  presenter.m_show = show;
  presenter.m_wallet = wallet;
}

// Chooses the map and the egg before showing the popup, and returns it so that a scene can go on
// from there, as by hatching.
HatchEggPopup& OpenEgg() {
  auto& popup = *UIController::GetElement<HatchEggPopup>();
  popup.SetMap(*kEggs);
  popup.SetEgg(1);
  popup.Show();
  return popup;
}

// As if the player had come to its pedestal.
template <class Popup, class Zone>
void ShowOffer(int item) {
  auto& zone = Add<Zone>("Pedestal", {});
  // Decided when compiling, so the other zone types need no such member.
  if constexpr (std::same_as<Zone, SkinUnlockZone>)
    zone.PlinthSkinController = CollectionDataManager::PlinthSkinController();
  zone.SetItem(item);
  UIController::GetElement<Popup>()->SetZone(zone);
  UIController::ShowElement<Popup>();
}

}  // namespace

SCENE(gallery_pet_offer) {
  Present([] { ShowOffer<UnlockPetPopup, PetUnlockZone>(28); });
}
SCENE(gallery_skin_offer) {
  Present([] { ShowOffer<UnlockSkinPopup, SkinUnlockZone>(13); });
}
SCENE(gallery_wing_offer) {
  Present([] { ShowOffer<UnlockWingPopup, WingUnlockZone>(7); });
}
SCENE(gallery_egg) {
  Present([] { OpenEgg(); });
}
SCENE(gallery_hatching) {
  Present([] { OpenEgg().HatchOne(); });
}
SCENE(gallery_new_pet) {
  // `OpenEgg` runs as an argument, so the popup already shows its egg when `ShowGivenPet` starts.
  Present([] { UIController::GetElement<HatchEggPopup>()->ShowGivenPet(4, OpenEgg()); });
}
SCENE(gallery_bag) {
  Present([] {
    auto& bag = *UIController::GetElement<InventoryListDisplayPopup>();
    bag.Show();
    // Needs at least one pet button to be found. The presenter sees to that by filling an empty
    // bag before this runs.
    bag.SelectButton(*bag.object().FindBelow<InventoryPetButton>());
    bag.ToggleLock();
  });
}
SCENE(gallery_trails) { Present(&UIController::ShowElement<TrailItemShopPopup>); }
SCENE(gallery_boosts) { Present(&UIController::ShowElement<StockItemShopPopup>); }
SCENE(gallery_rebirth) { Present(&UIController::ShowElement<RebirthScript>); }
SCENE(gallery_album) {
  Present([] {
    // Raises the event itself for a few ids before the list is shown, so the album has both found
    // and missing entries.
    for (const int id : {0, 1, 5, 9, 14}) CollectibleManager::Instance->OnBrainrotUnlocked.Raise(id);
    UIController::ShowElement<BrainrotListPopup>();
  });
}
SCENE(gallery_found) {
  Present([] { UnlockCollectiblePopup::Instance->ShowFor(20); });
}
SCENE(gallery_question) {
  Present([] {
    auto chain = std::make_shared<MultipleChoiceQuestionData>();
    chain->m_questions = {{"Hoo! What do three equal pets make?", {{"A better one"}, {"A lot of noise"}, {"A zoo"}}}};
    UIController::GetElement<MultipleChoiceQuestionPopup>()->Open(chain);
  });
}
SCENE(gallery_riddle) {
  Present([] {
    auto riddle = std::make_shared<QuestionPopupData>();
    riddle->m_questionText = "I carry my house and never pay rent. Who am I?";
    UIController::GetElement<QuestionPopup>()->Open(riddle);
  });
}
