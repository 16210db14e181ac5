/*
 * Tests the toolbar from the tap on a button to the tool in the hand, and the ways to get a tool:
 * gift, advertisement, shop and pickup. Open builds the player and his tools, Give adds a tool and
 * returns its button, and Worn names what he wears, so most tests tap and then compare text. Near
 * the end a visit to real games checks that steering from a button isn't a tap, and the counters
 * of advertisements are tested without a toolbar.
 */
#include "characters/bots/PlinthBrain.h"
#include "characters/gear/ActionGear.h"
#include "characters/gear/PlainGear.h"
#include "core/PlayTest.h"
#include "engine/input/Input.h"
#include "engine/interface/Canvas.h"
#include "engine/motion/CharacterMotor.h"
#include "gameplay/gear/GearWorldPickup.h"
#include "gameplay/gear/Tools.h"
#include "ui/UIController.h"
#include "ui/markers/IndicatorController.h"
#include "ui/popups/BasePopup.h"

namespace {

constexpr auto kRight = PlinthSlotType::HAND_RIGHT, kBody = PlinthSlotType::BODY;

struct CountedHammer : ActionGear {
  // Shared by all hammers and kept from test to test, so it has to be set to 0 before counting.
  static inline int s_blows = 0;
  void GearAction() override { ++s_blows; }
};
GEAR(test_hammer) { return Add<CountedHammer>("hammer", {.model = "speed-coil"}); }
GEAR(test_spoon) { return Add<PlainGear>("spoon", {.model = "speed-coil"}); }
// Goes to the body and not to the hand, so it can be worn along with a hammer or a spoon.
GEAR(test_cape) { return Add<PlainGear>("cape", {.model = "speed-coil", .slot = kBody, .bodypart = "back"}); }

const Asset<GearDataManager_SO> kGears("gears_obby_course");

class Toolbar : public AppTest {
 protected:
  // Has to come first in a test, since the helpers below use the tools it makes. The player starts
  // at height 100, away from whatever a test puts at the origin.
  void Open(const std::vector<GearToolData>& forAds = {}) {
    PersistentAppRoot::Ensure();
    ConsentManager::Initialized = InitGame::InitAds = true;
    const Building building;
    character = AddCharacter("player", {.at = {0, 100, 0}});
    character->SetTag(kPlayerTag);
    character->With<PlinthBrain>();
    Ref<UIController> popups;
    Add<Canvas>("screen", {}, [&] { popups = Add<UIController>("popups"); });
    auto& coins = Add<MoneyController>("coins");
    money = coins;
    tools = AddTools(*popups, {.character = *character, .gears = kGears, .forAds = forAds, .money = coins});
  }
  // Finds the button through the last gear below the player's, so it counts on the new one being
  // added at the end. For a kind that he already has, no new button comes.
  Plinth_UIToolItem& Give(const char* kind, bool adLocked = false, float seconds = -1) {
    tools.toolbar->AddGear({.m_gearTemplate = kind, .m_icon = "gift"}, "", adLocked, seconds);
    return *tools.toolbar->FindButton(*tools.gears->object().FindAllBelow<GearBase>().back());
  }
  static void Tap(const Plinth_UIToolItem& button) { button.clickButton->OnClick.Raise(); }
  // Names the hand first and then the body, whatever was put on first: hammer after cape still
  // gives "hammer cape ".
  std::string Worn() const {
    std::string all;
    for (const PlinthSlotType slot : {kRight, kBody})
      if (const GearBase* gear = tools.gears->GetGear(slot)) all += gear->object().Name() + " ";
    return all;
  }
  // Lets the advertisement run for 5.5 seconds before it is closed by the button with that name,
  // then gives two frames for the reward to arrive.
  void WatchAd() {
    scene.Run(5.5f);
    for (Button* close : FindAllInScene<Button>())
      if (close->object().Name() == "Close advertisement") close->OnClick.Raise();
    scene.Frames(2);
  }

  Ref<Object> character;
  Ref<MoneyController> money;
  Tools tools;
};

TEST_F(Toolbar, ATapPutsAToolOnAndOff) {
  Open();
  scene.Frames();
  auto &hammer = Give("test_hammer"), &spoon = Give("test_spoon"), &cape = Give("test_cape");
  tools.toolbar->AddGear({.m_gearTemplate = "test_cape"});
  EXPECT_EQ(tools.toolbar->object().FindAllBelow<Plinth_UIToolItem>().size(), 3u) << "one of each";
  // The rows build on each other. The spoon takes the hammer's place in the hand while the cape
  // stays; a tap on what is worn puts it away. The button for using shows only with the hammer,
  // the one tool here that has an action.
  const struct {
    const Plinth_UIToolItem& tapped;
    const char* worn;
    bool canBeUsed;
  } taps[] = {{hammer, "hammer ", true},      {cape, "hammer cape ", true}, {spoon, "spoon cape ", false},
              {hammer, "hammer cape ", true}, {cape, "hammer ", true},      {hammer, "", false}};
  for (const auto& tap : taps) {
    Tap(tap.tapped);
    EXPECT_EQ(Worn(), tap.worn);
    EXPECT_EQ(tools.toolbar->interactButton->Active(), tap.canBeUsed) << tap.worn;
    EXPECT_EQ(tap.tapped.IsSelected(), tap.tapped.Gear()->IsEquipped());
  }
  Tap(hammer);
  // While this is off, a tap puts nothing on and takes nothing off either, so the hammer stays.
  tools.gears->CanEquip = false;
  Tap(spoon);
  Tap(hammer);
  EXPECT_EQ(Worn(), "hammer ");
  tools.gears->CanEquip = true;
  tools.gears->UnequipAll();  // as who dies
  EXPECT_FALSE(hammer.IsSelected() || tools.toolbar->interactButton->Active());
}

TEST_F(Toolbar, ItsKeyRestsWhileHeReads) {
  Open();
  Tap(Give("test_hammer"));
  scene.Frames(2);
  auto& popup = Add<BasePopup>("Something to read");
  // The key is held for a whole second and still gives a single blow, and none at all while the
  // popup is open.
  CountedHammer::s_blows = 0;
  for (const bool reads : {true, false}) {
    popup.isShow = reads;
    if (reads) BasePopup::Announce(popup);
    Input::KeyDown(Key::F);
    scene.Run(1);
    Input::KeyUp(Key::F);
    EXPECT_EQ(CountedHammer::s_blows, reads ? 0 : 1);
  }
}

TEST_F(Toolbar, ShowsWhatIsCarried) {
  Open();
  scene.Frames();
  std::vector<Ref<PlainGear>> carried;
  const Inside inside(*character);
  for (int i = 0; i < 13; ++i) {
    carried.emplace_back(Add<PlainGear>("creature", {.model = "speed-coil"}));
    // Raises the event itself instead of calling AddGear, so the toolbar has to make its buttons
    // from what it is told.
    tools.gears->OnGearAddedState.Raise(*carried.back(), true, "gift");
  }
  const auto buttons = [this] { return tools.toolbar->object().FindAllBelow<Plinth_UIToolItem>().size(); };
  EXPECT_EQ(buttons(), 13u);
  auto& list = tools.toolbar->object().FindBelow<ScrollView>()->rect();
  // With 96 for each button, a list 624 wide would show 6.5 of them, the kind of width the checks
  // below ask for.
  const float seen = list.Width() / 96;  // buttons, with the gaps between them
  EXPECT_LT(list.AnchoredPosition().x + list.Width(), Rect::Of(*tools.toolbar).Width());
  EXPECT_GT(seen, 6);
  EXPECT_NEAR(seen - std::floor(seen), 0.5f, 0.1f) << "half of one tells that there are more";
  EXPECT_LT(list.object().Get<ScrollView>().Position(), 0.01f) << "at what is new";
  Tap(*tools.toolbar->FindButton(*carried[7]));
  tools.gears->OnGearAddedState.Raise(*carried[7], false, {});
  EXPECT_TRUE(carried[7]->IsEquipped()) << "only its button goes";
  tools.gears->OnGearAddedState.Raise(*carried[7], true, "gift");
  EXPECT_TRUE(carried[7]->m_equipGraphic->object().Active()) << "and comes back while it is worn";
  tools.gears->OnGearAddedState.Raise(*carried[7], false, {});
  carried[3]->object().Destroy();
  scene.Frames();
  // Of 13, one button went by the event and one because its creature was destroyed. The frame
  // before gives the toolbar time to notice the second.
  EXPECT_EQ(buttons(), 11u);
}

// The cape is lent for 7 seconds after each advertisement. Within that time it goes off and on
// freely; afterwards it may stay on, but putting it on again costs another one.
TEST_F(Toolbar, LendsToolsForAdvertisements) {
  Open();
  scene.Run(3);
  auto& cape = Give("test_cape", true, 7);
  Tap(cape);
  EXPECT_EQ(Worn(), "") << "not before it has been watched";
  WatchAd();
  EXPECT_EQ(Worn(), "cape ");
  // Two taps, off and on again, without an advertisement between them.
  Tap(cape);
  Tap(cape);
  EXPECT_EQ(Worn(), "cape ") << "it is his for a while";
  EXPECT_FALSE(cape.adsImage->object().Active());
  scene.Run(7);
  EXPECT_TRUE(cape.adsImage->object().Active());
  EXPECT_EQ(Worn(), "cape ") << "nobody takes it off him";
  Tap(cape);
  EXPECT_EQ(Worn(), "") << "to put it away costs nothing";
  Tap(cape);
  WatchAd();
  EXPECT_EQ(Worn(), "cape ");

  GearBase& gear = *cape.Gear();
  // The button goes back and is handed out again for the spoon, while time from the second
  // advertisement is still left on it. The 8 seconds below are longer than the 7 lent, so a clock
  // that kept running would bring the mark back.
  tools.toolbar->RemoveGear(gear);
  auto& reused = Give("test_spoon");
  EXPECT_EQ(&reused, &cape);
  scene.Run(8);
  EXPECT_FALSE(reused.adsImage->object().Active()) << "the old time is over";
}

TEST_F(Toolbar, TheShopSellsOnce) {
  Open();
  scene.Frames();
  money->AddMoney(599);
  UIController::ShowElement<GearShopPopup>();
  const auto rows = tools.shop->object().FindAllBelow<GearShopItemUI>();
  ASSERT_EQ(rows.size(), 5u);
  // Raises what a row raises when it is bought, so the shop itself has to decide about price and
  // ownership.
  const auto buy = [&](int row) {
    rows[static_cast<std::size_t>(row)]->OnBuy.Raise(*rows[static_cast<std::size_t>(row)]);
  };
  buy(2);
  buy(2);
  buy(0);
  // From 599 only 500 is gone, so the second purchase of row 2 was free and row 0 was refused.
  EXPECT_EQ(money->m_totalMoney, 99) << "the second coil costs more than is left";
  EXPECT_TRUE(GearDataManager::GetEntry("speed-coil")->IsUnlocked);
  EXPECT_FALSE(GearDataManager::GetEntry("gravity-coil")->IsUnlocked);
  EXPECT_EQ(tools.toolbar->object().FindAllBelow<Plinth_UIToolItem>().size(), 1u);

  money->AddMoney(1000);
  // Unlocked past the shop, so buying the same row afterwards must leave the 1099 (99 and the new
  // 1000) untouched.
  tools.toolbar->UnlockEntryGear(1);
  buy(1);
  EXPECT_EQ(money->m_totalMoney, 1099) << "he has it from elsewhere";
}

TEST_F(Toolbar, APickupWantsItsAdvertisements) {
  Open({{.m_gearTemplate = "test_spoon", .m_icon = "model/speed-coil", .m_name = "Spoon"},
        {.m_gearTemplate = "test_cape", .m_icon = "model/speed-coil", .m_name = "Cape", .m_adAmount = 2}});
  // Tool 1 is the second in the list, the cape, which asks for two advertisements.
  Ref pickup = Add<GearWorldPickup>("pickup", {.toolbar = tools.toolbar, .tool = 1});
  scene.Run(3);
  // Brings him down to the pickup only now, after the start, and that opens the popup.
  character->Get<CharacterMotor>().SetPosition(kZero);
  scene.Frames(2);
  auto& popup = *UIController::GetElement<UnlockGearPopup>();
  ASSERT_TRUE(popup.isShow);
  // After the first of two, popup and pickup are still there; the second hands over the cape and
  // removes both.
  const auto watch = [&] {
    for (Button* button : popup.object().FindAllBelow<Button>())
      if (button->object().Name() == "Watch") button->OnClick.Raise();
    WatchAd();
  };
  watch();
  EXPECT_TRUE(popup.isShow && pickup->object().Active());
  watch();
  EXPECT_FALSE(popup.isShow || pickup->object().Active());
  ASSERT_TRUE(character->FindBelow<PlainGear>());
  EXPECT_EQ(character->FindBelow<PlainGear>()->object().Name(), "cape");
  EXPECT_EQ(GamePrefs::GetGearSaveJson().find("cape"), std::string::npos) << "for this visit";
}

// Tools, and what he can use, lie where the thumb comes down that steers.
TEST_F(VisitTest, WhoPushesOnFromAToolRuns) {
  // The third name is of something that isn't there by itself, so the test shows it first.
  for (const auto& [game, tool] :
       {std::pair("lucky_block", "slap-hand"), std::pair("prison_dig", "Slot"), std::pair("floor_lava", "Use")}) {
    Enter(game);
    scene.Run(2);
    if (std::string_view(tool) == "Use") {  // something at his feet
      IndicatorController::Instance->ShowNamedIndicator(
          Me().transform(), tool, [] {}, false, false);
      scene.Run(0.5f);
    }
    const Vec3 from = Me().Position();
    // The finger lands on the button and moves on from there while held. That must count as
    // steering: he gets further than 1 and nothing opens.
    Do(fmt::format("hold 1 {} -> +0 +0.1", tool), 1);
    EXPECT_GT(FlatDistance(Me().Position(), from), 1) << game;
    EXPECT_FALSE(BasePopup::FindOpen()) << "he didn't tap it";
  }
}

// --- Counters of advertisements ---

struct Offer : Component, AdUnlockListener {
  int index = 0;
  // Collects each report in order, so a test sees also how often it was told, not just the last
  // value.
  std::string told;
  int Index() const override { return index; }
  void UpdateProgress(int current, int required) override { told += fmt::format("{}/{} ", current, required); }
};

TEST(AdUnlockTracker, TellsAllThatOfferAnItem) {
  TestScene scene;
  auto& tracker = Add<AdUnlockTracker>("tracker");
  std::string unlocked;
  tracker.Unlocked.Add([&](int index) { unlocked += std::to_string(index) + " "; });
  // The order gives the index: counter 0 wants 3, counter 1 wants 2.
  for (const int required : {3, 2}) tracker.AddCounter({.m_required = required});
  auto &button = Add<Offer>("button"), &zone = Add<Offer>("zone"), &other = Add<Offer>("other");
  other.index = 1;
  // A listener is told the state as soon as it is added, hence the "0/3 " at the start. The flag
  // tells whether one advertisement there fills the whole counter, as it does for the zone.
  tracker.AddListener(button, false);
  tracker.AddListener(zone, true);
  tracker.AddListener(other, false);
  button.WatchAction.Raise(button);
  // The button watched, but the zone is told as well, since both offer item 0. The other one has
  // its own counter and hears nothing.
  EXPECT_EQ(zone.told, "0/3 1/3 ");
  EXPECT_EQ(other.told, "0/2 ");
  zone.WatchAction.Raise(zone);  // is worth all at once
  EXPECT_EQ(button.told, "0/3 1/3 3/3 ");
  EXPECT_EQ(unlocked, "0 ");
  other.ReleaseAction.Raise(other);
  other.WatchAction.Raise(other);
  tracker.CompleteCounter(1);
  EXPECT_EQ(other.told, "0/2 ") << "it has left";
  EXPECT_EQ(unlocked, "0 1 ") << "it was paid, though nobody offers it any more";
  // A full counter neither reports nor unlocks a second time, whether one watches again or
  // completes it directly.
  button.WatchAction.Raise(button);
  tracker.CompleteCounter(0);
  EXPECT_EQ(button.told, "0/3 1/3 3/3 ") << "there is nothing more to get";
  EXPECT_EQ(unlocked, "0 1 ");
}

}  // namespace
