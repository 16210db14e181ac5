/*
 * Plays one long visit with taps and steps, once for each of two races. He trains, runs to the cup
 * while hiding on ramps from the floods, dies in a later one, hatches a pet, buys and enters the
 * second room, and goes home and back to see that it was all kept. The parts build on each other:
 * speed, cups and coins carry over from one to the next, so their order matters.
 */
#include "FloorGame.h"
#include "collections/eggs/HatchEggPopup.h"
#include "collections/zones/TeleportPopupZone.h"
#include "games/floor_race/Floor_TeleportPopup.h"
#include "ui/UIController.h"

namespace {

// Plays with fingers and keys.
class FloorPlay : public FloorGame, public testing::WithParamInterface<std::pair<const char*, const char*>> {
 protected:
  FloorPlay() { BeginAtHome(); }

  static bool Shows(const char* name) {
    return std::ranges::any_of(FindAllInScene<Rect>(),
                               [name](auto* element) { return element->object().Name() == name; });
  }
  void EnterFromHome(const char* name) {
    ChooseAtHome(name);
    // The manager's instance shows that the scene is there; only then can the members be fetched
    // anew.
    ASSERT_TRUE(Until(10, [] { return BaseFloorGameManager::Instance.Get(); }));
    scene.Run(1);
    LookAround();
    ads = WatchedAds::Offer();
  }
  bool GoTo(Vec3 to, float near = 1, float seconds = 60) {
    const bool there = Until(seconds, [&] { return Walk(to, near); });
    // Lets go even when the time ran out, or he would walk on.
    LetGo();
    return there;
  }
  // Past the furniture, and up a ramp whenever he is warned.
  void RunToTheCup() {
    for (float x = 4; x <= track::kCup; x += 8) {
      ASSERT_TRUE(GoTo({x, 0, x < 16 ? 0 : track::LaneAt(x)}, 2.5f)) << x;
      if (floor->IsFloorSafe()) continue;
      // Rounds x to the nearest piece; the first stands one spacing in, hence the 1 taken off.
      // Closer than half a spacing gives 0 - 1 = -1, which the clamp turns into piece 0.
      const int piece = std::clamp(static_cast<int>(x / track::kSpacing + 0.5f) - 1, 0, track::kPieces - 1);
      const Vec3 top = track::PieceAt(piece);
      // The foot on the side he is on: with x short of the top it lies kFoot + 1 before it.
      const Vec3 foot = top + kRight * ((x < top.x ? -1 : 1) * (track::kFoot + 1));
      // Along his own line first, then across to the foot, and only then up, so that he meets the
      // ramp at its foot and not from the side.
      ASSERT_TRUE(GoTo({foot.x, 0, motor->Position().z}) && GoTo(foot) && GoTo(top));
      EXPECT_GT(motor->Position().y, track::kTop - 0.3f);
      ASSERT_TRUE(Until(40, [this] { return floor->IsFloorSafe(); }));
      EXPECT_EQ(training->Health(), BaseFloor_CharacterTraining::kFullHealth);
      ++m_escapes;
      // Down on the side towards the cup, whichever side he came up.
      ASSERT_TRUE(GoTo(top + kRight * (track::kFoot + 1)));
    }
  }

  int m_escapes = 0;
};

TEST_P(FloorPlay, FromTheFirstTrainingToTheSecondRoomAndHome) {
  EnterFromHome(GetParam().first);
  // An ASSERT in a helper ends only the helper, so the test has to stop by itself.
  if (HasFatalFailure()) return;
  EXPECT_EQ(player->MoveSpeed(), 6);
  Do("tap Train");
  ASSERT_TRUE(Until(40, [this] { return progress->TrainingLevel() >= 2; }));
  Do("tap Train");
  EXPECT_FALSE(player->IsTraining());
  EXPECT_EQ(player->MoveSpeed(), 10);

  // He sets off right before a flood, and hides from it.
  ASSERT_TRUE(Until(60, [this] { return floor->IsFloorSafe(); }));
  RunToTheCup();
  EXPECT_GE(m_escapes, 1);
  EXPECT_EQ(wallet->cups->m_totalMoney, 1);
  EXPECT_GE(wallet->coins->m_totalMoney, 200) << "most lie on his way";
  // Not GoTo: the portal takes him to the start, so he may never count as having reached it.
  ASSERT_TRUE(Until(20, [this] {
    Walk({track::kPortal, 0, 0});
    return IsAtStart();
  }));
  LetGo();

  // He doesn't care about the next ones.
  ASSERT_TRUE(GoTo({4, 0, 0}) && GoTo({60, 0, 0}));
  ASSERT_TRUE(Until(200, [this] { return player->IsDead(); }));
  scene.Run(2.8f);
  Do("key escape");
  scene.Run(0.5f);
  EXPECT_TRUE(IsAtStart());
  EXPECT_FALSE(player->IsDead());

  auto& hatching = *UIController::GetElement<HatchEggPopup>();
  const Vec3 nest = FindInScene<HatchEggZone>()->Position();
  ASSERT_TRUE(Until(10, [&] {
    Walk(nest, 0.2f);
    return hatching.isShow;
  }));
  LetGo();
  scene.Run(0.6f);
  Do("tap Hatch");
  ASSERT_TRUE(Until(8, [] { return Shows("Done"); }));
  Do("tap Done");
  scene.Run(1);
  Do("tap HatchEggPopup/Close");
  EXPECT_EQ(UIController::GetElement<InventoryListDisplayPopup>()->Pets().size(), 1u);
  const float before = progress->TrainedSpeed();
  training->AddSpeedPoints(100);
  EXPECT_GT(progress->TrainedSpeed(), before + 100) << "the pet helps";

  const auto& marker = *FindInScene<TeleportPopupZone>()->m_marker;
  EXPECT_FALSE(marker.Active());
  // One cup from the run and these make 21; the room costs 20, which leaves the 1 checked below.
  wallet->cups->AddMoney(20);
  scene.Frames();
  EXPECT_FALSE(marker.Active()) << "he could pay for another room, but would creep there";
  progress->SetTrainingLevel(10);
  scene.Frames();
  EXPECT_TRUE(marker.Active());
  auto& rooms = *UIController::GetElement<Floor_TeleportPopup>();
  const Vec3 door = FindInScene<TeleportPopupZone>()->Position();
  ASSERT_TRUE(GoTo(door + Vec3(8, 0, 0)));
  ASSERT_TRUE(Until(10, [&] {
    Walk(door, 0.2f);
    return rooms.isShow;
  }));
  LetGo();
  scene.Run(0.6f);
  const std::string second = fmt::format("tap {}", GetParam().second);
  // The first tap pays, the second one moves him.
  Do(second);
  EXPECT_EQ(wallet->cups->m_totalMoney, 1);
  EXPECT_EQ(progress->CurrentMap(), 0) << "opened, but he is still here";
  EXPECT_FALSE(marker.Active());
  Do(second);
  EXPECT_EQ(progress->CurrentMap(), 1);
  EXPECT_FALSE(rooms.isShow);
  scene.Run(0.5f);

  const double coins = wallet->coins->m_totalMoney;
  ASSERT_TRUE(GoTo(track::kStart));
  for (float x = 4; x < 60; x += 8) ASSERT_TRUE(GoTo({x, 0, x < 16 ? 0 : track::LaneAt(x)}, 1.5f));
  EXPECT_GE(wallet->coins->m_totalMoney, coins + 3 * 25);

  const float speed = progress->TrainedSpeed();
  const double money = wallet->coins->m_totalMoney;
  LeaveForHome();
  EnterFromHome(GetParam().first);
  EXPECT_EQ(progress->TrainedSpeed(), speed);
  EXPECT_EQ(progress->CurrentMap(), 1);
  EXPECT_EQ(wallet->coins->m_totalMoney, money);
  EXPECT_EQ(UIController::GetElement<InventoryListDisplayPopup>()->Pets().size(), 1u);
}

// The name to choose at home, then the button of the second room.
INSTANTIATE_TEST_SUITE_P(Both, FloorPlay,
                         testing::Values(std::pair("Lava Floors", "Kitchen"), std::pair("Tsunami Floors", "Laundry")));

}  // namespace
