#include "characters/moving/G67_CharacterSpeed.h"
#include "characters/player/PlayerView.h"
#include "core/ads/WatchedAds.h"
#include "gameplay/escapes/EscapePlay.h"
#include "gameplay/screen/Kestrin_RevivePopup.h"
#include "games/money_run/G67_DollarsManager.h"
#include "games/money_run/G67_Rebirth.h"
#include "games/money_run/bridge/Bridge.h"
#include "games/money_run/bridge/G67_HidePlace.h"
#include "games/money_run/giants/G67_Enemy.h"
#include "games/money_run/runners/G67_CharacterHeal.h"
#include "ui/UIController.h"
#include "ui/popups/BasePopup.h"

namespace {

// Somebody who looks ahead, runs when the way is free, and onto a balcony when it isn't.
class VaultPlay : public EscapePlay {
 protected:
  static G67_CharacterHeal& Health() { return *G67_CharacterHeal::Instance; }
  static G67_DollarsManager& Purse() { return *G67_DollarsManager::Instance; }
  static Vec3 Start() { return G67_World::Instance->CurrentMap().start->Position(); }

  // The giant that will be here first, if he had to hide by now.
  static const G67_Enemy* Danger() {
    constexpr float kNeeds = 4;  // seconds
    for (const G67_Enemy* giant : FindAllInScene<G67_Enemy>()) {
      const float ahead = giant->Position().z - Me().Position().z;
      if (ahead > -2 && ahead < kNeeds * (giant->_data.speed + 6)) return giant;
    }
    return nullptr;
  }
  // What he steers is meant along the bridge, however his view turns.
  void Steer(Vec3 to, float near = 0.6f) {
    const Vec3 way = Flat(to - Me().Position());
    const float dead = Length(way) < near ? kInfinity : 0.35f * std::max(std::abs(way.x), std::abs(way.z));
    Hold(Key::D, way.x > dead);
    Hold(Key::A, way.x < -dead);
    Hold(Key::W, way.z > dead);
    Hold(Key::S, way.z < -dead);
    Hold(Key::Space, false);
  }
  // One frame on the bridge.
  void Run() {
    if (IsDead()) return LetGo();
    if (auto* offer = BasePopup::FindOpen()) offer->Hide();  // one balcony leads to the gallery
    const Vec3 here = Me().Position();
    if (here.z > Start().z - 2 && Me().StableOnGround() && Danger())
      Hide();
    else
      Steer({Start().x, 0, here.z + 10});
    if (m_jumps && Me().Ground().onLedge) Hold(Key::Space, true);
  }
  void Hide() {
    const auto places = FindAllInScene<G67_HidePlace>();
    const auto& place = **std::ranges::min_element(
        places, {}, [](const G67_HidePlace* one) { return Distance(one->Position(), Me().Position()); });
    const Vec3 spot = place.Position();
    const bool isBeside = std::abs(Me().Position().z - spot.z) < 1.2f;
    Steer(isBeside ? spot : spot + place.transform().Forward() * 3.5f, 0.5f);
  }
  bool RunUntil(float seconds, const std::function<bool()>& holds) {
    return Until(seconds, holds, [this] { Run(); });
  }
  // Into the way of every giant, until one was too much for him.
  bool DieOnTheBridge() {
    return Until(
        200, [] { return Health().GetHealth() == 0; },  // he may also be thrown into a gap
        [this] {
          if (auto* offer = BasePopup::FindOpen()) offer->Hide();
          Walk({Start().x, 0, Start().z + 30});
        });
  }
  bool Finish(float seconds) {
    const int cups = Purse().Cups();
    return RunUntil(seconds, [cups] { return Purse().Cups() > cups; });
  }

  bool m_jumps = true;
};

TEST_F(VaultPlay, HidesDiesIsRevivedFallsAndWins) {
  EnterFromHome("Money Run", "money_run");
  WatchedAds::Offer();
  scene.Run(1);

  // From a balcony he sees one pass.
  const auto passes = [] {
    const G67_Enemy* giant = Danger();
    return giant && std::abs(giant->Position().z - Me().Position().z) < 1 &&
           std::abs(Me().Position().x) > money_run::kHalfWidth;
  };
  ASSERT_TRUE(RunUntil(60, passes));
  const auto health = Health().GetHealth();  // an earlier one may have met him
  scene.Run(1);
  EXPECT_EQ(Health().GetHealth(), health);

  // Revived where he fell, with all his health; the next time he has had enough.
  ASSERT_TRUE(DieOnTheBridge());
  scene.Run(1.5f);
  const Vec3 fell = Me().Position();
  ASSERT_TRUE(UIController::GetElement<Kestrin_RevivePopup>()->isShow);
  Do("tap Revive");
  scene.Run(0.5f);
  EXPECT_FALSE(IsDead());
  EXPECT_LT(FlatDistance(Me().Position(), fell), 1);
  EXPECT_EQ(Health().GetHealth(), 100);
  ASSERT_TRUE(DieOnTheBridge());
  scene.Run(1.5f);
  Do("tap No thanks");
  scene.Run(0.5f);
  EXPECT_FALSE(IsDead());
  EXPECT_LT(FlatDistance(Me().Position(), money_run::kStart), 2);

  // Who doesn't jump falls, and keeps what health he has.
  Health().SetMaxHealth(3000);
  Health().ChangeHealth(-17);
  const auto fallen = [] { return Me().Position().y < -3; };
  m_jumps = false;
  ASSERT_TRUE(RunUntil(90, fallen));
  m_jumps = true;
  ASSERT_TRUE(Until(5, [] { return IsDead(); }));
  ASSERT_TRUE(Until(5, [] { return !IsDead(); }));
  scene.Run(1);
  EXPECT_LT(FlatDistance(Me().Position(), money_run::kStart), 3);
  EXPECT_EQ(Health().GetHealth(), 2983);

  const int64_t before = Purse().Dollars();
  const double began = Time::Now();
  ASSERT_TRUE(Finish(120));
  EXPECT_LT(Time::Now() - began, 90);
  EXPECT_GE(Purse().Dollars(), before + 600);
  scene.Run(0.5f);
  EXPECT_LT(FlatDistance(Me().Position(), money_run::kBack), 2);
}

// However fast he is, and wherever he waits.
TEST_F(VaultPlay, NoGlovePushesTheViewOntoHisHead) {
  EnterFromHome("Money Run", "money_run");
  Health().SetMaxHealth(100000);
  float nearest = kInfinity;
  const auto watch = [&](float seconds, const std::function<bool()>& holds, const std::function<void()>& play) {
    return Until(seconds, holds, [&] {
      play();
      nearest = std::min(nearest, PlayerView::Instance->ShownDistance());
    });
  };
  for (const float aside : {-4.3f, 0.0f, 3.1f}) {
    Me().SetPosition({aside, 0, 45});  // the gloves are at 42, and his view at 39
    scene.Run(0.5f);
    watch(
        4, [] { return false; }, [] {});
  }
  for (const int speed : {20, 67}) {
    G67_CharacterSpeed::Instance->SetSpeed(speed);
    Me().SetPosition({1.3f, 0, 20});
    scene.Run(0.5f);
    EXPECT_TRUE(watch(
        60, [] { return Me().Position().z > 180; }, [this] { Run(); }))
        << speed;
  }
  EXPECT_GT(nearest, 6);
}

// He sees the giant come, with a thumb that rests on "up".
TEST_F(VaultPlay, OnABalconyHisViewTurnsToTheBridge) {
  EnterFromHome("Money Run", "money_run");
  PlayerView& view = *PlayerView::Instance;
  for (const float side : {-1.0f, 1.0f}) {
    const float middle = side * (money_run::kHalfWidth + money_run::kBalconyDeep / 2);
    const float z = side < 0 ? 36.0f : 48.0f;
    Me().SetPosition({middle, 0, z - 2});
    scene.Run(1);
    EXPECT_NEAR(view.m_yaw, -25 * side, 0.1f);
    Hold(Key::W, true);
    scene.Run(0.5f);
    EXPECT_GT(Me().Position().z, z);
    EXPECT_NEAR(Me().Position().x, middle, 0.2f);
    Hold(Key::W, false);
    ASSERT_TRUE(Go({side * 4, 0, z}));
    scene.Run(1);
    EXPECT_NEAR(view.m_yaw, 0, 0.1f);

    // His thumb slips a little, or he looks about.
    Me().SetPosition({middle, 0, z});
    scene.Run(1);
    Do("drag 0.3 0.5 0.7 -> +0.04 +0", 0.4f);
    Me().SetPosition({0, 0, z});
    scene.Run(1);
    EXPECT_NEAR(view.m_yaw, 5, 4) << "straight ahead again, or he would run into the railing";
    view.m_yaw = 0;
    Me().SetPosition({middle, 0, z});
    scene.Run(1);
    Do("drag 0.3 0.5 0.7 -> +0.1 +0", 0.4f);
    const float his = view.m_yaw;
    EXPECT_GT(std::abs(his + 25 * side), 5);
    scene.Run(1);
    EXPECT_EQ(view.m_yaw, his);
    Me().SetPosition({0, 0, z});
    scene.Run(1);
    EXPECT_EQ(view.m_yaw, his) << "he has it as he likes";
    view.m_yaw = 0;
  }
}

// Two rebirths are a gift of the test.
TEST_F(VaultPlay, RunsOverTheSecondBridgeAndComesBackToAllOfIt) {
  EnterFromHome("Money Run", "money_run");
  scene.Run(1);
  const auto ask = [this] {
    ASSERT_TRUE(Until(
        15, [] { return BasePopup::FindOpen(); }, [this] { Walk(Start() + money_run::kWorldPanel); }));
    scene.Run(0.5f);
    Do("tap Winter bridge");
    scene.Run(1);
  };
  ask();
  EXPECT_EQ(G67_World::Instance->GetCurrentMap(), 1) << "it isn't open yet";
  Do("tap G67_WorldUI/Close");
  ASSERT_TRUE(Go(money_run::kBack));
  G67_Rebirth::Instance->SetRebirthCount(2);
  G67_Rebirth::Instance->SetMultiplier(1.5f);
  G67_Rebirth::Instance->SetRebirthCost(27377);
  Health().SetMaxHealth(5000);
  G67_CharacterSpeed::Instance->SetSpeed(37);
  ask();
  EXPECT_EQ(G67_World::Instance->GetCurrentMap(), 2);
  EXPECT_LT(FlatDistance(Me().Position(), Start() + money_run::kStart), 2);

  const int64_t before = Purse().Dollars();
  ASSERT_TRUE(Finish(120));
  EXPECT_GE(Purse().Dollars(), before + 2700) << "1.5 x 600 x 3";
  scene.Run(0.5f);
  EXPECT_LT(FlatDistance(Me().Position(), Start() + money_run::kStart), 2);

  const int64_t left = Purse().Dollars();
  LeaveForHome();
  EnterFromHome("Money Run", "money_run");
  scene.Run(1);
  EXPECT_EQ(Purse().Dollars(), left);
  EXPECT_EQ(Purse().Cups(), 1);
  EXPECT_EQ(G67_Rebirth::Instance->GetRebirthCount(), 2);
  EXPECT_EQ(Health().GetMaxHealth(), 5000);
  EXPECT_EQ(G67_CharacterSpeed::Instance->GetCurrentSpeed(), 37);
}

}  // namespace
