/*
 * Puts a player into zones that offer skins, wings, pets and eggs, and checks what is shown, paid
 * and owned. A manager gives each zone an item; stepping in opens its popup, where gems or
 * advertisements pay for it. What he owns is kept in a shop state that outlasts a change of map,
 * and the managers hide zones with nothing left to offer. Since an offer is made on entering, a
 * test has to send the player to kAway before he can be asked again.
 */
#include "TestScene.h"
#include "characters/player/PlayerRig.h"
#include "collections/CollectionDataManager.h"
#include "collections/shops/UnlockPetPopup.h"
#include "collections/shops/UnlockSkinPopup.h"
#include "collections/shops/UnlockWingPopup.h"
#include "collections/zones/CheckpointShopZonePlacer.h"
#include "collections/zones/EggZoneManager.h"
#include "collections/zones/PriceZone.h"
#include "collections/zones/SkinZone.h"
#include "collections/zones/WingsManager.h"
#include "core/ads/WatchedAds.h"
#include "core/saves/GamePrefs.h"
#include "engine/physics/BoxCollider.h"

#include <set>

namespace {

constexpr Vec3 kAway{0, 0, -8};

// A player on a floor, with all advertisements that he wants.
class Zones : public testing::Test {
 protected:
  Zones() {
    Add<BoxCollider>("Floor", {.at = {0, -0.5f, 0}}).SetSize({60, 1, 60});
    player = AddPlayer({.at = kAway}).character;
  }
  // Sets him down at the spot without crossing what lies between, then gives the zones 0.3 seconds
  // to notice. That time counts for zones that wait for him to stay.
  void Go(Vec3 to) {
    player->Get<CharacterMotor>().Place(to, kNoRotation);
    scene.Run(0.3f);
  }
  // Stands the zones 4 apart along x and puts the manager on their parent. That is why tests go to
  // x = 0.9 for the first zone and to 4.9 for the second.
  template <class Manager, class Zone>
  Manager& AddZones(int count) {
    const Building building;
    Object& map = AddObject("Zones");
    const Inside inside(map);
    for (int i = 0; i < count; ++i) Add<Zone>("Zone", {.at = {4.0f * static_cast<float>(i), 0, 0}});
    map.With<CollectionShopStateBinder>();
    return map.With<Manager>();
  }
  template <class Popup>
  Popup& AddPopup() {
    const Building building;
    Object& screen = AddObject("Popups");
    screen.With<CollectionShopStateBinder>();
    const Inside inside(screen);
    auto& popup = Add<Popup>("Popup");
    // Initialised by hand and then switched off, so that a popup seen later was opened by a zone.
    popup.Init();
    popup.object().SetActive(false);
    return popup;
  }
  // Presses the first button of that name and fails the test if there is none. Each tap also lets
  // 1.1 seconds pass in the scene.
  void Tap(const Component& popup, std::string_view button) {
    scene.Run(1.1f);  // advertisements that are asked for sooner don't count
    for (ButtonEffectLogic* found : popup.object().template FindAllBelow<ButtonEffectLogic>())
      if (found->object().Name() == button) return found->OnClick.Raise();
    FAIL() << "there is no " << button;
  }

  TestScene scene;
  WatchedAds& ads = WatchedAds::Offer();
  Ref<Object> player;
};

TEST_F(Zones, OfferASkinUntilItIsHis) {
  auto& zones = AddZones<SkinZoneManager, SkinUnlockZone>(3);
  auto& popup = AddPopup<UnlockSkinPopup>();
  zones.m_skinPopup = popup;
  zones.AssignSkins({1, 9});  // for one advertisement, and for two
  scene.Frames(2);
  EXPECT_FALSE(zones.m_zones[2]->object().Active()) << "there is nothing to offer";
  Go({0.9f, 0, 0});
  ASSERT_TRUE(popup.isShow);
  Tap(popup, "Later");
  scene.Run(1);
  EXPECT_FALSE(popup.isShow) << "he stays where he is, and isn't asked again";
  Go(kAway);
  Go({0.9f, 0, 0});
  ASSERT_TRUE(popup.isShow);
  Tap(popup, "Watch");
  EXPECT_TRUE(zones.ShopState->IsSkinOwned(1));
  EXPECT_FALSE(popup.isShow || zones.m_zones[0]->object().Active());
  EXPECT_EQ(&zones.ShopState->SelectedSkin(), &(*kSkins)[1]) << "he wears it at once";

  Go({4.9f, 0, 0});
  Tap(popup, "Watch");
  EXPECT_FALSE(zones.ShopState->IsSkinOwned(9));
  zones.AssignSkins({1, 4});  // another map: the zone forgets what it offered
  // Skin 9 needed two advertisements and had one, so this completes it. The second zone offers 4
  // by now and must stay, although the skin it offered before has just become his.
  zones.ShopState->m_skins->AddAdWatched(9);
  EXPECT_TRUE(zones.m_zones[1]->object().Active());
  EXPECT_FALSE(zones.m_zones[0]->object().Active()) << "that one is his";

  GamePrefs::SetRewardButtonOn(false);
  zones.AssignSkins({5, 7});
  EXPECT_FALSE(zones.m_zones[0]->object().Active()) << "nobody could pay for it";
}

TEST_F(Zones, SellWingsForGems) {
  auto& zones = AddZones<WingsManager, WingUnlockZone>(1);
  auto& popup = AddPopup<UnlockWingPopup>();
  auto& gems = Add<MoneyController>("Gems");
  popup.m_gemMoneyController = gems;
  zones.m_wingPopup = popup;
  zones.AssignWings({2});
  // One gem short of the price, so Buy may change nothing. With 2 more he has 56, and 1 is left.
  gems.m_totalMoney = 54;
  Go({0.9f, 0, 0});
  Tap(popup, "Buy");
  EXPECT_EQ(gems.m_totalMoney, 54) << "they cost 55";
  gems.AddMoney(2);
  Tap(popup, "Buy");
  EXPECT_EQ(gems.m_totalMoney, 1);
  EXPECT_TRUE(CollectionDataManager::PlinthSkinController().IsWingOwned(2));
  EXPECT_FALSE(zones.m_zones[0]->object().Active());
  zones.AssignWings({2});
  EXPECT_FALSE(zones.m_zones[0]->object().Active()) << "nobody buys them twice";
}

TEST_F(Zones, NobodyIsSoldWingsThatSlowHimDown) {
  auto& zones = AddZones<WingsManager, WingUnlockZone>(3);
  auto& popup = AddPopup<UnlockWingPopup>();
  // A text for the bonus means that the wings give something, so zones compare them with what he
  // owns. It has to be set before AssignWings, which decides what is shown.
  popup.m_gives = "+{}";
  zones.m_wingPopup = popup;
  zones.AssignWings({2, 9, 10});
  scene.Frames();
  EXPECT_TRUE(zones.m_zones[0]->object().Active());
  ItemShelf& shelf = *CollectionDataManager::PlinthSkinController().m_wings;
  shelf.CompleteCounter(1);
  EXPECT_TRUE(zones.m_zones[0]->object().Active()) << "these are better";
  // Owning 9 makes 2 a step back and leaves only 10 worth selling. Owning 1, before, hid nothing.
  shelf.CompleteCounter(9);
  EXPECT_FALSE(zones.m_zones[0]->object().Active());
  EXPECT_TRUE(zones.m_zones[2]->object().Active());
  zones.AssignWings({3, 10});  // another map
  EXPECT_FALSE(zones.m_zones[0]->object().Active());
  EXPECT_TRUE(zones.m_zones[1]->object().Active());
  popup.m_gives = "";
  // Assigned again so that the zones are judged anew. Without a bonus there is nothing to compare,
  // and 3 is offered although he owns 9.
  zones.AssignWings({3, 10});
  EXPECT_TRUE(zones.m_zones[0]->object().Active()) << "they only look good";
}

// Takes the place of the hatching popup. It notes each pet it is given, duplicates included, and a
// test decides through room whether it is full.
struct Bag : Component, PetReceiver {
  bool room = true;
  std::vector<int> pets;
  bool HasRoom() override { return room; }
  void TakeIn(int pet) override { pets.push_back(pet); }
  void ShowPet(int, BasePopup&) override {}
};

TEST_F(Zones, GivePetsAsLongAsThereIsRoom) {
  auto& zones = AddZones<PetZoneManager, PetUnlockZone>(1);
  auto& popup = AddPopup<UnlockPetPopup>();
  auto& gems = Add<MoneyController>("Gems");
  auto& bag = Add<Bag>("Bag");
  popup.m_gemMoneyController = gems;
  popup.m_hatchPopup = bag;
  zones.m_petPopup = popup;
  zones.AssignPets({2});  // 11 gems, or two advertisements
  gems.m_totalMoney = 11;
  Go({0.9f, 0, 0});
  bag.room = false;
  Tap(popup, "Buy");
  Tap(popup, "Watch");
  EXPECT_TRUE(gems.m_totalMoney == 11 && ads.asked.empty()) << "nothing is paid for a pet that finds no place";
  bag.room = true;
  Tap(popup, "Buy");
  EXPECT_EQ(bag.pets, std::vector{2});
  EXPECT_EQ(gems.m_totalMoney, 0);
  Go(kAway);
  Go({0.9f, 0, 0});
  // The first of two advertisements gives nothing yet; the second one brings the pet.
  Tap(popup, "Watch");
  EXPECT_EQ(bag.pets.size(), 1u);
  Tap(popup, "Watch");
  EXPECT_EQ(bag.pets, (std::vector{2, 2}));
  EXPECT_TRUE(zones.m_zones[0]->object().Active()) << "there are more of them";

  Go(kAway);
  Go({0.9f, 0, 0});
  // The popup keeps the offer it was opened with. He gets pet 2 at its price of 11, so 400 becomes
  // 389, though the zone already holds pet 24.
  zones.AssignPets({24});  // another map, and he still looks at the offer: he gets what it shows
  gems.m_totalMoney = 400;
  Tap(popup, "Buy");
  EXPECT_EQ(bag.pets, (std::vector{2, 2, 2}));
  EXPECT_EQ(gems.m_totalMoney, 389);
}

// Counts how often the zone was paid.
struct Toll : PriceZone {
  int paid = 0;
  void OnPurchased() override { ++paid; }
};

TEST_F(Zones, LetPassWhoPays) {
  auto& toll = Add<BoxCollider>("Toll", {}).With<Toll>();
  toll.Get<BoxCollider>().SetTrigger();
  toll.m_money = Add<MoneyController>("Coins");
  toll.m_price = 7;
  // Enough for one passage: 13 - 7 leaves 6, which is too little when he comes a second time.
  toll.m_money->m_totalMoney = 13;
  for (int i = 0; i < 2; ++i) {
    Go(kZero);
    Go(kAway);
  }
  EXPECT_EQ(toll.paid, 1);
  EXPECT_EQ(toll.m_money->m_totalMoney, 6);
}

TEST_F(Zones, HaveTheEggsOfTheMap) {
  static const Asset<EggsData> kFirst("eggs_first_map"), kSecond("eggs_second_map");
  auto& nests = AddZones<EggZoneManager, HatchEggZone>(4);
  std::string told;
  nests.OnMapChanged.Add([&](const EggsData& eggs) { told += std::to_string(eggs.FirstPet(1)) + " "; });
  nests.OnOpenEgg.Add([&](int egg) { told += "egg " + std::to_string(egg) + " "; });
  nests.SetMapEggs(kFirst);
  // The same map again must not be announced, so 5 appears only once in the string. The string
  // also fixes the order: map, egg, next map.
  nests.SetMapEggs(kFirst);
  EXPECT_FALSE(nests.m_zones[3]->object().Active());
  Go({4.9f, 0, 0});
  nests.SetMapEggs(kSecond);
  EXPECT_EQ(told, "5 egg 1 15 ");
}

TEST_F(Zones, DressWhoStaysOnAPad) {
  auto& pad = Add<SkinZone>("Pad", {});
  pad.ShopState = CollectionDataManager::PlinthSkinController();
  pad.SetSkin(6);
  Go(kZero);
  // He was on the pad for only the 0.3 seconds of Go, which is too short. The second time he stays
  // 1.3 in all and gets the skin.
  Go(kAway);
  scene.Run(1);
  EXPECT_TRUE(ads.asked.empty()) << "he only ran across";
  Go(kZero);
  scene.Run(1);
  EXPECT_TRUE(pad.ShopState->IsSkinOwned(6));
  pad.ShopState->SetSelectedSkin(0);
  // Coming back on has to count as a new entry even though he never moved. Skin 6 is his already,
  // so it is put on without a second advertisement.
  pad.object().SetActive(false);  // under his feet
  pad.object().SetActive(true);
  scene.Run(1);
  EXPECT_EQ(&pad.ShopState->SelectedSkin(), &(*kSkins)[6]) << "it knows him again";
  EXPECT_EQ(ads.asked.size(), 1u);
}

TEST_F(Zones, ShowADifferentSkinOnEachPadAsLongAsThereAreAny) {
  SkinWingShopState& shop = CollectionDataManager::PlinthSkinController();
  // Leaves just two skins to be won, fewer than the four pads.
  for (int skin = 0; skin < static_cast<int>(kSkins->size()); ++skin)
    if (skin != 5 && skin != 17) shop.m_skins->m_items.Add(skin);
  std::vector<Ref<SkinZone>> pads;
  {
    const Building building;
    Object& map = AddObject("Pads");
    map.With<CollectionShopStateBinder>();
    map.With<SkinZoneSpawner>();
    const Inside inside(map);
    for (int i = 0; i < 4; ++i) pads.emplace_back(Add<SkinZone>("Pad", {.at = {4.0f * static_cast<float>(i), 0, 0}}));
  }
  scene.Frames();
  // A multiset, because which of the two pads gets 5 and which 17 isn't fixed, and 0 is expected
  // twice.
  std::multiset<int> shown;
  for (const auto& pad : pads) shown.insert(pad->Skin());
  EXPECT_EQ(shown, (std::multiset{0, 0, 5, 17})) << "the others keep what they had";
  EXPECT_TRUE(pads[0]->m_adIcon->Active());
  EXPECT_FALSE(pads[3]->m_adIcon->Active()) << "it is his: he just puts it on";
}

// --- Along a course ---

TEST_F(Zones, GoAlongWithThePlayer) {
  auto& zones = AddZones<SkinZoneManager, SkinUnlockZone>(4);
  auto& placer = Add<CheckpointShopZonePlacer>("Placer");
  placer.m_purchasableManager = zones;
  // No offset, so that a zone lands exactly on its checkpoint and places can be compared without a
  // tolerance.
  placer.m_offSetRange = {};
  for (int i = 0; i < 20; ++i)
    placer.m_checkpoints.emplace_back(AddObject("Checkpoint", {.at = {0, 50, static_cast<float>(i)}}).transform());
  scene.Frames(2);
  // Sends all zones to the origin first. The checkpoints lie at height 50, so a zone found on one
  // was put there by this very call; those the placer left alone don't show up.
  const auto moved = [&](int to) {
    for (const Ref<OfferZone>& zone : zones.m_zones) zone->transform().SetPosition(kZero);
    placer.OnCheckpointChanged(to);
    std::string places;
    for (int i = 0; i < 20; ++i)
      for (const Ref<OfferZone>& zone : zones.m_zones)
        if (zone->Position() == Vec3(0, 50, i)) places += std::to_string(i) + " ";
    return places;
  };
  // The steps build on each other. The places fit a range from one checkpoint behind the player to
  // two ahead, without checkpoint 0 and cut off at the last. At 3 that is 2 to 5, and as 2 and 3
  // were already taken, only 4 and 5 are new.
  const struct {
    int to;
    const char* places;
  } steps[] = {{0, ""}, {1, "3 "}, {3, "4 5 "}, {4, "6 "}, {10, "9 10 11 12 "}, {9, "8 "}, {19, "18 19 "}, {0, "1 2 "}};
  for (const auto& step : steps) EXPECT_EQ(moved(step.to), step.places) << "at " << step.to;
}

}  // namespace
