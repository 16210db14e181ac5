/*
 * Drives the player into the water in three directions and checks what the camera shows while he
 * is dead and how near it is once he lives again.
 */
#include "characters/KillableFlag.h"
#include "core/PlayTest.h"
#include "props/course/Sea.h"

namespace {

class SeaTest : public VisitTest {
 protected:
  static float FromHim() { return Distance(Camera::Main()->Position(), Me().Position()); }
};

TEST_F(SeaTest, WhoFallsInIsSeenFromAboveUntilHeIsBack) {
  Enter("obby_course");
  scene.Run(0.6f);
  const float usual = FromHim();
  const auto isDead = [] { return Me().Get<KillableFlag>().IsDead; };
  for (const Key way : {Key::A, Key::W, Key::S}) {
    ASSERT_TRUE(Until(6, isDead, [way] { Hold(way, true); }));
    scene.Run(0.6f);
    const Vec3 water(Me().Position().x, FindInScene<Sea>()->Position().y, Me().Position().z);
    const Vec3 seen = Camera::Main()->WorldToViewport(water);
    // The middle of the viewport is 0.5, so x may lie between 0.2 and 0.8. A z above 0 keeps a
    // point behind the camera from passing.
    EXPECT_TRUE(seen.z > 0 && seen.y > 0.2f && seen.y < 0.8f && std::abs(seen.x - 0.5f) < 0.3f)
        << seen.x << " " << seen.y;
    EXPECT_GT(Camera::Main()->Position().y, water.y + 6);
    ASSERT_TRUE(Until(5, [&] { return !isDead(); }));
    // Only four frames go by, so a camera that is still travelling back is caught.
    scene.Frames(4);
    EXPECT_NEAR(FromHim(), usual, 1) << "it doesn't fly there";
    scene.Run(0.5f);
  }
}

}  // namespace
