/*
 * Checks which state the fugitive is in for the flags that hold, and how looking through his eyes
 * and driving behave. States turns a set of bits into the flags on his components and reads the
 * current state back, one frame later. The other tests set a flag themselves, press keys and
 * measure speed, place and view after some time.
 */
#include "Escape.h"
#include "engine/cameras/Camera.h"

namespace {

// Each has a bit of its own, so that they combine: Drives | Dead is 3.
enum Flag { Dead = 1, Drives = 2, Looks = 4, Flies = 8 };
enum State { Walking, Lying, Driving, Wrecked, Looking, Flying };

struct States : Escape {
  States() { Run(0.5f); }

  // Writes all four each time, so a flag that is missing from the number is taken back.
  void Set(int flags) {
    who->Get<KillableFlag>().IsDead = flags & Dead;
    who->Get<CarMovementState>().IsOnCar = flags & Drives;
    who->Get<FirstPersonState>().IsWanted = flags & Looks;
    who->Get<JetpackState>().canJetpack = flags & Flies;
  }
  // Walking is the answer when none of the others is current, not something that is asked for.
  State Now() const {
    if (Is<CarMovementState>()) return Driving;
    if (Is<CarDeathState>()) return Wrecked;
    if (Is<FirstPersonState>()) return Looking;
    if (Is<JetpackState>()) return Flying;
    return Is<DeathState>() ? Lying : Walking;
  }
};

}  // namespace

// Each row: what holds one after another, and the states that he goes through, a frame each.
TEST(EscapeStates, FollowTheirFlags) {
  // After a death, looking and flying take one frame of walking before they start again, but a
  // driver goes straight from Wrecked to Driving. What wins also depends on where he comes from:
  // Flies lifts a driver out of his car, yet in the last row, where several flags hold from the
  // start, he drives.
  const struct {
    std::vector<int> flags;
    std::vector<State> states;
  } cases[] = {
      {{Dead, 0}, {Lying, Walking}},
      {{Drives, Drives | Dead, Drives, 0}, {Driving, Wrecked, Driving, Walking}},
      {{Looks, Looks | Dead, Looks, Looks, 0}, {Looking, Lying, Walking, Looking, Walking}},
      {{Flies, Flies | Dead, Flies, Flies, 0}, {Flying, Lying, Walking, Flying, Walking}},
      {{Flies, Flies | Looks, Flies, Flies},
       {Flying, Looking, Walking, Flying}},  // a fight ends the flight for a while
      {{Drives, Drives | Flies, Drives, Drives}, {Driving, Flying, Walking, Driving}},
      {{Drives | Looks | Flies, Dead | Drives | Looks | Flies}, {Driving, Wrecked}},
  };
  for (const auto& one : cases) {
    // A new scene for each row, because the state reached in one would change how the next begins.
    States scene;
    for (std::size_t i = 0; i < one.flags.size(); ++i) {
      scene.Set(one.flags[i]);
      scene.Frames();
      EXPECT_EQ(scene.Now(), one.states[i]) << "case " << &one - cases << ", step " << i;
    }
  }
}

TEST(FirstPerson, WalksWhereHeLooksAndJumpsAgain) {
  Escape scene;
  scene.who->Get<FirstPersonState>().IsWanted = true;
  CameraSystem::Instance->ShowPlayer();
  scene.Run(0.5f);
  // Turns him towards x, so W must raise x and leave z nearly alone.
  PlayerView::Instance->m_yaw = 90;
  const float aside = scene.At().z;  // a fugitive begins somewhere at his checkpoint
  Input::KeyDown(Key::W);
  scene.Run(1.5f);
  EXPECT_NEAR(Length(scene.Motor().BaseVelocity()), 7, 0.1f);
  EXPECT_GT(scene.At().x, 6);
  EXPECT_NEAR(scene.At().z, aside, 0.5f);
  EXPECT_LT(Distance(Camera::Main()->Position(), scene.At() + kUp * 1.25f), 0.3f) << "through his eyes";
  // The second jump shows that landing gives the jump back. W stays down all the while, so he
  // jumps out of a run.
  for (int jump = 0; jump < 2; ++jump) {
    Input::KeyDown(Key::Space);
    scene.Run(0.2f);
    Input::KeyUp(Key::Space);
    EXPECT_GT(scene.At().y, 0.5f);
    scene.Run(1);
    EXPECT_NEAR(scene.At().y, 0, 0.05f);
  }
  Input::KeyUp(Key::W);
  // Far above what is allowed; the view has to bring it down to its limit of 80.
  PlayerView::Instance->m_pitch = 300;
  scene.Frames(2);
  EXPECT_EQ(PlayerView::Instance->m_pitch, 80);
}

// Thrown straight up, he may steer forward with W, but not beyond the 7 of his run. Thrown forward
// at 18, he keeps at least 16 of it and isn't braked to 7, nor may W add to it.
TEST(FirstPerson, GainsNoSpeedInTheAirButKeepsWhatHeHas) {
  for (const auto& [thrown, least, most] : {std::tuple(0.0f, 4.0f, 7.01f), {18.0f, 16.0f, 18.0f}}) {
    Escape scene;
    scene.who->Get<FirstPersonState>().IsWanted = true;
    scene.Run(0.5f);
    scene.Motor().ForceUnground();
    scene.Motor().SetBaseVelocity({0, 14, thrown});
    Input::KeyDown(Key::W);
    scene.Run(0.7f);
    EXPECT_GT(scene.Motor().BaseVelocity().z, least);
    EXPECT_LT(scene.Motor().BaseVelocity().z, most);
    Input::KeyUp(Key::W);
  }
}

TEST(FirstPerson, ComesBackToTheViewBefore) {
  Escape scene;
  PlayerView& view = *PlayerView::Instance;
  scene.Run(0.5f);
  view.m_pitch = 23;
  view.m_yaw = 77;
  // Each setting comes twice: asking again for the gun view must not replace the remembered view
  // with the one of the eyes.
  for (const bool eyes : {true, true, false, false}) {
    CameraSystem::Instance->SetGunView(eyes);
    scene.Frames(3);
    EXPECT_EQ(view.m_yaw, 77);
  }
  EXPECT_EQ(view.m_pitch, 23);
  // More than 5 away, so the camera is behind him again and not in his eyes.
  EXPECT_GT(Distance(Camera::Main()->Position(), scene.At()), 5);
}

// IsOnCar is set once and outlasts the death. That is why he drives again when he is back, and his
// model, hidden while he lies there, shows again without a new car.
TEST(Car, DrivesOnAfterADeathWithoutSeatOrSound) {
  Escape scene;
  auto& car = scene.who->Get<CarMovementState>();
  scene.Run(0.3f);
  car.IsOnCar = true;
  Input::KeyDown(Key::W);
  scene.Run(1);
  EXPECT_GT(scene.At().z, 8);
  EXPECT_TRUE(car.carModel->Active());
  scene.Kill();
  scene.Frames(2);
  EXPECT_FALSE(car.carModel->Active());
  scene.Run(2.2f);
  EXPECT_TRUE(scene.Is<CarMovementState>());
  EXPECT_TRUE(car.carModel->Active());
}

// He is put onto two marks in turn. The one with another tag leaves him driving; kHitTag ends the
// drive. They lie 4 apart, so that he meets them one at a time.
TEST(Car, OfABotEndsAtItsMark) {
  Escape scene;
  auto& car = scene.who->Get<CarMovementState>();
  scene.who->With<BotCarTrigger>();
  car.IsOnCar = true;
  for (const Tag tag : {Tag("flower"), kHitTag}) {
    auto& mark = Add<BoxCollider>("Mark", {.at = {0, 0, tag == kHitTag ? 8.0f : 4.0f}});
    mark.SetTrigger();
    mark.object().SetTag(tag);
    scene.Put(mark.Position());
    EXPECT_EQ(car.IsOnCar, tag != kHitTag);
  }
}
