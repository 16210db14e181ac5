/*
 * Checks the maths helpers where such code tends to slip: the order of turns, opposite and zero
 * directions, numbers out of range and angles across 0 degrees.
 */
#include "engine/maths/Maths.h"

#include <gtest/gtest.h>

namespace {

void ExpectNear(Vec3 a, Vec3 b) { EXPECT_LT(Distance(a, b), 1e-4f) << a.x << ' ' << a.y << ' ' << a.z; }

TEST(Maths, EulerTurnsAboutZThenXThenY) {
  ExpectNear(Yaw(90) * kForward, kRight);
  // A lying model stands up and is turned by its yaw.
  ExpectNear(Euler(-90, 30, 0) * kForward, kUp);
  // The pitch takes up to backward, then the yaw takes backward to left.
  ExpectNear(Euler(-90, 90, 0) * kUp, -kRight);
  // At a pitch of 90 or 270, yaw and roll turn about the same axis, so the triples there have no
  // roll, which is how they must come back.
  for (Vec3 angles : {Vec3(10, 200, 300), Vec3(350, 5, 0), Vec3(90, 40, 0), Vec3(270, 40, 0), Vec3(0, 0, 180)})
    ExpectNear(EulerAngles(Euler(angles)), angles);
}

TEST(Maths, RotationsBetweenDirectionsHoldAtTheExtremes) {
  for (Vec3 to : {kForward, -kForward, kUp, -kUp, Vec3(1, 2, 3)}) {
    ExpectNear(LookRotation(to) * kForward, Normalized(to));
    ExpectNear(FromTo(kForward, to) * kForward, Normalized(to));
    ExpectNear(Slerp(kForward, to, 1), to);
  }
  EXPECT_EQ(LookRotation(kZero), kNoRotation);
}

TEST(Maths, WholeNumbersStayInRange) {
  EXPECT_EQ(ToInt(-2.9), -2);
  EXPECT_EQ(ToInt(1e30), std::numeric_limits<int>::max());
  EXPECT_EQ(ToInt(-1e30), std::numeric_limits<int>::min());
  EXPECT_EQ(ToInt64(std::nan("")), 0);
  EXPECT_EQ(ToInt64(1e30), std::numeric_limits<long long>::max());
}

TEST(Maths, AnglesTakeTheShortWay) {
  EXPECT_FLOAT_EQ(DeltaAngle(350, 10), 20);
  EXPECT_FLOAT_EQ(MoveTowardsAngle(350, 10, 5), 355);
  EXPECT_FLOAT_EQ(Angle(kZero, kUp), 0);
  EXPECT_FLOAT_EQ(SignedAngle(kForward, kRight, kUp), 90);
}

}  // namespace
