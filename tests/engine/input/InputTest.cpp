/*
 * Queues raw pointer and key events and checks what Input reports once a TestScene has run a
 * frame. Events wait for that frame, so a press and a release that arrive together are still both
 * seen. Movement is told per frame, as the way since the last one.
 */
#include "engine/input/Input.h"

#include "TestScene.h"

namespace {

TEST(Input, ATapWithinOneFrameIsSeenDownAndThenUp) {
  TestScene scene;
  // Both taps are queued before a frame runs, and each then takes two: one for down and move, one
  // for up.
  for (int tap = 0; tap < 2; ++tap) {
    Input::PointerDown(1, {10, 20});
    Input::PointerMoved(1, {13, 24});
    Input::PointerUp(1, {15, 25});
  }
  for (int tap = 0; tap < 2; ++tap) {
    scene.Frames();
    ASSERT_EQ(Input::Pointers().size(), 1u);
    EXPECT_TRUE(Input::Primary().wentDown && Input::Primary().held && !Input::Primary().wentUp);
    // This is the way from (10, 20) to (13, 24). The step to (15, 25) is kept for the next frame.
    EXPECT_EQ(Input::Primary().moved, Vec2(3, 4));
    scene.Frames();
    EXPECT_TRUE(Input::Primary().wentUp && !Input::Primary().held && !Input::Primary().wentDown);
    EXPECT_EQ(Input::Primary().moved, Vec2(2, 1));
  }
  scene.Frames();
  EXPECT_TRUE(Input::Pointers().empty());
  EXPECT_FALSE(Input::Primary().held);
  EXPECT_EQ(Input::Primary().position, Vec2(15, 25));
}

TEST(Input, FingersKeepTheirOrder) {
  TestScene scene;
  Input::PointerDown(7, {1, 1});
  scene.Frames();
  Input::PointerDown(3, {2, 2});
  Input::PointerMoved(7, {5, 1});
  Input::PointerMoved(7, {6, 1});
  scene.Frames();
  EXPECT_EQ(Input::Primary().id, 7);
  EXPECT_EQ(Input::Find(7)->moved, Vec2(5, 0));
  Input::PointerUp(7, {6, 1});
  // The first frame reports finger 7 as gone up, the second drops it.
  scene.Frames(2);
  EXPECT_EQ(Input::Find(7), nullptr);
  EXPECT_EQ(Input::Primary().id, 3);
}

TEST(Input, KeysAndAxes) {
  TestScene scene;
  Input::KeyDown(KeyNamed("Space"));
  Input::KeyUp(Key::Space);
  Input::KeyDown(Key::D);
  scene.Frames();
  EXPECT_TRUE(Input::Pressed(Key::Space));
  EXPECT_FALSE(Input::Held(Key::Space));
  EXPECT_EQ(Input::RawAxis("Horizontal"), 1);
  // The smoothed axis has only begun to climb after one frame, while RawAxis jumps.
  EXPECT_NEAR(Input::Axis("Horizontal"), 0.05f, 1e-5f);
  Input::KeyDown(Key::D);  // as a held key repeats
  scene.Run(1);
  EXPECT_FALSE(Input::Pressed(Key::D));
  EXPECT_EQ(Input::Axis("Horizontal"), 1);
  EXPECT_EQ(Input::Axis("no such axis"), 0);
  Input::KeyUp(Key::D);
  Input::KeyDown(Key::Left);
  scene.Frames();
  EXPECT_EQ(Input::RawAxis("Horizontal"), -1);
  EXPECT_LT(Input::Axis("Horizontal"), 0);
}

}  // namespace
