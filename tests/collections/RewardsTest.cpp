/*
 * Tests the rewards that bring players back: timed gifts, the lucky wheel, offers for those short
 * of money, and spins for days away. Visit opens a new game scene with popups and a wallet that
 * starts with 7 coins, while the progress is kept in saves. Tests therefore set saves first,
 * visit, let time run and read the saves or the wallet. For gifts, the saved seconds are what
 * remains until the last one, and each digit of the states stands for a gift: 0 not ready, 1
 * ready, 2 received.
 */
#include "collections/CollectionDataManager.h"
#include "collections/Rewards.h"
#include "core/AppTest.h"
#include "core/ads/AdsManager.h"
#include "core/ads/WatchedAds.h"
#include "core/saves/MiniGamePrefs.h"
#include "engine/interface/Canvas.h"
#include "engine/maths/Random.h"
#include "engine/objects/Lifecycle.h"
#include "engine/time/Date.h"
#include "ui/UIController.h"

namespace {

const Asset<RewardItemData_SO> kGifts("obby_course_gifts"), kWheel("obby_course_wheel");

// A player who comes to a game again and again.
class GameWithRewards : public AppTest {
 protected:
  GameWithRewards() {
    // This is static and outlives a test, so time counted in an earlier one would spoil the next
    // if it were kept.
    RewardItemManager::s_counted.clear();
    PersistentAppRoot::Ensure();
  }

  void Visit() {
    Open();
    scene.Frames();
  }
  // Builds the scene without running a frame, for the test that puts the game away before the
  // first one.
  void Open() {
    Scene::Replace(std::make_unique<Scene>("game"));
    const Building building;
    Add<Canvas>("screen", {}, [this] {
      rewards = AddRewards(Add<UIController>("popups"), Add<Wallet>("wallet", {.firstCoins = 7}),
                           {.gifts = kGifts, .wheel = kWheel});
    });
  }
  // Unlike in the rebirth tests no time passes here, so tests that need a gap between
  // advertisements have to run it themselves.
  void Tap(const Ref<ButtonEffectLogic>& button) {
    if (button->object().Active() && button->CanBeUsed()) button->OnClick.Raise();
  }
  static void CloseWith(BasePopup& popup) { popup.btnClose->OnClick.Raise(); }

  RewardItemSlot& Gift(int index) const { return rewards.gifts->Slot(index); }
  std::string TimeOf(int gift) const { return Gift(gift).m_countdownText->GetText(); }
  bool Notices() const { return rewards.gifts->m_counter->m_redNotice->Active(); }
  double Coins() const { return rewards.wallet->coins->m_totalMoney; }
  double Gems() const { return rewards.wallet->gems->m_totalMoney; }

  // The first opening counts all time since the program's start: this much.
  static int Played() { return ToInt(std::ceil(Time::Now())); }

  Rewards rewards;
};

TEST_F(GameWithRewards, GiftsGetReadyOverTwoVisits) {
  Visit();
  EXPECT_TRUE(Notices()) << "the first is ready at once";
  // The first visit has used up the time since the start and is over before the saves are set, so
  // 3600 needs no correction here.
  Scene::Replace(std::make_unique<Scene>("home"));
  MiniGamePrefs::SetTimedRewardStates("");
  MiniGamePrefs::SetTimedRewardSeconds(3600);
  Visit();
  Tap(rewards.giftsButton);
  EXPECT_EQ(TimeOf(1), "2:30");
  EXPECT_EQ(TimeOf(11), "60:00");
  Tap(Gift(0).m_button);
  // The second tap must not pay again, and the next gift isn't ready: 7 + 100 = 107.
  Tap(Gift(0).m_button);
  Tap(Gift(1).m_button);
  EXPECT_EQ(Coins(), 107);
  scene.Run(13);
  EXPECT_EQ(TimeOf(1), "2:17");
  CloseWith(*rewards.gifts);
  scene.Run(1);
  EXPECT_NEAR(MiniGamePrefs::GetTimedRewardSeconds(), 3587, 1);
  EXPECT_FALSE(Notices());
  // 13 + 1 + 137 = 151 s have now been played, just past the 150 s of the second gift.
  scene.Run(137);
  EXPECT_TRUE(Notices()) << "also while nobody looks";

  for (int visit = 0; visit < 3; ++visit) {
    Visit();
    scene.Frames();
    EXPECT_TRUE(Notices()) << "he needn't wait for it anew";
    EXPECT_EQ(Coins(), 107);
    EXPECT_TRUE(Gift(0).Received());
    Tap(rewards.giftsButton);
    EXPECT_TRUE(Gift(1).CanClick());
    // A visit lasts about a second here, so the countdown stays in the 2:20s. Counting the 151 s
    // again would bring it down to nothing.
    EXPECT_EQ(TimeOf(2).substr(0, 3), "2:2") << "no minute counts twice";
    CloseWith(*rewards.gifts);
    scene.Run(1);
  }
}

TEST_F(GameWithRewards, WhatWasPlayedCountsTowardsGiftsWhenTheProgramEnds) {
  MiniGamePrefs::SetTimedRewardSeconds(3600 + Played());
  Visit();
  for (const int seconds : {100, 200}) {
    scene.Run(100);
    // While the game runs, the saved time may lag by up to 60 s; being paused must save it
    // exactly.
    EXPECT_LE(MiniGamePrefs::GetTimedRewardSeconds(), 3660 - seconds) << "a crash takes less than a minute";
    Lifecycle::ApplicationPaused(true);  // a phone may end it now
    EXPECT_NEAR(MiniGamePrefs::GetTimedRewardSeconds(), 3600 - seconds, 1);
  }
  // After 200 s the first two gifts are ready but not taken, and the third is still to come.
  EXPECT_EQ(MiniGamePrefs::GetTimedRewardStates().substr(0, 3), "110") << "the second one waits for him";
  scene.Run(100);
  Visit();
  EXPECT_NEAR(MiniGamePrefs::GetTimedRewardSeconds(), 3300, 1);
}

TEST_F(GameWithRewards, WhoPutsTheGameAwayAtOnceFindsHisGiftsAsTheyWere) {
  MiniGamePrefs::SetTimedRewardStates("221000000000");
  MiniGamePrefs::SetTimedRewardSeconds(3250 + Played());
  // The pause comes before the gifts have run a frame, so saving then must not replace the states
  // with those of a fresh start.
  Open();
  Lifecycle::ApplicationPaused(true);  // before the first frame
  EXPECT_EQ(MiniGamePrefs::GetTimedRewardStates(), "221000000000");
  scene.Frames();
  Lifecycle::ApplicationPaused(true);
  EXPECT_EQ(MiniGamePrefs::GetTimedRewardStates(), "221000000000");
  EXPECT_NEAR(MiniGamePrefs::GetTimedRewardSeconds(), 3250, 1);
}

TEST_F(GameWithRewards, AfterTheLastGiftTheyBeginAnewAtTheNextVisit) {
  // Eleven gifts are received and the last is ready. Its time has run out already, so what the
  // first opening subtracts makes no difference.
  MiniGamePrefs::SetTimedRewardStates("222222222221");
  MiniGamePrefs::SetTimedRewardSeconds(-50);
  Visit();
  Tap(rewards.giftsButton);
  Tap(Gift(11).m_button);
  EXPECT_EQ(Coins(), 1507);
  scene.Run(5);
  EXPECT_TRUE(Gift(0).Received());
  CloseWith(*rewards.gifts);
  scene.Run(1);
  Visit();
  EXPECT_TRUE(Gift(0).CanClick());
  EXPECT_FALSE(Gift(0).Received());
  // The 5 + 1 seconds after the last gift count towards the new round: 3600 - 6 = 3594 s, which is
  // 59:54.
  EXPECT_EQ(TimeOf(11), "59:54");
}

TEST_F(GameWithRewards, TheWheelStopsAtWhatItPays) {
  Visit();
  LuckySpin& wheel = *rewards.wheel;
  Tap(rewards.wheelButton);
  scene.Run(1);
  // Read before the 20 gems are added. Buying spins spends them again, so these sums remain what
  // the wallet should hold.
  double coins = Coins(), gems = Gems();
  rewards.wallet->gems->AddMoney(20);
  Tap(wheel.m_getMoreSpins);
  // One spin was there already and the 20 gems buy ten more.
  EXPECT_EQ(CollectionDataManager::GetSpinsLeft(), 11);
  for (int spins = 10; spins >= 0; --spins) {
    Tap(wheel.m_spin);
    Tap(wheel.m_spin);
    // The second tap falls into the turning and must not use another spin. The number is saved at
    // once, before the wheel stops.
    EXPECT_EQ(MiniGamePrefs::GetPlayDays(), spins);
    scene.Run(1);
    CloseWith(wheel);
    EXPECT_TRUE(wheel.isShow) << "it still turns";
    scene.Run(4.1f);
    const float turn = wheel.m_spinPanel->EulerAngles().z;
    // Eight fields of 45 degrees each: a turn of 92 rounds to field 2, and one near 360 rounds to
    // 8, which the remainder turns back into field 0.
    const RewardInfo& won = kWheel->at(static_cast<std::size_t>(std::lround(turn / 45)) % 8);
    (won.m_type == RewardType::COIN ? coins : gems) += static_cast<double>(won.m_amount);
    ASSERT_EQ(Coins(), coins);
    ASSERT_EQ(Gems(), gems);
  }
  Tap(wheel.m_spin);
  EXPECT_EQ(MiniGamePrefs::GetPlayDays(), 0);
  CloseWith(wheel);
  EXPECT_FALSE(wheel.isShow);
}

TEST_F(GameWithRewards, WhoLeavesWhileTheWheelTurnsHasHisPrize) {
  Visit();
  const double before = Coins() + Gems();
  Tap(rewards.wheelButton);
  // The visit below replaces the scene in the middle of the turn, so the prize must not depend on
  // the wheel coming to rest.
  Tap(rewards.wheel->m_spin);
  Visit();
  EXPECT_GT(Coins() + Gems(), before);
}

TEST_F(GameWithRewards, TheWheelDrawsByItsChances) {
  Random::Seed(1);
  constexpr int kSpins = 10000;
  std::vector<int> won(kWheel->size());
  for (int i = 0; i < kSpins; ++i) ++won[static_cast<std::size_t>(LuckySpin::DrawField(*kWheel))];
  for (std::size_t i = 0; i < won.size(); ++i) {
    // The first field comes up one percent more often than its chance says and the last one
    // percent less.
    const int chance = (*kWheel)[i].m_chance + (i == 0) - (i + 1 == won.size());
    // The standard deviation of a binomial count. A chance of 20 gives sqrt(20 * 80 * 10000) / 100
    // = 40, so about 2000 wins may be off by 140.
    const double deviation = std::sqrt(chance * (100 - chance) * kSpins) / 100;
    EXPECT_NEAR(won[i], chance * kSpins / 100, 3.5 * deviation) << i;
  }
}

TEST_F(GameWithRewards, OffersHelpWhoeverIsShortAndPayWhatTheyShow) {
  // With a record of 5.23 million a tenth is offered, while 1 million still gets the plain 100.
  const struct {
    double record;
    const char* shown;
    double paid;
  } offers[] = {{1e6, "+100", 100}, {5.23e6, "+523K", 523000}};
  for (const auto& offer : offers) {
    MiniGamePrefs::SetPeakMoney(offer.record);
    Visit();
    WatchedAds::Offer();
    const double before = Coins();
    // Nobody has this much, so the spending fails, and that is what brings up the offer.
    EXPECT_FALSE(rewards.wallet->coins->TrySpend(1e9));
    ASSERT_TRUE(rewards.offer->isShow);
    EXPECT_EQ(rewards.offer->m_amountText->GetText(), offer.shown);
    scene.Run(1.1f);
    Tap(rewards.offer->m_acceptButton);
    EXPECT_FALSE(rewards.offer->isShow);
    EXPECT_NEAR(Coins() - before, offer.paid, 1);
  }
}

TEST_F(GameWithRewards, WhatHappensDuringAnAdvertisementChangesNothingAboutItsReward) {
  Visit();
  WatchedAds& ads = WatchedAds::Offer();
  // Advertisements now stay open until end() is called, which lets the test do things in between.
  ads.atOnce = false;
  EXPECT_FALSE(rewards.wallet->coins->TrySpend(1e9));
  Tap(rewards.offer->m_acceptButton);
  CloseWith(*rewards.offer);
  scene.Run(1.1f);
  EXPECT_FALSE(rewards.wallet->gems->TrySpend(20));  // offers gems instead
  // The offer shows gems by now, but the advertisement was begun for coins. The reward is
  // therefore fixed at the start: 7 + 100 coins and no gems.
  ads.end();
  EXPECT_EQ(Coins(), 107);
  EXPECT_EQ(Gems(), 0);

  Tap(rewards.wheelButton);
  Tap(rewards.wheel->m_freeSpin);
  Tap(rewards.wheel->m_spin);
  scene.Run(1);
  EXPECT_EQ(CollectionDataManager::GetSpinsLeft(), 0);
  ads.end();
  EXPECT_EQ(CollectionDataManager::GetSpinsLeft(), 1) << "it turns already: this spin is kept";
}

TEST_F(GameWithRewards, GiftsAreNoticedAfterTheScreenWasHidden) {
  // A text shorter than the number of gifts is accepted; here only the first is marked as
  // received.
  MiniGamePrefs::SetTimedRewardStates("2");
  MiniGamePrefs::SetTimedRewardSeconds(3560 + Played());
  Visit();
  Object& buttons = *rewards.giftsButton->object().Parent();
  buttons.SetActive(false);
  scene.Run(20);
  buttons.SetActive(true);
  EXPECT_FALSE(Notices());
  // 40 s were played before, 20 while the buttons were hidden and 91 now, which makes 151 of the
  // 150 needed. Without the hidden time it would be 131, and no notice would come.
  scene.Run(91);
  EXPECT_TRUE(Notices());
}

TEST_F(GameWithRewards, WithoutAdvertisementsNothingIsPromised) {
  Visit();
  EXPECT_FALSE(rewards.wallet->gems->TrySpend(20));
  ASSERT_TRUE(rewards.offer->isShow);
  Tap(rewards.offer->m_acceptButton);  // offline: there are none to be had
  EXPECT_TRUE(rewards.offer->isShow);
  EXPECT_EQ(Gems(), 0);

  // With this switched off, neither the offer nor the free spin may appear.
  GamePrefs::SetRewardButtonOn(false);
  Visit();
  EXPECT_FALSE(rewards.wallet->gems->TrySpend(20));
  EXPECT_FALSE(rewards.offer->isShow);
  Tap(rewards.wheelButton);
  scene.Frames(2);
  EXPECT_FALSE(rewards.wheel->m_freeSpin->object().Active());
}

TEST_F(GameWithRewards, EveryDayAwayAddsASpin) {
  const Date first(2026, 3, 1, 22);
  // The visits build on each other, so their order matters. A full 24 hours count and not the
  // calendar day: 23 hours later it is March 2nd, yet no spin is added. Long gaps add five at
  // most, as from day -397 to day 100, where 3 becomes 8. Going back takes spins away by the same
  // measure, but never below zero.
  const struct {
    Date now;
    int spins;
  } visits[] = {{first, 1},
                {first.Plus(23 * 3600), 1},
                {first.Plus(25 * 3600), 2},
                {first.Plus(25 * 3600 + 60), 2},
                {first.Plus(49 * 3600), 3},
                {first.Plus(20 * 3600), 2},  // the clock was put back: what it had given is taken again
                {first.PlusDays(-400), 0},
                {first.PlusDays(-397), 3},
                {first.PlusDays(100), 8},
                {first.PlusDays(3750), 13},
                {first.PlusDays(100), 8}};
  for (const auto& visit : visits) {
    // Set before the visit, because the days away are counted when the game opens.
    Date::SetNow(visit.now);
    Visit();
    EXPECT_EQ(CollectionDataManager::GetSpinsLeft(), visit.spins) << visit.now.ToText();
  }
}

}  // namespace
