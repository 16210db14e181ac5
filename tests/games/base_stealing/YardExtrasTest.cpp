/*
 * Enters the yard afresh for each test and drives its extras, such as popups, advertisement pads,
 * the weapon rack and reward machines, as a player would. The constructor seeds the random numbers
 * and calls Enter, which loads the scene and installs the WatchedAds object whose list of requests
 * and switches the tests read and set. Shown, Click, Watch, Stand and Put then do the player's
 * part, and the tests compare money, slots, saved data and popup state. A second Enter plays a new
 * visit, after which references into the old scene must not be used.
 */
#include "characters/bots/BotBrain.h"
#include "core/AppTest.h"
#include "core/ads/WatchedAds.h"
#include "engine/maths/Random.h"
#include "engine/time/Date.h"
#include "games/base_stealing/Pilferix_GameManager.h"
#include "games/base_stealing/Pilferix_SceneRegistry.h"
#include "games/base_stealing/Pilferix_SkinController.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/UIGamePlay.h"
#include "games/base_stealing/creatures/Pilferix_BrainrotPool.h"
#include "games/base_stealing/houses/Gold_LuckyBlock.h"
#include "games/base_stealing/houses/RainbowBase_Block.h"
#include "games/base_stealing/houses/Reward_LuckyBlock.h"
#include "games/base_stealing/houses/Reward_StartMachine.h"
#include "games/base_stealing/popups/BaseSkinPopup.h"
#include "games/base_stealing/popups/CollectionPopup.h"
#include "games/base_stealing/popups/FreeMoneyPopup.h"
#include "games/base_stealing/popups/LuckyPopup.h"
#include "games/base_stealing/popups/RebirthPopup.h"
#include "games/base_stealing/popups/ServerLuckyPopup.h"
#include "games/base_stealing/popups/StorePopup.h"
#include "games/base_stealing/weapons/BaseWeapon.h"
#include "games/base_stealing/weapons/WeaponDisplayRack.h"
#include "games/base_stealing/weapons/WeaponLoadout.h"
#include "games/base_stealing/weapons/WeaponPool.h"

namespace {

using Data = Pilferix_DataManager;

// The yard, a moment after the player has come, with advertisements that are always there.
class YardExtras : public AppTest {
 protected:
  YardExtras() {
    Random::Seed(3);
    Enter();
  }
  void Enter() {
    GamePrefs::SetPilferixFirstLaunch(false);
    // A failed load ends the loop as well, so the error reaches the assertion instead of the wait
    // going on for good; the frames have zero length, so the wait adds no game time.
    const auto load = Scenes::Load("base_stealing");
    while (!load->Done() && !load->Failed()) Loop::Frame(0);
    ASSERT_EQ(load->Error(), "");
    scene.Frames(5);
    ads = &WatchedAds::Offer();
  }
  static Pilferix::Player& Player() { return *Pilferix::Player::Instance; }
  static BaseManager& Home() { return *Player().m_base; }
  template <class Popup>
  static Popup& Shown() {
    auto& popup = *FindInScene<Popup>(Search::All);
    popup.Show();
    return popup;
  }
  static void Click(const Object& below, const char* name) {
    // Raises the first active button of that name and returns at once, so a handler that closes or
    // rebuilds the popup does not disturb the loop.
    for (ButtonEffectLogic* button : below.FindAllBelow<ButtonEffectLogic>(Search::Active))
      if (button->object().Name() == name) return button->OnClick.Raise();
    ADD_FAILURE() << "there is no button " << name;
  }
  void Watch(const Object& below, const char* name) {  // one second apart, as each is only asked for once
    Click(below, name);
    scene.Run(1.1f);
  }
  void Stand(Vec3 at, float seconds) {
    Player().Get<CharacterMotor>().SetPosition(at);
    scene.Run(seconds);
  }
  static BaseBrainrot& Put(int id) {
    BaseBrainrot& creature = Pilferix_BrainrotPool::Instance->GetBrainrot(id);
    creature.Init(Brainrot_Mutation::Default);
    creature.object().SetActive(true);
    Home().PlaceBrainrot(creature);
    return creature;
  }
  static void FillHome() {
    while (!Home().IsFull()) Put(1);
  }

  WatchedAds* ads;
};

TEST_F(YardExtras, RebirthNeedsMoreThanTheMoneyAndEachCreature) {
  auto& popup = Shown<RebirthPopup>();
  const Pilferix::Rebirth& first = Data::Instance->GetRebirth(1);
  ASSERT_EQ(first.brainRotRequired.size(), 2u);
  BaseBrainrot& one = Put(first.brainRotRequired[0]);
  // The money must exceed the price: moneyRequired alone is refused below, one more is accepted.
  Data::SetMoney(first.moneyRequired + 1);
  EXPECT_FALSE(popup.IsEligible());
  Put(first.brainRotRequired[1]);
  EXPECT_TRUE(popup.IsEligible());
  Data::SetMoney(first.moneyRequired);
  EXPECT_FALSE(popup.IsEligible());
  Data::SetMoney(first.moneyRequired + 1);
  // Eligibility was true a moment ago, so the click has to judge it again rather than rely on what
  // the popup found earlier.
  one.Sell();  // while the popup is open
  Click(popup.object(), "Reborn");
  EXPECT_EQ(Data::s_rebirthCount, 0);
  Put(first.brainRotRequired[0]);
  Click(popup.object(), "Reborn");
  EXPECT_EQ(Data::s_rebirthCount, 1);
  EXPECT_EQ(Data::GetMoney(), first.startMoney);
  EXPECT_TRUE(Home().IsEmpty());
  EXPECT_FALSE(popup.isShow);
}

TEST_F(YardExtras, RebirthAlsoComesForOneAdvertisementMoreEachTime) {
  for (int count = 0; count < 3; ++count) {
    auto& popup = Shown<RebirthPopup>();
    // At count 0 one advertisement is enough, at 1 it takes two and at 2 three; the check before
    // each Watch shows that no rebirth comes early.
    for (int i = 0; i <= count; ++i) {
      EXPECT_EQ(Data::s_rebirthCount, count);
      Watch(popup.object(), "Watch");
    }
    EXPECT_EQ(Data::s_rebirthCount, count + 1);
    scene.Run(0.5f);
  }
}

TEST_F(YardExtras, WeaponsAreBoughtOnceAndAgainWhenTheyAreSpent) {
  auto& store = Shown<StorePopup>();
  const auto& offers = Data::Instance->m_weaponShopData.m_weaponItemData;
  const auto& trap = *std::ranges::find(offers, "trap", &WeaponShopData::m_weaponName);
  ShopItemPanel& panel = store.weaponPopup->Panel("trap");
  Data::SetMoney(trap.m_price - 1);
  Click(panel.object(), "Buy");
  EXPECT_TRUE(FindInScene<FreeMoneyPopup>()->isShow);
  EXPECT_FALSE(Player().HasWeapon("trap"));
  Data::SetMoney(trap.m_price);
  Click(panel.object(), "Buy");
  EXPECT_EQ(Data::GetMoney(), 0);
  EXPECT_TRUE(panel.Bought());
  for (int taps = 0; taps < 3; ++taps) WeaponLoadout::Instance->SwapWeapon("trap");  // in his hand, away, and again
  Player().m_weaponController->WeaponAction();
  EXPECT_FALSE(panel.Bought());
  EXPECT_FALSE(Player().HasWeapon("trap"));
}

TEST_F(YardExtras, AdvertisementsForAWeaponCountInTheShopAndInTheYard) {
  auto& store = Shown<StorePopup>();
  ShopItemPanel& panel = store.weaponPopup->Panel("lasso");
  // The lasso takes two advertisements: this one in the shop and one in the yard go into a single
  // count.
  Watch(panel.object(), "Watch");
  EXPECT_FALSE(Player().HasWeapon("lasso"));
  store.CloseImmediate();
  auto& rack = *FindInScene<WeaponDisplayRack>();
  Ref<WeaponAdZone> zone;
  for (int tries = 0; tries < 9 && !zone; ++tries) {
    rack.Refresh();
    for (const auto& shown : rack.OnDisplay())
      if (shown->Key == "lasso") zone = shown;
  }
  ASSERT_TRUE(zone);
  Stand(zone->Position(), 1.6f);
  EXPECT_TRUE(Player().HasWeapon("lasso"));
  EXPECT_TRUE(panel.Bought());
  EXPECT_FALSE(zone->object().Active());
  EXPECT_TRUE(UIGamePlay::Instance->notiShop->Active());
  ASSERT_TRUE(Player().m_weaponController->CurrentWeapon());
  EXPECT_EQ(Player().m_weaponController->CurrentWeapon()->m_weaponName, "lasso");
  EXPECT_EQ(ads->asked, (std::vector{where::rw_brainrot_weapon_shop_item, where::rw_brainrot_item_in_map}));
}

TEST_F(YardExtras, AMountStaysAndALookDoesNot) {
  auto& store = Shown<StorePopup>();
  store.SetCurrentPopup(1);
  store.brainrotShopPopup->ShowItem(1);
  Watch(store.brainrotShopPopup->object(), "Use");
  EXPECT_TRUE(Player().Get<Pilferix_PlayerSkin>().HasSkin());
  EXPECT_FALSE(store.isShow);
  store.Show();
  store.SetCurrentPopup(2);
  store.mountShopPopup->ShowItem(2);  // for two
  Watch(store.mountShopPopup->object(), "Use");
  EXPECT_FALSE(Player().Get<Pilferix_MountController>().HasMount());
  Watch(store.mountShopPopup->object(), "Use");
  EXPECT_TRUE(Player().Get<Pilferix_MountController>().HasMount());
  const Transform& rider = Player().Get<CharacterInfoHolder>().m_graphicObject->transform();
  const Vec3 seat = Data::Instance->m_mountShopData.mountShopData[2].m_sitPos;
  EXPECT_EQ(rider.LocalPosition(), seat);
  Player().hittable->Hit({.m_hitDir = kUp, .m_hitForce = 4, .m_stunTime = 1});
  EXPECT_EQ(rider.LocalPosition(), kZero);  // he lies beside it
  scene.Run(1.5f);
  EXPECT_EQ(rider.LocalPosition(), seat);
  // The mount outlasts the visit and the look does not. From here on everything is fetched anew,
  // because store and rider belong to the scene just left.
  Enter();
  EXPECT_TRUE(Player().Get<Pilferix_MountController>().HasMount());
  EXPECT_FALSE(Player().Get<Pilferix_PlayerSkin>().HasSkin());
  auto& again = Shown<StorePopup>();
  again.SetCurrentPopup(2);
  again.mountShopPopup->ShowItem(0);
  // Emptied so that the last check covers the remaining clicks; item 2 was paid for with two
  // advertisements before and is put on again for none.
  ads->asked.clear();
  Click(again.mountShopPopup->object(), "Use");  // to get off costs nothing
  EXPECT_FALSE(Player().Get<Pilferix_MountController>().HasMount());
  again.mountShopPopup->ShowItem(2);
  Click(again.mountShopPopup->object(), "Use");
  EXPECT_TRUE(Player().Get<Pilferix_MountController>().HasMount());
  EXPECT_TRUE(ads->asked.empty());
}

TEST_F(YardExtras, WeaponsWinBackWhatAThiefCarries) {
  CharacterStatus& thief = *Pilferix_SceneRegistry::Instance->characters[3];
  // Leaves just the thief's brain object active, and the next line stops his brain, so no bot
  // interferes and he stands where he is put.
  for (auto* bot : FindAllInScene<BotBrain>()) bot->object().SetActive(bot == thief.Find<BotBrain>());
  thief.Get<BotBrain>().Enable(false);
  BaseBrainrot& loot = Put(4);
  // The mask has to stay last: after it the thief still carries the loot, while each round begins
  // with a theft from the slot.
  const struct {
    const char* weapon;
    bool drops;  // who is stone holds fast
  } weapons[] = {{"slap_hand", true}, {"hammer", true}, {"ray", true}, {"lasso", true}, {"stone_mask", false}};
  for (const auto& one : weapons) {
    Stand({4, 0.1f, 5}, 0.3f);
    // 5.2 against the player's 4 puts the thief 1.2 away along x, which is where the turn to 90
    // degrees below points the player.
    thief.Get<CharacterMotor>().SetPosition({5.2f, 0.1f, 5});
    thief.m_base->Unlock();
    ASSERT_EQ(loot.Interact(*thief.m_base, false), InteractResult::Done) << one.weapon;
    EXPECT_EQ(thief.State(), PlayerState::STEALING) << one.weapon;
    Player().Get<CharacterMotor>().SetRotation(Yaw(90));  // as the camera looks
    WeaponPool::AttachWeapon(one.weapon, *Player().m_weaponController);
    Player().SwapWeapon(one.weapon);
    Player().m_weaponController->CurrentWeapon()->TryUse();
    scene.Run(0.7f);
    EXPECT_EQ(loot.IsInState(Brainrot_State::InBase), one.drops) << one.weapon;
    EXPECT_EQ(thief.State(), one.drops ? PlayerState::NORMAL : PlayerState::STEALING) << one.weapon;
    EXPECT_EQ(loot.OwnerBase(), &Home()) << one.weapon;
    scene.Run(3.5f);
  }
}

TEST_F(YardExtras, WhatALuckyBlockGivesHasItsSlot) {
  FillHome();
  auto& block = *FindInScene<Reward_LuckyBlock>();
  Stand(block.Position(), 1.5f);
  EXPECT_TRUE(ads->asked.empty());  // there is no room
  Stand(block.Position() + kForward * 4.0f, 0.5f);
  Home().baseSlots[2]->Creature()->Sell();
  Stand(block.Position(), 0.7f);
  ASSERT_EQ(ads->asked.size(), 1u);
  // The slot is reserved as soon as the advertisement is done, so the house counts as full
  // although the creature is still on its way.
  EXPECT_TRUE(Home().IsFull());  // nothing else gets in now
  const int id = GamePrefs::GetPilferixBaseSlot(2).id;
  EXPECT_GE(id, 0);  // also if he leaves at once
  scene.Run(45);
  EXPECT_EQ(Home().baseSlots[2]->BrainrotId(), id);
}

TEST_F(YardExtras, TheMachineMakesACreatureForThreeAdvertisements) {
  const auto& pad = *FindInScene<Reward_StartMachine>();
  const Vec3 at = pad.Position();
  for (int i = 0; i < 3; ++i) {
    EXPECT_TRUE(Home().IsEmpty());
    EXPECT_EQ(pad.AdsWatched(), i);
    // 0.8 on the pad and 0.5 away make 1.3 seconds a round, more than the one second that must lie
    // between two advertisements.
    Stand(at, 0.8f);
    Stand(at - kForward * 4.0f, 0.5f);
  }
  EXPECT_EQ(pad.AdsWatched(), 0);
  scene.Run(45);
  ASSERT_EQ(Home().FilledCount(), 1);
  EXPECT_GE(Home().baseSlots[0]->BrainrotId(), 3);
}

TEST_F(YardExtras, TheWeatherMachineCountsAtItsPadAndOnTheScreen) {
  auto& popup = Shown<LuckyPopup>();
  popup.CloseImmediate();
  const auto zones = FindAllInScene<GateAdZone>();
  GateAdZone& zone = **std::ranges::find(zones, 2, &GateAdZone::GateID);
  // He is on the pad for a tenth of a second, yet the request once begun is carried through after
  // he has left.
  Player().Get<CharacterMotor>().SetPosition(zone.Position());
  scene.Run(0.1f);
  Stand(zone.Position() + kForward * 5.0f, 1.2f);  // it asks all the same
  scene.Run(0.5f);
  EXPECT_EQ(zone.GetAdsWatched(), 1);
  popup.Show();
  // Index 2 is the item for the gate with GateID 2. Pad and popup share a count, so this second
  // advertisement completes it: the gate starts running, the count returns to 0 and the popup
  // closes.
  Watch(popup.object().FindAllBelow<MachineItem>()[2]->object(), "Watch");
  EXPECT_EQ(zone.GetAdsWatched(), 0);
  EXPECT_TRUE(zone.gateBrainrot->IsRunning());
  EXPECT_FALSE(popup.isShow);
}

TEST_F(YardExtras, TheWalkingHouseGivesALookAndComesBack) {
  auto& house = *FindInScene<RainbowBase_Block>();
  const int offered = house.OfferedSkin();
  // OnAdWatched is called directly, so neither an advertisement nor the pause of one second is
  // involved; the first call merely counts, the second unlocks the look and puts it on.
  house.OnAdWatched(offered);
  EXPECT_EQ(Data::Instance->curBaseSkin, 0);
  house.OnAdWatched(offered);
  EXPECT_EQ(Data::Instance->curBaseSkin, offered);
  EXPECT_TRUE(Data::Instance->BaseSkins[static_cast<std::size_t>(offered)].unlocked);
  scene.Run(1.5f);
  EXPECT_FALSE(house.object().Active());
  scene.Run(80);
  EXPECT_TRUE(house.object().Active());
  EXPECT_NE(house.OfferedSkin(), offered);
  house.OnAdWatched(house.OfferedSkin());  // one is enough from now on
  EXPECT_EQ(Data::Instance->curBaseSkin, house.OfferedSkin() == 3 ? 2 : house.OfferedSkin() - 1);
}

TEST_F(YardExtras, OffersGrowWithTheHouse) {
  auto& popup = Shown<FreeMoneyPopup>();
  EXPECT_EQ(popup.Offer(), 5000);
  popup.Hide();
  scene.Run(0.5f);
  const int price = Put(20).GetBasePrice();
  popup.Show();
  // An empty house is offered 5000, and the creature adds a twentieth of its price: 10000 would
  // give 500 + 5000 = 5500. The factor is the float 0.05f widened to double; a plain 0.05 is
  // slightly smaller and could truncate to a different whole number.
  EXPECT_EQ(popup.Offer(), static_cast<int64_t>(static_cast<double>(price) * 0.05f) + 5000);
  const int64_t before = Data::GetMoney();
  Click(popup.object(), "Watch");
  EXPECT_EQ(Data::GetMoney(), before + popup.Offer());

  auto& gold = *FindInScene<Gold_LuckyBlock>(Search::All);
  gold.Prepare();
  // The block's value lies between a twentieth and a tenth of the price, plus 5000: a price of
  // 10000 allows 5500 to 6000.
  EXPECT_GE(gold.Value(), static_cast<int64_t>(static_cast<double>(price) * 0.05f) + 5000);
  EXPECT_LE(gold.Value(), static_cast<int64_t>(static_cast<double>(price) * 0.1f) + 5000);

  // The money was claimed with Click, which does not wait, so the second between advertisements is
  // passed here.
  scene.Run(1.1f);
  const int luck = Data::ServerLucky;
  Watch(Shown<ServerLuckyPopup>().object(), "Claim");
  EXPECT_EQ(Data::ServerLucky, luck + 1);
  // ServerLucky is static and outlives the scene, so it is put back for tests that follow in the
  // same process.
  Data::ServerLucky = luck;

  auto& skins = Shown<BaseSkinPopup>();
  ads->watched = false;
  skins.OnSkinClicked(2);
  EXPECT_EQ(Data::Instance->curBaseSkin, 0);
  scene.Run(1.1f);
  ads->watched = true;
  skins.OnSkinClicked(2);
  EXPECT_EQ(Data::Instance->curBaseSkin, 2);
}

TEST_F(YardExtras, APaidBoostLastsAlsoWhenItsOfferHasGone) {
  const auto& game = *Pilferix_GameManager::Instance;
  UIGamePlay& screen = *UIGamePlay::Instance;
  scene.Run(61);
  ASSERT_TRUE(screen.buttonBonusMoney->object().Active());
  // The advertisement now stays open until end() is called, so the reward comes after the button
  // has gone.
  ads->atOnce = false;
  screen.buttonBonusMoney->OnClick.Raise();
  scene.Run(9.6f);  // it slides away meanwhile
  ads->end();
  scene.Run(2);
  EXPECT_FALSE(screen.buttonBonusMoney->object().Active());
  EXPECT_TRUE(game.bootsMoney);
  EXPECT_GT(game.bootsTimer, 170);
  scene.Run(180);
  EXPECT_FALSE(game.bootsMoney);
}

TEST_F(YardExtras, NothingAsksForAdvertisementsWhereThereAreNone) {
  GamePrefs::SetRewardButtonOn(false);
  // The constructor loaded a yard before the setting changed, so it is loaded again under the new
  // one.
  Enter();
  scene.Run(185);  // others have come to the rack, and other blocks to the belt
  EXPECT_TRUE(FindAllInScene<RingPad>().empty());
  EXPECT_FALSE(UIGamePlay::Instance->buttonLucky->object().Active());
  EXPECT_FALSE(UIGamePlay::Instance->buttonBonusMoney->object().Active());
  EXPECT_FALSE(Shown<FreeMoneyPopup>().isShow);
}

TEST_F(YardExtras, WhoIsKilledWasAwayForNoLongerThanThat) {
  Date::SetNow(Date(2026, 5, 4, 12));
  scene.Run(200);
  // Read while the scene is still running: the exit time has to be kept up to date during play, as
  // nobody gets to write it when the program is killed.
  const auto left = Date::Read(GamePrefs::GetPilferixLastExitTime());
  ASSERT_TRUE(left);
  EXPECT_LE(Date::Now().MinutesSince(*left), 1);
}

TEST_F(YardExtras, TheCollectionShowsWhatHasStoodInTheHouse) {
  auto& popup = Shown<CollectionPopup>();
  EXPECT_FALSE(popup.Items()[5]->ShowsColours());
  Put(5);
  // The popup was opened before the creature came, so it has to follow the arrival, and just on
  // the page of that mutation: the gold page stays without colours.
  EXPECT_TRUE(popup.Items()[5]->ShowsColours());
  popup.ShowMutation(Brainrot_Mutation::Gold);
  EXPECT_FALSE(popup.Items()[5]->ShowsColours());
  Data::Instance->AddToCollection(6, static_cast<int>(Brainrot_Mutation::Diamond));
  EXPECT_FALSE(popup.Items()[6]->ShowsColours());
  popup.ShowMutation(Brainrot_Mutation::Diamond);
  EXPECT_TRUE(popup.Items()[6]->ShowsColours());
}

}  // namespace
