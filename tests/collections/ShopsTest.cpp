/*
 * Runs the trail shop, the boost shop and the offer on the map in one scene and checks that they
 * agree on what is owned, worn and paid for. The fixture gives both shops the same purse, so cups
 * added once can be spent in either. A bought trail then shows in the speed stat, the drawn trail,
 * the aura and the key sounds, which all follow the same popup. Visit builds a new scene over the
 * saves of the last one, which is how a test sees what was kept.
 */
#include "collections/CollectionDataManager.h"
#include "collections/ShopHintGesture.h"
#include "collections/boosts/StockItemShopPopup.h"
#include "collections/trails/TrailAuraBinder.h"
#include "collections/trails/TrailColorBinder.h"
#include "collections/trails/TrailKeySoundBinder.h"
#include "collections/trails/TrailOfferManager.h"
#include "core/AppTest.h"
#include "core/ads/WatchedAds.h"
#include "core/saves/MiniGamePrefs.h"
#include "engine/interface/Canvas.h"
#include "engine/maths/Random.h"
#include "ui/TemplatePoolRegistry.h"
#include "ui/UIController.h"

namespace {

// A player with cups, a shop for trails and one for boosts.
class TrailsAndBoosts : public AppTest {
 protected:
  TrailsAndBoosts() {
    // The seed is set before Visit, so whatever is drawn at random while the shops are built comes
    // out the same on each run.
    PersistentAppRoot::Ensure();
    scene.Frames();
    Random::Seed(2);
    Visit();
  }
  // Replaces the scene and assigns all the Refs again, so a reference that a test took before
  // calling this belongs to the old scene. Saves aren't touched here: settings and prefs written
  // before the call are what the new objects find.
  void Visit() {
    Scene::Replace(std::make_unique<Scene>("game"));
    ads = WatchedAds::Offer();
    {
      // All the wiring between popups, binders and stats is done within this scope, which ends
      // before the first frames run. A component therefore begins with its fields filled in.
      const Building building;
      Add<CollectionDataManager>("collection");
      cups = Add<MoneyController>("cups");
      speed = Add<PlinthStat>("speed");
      speed->SetBase(10);
      Add<Canvas>("screen", {}, [this] {
        auto& popups = Add<UIController>("popups");
        bag = popups.AddPopup<InventoryListDisplayPopup>();
        trails = popups.AddPopup<TrailItemShopPopup>();
        trails->m_cup = cups;
        trails->m_buffStat = speed;
        boosts = popups.AddPopup<StockItemShopPopup>();
        boosts->m_money = cups;
        boosts->m_inventory = bag;
      });
      drawn = Add<Trail>("trail");
      auto& colour = drawn->With<TrailColorBinder>();
      colour.m_trail = drawn;
      colour.m_trailShopPopup = trails;
      aura = Add<TrailAuraBinder>("aura");
      aura->m_trailShopPopup = trails;
      keys = Add<KeyboardKeyManager>("keys");
      auto& sound = keys->With<TrailKeySoundBinder>();
      sound.m_manager = keys;
      sound.m_shop = trails;
      offers = Add<TrailOfferManager>("offers");
      offers->m_shopPopups.emplace_back(trails);
      const Inside inside(*offers);
      offer = Add<WorldShopItem>("offer");
    }
    scene.Frames(3);
  }
  // The index counts rows in the order they have at this moment. The trail list can be sorted anew
  // when it is shown, so an index is only good until then.
  GearShopItemUI& Row(const UIElement& shop, std::size_t index) {
    return *shop.object().FindAllBelow<GearShopItemUI>(Search::All).at(index);
  }
  // Raises the row's own event, so the popup needn't be open for a purchase.
  void Buy(const UIElement& shop, std::size_t row) { Row(shop, row).OnBuy.Raise(Row(shop, row)); }
  // Waits first, because advertisements asked for in quick succession don't count. A row whose
  // button is hidden is passed over without a failure, so a test has to check the result itself.
  void Watch(const UIElement& shop, std::size_t row) {
    scene.Run(1.1f);
    auto* button = Row(shop, row).object().FindChild("Watch");
    if (button->Active()) button->Get<ButtonEffectLogic>().OnClick.Raise();
  }

  Ref<WatchedAds> ads;
  Ref<MoneyController> cups;
  Ref<PlinthStat> speed;
  Ref<InventoryListDisplayPopup> bag;
  Ref<TrailItemShopPopup> trails;
  Ref<StockItemShopPopup> boosts;
  Ref<Trail> drawn;
  Ref<TrailAuraBinder> aura;
  Ref<KeyboardKeyManager> keys;
  Ref<TrailOfferManager> offers;
  Ref<WorldShopItem> offer;
};

TEST_F(TrailsAndBoosts, ATrailIsBoughtWornAndKept) {
  EXPECT_FALSE(drawn->Enabled()) << "the first one is plain";
  Buy(*trails, 2);
  EXPECT_FALSE(trails->m_trailController.IsTrailUnlocked(2));
  // The tap before this came too early and was refused. These 8 cups complete the price, so the
  // second tap leaves 0, and the worn trail lifts the speed from its base of 10 to 12.
  cups->AddMoney(8);
  Buy(*trails, 2);
  EXPECT_EQ(cups->m_totalMoney, 0);
  EXPECT_NEAR(speed->Value(), 12, 1e-9);
  EXPECT_TRUE(drawn->Enabled());
  EXPECT_EQ(keys->m_keyboardSound.m_sounds.front(), SoundClip("key-wood-1"));
  Watch(*trails, 9);
  EXPECT_FALSE(trails->m_trailController.IsTrailUnlocked(9));
  // Four more after the first make five, which is what trail 9 takes. It is put on at once and
  // brings the speed to 40.
  for (int i = 1; i < 5; ++i) Watch(*trails, 9);
  EXPECT_NEAR(speed->Value(), 40, 1e-9);
  EXPECT_TRUE(aura->m_currentAura->object().Active());
  Buy(*trails, 2);
  EXPECT_NEAR(speed->Value(), 12, 1e-9) << "a tap on what is his wears it";
  EXPECT_FALSE(aura->m_currentAura->object().Active());
  // The new scene has to restore two separate things: the trail he wore last, which is 2 and gives
  // 12, and the ownership of 9, which he isn't wearing.
  Visit();
  EXPECT_NEAR(speed->Value(), 12, 1e-9);
  EXPECT_TRUE(trails->m_trailController.IsTrailUnlocked(9));
}

TEST_F(TrailsAndBoosts, ATrailThatIsNoLongerThereIsTheFirst) {
  // Saves a choice that the list doesn't hold. The shop has to fall back to the first entry rather
  // than look up place 60.
  MiniGamePrefs::SetSelectedTrail(60, 0);
  Visit();
  EXPECT_EQ(trails->Selected(), &kTrails->front());
}

TEST_F(TrailsAndBoosts, AMapNeverOffersWhatThePlayerHas) {
  for (int bought = 0; bought < 9; ++bought) {
    // Read anew in each round, since the offer moves on once its trail is unlocked, no matter
    // whether that happened on the map or in the shop. Even rounds buy on the map, odd ones in the
    // shop.
    const int trail = offer->Trail();
    ASSERT_FALSE(trails->m_trailController.IsTrailUnlocked(trail));
    if (bought % 2)
      trails->m_trailController.Unlock(trail);  // in the shop
    else
      offer->object().FindBelow<AdPurchasableZone>()->OnUnlock.Raise();
    EXPECT_EQ(trails->m_trailController.SelectedIndex(), trail);
  }
  EXPECT_FALSE(offers->object().Active()) << "he has all";
}

TEST_F(TrailsAndBoosts, BoostsSellOutAndComeAgain) {
  cups->AddMoney(100000);
  const BoostItemTab& tab = boosts->Tab(1);
  EXPECT_EQ(tab.Pet()->m_rarityIndex, 2);
  const int stock = tab.Stock();
  // Five taps are at least as many as there are in stock. Those beyond it must neither cost cups
  // nor fill the bag, so both checks below count the stock and not the taps.
  for (int i = 0; i < 5; ++i) Buy(*boosts, 1);
  EXPECT_TRUE(tab.IsOutOfStock());
  EXPECT_EQ(bag->Pets().size(), static_cast<std::size_t>(stock));
  EXPECT_EQ(cups->m_totalMoney, 100000 - stock * tab.Pet()->m_cupPrice);
  boosts->Show();
  // 150 seconds with the popup open aren't enough, and 151 more with it closed are. If only the
  // open time counted, the clock would still stand at 150 and the tab would stay sold out.
  scene.Run(150);
  boosts->Hide();
  EXPECT_TRUE(tab.IsOutOfStock());
  scene.Run(151);
  EXPECT_FALSE(tab.IsOutOfStock()) << "also while nobody looks";
}

TEST_F(TrailsAndBoosts, AFullBagCostsNeitherCupsNorAnAdvertisement) {
  cups->AddMoney(1000);
  // Fills the bag to its limit, so that both ways to pay have to be refused before anything is
  // taken.
  bag->AddPets({&kPets->front(), 0}, true, InventoryListDisplayPopup::kRoom);
  Buy(*boosts, 0);
  Watch(*boosts, 0);
  EXPECT_EQ(cups->m_totalMoney, 1000);
  EXPECT_TRUE(ads->asked.empty());
}

TEST(TemplatePoolRegistry, LendsOutCopiesOfAnything) {
  TestScene scene;
  auto& registry = Add<TemplatePoolRegistry>("pools");
  Object *ball = nullptr, *box = nullptr;
  {
    const AsTemplate templates;
    ball = &AddObject("ball");
    box = &AddObject("box");
  }
  Object& first = registry.Spawn(*ball);
  EXPECT_EQ(registry.Spawn(*box).Name(), "box");
  EXPECT_NE(&registry.Spawn(*ball), &first);
  // While the first ball is lent out, another request gets a different copy. Once returned, the
  // same object is handed out again, which the test tells by its address.
  registry.Return(first);
  EXPECT_EQ(&registry.Spawn(*ball), &first);
}

TEST_F(TrailsAndBoosts, TheListOfTrailsBeginsWithTheNext) {
  const auto first = [this] {
    return trails->object().FindAllBelow<GearShopItemUI>(Search::All).front()->object().Name();
  };
  trails->Show();
  EXPECT_EQ(first(), "Lemonade");
  // The order is worked out when the popup is shown, not when something is unlocked. The rows stay
  // put until the next Show, which then brings the first trail that is still locked to the top.
  for (const int bought : {2, 1, 3}) trails->m_trailController.Unlock(bought);
  EXPECT_EQ(first(), "Lemonade") << "no row moves below his finger";
  trails->Show();
  EXPECT_EQ(first(), "Deep Sea");
}

TEST_F(TrailsAndBoosts, HandsPointAtWhatTheCupsAreEnoughFor) {
  const Inside screen(*FindInScene<Canvas>());
  auto& shop = Add<ButtonEffectLogic>("shop", {.at = {0, 300}});
  auto& boostTab = Add<ButtonEffectLogic>("boosts", {.at = {-90, -300}});
  auto& trailTab = Add<ButtonEffectLogic>("trails", {.at = {90, -300}});
  auto& hints = Add<ShopHintGesture>("hints");
  hints.m_stockShopPopup = boosts;
  hints.m_shopPopups = {trails};
  hints.m_shopButton = shop.transform();
  // The tabs stand in the same order as the shops: boosts first, then the trails of m_shopPopups.
  // The second hand is placed by this order.
  hints.m_shopTabButtons = {boostTab.transform(), trailTab.transform()};
  scene.Run(65);
  EXPECT_FALSE(hints.m_gesture->Shows());

  // A purse of its own for the boosts lets the test make one shop affordable without the other.
  // The shared cups get exactly the price of the next trail, so the hand goes to the trail tab.
  boosts->m_money = Add<MoneyController>("other cups");  // too few for a boost
  cups->AddMoney(trails->m_trailController.At(trails->m_trailController.FirstLocked()).m_cupPrice);
  scene.Run(70);
  EXPECT_EQ(hints.m_gesture->Tip(), Vec2(shop.rect().Middle()));
  EXPECT_EQ(hints.m_gesture2->Tip(), Vec2(trailTab.rect().Middle()));
  // Now both shops have something he can pay for, and the boosts win.
  boosts->m_money->AddMoney(boosts->Tab(0).Pet()->m_cupPrice);
  scene.Run(70);
  EXPECT_EQ(hints.m_gesture2->Tip(), Vec2(boostTab.rect().Middle()));

  bag->AddPets({boosts->Tab(0).Pet(), 0}, true, InventoryListDisplayPopup::kRoom);
  scene.Run(70);
  EXPECT_EQ(hints.m_gesture2->Tip(), Vec2(trailTab.rect().Middle())) << "no boost has room any more";
}

TEST_F(TrailsAndBoosts, WithoutAdvertisementsNoneHangsOverTheLawn) {
  // Set before Visit, because the scene from the constructor was built while rewards were still
  // on.
  GamePrefs::SetRewardButtonOn(false);
  Visit();
  EXPECT_FALSE(offer->object().Active());
}

}  // namespace
