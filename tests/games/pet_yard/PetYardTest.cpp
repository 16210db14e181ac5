/*
 * Plays the pet yard from start to end, first by jumping from place to place and then with keys
 * like a child, and checks popups, frame time and object count besides. The fixture loads the
 * scene and keeps references to the player, the wallet and the popups. Its helpers move the
 * player, press the prompt of a stand or raise the click of a named button. Zones open their
 * popups when the player comes in, so a test goes to the place first, and taps in the popup
 * afterwards. Time passes only while a helper or the test runs the scene.
 */
#include "characters/Character.h"
#include "characters/player/PlayerView.h"
#include "collections/CollectionDataManager.h"
#include "collections/Wallet.h"
#include "collections/album/CollectibleManager.h"
#include "collections/album/CollectiblePickup.h"
#include "collections/album/UnlockCollectiblePopup.h"
#include "collections/boosts/StockItemShopPopup.h"
#include "collections/eggs/HatchEggPopup.h"
#include "collections/quiz/MultipleChoiceQuestionPopup.h"
#include "collections/rebirth/RebirthScript.h"
#include "collections/shops/UnlockPetPopup.h"
#include "collections/shops/UnlockSkinPopup.h"
#include "collections/shops/UnlockWingPopup.h"
#include "collections/trails/WorldShopItem.h"
#include "collections/zones/SkinZone.h"
#include "core/AppTest.h"
#include "core/ads/WatchedAds.h"
#include "engine/cameras/Camera.h"
#include "engine/maths/Random.h"
#include "engine/motion/CharacterMotor.h"
#include "gameplay/using/EventInteract.h"
#include "games/pet_yard/YardMaps.h"
#include "ui/UIController.h"
#include "ui/markers/IndicatorController.h"

#include <ctime>

namespace {

class PetYard : public AppTest {
 protected:
  PetYard() {
    Random::Seed(4);
    Enter();
  }
  // Also called in the middle of a test to come again. The references are looked up anew here
  // because the load brings a new scene, so whatever a test has kept from the old one must not be
  // used after it.
  void Enter() {
    const auto load = Scenes::Load("pet_yard");
    while (!load->Done()) Loop::Frame(0);
    scene.Frames(3);
    ads = WatchedAds::Offer();
    player = FindTagged(kPlayerTag);
    wallet = FindInScene<Wallet>();
    bag = UIController::GetElement<InventoryListDisplayPopup>();
    hatching = UIController::GetElement<HatchEggPopup>();
    shop = CollectionDataManager::PlinthSkinController();
  }
  // Into a zone from beside it, or to a stand.
  void Walk(Vec3 to, float seconds = 0.5f) {
    // Set down there at once. Nothing between the two places is touched.
    player->Get<CharacterMotor>().SetPosition(to);
    scene.Run(seconds);
  }
  void GoTo(const Component& place, float before = 1) {
    // By way of the origin, so that the player comes into the zone from outside even if he stood
    // in it already.
    Walk(kZero, 0.1f);
    Walk(place.transform().ToWorld({0, 0, before}));
  }
  // By keys, until he is there or it holds.
  void Run(
      Vec3 to, const std::function<bool()>& holds = [] { return false; }) {
    const Transform& view = Camera::Main()->transform();
    const std::pair<Key, Vec3> keys[] = {{Key::W, kForward}, {Key::S, -kForward}, {Key::D, kRight}, {Key::A, -kRight}};
    // Gives up after 600 frames, ten seconds, without a failure of its own. What the caller checks
    // next has to show whether he arrived.
    for (int i = 0; i < 600 && FlatDistance(player->Position(), to) > 0.7f && !holds(); ++i) {
      // The way is turned into the space of the view, since the keys move him relative to the
      // camera. It is worked out anew each frame, as the camera may turn while he runs.
      const Vec3 way = glm::conjugate(Yaw(view.EulerAngles().y)) * Normalized(Flat(to - player->Position()));
      // A key is held when the way lies within about 68 degrees of its direction. At 45 degrees
      // both parts are 0.71 and two keys are held; at 10 degrees the side part is 0.17 and one key
      // is enough.
      for (const auto& [key, direction] : keys) dot(way, direction) > 0.38f ? Input::KeyDown(key) : Input::KeyUp(key);
      scene.Frames();
    }
    // Without this, the last keys would stay down and he would run on during the next step.
    for (const auto& [key, direction] : keys) Input::KeyUp(key);
  }
  // Needs a thing that the indicator follows already, so go there first. The view is turned
  // towards it so that its button is in the picture, and the button's place is read after the turn
  // has had time to settle.
  void PressPrompt() {
    const Transform& thing = *IndicatorController::Instance->clickButtonIndicator->Followed();
    PlayerView::Instance->m_yaw = EulerAngles(LookRotation(Flat(thing.Position() - player->Position()))).y;
    scene.Run(0.6f);
    const Vec2 at(IndicatorController::Instance->buttonClickIndicator->transform().Position());
    Input::PointerDown(1, at);
    scene.Frames();
    Input::PointerUp(1, at);
    scene.Run(0.6f);
  }
  void Tap(const UIElement& popup, const char* name) {
    scene.Run(1.1f);  // a second request for an advertisement within a second is none
    // The click is raised on the button itself, without a pointer, so what lies above it doesn't
    // matter here. A button that is missing or can't be used fails the test, which then goes on.
    for (ButtonEffectLogic* button : popup.object().FindAllBelow<ButtonEffectLogic>())
      if (button->object().Name() == name && button->CanBeUsed()) return button->OnClick.Raise();
    ADD_FAILURE() << name << " can't be tapped";
  }
  template <class Popup>
  Popup& Open() {
    // Opens nothing: it expects that the step before has brought the popup up.
    Popup* popup = UIController::GetElement<Popup>();
    EXPECT_TRUE(popup->isShow) << ComponentType::Of<Popup>().name;
    return *popup;
  }
  template <class Zone>
  Zone& First() {
    return *FindInScene<Zone>();
  }
  template <class Thing = EventInteract>
  Thing& Named(const char* name) {
    for (Thing* thing : FindAllInScene<Thing>())
      if (thing->object().Name() == name) return *thing;
    // There is no reference to return for a missing thing, so the exception ends the test and
    // tells the name.
    throw std::runtime_error(name);
  }
  void Close(BasePopup& popup) {
    popup.Hide();
    scene.Run(0.5f);
  }
  std::size_t Pets() const { return bag->Pets().size(); }

  // All that the player has.
  auto Belongings() const {
    // Counted by kind and level, so that neither the order in the bag nor the identity of the pets
    // matters when they are compared after loading again.
    std::map<std::pair<std::string, int>, int> pets;
    for (const auto& pet : bag->Pets()) ++pets[{pet->kind->Pet().m_itemName, pet->kind->m_key.m_level}];
    const TrailController& trails = UIController::GetElement<TrailItemShopPopup>()->m_trailController;
    CollectionDataManager& collection = *CollectionDataManager::Instance;
    const std::vector<double> money{wallet->coins->m_totalMoney, wallet->gems->m_totalMoney,
                                    wallet->cups->m_totalMoney};
    // One tuple, compared as a whole. It holds the selected wing but not the owned ones, which the
    // test asks for separately.
    return std::tuple(pets, money, shop->UnownedSkins(), shop->SelectedSkin().m_itemName, shop->SelectedWing(),
                      trails.LockedItems(), trails.SelectedIndex(), collection.DiscoveredPets().Count(),
                      CollectibleManager::Instance->UnlockedAmount(), CollectionDataManager::CurrentLocation(),
                      UIController::GetElement<RebirthScript>()->CurrentRebirth());
  }

  Ref<WatchedAds> ads;
  Ref<Object> player;
  Ref<Wallet> wallet;
  Ref<InventoryListDisplayPopup> bag;
  Ref<HatchEggPopup> hatching;
  Ref<SkinWingShopState> shop;
};

// Coins, eggs, a better pet, one thing at each pad and stand, a rebirth and the second map. All of it is his when he
// comes again.
TEST_F(PetYard, IsPlayedAndFoundAgain) {
  for (float x = -9; x < 9; x += 0.5f) Walk({x, 0, -11}, 0.05f);
  const double collected = wallet->coins->m_totalMoney;
  // The row of steps from -9 to 8.5 touches nine coins, and no bonus applies yet.
  EXPECT_EQ(collected, 9 * YardMaps::kCoin);

  // Eggs, until three are equal.
  wallet->coins->AddMoney(30000);
  GoTo(First<HatchEggZone>());
  Open<HatchEggPopup>();
  Tap(*hatching, "Quick");
  // Looks anew at each call, since hatching and crafting change the list.
  const auto triple = [this] {
    return std::ranges::find_if(bag->Pets(), [](const auto& pet) { return pet->kind->CanCraft(); });
  };
  while (triple() == bag->Pets().end()) {
    Tap(*hatching, "Hatch");
    scene.Run(0.6f);
    Tap(*hatching, "Done");
    scene.Run(0.6f);
  }
  Close(*hatching);

  bag->Show();
  scene.Run(0.5f);
  const OwnedPet* chosen = triple()->get();
  const std::size_t before = Pets();
  for (InventoryPetButton* button : bag->object().FindAllBelow<InventoryPetButton>())
    if (button->Pet() == chosen) bag->SelectButton(*button);
  Tap(*bag, "Craft");
  // Three equal pets go and one of the next level comes: -3 + 1 = -2.
  EXPECT_EQ(Pets(), before - 2);
  EXPECT_EQ(bag->Selected()->kind->m_key.m_level, 1);
  if (!bag->Selected()->worn) Tap(*bag, "Wear");
  Tap(*bag, "Lock");
  Tap(*bag, "Let go");
  EXPECT_EQ(Pets(), before - 2) << "it is locked";
  // A second tap unlocks it again, and so the same "Let go" works now.
  Tap(*bag, "Lock");
  Tap(*bag, "Let go");
  EXPECT_EQ(Pets(), before - 3);
  Close(*bag);

  // The pads.
  wallet->gems->AddMoney(5000);
  GoTo(First<PetUnlockZone>());
  Tap(Open<UnlockPetPopup>(), "Buy");
  // The pet bought makes up for the one let go: -3 + 1 = -2.
  EXPECT_EQ(Pets(), before - 2);
  scene.Run(1);
  // A bought pet is shown in the popup for hatching, which has to be closed before the next pad.
  Tap(*hatching, "Done");
  scene.Run(1);
  EXPECT_FALSE(hatching->isShow);

  auto& skin = First<SkinUnlockZone>();
  const int skinId = skin.Index();
  GoTo(skin);
  // One advertisement may not be enough for a skin, so it watches up to four, and stops when the
  // skin is his.
  for (int i = 0; i < 4 && !shop->IsSkinOwned(skinId); ++i) Tap(Open<UnlockSkinPopup>(), "Watch");
  EXPECT_TRUE(shop->IsSkinOwned(skinId));
  scene.Run(1);

  auto& wings = First<WingUnlockZone>();
  const int wingId = wings.Index();
  GoTo(wings);
  Tap(Open<UnlockWingPopup>(), "Buy");
  EXPECT_TRUE(shop->IsWingOwned(wingId));
  scene.Run(1);

  auto& pad = First<SkinZone>();
  // Right onto the pad, with no popup to tap: standing there for a while is what brings the skin.
  GoTo(pad, 0);
  scene.Run(1);
  EXPECT_TRUE(shop->IsSkinOwned(pad.Skin()));

  // The stands.
  wallet->cups->AddMoney(2000);
  const auto* trails = UIController::GetElement<TrailItemShopPopup>();
  // A multiplier of 1 means that no better trail is worn yet. Each round comes back from the
  // origin and so enters the stand afresh.
  for (int i = 0; i < 4 && trails->Selected()->m_baseMultiplier == 1; ++i) {
    GoTo(First<WorldShopItem>(), 0);
    scene.Run(1);
  }
  const double trail = trails->Selected()->m_baseMultiplier;
  EXPECT_GT(trail, 1);
  GoTo(Named("Boosts"), 2);
  PressPrompt();
  auto& boosts = Open<StockItemShopPopup>();
  Tap(boosts, "Buy");
  // What the boost stand sells here adds a pet: -2 + 1 = -1.
  EXPECT_EQ(Pets(), before - 1);
  boosts.Hide();

  const auto found = FindAllInScene<CollectiblePickup>();
  GoTo(*found.front(), 0);
  EXPECT_EQ(CollectibleManager::Instance->UnlockedAmount(), 1);
  scene.Run(0.5f);
  Tap(*UnlockCollectiblePopup::Instance, "Done");
  scene.Run(1.5f);

  wallet->coins->AddMoney(20000);
  GoTo(Named("Rebirth"), 2);
  PressPrompt();
  Tap(Open<RebirthScript>(), "Rebirth");
  EXPECT_EQ(wallet->coins->m_totalMoney, 0);
  // A rebirth takes the coins and makes each one found worth half as much again. The multiplier of
  // the trail stays, and so it is a factor here and below.
  EXPECT_NEAR(First<YardMaps>().m_worth->Value(), 1.5 * YardMaps::kCoin * trail, 1e-9);
  scene.Run(0.5f);

  // The owl wants to see eight kinds before she opens the gate.
  for (int pet = 0; pet < 8; ++pet) CollectionDataManager::Instance->DiscoveredPets().Add(pet);
  GoTo(Named("Owl"), 2);
  PressPrompt();
  auto& quiz = Open<MultipleChoiceQuestionPopup>();
  Tap(quiz, "Answer 1");
  Tap(quiz, "Answer 1");
  scene.Run(2);
  const Vec3 gate = Named<MotorTriggerZone>("Way").Position();
  // First to a place before the gate, then into it, so that the trigger sees him come in.
  Walk(gate - kForward * 1.5f);
  Walk(gate);
  EXPECT_EQ(CollectionDataManager::CurrentLocation(), 1);
  EXPECT_LT(FlatDistance(player->Position(), kZero), 1);
  // The second map doubles the worth: 2 * 1.5 = 3.
  EXPECT_NEAR(First<YardMaps>().m_worth->Value(), 3 * YardMaps::kCoin * trail, 1e-9);
  EXPECT_EQ(First<EggZoneManager>().MapEggs()->m_currentEggStart, 10);

  // An amount with a fraction, so that a loss by rounding while saving would show.
  wallet->coins->AddMoney(1234.5);
  const auto belongings = Belongings();
  Enter();
  EXPECT_EQ(Belongings(), belongings);
  EXPECT_TRUE(shop->IsWingOwned(wingId));
  EXPECT_NEAR(First<YardMaps>().m_worth->Value(), 3 * YardMaps::kCoin * trail, 1e-9);
}

// By keys, as a child does who likes new pets: it buys an egg as soon as it can pay it, goes on to the next when it has
// seen three pets of one, and wears the best.
TEST_F(PetYard, AChildIsOnTheSecondMapAfterAQuarterOfAnHour) {
  const double start = Time::Now();
  const auto nests = FindAllInScene<HatchEggZone>();
  const std::vector<EggInfo>& eggs = First<EggZoneManager>().MapEggs()->m_eggs;
  const OwnedItems& seen = CollectionDataManager::Instance->DiscoveredPets();
  const auto seenOf = [&seen](std::size_t egg) {
    int count = 0;
    // Five pets belong to an egg, in a row of ids: those of egg 1 are 5 to 9.
    for (int pet = 0; pet < 5; ++pet) count += seen.Has(static_cast<int>(egg) * 5 + pet);
    return count;
  };
  double firstEgg = 0;
  int hatched = 0;
  for (int row = 0; seen.Count() < 8; ++row) {
    // Forty-five minutes of game time, so that a run without luck ends as a failure and not in an
    // endless loop.
    ASSERT_LT(Time::Now() - start, 2700) << "nobody has that much bad luck";
    // Seven rows of coins, z from -17.9 to -4.1, and then again from the first. The side changes
    // with each row, so that he begins where the last one ended: row 0 ends at 9.2, and row 1
    // starts there.
    const float z = -11 + 2.3f * static_cast<float>(row % 7 - 3), side = row % 2 ? 9.2f : -9.2f;
    Run({side, 0, z});
    Run({-side, 0, z});
    // The first egg of which fewer than three pets are known. The third is the last choice,
    // however many of its pets he has seen.
    std::size_t egg = 0;
    while (egg < 2 && seenOf(egg) >= 3) ++egg;
    const auto price = static_cast<double>(eggs[egg].m_price);
    if (!wallet->coins->CanAfford(price)) continue;
    Run(nests[egg]->Position(), [this] { return hatching->isShow; });
    // He stays at the nest while his money lasts, and goes back to the coins after that.
    for (; wallet->coins->CanAfford(price); scene.Run(0.6f)) {
      Tap(*hatching, "Hatch");
      ++hatched;
      if (firstEgg == 0) firstEgg = Time::Now() - start;
      scene.Run(2);
      Tap(*hatching, "Done");
    }
    Tap(*hatching, "Close");
    bag->EquipBest();
  }
  EXPECT_NEAR(firstEgg, 40, 8);
  // In two legs, to get round the nests: if he came into one on the way, its popup would be open
  // at the check below.
  Run({0, 0, 6});
  Run({0, 0, 19});
  EXPECT_FALSE(hatching->isShow) << "eggs stand in his way";
  PressPrompt();
  auto& quiz = Open<MultipleChoiceQuestionPopup>();
  Tap(quiz, "Answer 1");
  Tap(quiz, "Answer 1");
  scene.Run(2);
  Run({0, 0, 22}, [] { return CollectionDataManager::CurrentLocation() == 1; });
  // From 35 to 115 seconds an egg, the way to the gate included.
  EXPECT_NEAR((Time::Now() - start) / hatched, 75, 40) << "how many eggs he needs is luck: mostly ten to fifteen";
}

TEST_F(PetYard, AnOpenPopupLiesAboveAllButtons) {
  // Both taps go to the same point of the screen, so that the popup lying there is what makes the
  // difference. Tap wouldn't do, since it passes the pointer by.
  const Vec2 bagButton = Named<ButtonEffectLogic>("Bag").object().rect()->Middle();
  const auto tapBag = [&] {
    Input::PointerDown(1, bagButton);
    scene.Frames();
    Input::PointerUp(1, bagButton);
    scene.Run(0.5f);
  };
  UIController::ShowElement<TrailItemShopPopup>();
  tapBag();
  EXPECT_FALSE(bag->isShow);
  UIController::HideElement<TrailItemShopPopup>();
  tapBag();
  EXPECT_TRUE(bag->isShow);
}

TEST_F(PetYard, IsQuick) {
#ifdef __SANITIZE_ADDRESS__
  // The sanitizer slows the code down so much that the limit would mean nothing.
  GTEST_SKIP();
#endif
  double quickest = kInfinity;  // the machine may be busy with something else now and then
  for (int i = 0; i < 20; ++i) {
    const std::clock_t before = std::clock();
    scene.Run(0.5f);
    // Half a second is 30 frames. If they take 3 ms of processor time together, that is 0.1 ms a
    // frame.
    quickest = std::min(quickest, 1000.0 * static_cast<double>(std::clock() - before) / CLOCKS_PER_SEC / 30);
  }
  EXPECT_LT(quickest, 0.15) << "milliseconds a frame";
}

// Ten minutes in which eggs hatch by themselves, and bots stroll.
TEST_F(PetYard, HatchesForTenMinutesInTheSameMemory) {
  wallet->coins->AddMoney(1e9);
  GoTo(First<HatchEggZone>());
  hatching->AutoHatchByAd();
  scene.Run(30);
  EXPECT_GE(Pets(), 25u);
  // Back to twelve pets, so that there is room to hatch on and the objects are counted with the
  // same number of pets each time.
  const auto makeRoom = [this] {
    while (Pets() > 12) bag->RemovePets(bag->Pets().back()->kind->m_key, 1);
  };
  // Before the first count: the pets of the first 30 seconds would otherwise be part of it and
  // could hide a growth.
  makeRoom();
  const int objects = Lifecycle::LiveObjects();
  // 20 * 28.5 s = 570 s, which with the 30 s above makes ten minutes.
  for (int i = 0; i < 20; ++i) {
    scene.Run(28.5f);
    // If the hatching had stopped, the count of objects would stay the same and prove nothing.
    ASSERT_TRUE(hatching->AutoHatches());
    makeRoom();
  }
  // A few more or fewer are allowed for what happens to be there at that moment. One object left
  // over by each round of hatching would soon be more than 20.
  EXPECT_NEAR(Lifecycle::LiveObjects(), objects, 20);
}

}  // namespace
