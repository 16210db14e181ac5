/*
 * Puts a character with all the force receivers into fans, belts, lifts and jump pads and measures
 * how far or how fast he moves. Most cases first run a moment so that the push settles. They then
 * look for what may stay behind when the contact ends in an unusual way: by death, teleport,
 * destruction or switching off.
 */
#include "../characters/Actor.h"
#include "gameplay/machines/BigFanReceive.h"
#include "gameplay/machines/ConveyorReceive.h"
#include "gameplay/machines/FanReceive.h"
#include "gameplay/machines/JumpObject.h"

namespace {

template <class Zone>
Zone& AddZone(Vec3 at, Vec3 size) {
  auto& zone = Add<Zone>("zone", {.at = at, .scale = size});
  // The template keyword is needed because the type of zone depends on the template parameter.
  zone.template With<BoxCollider>().SetTrigger();
  return zone;
}

// Somebody whom fans, belts and pads can move.
struct Pushed : Actor<> {
  Pushed()
      : Actor([](Object& character) {
          character.With<FanReceive>();
          character.With<ConveyorReceive>();
          character.With<BigFanReceive>();
          character.With<JumpForceReceive>();
        }) {}

  // The result is signed and looks at x alone, which is why the zones and belts here push along
  // kRight.
  float DriftIn(float seconds) {
    const float from = At().x;
    Run(seconds);
    return At().x - from;
  }
};

TEST(FanZone, BlowsWhereItSays) {
  const struct {
    const char* what;
    bool ground, air, flies;
    // Fans add up: the bounds for two are exactly twice those for one, 1.8 to 2.8 against 0.9 to
    // 1.4.
    int fans;
    Vec3 direction;
    float least, most;
  } cases[] = {
      {"on the ground", true, false, false, 1, kRight, 0.9f, 1.4f},
      {"two of them", true, false, false, 2, kRight, 1.8f, 2.8f},
      {"without a direction", true, true, false, 1, kZero, 0, 0},
      {"only in the air, on the ground", false, true, false, 1, kRight, 0, 0},
      {"only in the air, in the air", false, true, true, 1, kRight, 1.5f, 2.5f},
      {"only on the ground, in the air", true, false, true, 1, kRight, 0, 0},
  };
  for (const auto& one : cases) {
    Pushed actor;
    if (one.flies)
      actor.walking.Gravity = kZero;
    else
      AddSolid({0, -0.5f, 0}, {40, 1, 40});
    for (int i = 0; i < one.fans; ++i) {
      // The zone reaches 10 to each side, so he can't drift out of it while he is measured.
      auto& fan = AddZone<FanZone>({0, 1, 0}, {20, 3, 4});
      fan.LocalDirection = one.direction * 5.0f;
      fan.Speed = 14;
      fan.affectGround = one.ground;
      fan.affectAir = one.air;
    }
    actor.Run(0.5f);
    const float drift = actor.DriftIn(1);
    EXPECT_GE(drift, one.least) << one.what;
    EXPECT_LE(drift, one.most) << one.what;
  }
}

TEST(FanZone, LetsGoOfTheDead) {
  Pushed actor;
  AddSolid({0, -0.5f, 0}, {100, 1, 100});
  AddZone<FanZone>({0, 1, 0}, {4, 3, 4}).LocalDirection = kRight;
  actor.Run(0.2f);
  actor.object.Get<KillableFlag>().IsDead = true;
  actor.Run(0.2f);
  // The zone ends at x = 2, so any drift here would be a push kept from before the death.
  actor.motor.SetPosition({20, 0, 0});  // comes back somewhere else
  actor.object.Get<KillableFlag>().IsDead = false;
  actor.Run(0.2f);
  // Exact equality is meant: not even a fading rest of the push may remain.
  EXPECT_EQ(actor.DriftIn(1), 0);
}

TEST(FanZone, LetsGoOfWhoLeftWhileItWasOff) {
  Pushed actor;
  AddSolid({0, -0.5f, 0}, {100, 1, 100});
  auto& fan = AddZone<FanZone>({0, 1, 0}, {4, 3, 4});
  fan.LocalDirection = kRight;
  actor.Run(0.2f);
  fan.object().SetActive(false);
  // He leaves while the zone is inactive, so switching it on again must not bring back the old
  // contact.
  actor.motor.SetPosition({40, 0, 0});
  actor.Run(0.5f);
  fan.object().SetActive(true);
  EXPECT_LT(actor.DriftIn(1), 0.01f);
}

TEST(ConveyorBelt, CarriesOnlyWhoStandsOnIt) {
  Pushed actor;
  AddSolid({0, -0.5f, 0}, {4, 1, 4}).With<ConveyorBelt>().LocalDirection = kRight;
  // The plain floor begins at x = 2, right where the belt ends.
  AddSolid({12, -0.5f, 0}, {20, 1, 4});
  actor.Run(0.3f);
  const float carried = actor.DriftIn(1);
  EXPECT_GT(carried, 0.2f);
  actor.motor.SetPosition({0, 5, 0});
  EXPECT_LT(actor.DriftIn(0.4f), 0.2f * carried) << "in the air";
  actor.motor.SetPosition({12, 0, 0});
  actor.Run(0.5f);
  EXPECT_LT(actor.DriftIn(1), 0.01f) << "beside it";
}

TEST(BigFanLiftZone, HoldsUpWhoFloatsInIt) {
  Pushed actor;
  AddSolid({0, -0.5f, 0}, {40, 1, 40});
  // Held as a Ref because this zone is destroyed below while the other goes on.
  Ref one = AddZone<BigFanLiftZone>({0, 6, 0}, {3, 12, 3});
  // The zones overlap from x = -0.5 to 1.5, so he floats in both at once.
  auto& other = AddZone<BigFanLiftZone>({1, 6, 0}, {3, 12, 3});
  actor.Run(2);
  const float height = actor.At().y;
  EXPECT_NEAR(height, 8.6f, 0.6f);

  actor.walking.Gravity = {0, -12, 0};  // a coil is put on meanwhile
  one->object().Destroy();
  actor.Run(0.5f);
  EXPECT_NEAR(actor.At().y, height, 0.5f) << "the other one still holds it";
  other.object().SetActive(false);
  // From about 8.6 at a gravity of 12 an unhindered fall takes some 1.2 seconds, so two are enough
  // to land.
  actor.Run(2);
  EXPECT_NEAR(actor.At().y, 0, 0.01f);
  // The gravity set during the lift must survive it. Putting back a value saved on entry would
  // lose it.
  EXPECT_EQ(actor.walking.Gravity.y, -12);
}

TEST(JumpObject, ThrowsHighAndLeavesNoTrace) {
  Pushed actor;
  AddSolid({0, -0.5f, 0}, {40, 1, 40});
  auto& jumps = actor.object.Get<JumpForceReceive>();
  const float speed = actor.walking.MaxAirMoveSpeed, up = actor.walking.JumpUpSpeed;
  AddZone<JumpObject>({0, 0.2f, 0}, {2, 0.4f, 2});
  actor.Frames(4);
  EXPECT_NEAR(actor.walking.MaxAirMoveSpeed, 1.75f * speed, 0.01f);
  float highest = 0;
  ASSERT_TRUE(actor.RunUntil([&] {
    highest = std::max(highest, actor.At().y);
    // The speed turns negative just past the top, so highest then holds the peak.
    return actor.Velocity().y < 0;
  }));
  EXPECT_NEAR(highest, 4.6f, 0.3f);

  jumps.Launch(2);  // another pad in the air counts from the usual jump
  EXPECT_NEAR(actor.Velocity().y, 2 * up, 0.01f);
  actor.walking.AddMoveSpeed(1);  // bought on the way
  // Away from the pad, which ends at x = 1, so that he lands on plain floor and the boost ends.
  actor.motor.SetPosition({10, 3, 0});
  actor.Run(3);
  // Landing takes away the boost alone; the extra point gained in flight stays.
  EXPECT_NEAR(actor.walking.MaxAirMoveSpeed, speed + 1, 0.001f);
  EXPECT_NEAR(actor.walking.JumpUpSpeed, up, 0.001f);
}

TEST(ConveyorBelt, LeavesAloneWhoDoesNotWalk) {
  Pushed actor;
  auto& belt = AddSolid({0, -0.5f, 0}, {60, 1, 4}).With<ConveyorBelt>();
  belt.LocalDirection = kRight;
  actor.Run(0.5f);
  const float usual = actor.Velocity().x;
  EXPECT_GT(usual, 0.2f);
  auto& flag = actor.object.Get<KillableFlag>();
  flag.IsDead = true;
  // He lies on the belt all this time, and its push must not pile up for the return.
  actor.Run(3);
  flag.IsDead = false;
  float most = 0;
  for (int i = 0; i < 60; ++i) {
    actor.Frames();
    most = std::max(most, actor.Velocity().x);
  }
  EXPECT_LT(most, usual * 1.2f) << "three seconds of pushing come at once";
  // Stops the belt but leaves its collider, so he still has ground under him.
  belt.Enable(false);
  actor.Run(0.5f);
  EXPECT_LT(actor.DriftIn(1), 0.01f) << "it stands";
}

}  // namespace
