/*
 * Tries small widgets: a bar that turns points into levels, a runner whose speed follows them, a
 * cap he types in, buttons for bonuses and skins, a rolling ball and a chain of sounds. The
 * Widgets fixture leaves building the game scene to the test, which calls Visit and then runs
 * frames so that the components begin and load their saves. A second Visit shows what was kept.
 * The PlaceWidgets tests need no saves and use a bare TestScene.
 */
#include "collections/MoneySaveBinder.h"
#include "collections/widgets/BallFallRollLoop.h"
#include "collections/widgets/MoneyLevelCondition.h"
#include "collections/widgets/OnOffToggle.h"
#include "collections/widgets/SkinPopupButton.h"
#include "collections/widgets/SpeedByMoneyLevel.h"
#include "collections/widgets/SpeedCapInput.h"
#include "collections/widgets/VideoStatBonus.h"
#include "collections/widgets/WorldSoundSequence.h"
#include "core/AppTest.h"
#include "core/ads/WatchedAds.h"
#include "core/saves/MiniGamePrefs.h"
#include "engine/interface/Canvas.h"

namespace {

// Money that fills levels, and a runner who gets faster with them.
class Widgets : public AppTest {
 protected:
  Widgets() {
    PersistentAppRoot::Ensure();
    scene.Frames();
  }

  // Runs no frame itself, so a test can still act between building and beginning. Like the scene,
  // the Refs are replaced on each call.
  void Visit() {
    Scene::Replace(std::make_unique<Scene>("game"));
    WatchedAds::Offer();
    const Building building;
    points = Add<MoneyController>("points");
    points->With<MoneySaveBinder>().m_coinMoney = points;
    Object& runner = AddObject("runner");
    runner.With<PlinthNormalMovementState>();
    speed = runner.With<G67_CharacterSpeed>();
    Add<Canvas>("screen", {}, [this] {
      bar = Add<MoneyLevelBar>("level");
      bar->m_moneyController = points;
      cap = Add<SpeedCapInput>("cap");
      cap->m_speed = speed;
    });
    auto& faster = runner.With<SpeedByMoneyLevel>();
    faster.m_fillMoney = bar;
    faster.m_speedControl = speed;
  }
  // Returns what the field shows after confirming, which is the widget's answer: the number it
  // accepted, Max, or the text as it was typed.
  std::string SetCap(const std::string& wanted) {
    cap->m_inputField->SetText(wanted);
    cap->m_confirm->OnClick.Raise();
    return cap->m_inputField->GetText();
  }

  Ref<MoneyController> points;
  Ref<G67_CharacterSpeed> speed;
  Ref<MoneyLevelBar> bar;
  Ref<SpeedCapInput> cap;
};

TEST_F(Widgets, MoneyBecomesLevelsAndBothAreKept) {
  Visit();
  scene.Frames();
  auto& condition = Add<MoneyLevelCondition>("condition");
  condition.m_moneyAddon = bar;
  condition.m_targetValue = 2;
  int reached = 0, told = 0;
  condition.ConditionTriggered.Add([&told] { ++told; });
  condition.Init();
  bar->LevelReached.Add([&reached](int) { ++reached; });
  points->AddMoney(100);
  EXPECT_EQ(bar->m_currentLevel, 0) << "a full bar isn't one that runs over";
  // Makes 350 in all. The first level takes 100 and the second 200, which leaves 50 towards the
  // next 400. Both levels are gained in one step, so LevelReached is raised once, not twice.
  points->AddMoney(250);
  EXPECT_EQ(bar->m_currentLevel, 2);
  EXPECT_EQ(points->m_totalMoney, 50);
  EXPECT_EQ(bar->m_currentMax, 400);
  EXPECT_EQ(reached, 1);
  EXPECT_EQ(told, 1);
  EXPECT_EQ(speed->GetCurrentSpeed(), 24);
  condition.Reset();
  Visit();
  scene.Frames();
  EXPECT_EQ(bar->m_currentLevel, 2);
  EXPECT_EQ(points->m_totalMoney, 50);
  EXPECT_EQ(speed->GetCurrentSpeed(), 24);
}

TEST_F(Widgets, WhatIsEarnedWhileASceneWakesIsAddedToWhatThereWas) {
  // The 40 are in the saves before the scene exists. Loading them must add to the 7 earned
  // meanwhile: a load that overwrites would give 40, and a save that comes too early 7.
  MiniGamePrefs::SetCoins(40);
  Visit();
  points->AddMoney(7);  // before anything has begun
  scene.Frames();
  EXPECT_EQ(MiniGamePrefs::GetCoins("0"), 47);
}

TEST_F(Widgets, ThePlayerMayGoSlower) {
  Visit();
  scene.Frames();
  // 33 is his full speed here. A cap of 5 is lifted to the least allowed, 10, while 34 is more
  // than he can run and so counts as no cap.
  speed->SetSpeed(33);
  EXPECT_EQ(SetCap("5"), "10");
  EXPECT_EQ(SetCap("21"), "21");
  // Not a number: the text is left in the field, and he runs at his full 33 rather than at the 21
  // confirmed before.
  EXPECT_EQ(SetCap("fast"), "fast");
  EXPECT_EQ(speed->GetCurrentSpeed(), 33);
  EXPECT_EQ(SetCap("34"), "Max");
  SetCap("21");
  // A new speed drops the cap of 21, and the field has to say so.
  speed->SetSpeed(35);
  EXPECT_EQ(cap->m_inputField->GetText(), "Max");
}

TEST_F(Widgets, AnAdvertisementMultipliesAStatForAWhile) {
  Visit();
  auto& stat = Add<PlinthStat>("stat");
  stat.SetBase(3);
  Ref<Button> tap;
  Add<Canvas>("more", {}, [&] {
    auto& lends = Add<CooldownButton>("bonus");
    lends.m_time = 4;
    tap = lends.m_button;
    auto& bonus = lends.With<VideoStatBonus>();
    bonus.m_btn = lends;
    bonus.m_videoStat = stat;
    // Despite its name this is a factor: 3 * 2.5 = 7.5. It holds for the 4 seconds of the button
    // and is gone at 4.1.
    bonus.m_add = 2.5f;
  });
  scene.Frames();
  tap->OnClick.Raise();
  EXPECT_DOUBLE_EQ(stat.Value(), 7.5);
  scene.Run(4.1f);
  EXPECT_NEAR(stat.Value(), 3, 1e-9);
}

TEST_F(Widgets, AButtonOpensTheSkins) {
  auto& button = Add<ButtonEffectLogic>("skins", {});
  button.With<SkinPopupButton>();
  EXPECT_FALSE(HomeUIController::Instance->skinPopup->isShow);
  button.OnClick.Raise();
  EXPECT_TRUE(HomeUIController::Instance->skinPopup->isShow);
}

TEST(PlaceWidgets, ABallFallsAndRollsAgainAndAgainFromWhereItBegan) {
  TestScene scene;
  // Built in a lambda so that the Building scope ends only after the ball has been set as the
  // target, and before any time runs.
  auto& loop = []() -> BallFallRollLoop& {
    const Building building;
    auto& ramp = Add<BallFallRollLoop>("ramp", {.at = {0, 3, 0}});
    const Inside inside(ramp);
    ramp.m_targetTransform = AddObject("ball").transform();
    return ramp;
  }();
  const Transform& ball = *loop.m_targetTransform;
  scene.Run(0.65f);
  EXPECT_NEAR(ball.Position().y, 0.5f, 0.01f);
  scene.Run(1.4f);
  EXPECT_NEAR(ball.Position().z, 5.8f, 0.3f);
  loop.object().SetActive(false);
  loop.object().SetActive(true);
  // Switching off and on starts the loop over. 3.2 seconds make a full round and 0.65 more the
  // next fall, so the ball is low again but still near its start, not at the 5.8 it had rolled to.
  scene.Run(3.2f + 0.65f);
  EXPECT_NEAR(ball.Position().y, 0.5f, 0.1f);
  EXPECT_LT(ball.Position().z, 1);
}

TEST(PlaceWidgets, SoundsFollowEachOtherAlsoAfterAPause) {
  TestScene scene;
  auto& source = Add<AudioSource>("source");
  auto& sounds = Add<WorldSoundSequence>("sounds", {});
  // Switched off while its lists are filled, so that it begins with both entries in place.
  sounds.object().SetActive(false);
  sounds.m_audios.emplace_back(source);
  // The first entry is heard for 2 seconds, the second has no audio and mutes for 1, then the list
  // starts over. So it is heard at 0.5, muted at 2.5 and heard again at 3.5. The second pass
  // checks that a pause leads back to the beginning.
  sounds.m_sounds = {{.m_timeDelay = 2, .m_audio = "wind", .m_loop = true}, {.m_timeDelay = 1}};
  for (int time = 0; time < 2; ++time) {
    sounds.object().SetActive(true);
    scene.Run(0.5f);
    EXPECT_TRUE(source.Playing());
    EXPECT_FALSE(source.Muted());
    scene.Run(2);
    EXPECT_TRUE(source.Muted());
    scene.Run(1);
    EXPECT_FALSE(source.Muted());
    sounds.object().SetActive(false);
  }
}

TEST(PlaceWidgets, AToggleShowsOneOfTwo) {
  TestScene scene;
  auto& toggle = Add<OnOffToggle>("toggle");
  toggle.m_offObj = AddObject("off");
  toggle.m_onObj = AddObject("on");
  toggle.SetOn(true);
  EXPECT_TRUE(toggle.m_onObj->Active() && !toggle.m_offObj->Active());
}

}  // namespace
