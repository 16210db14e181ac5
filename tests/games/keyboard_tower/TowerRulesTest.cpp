/*
 * Checks the tower's rules one at a time: which falls are stopped, what a written flag number
 * does, how long and how high a carpet carries, and when switches and pads respond. The fixture
 * enters the game before each of its tests, which then put the player straight where a rule
 * applies and let the scene run. Positions set this way skip the climb, so the time limits can be
 * short. The last test needs no scene and reads the storey data alone.
 */
#include "TowerVisit.h"
#include "core/SettingPopup.h"
#include "games/keyboard_tower/CarpetMountPad.h"
#include "games/keyboard_tower/KeyboardTowerData.h"
#include "games/keyboard_tower/SwitchTrigger.h"

using namespace keyboard_tower;

namespace {

class TowerRules : public TowerVisit {
 protected:
  TowerRules() { Enter("keyboard_tower"); }
  // Looked up anew at each call, because a test may enter the game a second time and so get
  // another manager.
  static const KeyboardTower_UIManager& Offers() { return *KeyboardTower_UIManager::Instance; }
  void Drop(float height) {  // onto open ground
    scene.Run(1);
    // Speed left from an earlier fall would add to this one and blur the line between short and
    // long.
    Me().SetBaseVelocity(kZero);
    Me().SetPosition({15, height, -12});
    // Lets the move take effect first. Otherwise StableOnGround could still speak of the ground he
    // stood on before, and a wait for it would end at once.
    scene.Frames(2);
  }
};

TEST_F(TowerRules, OnlyLongFallsAreStopped) {
  const struct {
    float height;
    bool isLong;
  } falls[] = {{1, false}, {4.5f, false}, {6.1f, false}, {10.6f, true}, {60, true}};  // two come from a jump
  for (const auto& fall : falls) {
    Drop(fall.height);
    // Either outcome ends the wait, so its result is ignored and the next line decides. The limit
    // between short and long falls lies somewhere from 6.1 to 10.6.
    Until(2, [] { return Offers().carpetPopup->isShow || Me().StableOnGround(); });
    EXPECT_EQ(Offers().carpetPopup->isShow, fall.isLong) << fall.height;
    if (!fall.isLong) continue;
    scene.Run(2);
    EXPECT_GT(Height(), 3) << "he is held";
    Do("tap CarpetPopup/Fall");
    // Opened in mid-fall on purpose: the popup on the ground has to close the settings when it
    // comes.
    HomeUIController::OpenSettings();
    EXPECT_TRUE(Until(4, [] { return Offers().fallRespawnPopup->isShow; }));
    EXPECT_FALSE(Offers().carpetPopup->isShow) << "once a fall";
    EXPECT_FALSE(HomeUIController::Instance->settingPopup->isShow) << "they would hide it";
    EXPECT_EQ(Offers().fallRespawnPopup->_countdownText->GetText(), "10");
    // Brackets the ten seconds: still open after 9.5, closed after 9.5 + 0.8 = 10.3.
    scene.Run(9.5f);
    EXPECT_TRUE(Offers().fallRespawnPopup->isShow);
    scene.Run(0.8f);
    EXPECT_FALSE(Offers().fallRespawnPopup->isShow) << "who doesn't answer goes on from there";
    EXPECT_LT(Height(), 0.1f);
  }
}

TEST_F(TowerRules, NobodyIsHeldWhereThereIsNoCarpet) {
  GamePrefs::SetRewardButtonOn(false);
  // The fixture has entered already, with the button still on, so he enters again under the
  // changed setting.
  Enter("keyboard_tower");
  Drop(30);
  EXPECT_TRUE(Until(2, [] { return Offers().fallRespawnPopup->isShow; }));
  EXPECT_FALSE(Offers().fallRespawnPopup->respawnButton->object().Active());
}

TEST_F(TowerRules, ANumberLeadsToItsFlagAndPaysNothing) {
  const auto& coins = *FindInScene<Wallet>()->coins;
  // The order matters, as a number out of range leaves him where he was: 14 keeps checkpoint 0,
  // while 99 and -1 keep the 4 that "5" led to. 13 is the highest and gives checkpoint 12.
  for (const auto& [text, checkpoint] :
       {std::pair("0", 0), {"14", 0}, {"3", 2}, {"5", 4}, {"99", 4}, {"-1", 4}, {"13", 12}}) {
    WriteFlag(text);
    EXPECT_EQ(Course().GetPlayerCheckpoint(), checkpoint) << text;
  }
  // A step aside, so that being put back on the flag would show.
  const Vec3 at = Me().Position() + kRight * 1.5f;
  Me().SetPosition(at);
  WriteFlag("13");
  EXPECT_LT(FlatDistance(Me().Position(), at), 0.1f) << "he is there already";
  EXPECT_EQ(coins.m_totalMoney, 0);
  EXPECT_FALSE(Offers().rewardButtonSkip->object().Active()) << "there is no next flag";
}

TEST_F(TowerRules, ACarpetLastsItsTimeAndStaysWithinAThird) {
  WatchedAds& ads = WatchedAds::Offer();
  Do("tap Offers/Carpet");
  scene.Run(2);
  Do("tap Offers/Carpet");
  EXPECT_EQ(ads.asked.size(), 1u);
  // The condition is never true, so this simply holds Space for the full 20 seconds, long enough
  // to reach the upper limit.
  Until(
      20, [] { return false; }, [] { Hold(Key::Space, true); });
  EXPECT_NEAR(Height(), Offers().m_carpetRises, 0.3f);
  // Brings him away from the upper limit. Up there Space would change nothing anyway, and the
  // check of the menu would prove nothing.
  Hold(Key::C, true);
  scene.Run(2);
  Hold(Key::C, false);
  const float height = Height();
  Do("tap Menu");
  Until(
      2, [] { return false; }, [] { Hold(Key::Space, true); });
  EXPECT_NEAR(Height(), height, 0.3f) << "who reads hovers";
  Do("tap Settings popup/Close");
  EXPECT_FALSE(Offers().carpetPopup->isShow);
  // Reckoned from a flight of 75 seconds with about 27 gone: 48 are left, and after 39 more the
  // count would stand at 9, so 10 must have been shown by then.
  EXPECT_TRUE(Until(75 - 27 - 9, [] { return Offers().fuelCarpet->countdownText->GetText() == "10"; }));
  EXPECT_EQ(Offers().fuelCarpet->countdownText->GetColour(), Colours::Red);
  EXPECT_TRUE(Until(11, [] { return !Offers().carpet->canFly; }));
  EXPECT_TRUE(Until(2, [] { return Offers().carpetPopup->isShow; })) << "that was high up";
}

TEST_F(TowerRules, ACarpetRisesFromWhereHeIsPutButNotFromWhereHeFlies) {
  WatchedAds::Offer();
  GoToFlag(4);
  Do("tap Offers/Carpet");
  const auto rise = [this] {
    // Over the middle of the well first, where no part of the way above can stop him short of the
    // limit.
    Until(
        3, [] { return FlatDistance(Me().Position(), kZero) < 1; }, [this] { Walk(kZero); });
    Until(
        12, [] { return false; }, [] { Hold(Key::Space, true); });
    return Height();
  };
  const float lid = kWay.Corner(16).y + Offers().m_carpetRises;
  EXPECT_NEAR(rise(), lid, 0.3f);
  EXPECT_TRUE(Until(
      9, [] { return Course().GetPlayerCheckpoint() == 7; }, [this] { Walk(kWay.Corner(48)); }))
      << "there is a flag";
  // Reaching checkpoint 7 by air counts as a flag but leaves the limit where flag 4 set it. Being
  // put at the next flag, below, moves it up to that flag's height plus the same rise.
  EXPECT_NEAR(rise(), lid, 0.3f);
  Do("tap Offers/Next flag");
  EXPECT_EQ(Course().GetPlayerCheckpoint(), 8);
  EXPECT_NEAR(rise(), kWay.Corner(56).y + Offers().m_carpetRises, 0.3f);
}

// Down the well, and then he just stands there.
TEST_F(TowerRules, NoFallEndsOnThePadOfTheCarpet) {
  const WatchedAds& ads = WatchedAds::Offer();
  GoToFlag(7);
  Me().SetPosition({0.3f, Height(), 0.2f});  // from its edge he may land on the way below
  ASSERT_TRUE(Until(5, [] { return Offers().carpetPopup->isShow; }));
  scene.Run(1);
  Do("tap CarpetPopup/Fall");
  ASSERT_TRUE(Until(8, [] { return Offers().fallRespawnPopup->isShow; }));
  // Ten seconds for the popup to run out, then about five of standing still, in which a pad under
  // his feet would have asked for an advertisement.
  scene.Run(15);
  EXPECT_FALSE(Offers().fallRespawnPopup->isShow);
  EXPECT_TRUE(ads.asked.empty());
  // The counterpart: walking onto the pad does ask, so the silence before was not that of a dead
  // pad.
  GoToFlag(1);
  EXPECT_TRUE(Until(
      20, [&] { return !ads.asked.empty(); }, [this] { Walk(FindInScene<CarpetMountPad>()->Position(), 0.3f); }));
  EXPECT_TRUE(Offers().carpet->canFly);
}

TEST_F(TowerRules, ASwitchCountsFromTheFirstStep) {
  const SwitchTrigger& holds = *FindInScene<SwitchTrigger>();
  // The bots might step on the switch too and spoil the timing.
  for (const auto& bot : Course().m_bots) bot->object().SetActive(false);
  const auto step = [&](float aside) {
    Me().SetPosition(holds.Position() + Vec3(0, 0.1f, aside));
    scene.Run(1.5f);
  };
  EXPECT_FALSE(holds.targetObject->Active());
  step(0);
  EXPECT_TRUE(holds.IsOn());
  step(2);
  // He comes back 3 seconds after the first step and stays until 4.5. Had this step started the
  // four seconds again, the switch would still be on.
  step(0);
  EXPECT_FALSE(holds.IsOn()) << "four seconds are over";
  EXPECT_FALSE(holds.targetObject->Active());
}

TEST_F(TowerRules, NobodyWalksThroughGiantSweets) {
  for (const Vec3 sweet : {Vec3(17, 0, -22), {20, 0, 2}, {-23, 0, -16}}) {
    // Starts him 7.5 from the sweet on the side of the tower's middle: for (20, 0, 2) that is
    // about (12.5, 0, 1.2). He then walks straight outwards at it.
    Me().SetPosition(sweet - Normalized(Flat(sweet)) * 7.5f);
    Until(
        2.5f, [&] { return FlatDistance(Me().Position(), sweet) < 2; }, [&] { Walk(sweet); });
    EXPECT_GT(FlatDistance(Me().Position(), sweet), 2) << sweet.x;
  }
}

// Else a missed jump would cost more than a storey.
TEST(TowerData, TheGroundIsWholeBelowEachGap) {
  const auto& storeys = kKeyboardTower->storeys;
  ASSERT_EQ(storeys.size(), static_cast<std::size_t>(kStoreys));
  // Starts at 1 because the lowest storey has none beneath it. Of two storeys, one above the
  // other, at least one must have 'k' on the same side: if storey 3 has another letter at side 2,
  // storey 2 needs 'k' there.
  for (std::size_t i = 1; i < storeys.size(); ++i)
    for (std::size_t side = 0; side < 4; ++side)
      EXPECT_TRUE(storeys[i].at(side) == 'k' || storeys[i - 1].at(side) == 'k') << i << " " << side;
}

}  // namespace
