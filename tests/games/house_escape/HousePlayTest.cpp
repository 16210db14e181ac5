/*
 * Plays the house escape from beginning to end, cut into eleven legs that each lead from one
 * checkpoint to the next. A leg is played once alone from its saved checkpoint and once within the
 * whole run, so it may rely only on what that checkpoint restores. The legs steer him with GoAll,
 * Use and Walk, and wait with Until for what the scene does in its own time. Shorter tests check
 * tasks, the pin, the ladder and the lift.
 */
#include "characters/moving/CarMovementState.h"
#include "core/ads/WatchedAds.h"
#include "gameplay/chases/CameraSystem.h"
#include "gameplay/doors/DoorOpeners.h"
#include "gameplay/escapes/EscapePlay.h"
#include "gameplay/fights/Shootable.h"
#include "gameplay/screen/WinPopup.h"
#include "games/house_escape/G3_Manager.h"
#include "props/course/CourseTasks.h"
#include "props/escape/Keyhole.h"
#include "ui/popups/WarningFlash.h"

namespace {

// From the cake to the trophy, leg by leg. Each can be played from its own checkpoint alone.
class HousePlay : public EscapePlay {
 protected:
  static G3_Manager& Story() { return static_cast<G3_Manager&>(*CourseHub::Instance); }
  static bool IsWarned() { return WarningFlash::Instance->m_warningImage->object().ActiveSelf(); }
  static std::string Asked() {
    // There may be no current task. The empty text then simply equals none of the expected ones.
    const CourseTasks::Task* task = FindInScene<CourseTasks>()->Current();
    return task ? task->text : "";
  }
  bool Reaches(int checkpoint, float seconds = 5) {
    return Until(seconds, [checkpoint] { return IsAt(checkpoint); });
  }

  // Up the ladder before him: he pushes against it, whatever happens.
  bool Climb(float height) {
    // W leads where the camera looks, so the view has to be turned to the ladder before he pushes.
    PlayerView::Instance->SwingTo(0);
    scene.Run(0.8f);
    // He must stand at the top. Hanging on the last rung has the height but not the ground.
    return Until(
        8, [height] { return Me().Position().y > height - 0.1f && Me().StableOnGround(); }, [] { Hold(Key::W, true); });
  }

  void Kitchen() {
    Use({0.4f, 0, -7.5f});
    ASSERT_TRUE(Until(5, [] { return CameraSystem::Instance->IsCloseUp(); })) << "she has heard him";
    // The close-up comes first, and the chase only begins when she may move. The way out is walked
    // after that.
    ASSERT_TRUE(Until(5, [] { return Story().bot->canChase; }));
    EXPECT_TRUE(IsWarned());
    scene.Run(0.2f);
    EXPECT_GT(PlayerView::Instance->ShownDistance(), 3) << "he sees more than his own back";
    GoAll({{-7.5f, 0, -7.2f}, {-7.5f, 0, -3}, {-7.5f, 0, -0.6f}});
  }
  void GroundFloor() {
    Use({-7.5f, 0, 3.2f});
    GoAll({{-7.5f, 0, 7}, {0, 0, 7.5f}, {0, 0, 5.6f}, {0, 4.5f, -4}, {0, 4.5f, -7.3f}});
  }
  void UpperFloor() {
    // The leg is in two halves so that the whole run can let him be caught between them, with the
    // key in his hand.
    TakeKey();
    UseKey();
  }
  void TakeKey() {
    GoAll({{7.4f, 4.5f, -7.4f}});
    Use({7.4f, 4.5f, 0.6f});
    EXPECT_TRUE(InventoryManager::Instance->InHand());
    EXPECT_FALSE(IsWarned());
  }
  void UseKey() {
    GoAll({{7, 4.5f, 6.6f}, {4, 4.5f, 7.6f}});
    EXPECT_TRUE(Climb(9));
    GoAll({{2, 9, 13}});
  }
  void Attic() {
    Use({4.3f, 9, 20});
    const auto& code = *FindInScene<PasswordDoor>();
    // The code is read from the digits shown in the room, so it may differ each time. A "7"
    // presses m_numbers[7], which needs the buttons to be in order from 0.
    for (const Ref<Text>& digit : code.digitTexts)
      Press(*code.calculatorPopup->m_numbers[static_cast<std::size_t>(std::stoi(digit->GetText()))]);
    Press(*code.calculatorPopup->m_confirm);
    scene.Run(2.4f);
    // The popup closes by itself once the code is accepted, so this also tells whether it was
    // right.
    EXPECT_FALSE(code.calculatorPopup->isShow);
    GoAll({{0, 9, 20}, {0, 9, 24}, {0, 9, 28}});
  }
  void Press(const Component& button) {
    // The pause keeps two taps apart, also when the same digit comes twice.
    scene.Run(0.3f);
    Tap(Vec2(button.object().rect()->Middle()));
  }
  void Roofs() {
    Use({2.6f, 9, 31.6f});
    // The lift needs this moment after it has been called, before he can walk in.
    scene.Run(1.2f);
    GoAll({{2.6f, 9, 30}, {6, 9, 30}});
    ASSERT_TRUE(Until(3, [] { return Me().Position().y > 11; }));
    EXPECT_EQ(Asked(), "Over the roofs!") << "he isn't sent into the lift that he rides";
    ASSERT_TRUE(Until(9, [] { return Me().Position().y > 15; }));
    scene.Run(1.5f);
    GoAll({{1, 15, 30}, {0, 15, 31}});
    Leap({0, 15, 33.4f}, {0, 15, 39});
    Leap({0, 15, 40.9f}, {0, 15, 46.6f});
    // On the ground before the pad he walks to it, and from there on towards the landing place. He
    // presses no key to jump, so the pad alone has to carry him, once from z = 48 to 58 and once
    // from 60.5 to 69.
    for (const auto& [pad, to] : {std::pair(Vec3(0, 15, 48), Vec3(0, 17, 58)), {{0, 17, 60.5f}, {0, 19, 69}}})
      EXPECT_TRUE(Until(
          6, [&] { return FlatDistance(Me().Position(), to) < 1.4f && Me().StableOnGround(); },
          [&] { Walk(Me().StableOnGround() && Me().Position().z < pad.z ? pad : to); }));
    GoAll({{0, 19, 71.5f}});
  }
  void Rope() {
    Use({1.5f, 19, 73.6f});
    // He does nothing on the rope. It has to carry him past z = 135 and set him down.
    EXPECT_TRUE(Until(12, [] { return Me().Position().z > 135 && Me().StableOnGround(); }));
    GoAll({{0, 0, 149}});
  }
  void Drive() {
    GoAll({{0, 0, 157}});
    const auto& car = Me().Get<CarMovementState>();
    EXPECT_TRUE(car.IsOnCar);
    EXPECT_TRUE(Until(
        10, [] { return Me().Position().z > 202; },
        [this] {
          Walk({0, 0, 240});
        }));
    EXPECT_TRUE(Until(
        10, [] { return Me().Position().z > 255; },
        [this] {
          Walk({0, 0, 258});
          // Space is held only up to z = 206, so he jumps once at the edge and then drives on.
          Hold(Key::Space, Me().Position().z < 206);
        }))
        << "over the ditch";
    Do("key f");  // gets out
    scene.Run(0.5f);
    // From here he has to go on foot, since the next thing is used by hand.
    EXPECT_FALSE(car.IsOnCar);
    Use({0, 0, 260.4f});
    GoAll({{0, 0, 266}, {0, 0, 269}});
  }
  void Patch() { GoAll({{1.5f, 0, 273}, {1.5f, 0, 278}, {-4, 0, 282}, {-5.5f, 0, 292}, {-2, 0, 300}, {0, 0, 304}}); }
  void Barn() {
    Use({2, 0, 309.5f});
    GoAll({{0, 0, 309}, {0, 0, 315}, {2, 0, 320}});
    Use({2, 0, 320.6f});
    GoAll({{0, 0, 324}});
    EXPECT_TRUE(Until(5, [] { return Me().Position().z > 328; }));
    EXPECT_NE(Asked(), "Get on the platform, and pull!");
    EXPECT_TRUE(Until(9, [] { return Me().Position().z > 332.5f; }));
    scene.Run(0.5f);
    GoAll({{0, 0, 338}});
    const Object& buttons = *Story().screen->uiDeep;
    // The buttons are hidden for a short time only, so each frame is looked at and the result
    // kept. At the end they must be back.
    bool chestHidesButtons = false;
    EXPECT_TRUE(Until(
        6, [] { return IsAt(9); },
        [&] {
          // Up to z = 330 he is not steered, and whatever moves him until then goes on
          // undisturbed.
          if (Me().Position().z > 330) Walk({0, 0, 344});
          chestHidesButtons |= !buttons.ActiveSelf();
        }));
    EXPECT_TRUE(chestHidesButtons && buttons.ActiveSelf());
  }
  void Hayloft() {
    Use({60, 8, 293});
    EXPECT_TRUE(Until(90, [this] {
      // While he is dead this returns false without shooting, so the fight goes on when he is
      // back. Only a victory ends it early.
      if (Story().HasWonCombat() || IsDead()) return Story().HasWonCombat();
      const ChaserBot* nearest = nullptr;
      // Of the bots that can be shot he takes the nearest, chosen anew in each frame because they
      // move.
      for (const ChaserBot* toy : FindAllInScene<ChaserBot>())
        if (toy->Find<Shootable>() &&
            (!nearest || Distance(toy->Position(), Me().Position()) < Distance(nearest->Position(), Me().Position())))
          nearest = toy;
      // He fires only when Aim reports that he is on target, a little above the toy's feet.
      if (nearest && Aim(nearest->Position() + kUp * 0.8f, 2.5f)) Do("key f");
      return false;
    }));
    scene.Run(1);
    GoAll({{60, 8, 313.6f}});
    EXPECT_TRUE(Climb(13));
    GoAll({{60, 13, 324}});
  }
  void Yard() {
    EXPECT_TRUE(Until(
        6, [] { return FindInScene<WinPopup>(); },
        [this] {
          Walk({60, 13, 332});
        }));
  }

  struct Leg {
    void (HousePlay::*play)();
  };
  // The order is that of the checkpoints: the leg at index i starts at checkpoint i and ends at i
  // + 1. A new leg also needs a larger range below.
  static constexpr Leg kLegs[] = {{&HousePlay::Kitchen}, {&HousePlay::GroundFloor}, {&HousePlay::UpperFloor},
                                  {&HousePlay::Attic},   {&HousePlay::Roofs},       {&HousePlay::Rope},
                                  {&HousePlay::Drive},   {&HousePlay::Patch},       {&HousePlay::Barn},
                                  {&HousePlay::Hayloft}, {&HousePlay::Yard}};
};

class HouseLeg : public HousePlay, public testing::WithParamInterface<int> {};

TEST_P(HouseLeg, CanBePlayedFromItsOwnCheckpoint) {
  const int leg = GetParam();
  GamePrefs::SetSavedCheckpoint("house_escape", leg);
  Enter("house_escape");
  scene.Run(1.5f);
  ASSERT_TRUE(IsAt(leg));
  (this->*kLegs[leg].play)();
  // The last leg leads to no further checkpoint. It ends with the popup for the winner, which Yard
  // checks itself.
  if (leg < 10) {
    EXPECT_TRUE(Reaches(leg + 1)) << "at " << Me().Position().x << " " << Me().Position().z;
  }
}
// The upper end is left out, so the legs are 0 to 10.
INSTANTIATE_TEST_SUITE_P(All, HouseLeg, testing::Range(0, 11));

TEST_F(HousePlay, WhoRunsOffWithTheCakeLearnsWhoIsAfterHim) {
  Enter("house_escape");
  scene.Run(1);
  Use({0.4f, 0, -7.5f});
  const std::string run = "Run! Out of the door!";
  bool isSentOff = false;
  const auto runs = [&] {
    isSentOff |= Asked() == run;
    // He first goes to the door at x = -7.5 and, once beyond -7, straight through it, without
    // waiting for her.
    Walk({-7.5f, 0, Me().Position().x < -7 ? 2.0f : -7.0f});
  };
  ASSERT_TRUE(Until(
      8, [] { return CameraSystem::Instance->IsCloseUp(); }, runs));
  // As long as she hasn't been shown, he is not told to run, and the way out doesn't count as
  // reached.
  EXPECT_FALSE(isSentOff || IsAt(1));
  ASSERT_TRUE(Until(4, [&run] { return Asked() == run; }));
  // He goes back and out again, and now the same way counts.
  EXPECT_TRUE(GoAll({{-7.5f, 0, -7}, {-7.5f, 0, -0.6f}}) && IsAt(1));
}

TEST_F(HousePlay, ThePinLeadsFromTheCakeToTheAttic) {
  Enter("house_escape");
  scene.Run(1);
  FollowPin(3, 60);
}

TEST_F(HousePlay, ThePinLeadsPastTheCaterpillarAndOverTheJam) {
  GamePrefs::SetSavedCheckpoint("house_escape", 7);
  Enter("house_escape");
  scene.Run(1);
  // The second stretch starts where the first one ends, so it is only tried if that was reached.
  if (FollowPin(8, 20)) FollowPin(9, 40);
}

TEST_F(HousePlay, NobodyClimbsTheLadderFromBesideIt) {
  GamePrefs::SetSavedCheckpoint("house_escape", 2);
  Enter("house_escape");
  for (const float side : {-1.0f, 1.0f}) {
    // He stands 1.8 metres to the left or right of the ladder, at x = 2.2 or 5.8, and looks
    // towards it.
    Me().SetPosition({4 + side * 1.8f, 4.5f, 9.4f});
    PlayerView::Instance->m_yaw = side * -90;
    scene.Run(0.3f);
    Hold(Key::W, true);
    scene.Run(1.5f);
    LetGo();
    EXPECT_TRUE(Me().StableOnGround()) << "he hangs below the ceiling at " << Me().Position().y;
  }
}

TEST_F(HousePlay, WhoStandsInTheLiftIsToldToGetInUntilItTakesHim) {
  GamePrefs::SetSavedCheckpoint("house_escape", 4);
  // At 4.9 he is not far enough inside and the lift stays. At 5.3 and 6.2 it takes him.
  for (const auto& [stands, isTaken] : {std::pair(4.9f, false), {5.3f, true}, {6.2f, true}}) {
    SCOPED_TRACE(stands);
    Enter("house_escape");
    scene.Run(1);
    Use({2.6f, 9, 31.6f});
    Me().SetPosition({stands, 9.2f, 30});
    scene.Run(1);
    // He is told to get in even where he will be taken, because the lift hasn't started yet.
    EXPECT_EQ(Asked(), "Get in!");
    scene.Run(2.5f);
    EXPECT_EQ(Me().Position().y > 10, isTaken);
    EXPECT_EQ(Asked(), isTaken ? "Over the roofs!" : "Get in!");
  }
}

TEST_F(HousePlay, FromTheCakeToTheTrophyAndHome) {
  EnterFromHome("House Escape", "house_escape");
  const WatchedAds& ads = WatchedAds::Offer();
  const auto play = [this](int from, int to) {
    for (int leg = from; leg < to; ++leg) {
      SCOPED_TRACE(leg);
      (this->*kLegs[leg].play)();
      ASSERT_TRUE(Reaches(leg + 1));
    }
  };
  // The first two legs bring him to checkpoint 2, where the key is.
  play(0, 2);

  // Whoever dawdles upstairs is caught with the key in his hand. It is in his bag then.
  TakeKey();
  ASSERT_TRUE(Until(60, IsDead));
  ASSERT_TRUE(Until(4, [] { return !IsDead(); }));
  EXPECT_FALSE(CameraSystem::Instance->IsCloseUp());
  // His death empties his hand but must not lose the key, or he couldn't open the way up.
  EXPECT_FALSE(InventoryManager::Instance->InHand());
  GoAll({{7.4f, 4.5f, -7.4f}, {7, 4.5f, 6.6f}, {4, 4.5f, 7.8f}});
  scene.Run(0.3f);
  EXPECT_EQ(Asked(), "Tap the key!");
  // The tap goes to the tip of the pointing hand, so the hand has to point at the key itself.
  Tap(FindInScene<Keyhole>()->m_hand->Tip());
  UseKey();
  ASSERT_TRUE(Reaches(3));
  play(3, 7);

  Do("tap Next flag");
  // The list has exactly one entry, so up to here no other advertisement was asked for.
  EXPECT_EQ(ads.asked, std::vector{where::rw_skip_checkpoint});
  ASSERT_TRUE(Reaches(8));
  scene.Run(1);
  // Legs 8 and 9 end at checkpoint 10. Yard is called by itself because no checkpoint follows it.
  play(8, 10);
  Yard();
  scene.Run(1);
  Do("tap WinPopup/Home");
  ASSERT_TRUE(Until(10, [] { return SceneName() == "home"; }));
  // A finished game is set back to 0, so the next one starts with the cake again.
  EXPECT_EQ(GamePrefs::GetSavedCheckpoint("house_escape"), 0);
}

}  // namespace
