/*
 * Checks the home screen against the list of games in kMiniGames: the cards and their order, the
 * rise in player numbers at noon, the settings, and touches on the scrolling list. HomeScreen
 * loads the scene and keeps its UIHome, and its tests raise button events or call methods
 * directly. The PlayTest cases go through Do, with drags and taps, so that scrolling and choosing
 * compete for the same touch. What came of a click is read from HomeUIController's toasts and
 * loading cover.
 */
#include "core/GlobalGameSettings.h"
#include "core/PlayTest.h"
#include "core/SettingPopup.h"
#include "core/home/SO_MiniGameData.h"
#include "core/home/UIHome.h"
#include "engine/interface/ScrollView.h"
#include "engine/time/Date.h"

namespace {

class HomeScreen : public AppTest {
 protected:
  HomeScreen() {
    Scenes::Load("home");
    scene.Frames(3);
    home = FindAllInScene<UIHome>().at(0);
  }
  // Takes a game's id as its place in miniGameButtons, so ids have to match the order of the
  // cards; at() throws for one outside.
  MiniGameButton& Card(int id) const { return *home->miniGameButtons.at(static_cast<std::size_t>(id)); }
  // Reads the first notice alone, and gives an empty text while it is hidden, so an old message
  // isn't taken for a new one.
  std::string Toast() const {
    const UINotify& toasts = *HomeUIController::Instance->uiNotify;
    return toasts.notifies[0]->Active() ? toasts.txtNotifies[0]->GetText() : "";
  }

  UIHome* home;
};

TEST_F(HomeScreen, HasACardForEachGame) {
  ASSERT_EQ(home->miniGameButtons.size(), kMiniGames->miniGameList.size());
  for (const MiniGameData& game : kMiniGames->miniGameList) {
    const MiniGameButton& card = Card(game.id);
    EXPECT_EQ(card.gameNameText->GetText(), game.name);
    EXPECT_EQ(card.comingSoon->Active(), game.isLocked) << game.name;
    EXPECT_EQ(card.countOnlineText->object().Active(), !game.isLocked) << game.name;
    EXPECT_EQ(card.mostPlayer->Active(), !game.isLocked && game.id < 3) << game.name;
    EXPECT_EQ(card.newGame->Active(), !game.isLocked && (game.id == 3 || game.id == 4)) << game.name;
  }
}

TEST_F(HomeScreen, WhatCanBePlayedComesFirst) {
  std::vector<std::pair<bool, int>> cards;
  for (const Ref<MiniGameButton>& card : home->miniGameButtons)
    cards.emplace_back(card->IsLocked(), card->object().SiblingIndex());
  // Sorted by lock first, open cards lead, and their places must then rise by themselves. Open at
  // 0, locked at 1, open at 2 would give 0, 2, 1 and fail.
  std::ranges::sort(cards);
  EXPECT_TRUE(std::ranges::is_sorted(cards, {}, &std::pair<bool, int>::second));
  EXPECT_EQ(Card(0).object().SiblingIndex(), 0);
}

TEST_F(HomeScreen, ALockedGameOnlySaysSo) {
  // A copy is locked, so the shared list stays as it was for other tests.
  MiniGameData game = *kMiniGames->FindById(3);
  game.isLocked = true;
  Card(3).Init(game);
  Card(3).buttonMiniGame->OnClick.Raise();
  EXPECT_EQ(Toast(), "Coming soon!");
  EXPECT_FALSE(HomeUIController::Instance->uiLoading->Showing());
}

TEST_F(HomeScreen, TwiceAsManyPlayAtNoon) {
  MiniGameButton& card = Card(6);
  const auto range = [&](int hour) {
    Date::SetNow({2026, 1, 30, hour, 59});
    std::pair<int, int> all(1'000'000, 0);
    // Counts are drawn at random; 300 draws are enough to come within 100 of both ends.
    for (int i = 0; i < 300; ++i) {
      card.RefreshOnlineCount();
      const int count = ParseInt(Split(card.countOnlineText->GetText(), ' ')[0]).value();
      all = {std::min(all.first, count), std::max(all.second, count)};
    }
    return all;
  };
  const auto [fewest, most] = range(10);
  EXPECT_TRUE(fewest >= 500 && fewest < 600 && most > 2400 && most < 2500);
  const auto [fewestAtNoon, mostAtNoon] = range(12);
  // Twice 500 to 2499 is 1000 to 4998, which is where the upper limit comes from.
  EXPECT_TRUE(fewestAtNoon >= 1000 && fewestAtNoon < 1200 && mostAtNoon > 4800 && mostAtNoon <= 4998);
}

TEST_F(HomeScreen, SettingsAreKeptAtOnce) {
  home->buttonSetting->OnClick.Raise();
  SettingPopup& settings = *HomeUIController::Instance->settingPopup;
  ASSERT_TRUE(settings.isShow);
  const auto toggleAll = [&] {
    settings.ToggleMusic();
    settings.ToggleSound();
    settings.ToggleVibration();
  };
  toggleAll();
  EXPECT_FALSE(GamePrefs::IsMusicOn() || GamePrefs::IsSoundOn() || GamePrefs::IsVibrationOn());
  toggleAll();
  EXPECT_TRUE(GamePrefs::IsMusicOn() && GamePrefs::IsSoundOn() && GamePrefs::IsVibrationOn());
  Slider& slider = *settings.object().FindBelow<Slider>();
  EXPECT_NEAR(slider.Value(), 0.2143f, 0.001f) << "the usual speed";
  slider.SetValue(1);
  EXPECT_FLOAT_EQ(GamePrefs::GetCameraSensitivity(), settings.maxSpeed);
  GlobalGameSettings::SetCameraSensitivity(0.025f);
}

// Who has thrown the list catches it again.
TEST_F(PlayTest, ATouchStopsTheListOfGamesAndChoosesNone) {
  const UILoading& cover = *HomeUIController::Instance->uiLoading;
  const ScrollView& list = *FindInScene<UIHome>()->object().FindBelow<ScrollView>();
  for (const Vec2 at : {Vec2(0.2f, 0.25f), Vec2(0.5f, 0.4f), Vec2(0.8f, 0.1f)}) {
    Do("drag 0.15 0.5 0.2 -> +0 +0.2", 0.2f);
    const float before = list.Position();
    scene.Frames(3);
    // Without a glide the tap would have nothing to stop, and the rest would prove nothing.
    ASSERT_LT(list.Position(), before) << "it glides on";
    Do(fmt::format("tap {} {}", at.x, at.y));
    const float stopped = list.Position();
    scene.Run(1);
    EXPECT_NEAR(list.Position(), stopped, 0.002f);
    EXPECT_FALSE(cover.Showing()) << at.x;
  }
  Do("tap 0.5 0.3");
  EXPECT_TRUE(cover.Showing()) << "a list at rest is there to choose from";
}

TEST_F(PlayTest, WhoComesHomeFindsTheCardWhereHeLeftIt) {
  EnterFromHome("Prison Dig", "prison_dig");
  LeaveForHome();
  Do("tap Prison Dig");
  EXPECT_TRUE(HomeUIController::Instance->uiLoading->Showing());
}

}  // namespace
