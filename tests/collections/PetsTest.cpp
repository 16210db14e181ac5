/*
 * Tests the bag of pets, the eggs that fill it, and the models that follow players and bots. The
 * fixture wires them as a game would: hatching spends coins and puts pets into the bag, and the
 * bag passes its multiplier to the coins and its worn pets to the display beside the player. Check
 * compares these views with each other and with the saved counts, so it can follow whatever a test
 * has done. Visit builds the scene anew while the saves stay, which shows what survives a restart.
 */
#include "characters/player/PlayerRig.h"
#include "collections/CollectionDataManager.h"
#include "collections/eggs/FirstEggGuide.h"
#include "collections/pets/AIPetRandomizer.h"
#include "collections/pets/PetFollowers.h"
#include "core/AppTest.h"
#include "core/ads/WatchedAds.h"
#include "core/saves/MiniGamePrefs.h"
#include "engine/interface/Canvas.h"
#include "engine/maths/Random.h"
#include "ui/UIController.h"

namespace {

const Asset<EggsData> kEggs("eggs_first_map"), kOtherEggs("eggs_second_map");

const PetItem& Pet(int index) { return kPets->at(static_cast<std::size_t>(index)); }

// A player with a bag, and a nest that he can open.
class PetsTest : public AppTest {
 protected:
  // The fixed seed makes the random steps and hatchings the same in each run, so a failure can be
  // repeated.
  PetsTest() {
    PersistentAppRoot::Ensure();
    scene.Frames();
    Random::Seed(3);
    Visit();
  }

  // The player's pets are added before the popups, because the bag is handed their display. The
  // egg popup in turn needs the bag and the coins, and gets its map only after the first frame.
  void Visit() {
    Scene::Replace(std::make_unique<Scene>("game"));
    ads = WatchedAds::Offer();
    {
      const Building building;
      Add<CollectionDataManager>("collection");
      coins = Add<MoneyController>("coins");
      Object& player = AddPlayer().character;
      beside = AddPets(player);
      Add<Canvas>("screen", {}, [this] {
        auto& popups = Add<UIController>("popups");
        bag = popups.AddPopup<InventoryListDisplayPopup>();
        bag->OnMultiplier.Add(*coins, &MoneyController::AddMultiplier);
        bag->m_petAssigner = beside;
        hatching = popups.AddPopup<HatchEggPopup>();
        hatching->m_inventory = bag;
        hatching->m_moneyController = coins;
      });
    }
    scene.Frames();
    hatching->SetMap(*kEggs);
  }

  // What is seen, what helps and what is kept agree with each other.
  void Check() {
    const auto& pets = bag->Pets();
    // The multiplier starts at 1 and each worn pet adds its own: worn pets of 1.5 and 2 would give
    // 4.5. Pets that are merely kept add nothing.
    double strength = 1;
    std::map<std::pair<int, int>, int> kinds;
    for (std::size_t i = 0; i < pets.size(); ++i) {
      const InventoryPetItem& kind = *pets[i]->kind;
      ++kinds[{CollectionDataManager::Instance->PetIndex(kind.Pet()), kind.m_key.m_level}];
      if (pets[i]->worn) strength += kind.m_currentMultiplier;
      // Worn pets must fill the front of the bag, because the loop below takes the place in the
      // bag as the number of the model beside the player.
      ASSERT_TRUE(!pets[i]->worn || i < InventoryListDisplayPopup::kWorn);
    }
    ASSERT_NEAR(coins->m_moneyMultiplier, strength, 1e-6);
    for (std::size_t slot = 0; slot < InventoryListDisplayPopup::kWorn; ++slot) {
      const ItemVisualSetter& model = *beside->m_renderer[slot];
      const bool worn = slot < pets.size() && pets[slot]->worn;
      ASSERT_EQ(model.object().ActiveSelf(), worn);
      if (!worn) continue;
      ASSERT_EQ(model.m_figure->GetModel()->Name(), pets[slot]->kind->Pet().Model());
    }
    // Goes through all pets and three levels rather than only those in the bag, so a count that
    // stays saved after the last such pet has gone is found too.
    for (int pet = 0; pet < static_cast<int>(kPets->size()); ++pet)
      for (int level = 0; level < 3; ++level) {
        const auto shown = kinds.find({pet, level});
        ASSERT_EQ(MiniGamePrefs::GetPetSlot(pet, level), shown == kinds.end() ? 0 : shown->second);
      }
  }
  // Finds the button by the identity of its pet, as equal pets can't be told apart by kind. A
  // place past the end selects nothing and leaves the former choice.
  void Select(std::size_t place) {
    for (InventoryPetButton* button : bag->object().FindAllBelow<InventoryPetButton>(Search::All))
      if (place < bag->Pets().size() && button->Pet() == bag->Pets()[place].get()) return bag->SelectButton(*button);
  }
  void Give(int pet, int count) { bag->AddPets({&Pet(pet), 0}, true, count); }
  void OpenEgg(int egg) {
    hatching->SetEgg(egg);
    hatching->Show();
  }

  Ref<WatchedAds> ads;
  Ref<MoneyController> coins;
  Ref<PlayerPetDisplay> beside;
  Ref<InventoryListDisplayPopup> bag;
  Ref<HatchEggPopup> hatching;
};

TEST_F(PetsTest, TheBagAgreesWithItselfWhateverIsDone) {
  // The asserts in Check only leave Check itself, so the loop has to look for a fatal failure or
  // it would go on with a broken bag.
  for (int i = 0; i < 10000 && !HasFatalFailure(); ++i) {
    if (!bag->Pets().empty()) Select(static_cast<std::size_t>(Random::Below(0, static_cast<int>(bag->Pets().size()))));
    const int kinds = static_cast<int>(kPets->size());
    switch (Random::Below(0, 9)) {
      case 0: bag->Equip(); break;
      case 1: bag->Unequip(); break;
      case 2: bag->Craft(); break;
      case 3: bag->Delete(); break;
      case 4: bag->ToggleLock(); break;
      case 5: bag->EquipBest(); break;
      default:
        // Drawing from six kinds at most makes equal pets pile up, so that crafting often finds
        // the three it needs.
        if (!bag->IsFull()) Give(Random::Below(0, std::min(kinds, 6)), 1);
    }
    Check();
  }
  const std::size_t pets = bag->Pets().size();
  // The bag is now filled from the saves alone and must hold as many pets as before.
  Visit();
  EXPECT_EQ(bag->Pets().size(), pets);
  Check();
}

TEST_F(PetsTest, ThreeEqualPetsMakeABetterOneWhichIsChosen) {
  Give(0, 4);
  Select(1);
  // Three of the four become one of the next level, which leaves 4 - 3 + 1 = 2. The new pet is
  // selected, so the second Craft finds just one of its kind and changes nothing.
  bag->Craft();
  ASSERT_EQ(bag->Pets().size(), 2u);
  EXPECT_EQ(bag->Selected()->kind->m_key.m_level, 1);
  EXPECT_DOUBLE_EQ(bag->Selected()->kind->m_currentMultiplier, Pet(0).m_baseMultiplier * 1.2);
  bag->Craft();
  EXPECT_EQ(bag->Pets().size(), 2u);
}

TEST_F(PetsTest, OnlyThePetThatWasChosenIsLetGoAndNoneThatIsLocked) {
  Give(1, 2);
  Give(0, 3);
  Select(3);
  bag->ToggleLock();
  bag->Delete();
  EXPECT_EQ(bag->Pets().size(), 5u);
  // Remembered by address, since places shift when a pet is deleted and the others of its kind
  // look the same.
  const OwnedPet* locked = bag->Selected();
  Select(4);
  bag->Delete();
  ASSERT_EQ(bag->Pets().size(), 4u);
  EXPECT_TRUE(std::ranges::any_of(bag->Pets(), [locked](const auto& pet) { return pet.get() == locked; }));
  Check();
}

TEST_F(PetsTest, QuickTapsLetGoOfNoneThatIsWorn) {
  Give(4, 3);
  Give(0, 2);
  bag->EquipBest();
  Select(3);
  // Of five pets three are worn. The first two taps let go of the other two, and the remaining
  // taps must not move on to a worn one.
  for (int taps = 0; taps < 4; ++taps) bag->Delete();
  EXPECT_EQ(bag->Pets().size(), 3u);
  // A worn pet may go when it was chosen on purpose, but the further taps must not take the next
  // one: 3 - 1 = 2.
  Select(0);
  for (int taps = 0; taps < 3; ++taps) bag->Delete();
  EXPECT_EQ(bag->Pets().size(), 2u);
}

TEST_F(PetsTest, AGameMayHaveAListOfItsOwn) {
  const Asset<SO_PetItemDataV2> own("../data/pets");  // equal, but not the same
  CollectionDataManager::Instance->m_petData = own;
  coins->AddMoney(1e6);
  OpenEgg(1);
  hatching->HatchOne();
  ASSERT_EQ(bag->Pets().size(), 1u);
  // The index has to be looked up in the game's own list. Its pets are different objects from
  // those in kPets, so a search there by address would fail.
  const int pet = CollectionDataManager::Instance->PetIndex(bag->Pets()[0]->kind->Pet());
  EXPECT_EQ(MiniGamePrefs::GetPetSlot(pet, 0), 1);
}

TEST_F(PetsTest, AFourthPetTakesThePlaceOfTheWeakest) {
  Give(4, 1);
  Give(3, 2);
  Give(0, 1);
  bag->EquipBest();
  // The best three are worn, one of kind 4 and two of kind 3, which leaves kind 0 at place 3.
  // Equipping it pushes one of kind 3 out to that place.
  Select(3);
  bag->Equip();
  EXPECT_TRUE(bag->Selected()->worn);
  EXPECT_EQ(&bag->Pets()[3]->kind->Pet(), &Pet(3));
  Check();
}

// --- Eggs ---

TEST_F(PetsTest, EachPetOfAnEggComesAsOftenAsItSays) {
  std::array<int, 5> came{};
  // Each number from 0 to 99 is tried once, so the counts are exact percentages and need no
  // tolerance. A slot outside 0 to 4 would throw in at().
  for (int number = 0; number < 100; ++number) ++came.at(static_cast<std::size_t>(HatchEggPopup::SlotFor(number)));
  EXPECT_EQ(came, (std::array{40, 30, 15, 10, 5}));
}

TEST_F(PetsTest, WhoClosesTheEggWhileItBurstsHasHisPet) {
  coins->AddMoney(450);
  OpenEgg(0);
  hatching->HatchOne();
  // The first call takes 200 of the 450 coins and puts the pet into the bag at once; only the show
  // goes on. The second call comes during that show and must not pay again.
  hatching->HatchOne();
  EXPECT_EQ(coins->m_totalMoney, 250) << "one at a time";
  EXPECT_EQ(bag->Pets().size(), 1u);
  scene.Run(0.7f);
  hatching->Hide();
  scene.Run(1);
  EXPECT_TRUE(bag->Pets()[0]->worn);
  OpenEgg(0);
  EXPECT_FALSE(hatching->ShowsResult());
  hatching->HatchOne();
  scene.Run(3);
  hatching->CloseResult();
  // Closing twice must do no harm. The next egg is refused only because 50 coins are left and it
  // costs 200.
  hatching->CloseResult();
  scene.Run(1);
  EXPECT_FALSE(hatching->ShowsResult());
  hatching->HatchOne();
  EXPECT_EQ(coins->m_totalMoney, 50) << "there is too little for a third";
  EXPECT_EQ(bag->Pets().size(), 2u);
  Check();
}

TEST_F(PetsTest, AnotherMapHasOtherEggs) {
  OpenEgg(0);
  // Changing the map closes the popup and forgets the chosen egg, so hatching does nothing until
  // OpenEgg picks one of the new map.
  hatching->SetMap(*kOtherEggs);  // he went there by keys
  EXPECT_FALSE(hatching->isShow);
  hatching->HatchOne();
  hatching->AutoHatchByAd();
  EXPECT_TRUE(bag->Pets().empty() && ads->asked.empty()) << "no egg was chosen";
  OpenEgg(0);
  coins->AddMoney(3300);
  hatching->HatchOne();
  EXPECT_EQ(coins->m_totalMoney, 100);
  const int pet = CollectionDataManager::Instance->PetIndex(bag->Pets()[0]->kind->Pet());
  // The first egg of this map holds the pets 10 to 14, so the index tells whether the pet came
  // from the right eggs.
  EXPECT_GE(pet, 10);
  EXPECT_LT(pet, 15);
}

TEST_F(PetsTest, HatchesByItselfUntilTheMoneyIsGoneAlsoUnseen) {
  OpenEgg(0);
  hatching->AutoHatchByAd();
  EXPECT_TRUE(ads->asked.empty()) << "nobody watches for nothing";
  // Enough for exactly seven eggs with 3 coins left over. Together with the pet given below, the
  // bag ends up with 8.
  coins->AddMoney(7 * 200 + 3);
  hatching->AutoHatchByAd();
  scene.Run(1.5f);
  EXPECT_GE(bag->Pets().size(), 2u);
  hatching->Hide();
  scene.Run(1.5f);
  OpenEgg(0);
  EXPECT_TRUE(hatching->AutoHatches());
  // A pet that is given meanwhile is shown in peace.
  hatching->ShowGivenPet(7, *bag);
  // Counted after the gift was added. While its result is shown, automatic hatching has to wait,
  // so five seconds must add nothing.
  const std::size_t before = bag->Pets().size();
  scene.Run(5);
  EXPECT_EQ(bag->Pets().size(), before);
  hatching->CloseResult();
  scene.Run(10);
  EXPECT_EQ(bag->Pets().size(), 8u);
  EXPECT_EQ(coins->m_totalMoney, 3);
  EXPECT_FALSE(hatching->AutoHatches());
  Check();
}

TEST_F(PetsTest, AFullBagTakesNoMoney) {
  // The bag is filled to its last place, so the price must stay with the player although he could
  // pay for five eggs.
  Give(0, InventoryListDisplayPopup::kRoom);
  coins->AddMoney(1000);
  OpenEgg(0);
  hatching->HatchOne();
  EXPECT_FALSE(hatching->HasRoom());
  EXPECT_EQ(coins->m_totalMoney, 1000);
}

TEST_F(PetsTest, ANewPlayerIsShownTheWayToHisFirstEggOnce) {
  // Returns a Ref because the guide removes itself; the Ref then turns false, which the test asks
  // for.
  const auto add = [this] {
    const Building building;
    auto& guide = Add<FirstEggGuide>("guide");
    guide.m_coins = coins;
    guide.m_hatching = hatching;
    guide.m_target1 = beside->transform();
    guide.m_target2 = AddObject("egg", {.at = {0, 0, 9}}).transform();
    guide.m_guideLine = Add<GuideLine>("way");
    return Ref(guide);
  };
  const Ref<FirstEggGuide> guide = add();
  scene.Frames();
  // Kept apart from the guide, since the line is still asked for after the guide is gone.
  const Ref<GuideLine> way = guide->m_guideLine;
  const auto isShown = [&] {
    scene.Frames();
    return way->object().Active();
  };
  // The egg costs 200, so 199 coins must not show the way and one more must. On the other map,
  // whose first egg costs 3200, the same 200 are too few.
  coins->AddMoney(199);
  EXPECT_FALSE(isShown());
  coins->AddMoney(1);
  EXPECT_TRUE(isShown());
  hatching->SetMap(*kOtherEggs);
  EXPECT_FALSE(isShown()) << "there, eggs cost more";
  hatching->SetMap(*kEggs);
  EXPECT_TRUE(isShown());
  OpenEgg(0);
  hatching->HatchOne();
  EXPECT_FALSE(isShown());
  EXPECT_FALSE(guide);
  // The first egg is remembered beyond the guide that led to it, so a new guide has to vanish by
  // itself.
  const Ref<FirstEggGuide> second = add();
  scene.Frames(2);
  EXPECT_FALSE(second);
}

// --- Those that follow ---

TEST_F(PetsTest, PetsGlideBesideTheirPlayerAndCircleWhileHeClimbs) {
  Give(0, 3);
  auto& followers = beside->Get<PetFollowers>();
  followers.isClimb = true;
  followers.m_rotateControls = followers.m_rotatePoints;
  followers.m_rotationSpeed = 90;
  auto& motor = *followers.m_motor;
  // With the motor off, the position and velocity set below stay under the test's control.
  motor.Enable(false);
  scene.Run(1);
  const Transform& pet = *followers.m_currentPets[0];
  EXPECT_EQ(pet.object().Parent(), &followers.m_idlePoints[0]->object());
  motor.transform().SetPosition({0, 8, 0});
  // At height 8 and moving upwards he counts as climbing. The pet changes its parent to a turning
  // point and must reach it, so its local position goes to zero.
  motor.SetBaseVelocity(kUp * 2.0f);
  scene.Run(1);
  EXPECT_EQ(pet.object().Parent(), &followers.m_rotatePoints[0]->object());
  EXPECT_LT(Length(pet.LocalPosition()), 0.01f);
  // At 90 degrees a second a full second could give 90; half of that leaves time for the change.
  EXPECT_GT(followers.m_rotateControls[0]->LocalEulerAngles().y, 45);
  // Only the height is put back and the velocity is not touched here, yet the pet has to return to
  // its idle point.
  motor.transform().SetPosition(kZero);
  scene.Run(1);
  EXPECT_EQ(pet.object().Parent(), &followers.m_idlePoints[0]->object());
}

TEST_F(PetsTest, BotsHavePetsByChance) {
  auto& bots = Add<AIPetRandomizer>("bots");
  const Inside inside(bots);
  auto& pets = Add<AIPetDisplay>("pets");
  bots.AssignRandomPets();
  for (const auto& pet : pets.m_ren) EXPECT_NE(pet->m_figure->GetModel()->Name(), "pets/base");
  // No frame runs between this and the check, so the pets must be moved at once instead of
  // gliding.
  pets.SnapTo(true);
  EXPECT_EQ(pets.m_ren[1]->Position(), pets.m_rotPos[1]->Position());
}

}  // namespace
