/*
 * Checks what the camera shows: its conversions between world and screen, which of several rigs it
 * follows, how it glides between them, and the rig that orbits a target. The tests set up rigs,
 * run frames and then read the camera itself. OrbitTest puts its rig 5 m behind a point 1 m above
 * the target, without pitch, so the open view is from (0, 1, -5). Walls, ceilings and falls then
 * disturb that view, and the bounds tell how far the camera may give way.
 */
#include "TestScene.h"
#include "engine/cameras/Camera.h"
#include "engine/cameras/FixedRig.h"
#include "engine/cameras/LookInput.h"
#include "engine/cameras/OrbitRig.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/View.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"

namespace {

TEST(Camera, ConvertsBetweenWorldAndScreen) {
  TestScene scene;
  auto& camera = Add<Camera>("eye", {.at = {5, 2, 0}, .turn = {0, 90, 0}});  // looks along x
  camera.SetFieldOfView(90);
  const Vec2 size = camera.PixelSize();
  const float aspect = size.x / size.y;
  // With 90 degrees from top to bottom, the picture reaches 10 m up and down at a depth of 10 m.
  // So y = 12 is the upper edge for a camera at height 2, and z = -10 * aspect the right one. The
  // last point lies behind the camera and has a negative depth.
  const struct {
    Vec3 world, viewport;
  } points[] = {{{15, 2, 0}, {0.5f, 0.5f, 10}},
                {{15, 12, 0}, {0.5f, 1, 10}},
                {{15, -8, -10 * aspect}, {1, 0, 10}},
                {{-5, 2, 0}, {0.5f, 0.5f, -10}}};
  for (const auto& point : points) {
    EXPECT_LT(Distance(camera.WorldToViewport(point.world), point.viewport), 1e-4f);
    const Vec3 screen = camera.WorldToScreen(point.world);
    // Screen positions are viewport positions times the size in pixels; the depth stays in metres.
    EXPECT_LT(Distance(screen, point.viewport * Vec3(size, 1)), 0.1f);
    // What lies behind the camera is on no ray through the screen, so there is no way back to
    // check.
    if (screen.z < 0) continue;
    EXPECT_LT(Distance(camera.ScreenToWorld(screen, screen.z), point.world), 1e-3f);
    const Ray ray = camera.RayThrough(screen);
    EXPECT_LT(Distance(ray.At(Distance(ray.from, point.world)), point.world), 1e-3f);
  }
  EXPECT_EQ(FindTagged(Camera::kMain), &camera.object());
}

TEST(CameraRig, TheHighestPriorityShows) {
  TestScene scene;
  auto& camera = Add<Camera>("eye");
  const auto add = [](const char* name, float x, int priority) -> FixedRig& {
    auto& rig = Add<FixedRig>(name, {.at = {x, 0, 0}});
    rig.SetPriority(priority);
    // Cuts instead of gliding, so that one frame is enough to see who shows.
    rig.m_blendSeconds = 0;
    return rig;
  };
  FixedRig &a = add("a", 1, 10), &b = add("b", 2, 20), &c = add("c", 3, 20);
  // The rig, the camera and the view that is drawn must agree after the same frame.
  const auto shows = [&](const FixedRig& rig) {
    scene.Frames();
    return rig.Showing() && camera.Position() == rig.Position() && View::Current().position == rig.Position();
  };
  EXPECT_TRUE(shows(c)) << "of two equals the one that came last";
  c.SetPriority(0);
  EXPECT_TRUE(shows(b));
  // Going from 0 up to 20 puts c before its equal b, while setting b to the 20 it already has
  // moves nothing.
  c.SetPriority(20);
  EXPECT_TRUE(shows(c)) << "raised last";
  b.SetPriority(20);
  EXPECT_TRUE(shows(c)) << "not raised";
  c.object().SetActive(false);
  EXPECT_TRUE(shows(b));
  b.object().Destroy();
  scene.Frames();
  EXPECT_TRUE(shows(a));
  // It comes back with the priority of 20 it had, above a's 10.
  c.object().SetActive(true);
  EXPECT_TRUE(shows(c));
}

TEST(CameraRig, TallScreensShowAsMuchFromSideToSide) {
  TestScene scene;
  auto& camera = Add<Camera>("eye");
  Add<FixedRig>("rig");
  // 540 x 960 shows the plain 60 degrees. 540 x 1200 is 1.25 times as tall for its width: tan(30)
  // * 1.25 = 0.72, the tangent of 35.8, which makes 71.6 degrees. The wider 600 x 800 stays at 60.
  const struct {
    int width, height;
    float degrees;
  } screens[] = {{540, 960, 60}, {540, 1200, 71.6f}, {600, 800, 60}};
  for (const auto& screen : screens) {
    Screen::SetSize(screen.width, screen.height);
    scene.Frames();
    EXPECT_NEAR(camera.FieldOfView(), screen.degrees, 0.1f) << screen.width << " x " << screen.height;
  }
  // Leaves the size of the first row to the tests that follow.
  Screen::SetSize(540, 960);
}

TEST(CameraRig, GlidesToTheNextAlsoFromHalfWay) {
  TestScene scene;
  auto& camera = Add<Camera>("eye");
  auto& near = Add<FixedRig>("near", {.turn = {0, 350, 0}});
  scene.Frames();
  EXPECT_EQ(camera.Position(), kZero) << "the first one cuts";
  auto& far = Add<FixedRig>("far", {.at = {10, 0, 0}, .turn = {0, 10, 0}});
  far.m_fieldOfView = 40;
  // A cut anywhere on the way would show here as a step of metres.
  const auto step = [&](float seconds) {  // the longest way that the picture makes in one frame
    float longest = 0;
    // Rounded, since the division may come out just below a whole number and lose a frame.
    for (int i = 0; i < std::lround(seconds / Time::kFrame); ++i) {
      const Vec3 before = camera.Position();
      scene.Frames();
      longest = std::max(longest, Distance(before, camera.Position()));
    }
    return longest;
  };
  EXPECT_LT(step(0.5f), 0.3f);
  // Half-way in place (0 to 10), turn (350 to 10, across 0) and field of view (60 to 40).
  EXPECT_NEAR(camera.Position().x, 5, 0.3f);
  EXPECT_NEAR(DeltaAngle(0, camera.transform().EulerAngles().y), 0, 0.6f) << "the short way round";
  EXPECT_NEAR(camera.FieldOfView(), 50, 0.7f);
  // Turns back in the middle of the glide. It must set out from the picture as it is, near x = 5,
  // since starting from the far rig's own place would be a jump of 5 m.
  near.SetPriority(30);
  EXPECT_LT(step(1.1f), 0.3f);
  EXPECT_LT(Distance(camera.Position(), near.Position()), 1e-4f);
}

class OrbitTest : public testing::Test {
 protected:
  OrbitTest() : camera(Add<Camera>("eye")), target(AddObject("target")), rig(Add<OrbitRig>("rig")) {
    rig.m_target = target.transform();
    rig.m_offset = {0, 1, 0};
    rig.m_pitch = 0;
    rig.m_distance = 5;
  }
  // Measured from 1 m above the target, also in the tests that give the rig another offset.
  float DistanceToTarget() const { return Distance(camera.Position(), target.Position() + kUp); }

  TestScene scene;
  Camera& camera;
  Object& target;
  OrbitRig& rig;
};

TEST_F(OrbitTest, IsTurnedByDrags) {
  scene.Frames();
  EXPECT_LT(Distance(camera.Position(), {0, 1, -5}), 1e-3f);

  auto& area = Add<FixedRig>("any component");
  area.SetPriority(0);
  std::string asked;
  // The reader belongs to the area and goes with it: after the removal the yaw must stay exactly
  // as it was.
  LookInput::Install(area, [&](std::string_view axis) {
    asked += axis;
    return axis == "look x" ? 1.0f : 0.0f;
  });
  // With no pitch axis only "look x" is asked for, once a frame.
  rig.m_pitchAxis.clear();
  scene.Frames(3);
  EXPECT_EQ(asked, "look xlook xlook x");
  const float yaw = rig.m_yaw;
  EXPECT_GT(yaw, 1);
  area.Remove();
  scene.Run(1);
  EXPECT_EQ(rig.m_yaw, yaw) << "who was destroyed turns nothing";
  EXPECT_NEAR(camera.transform().EulerAngles().y, yaw, 0.1f);

  target.transform().SetEulerAngles({0, 90, 0});
  // Goes behind the target's new facing, along x, without gliding there.
  rig.Recenter();
  scene.Frames();
  EXPECT_LT(Distance(camera.Position(), {-5, 1, 0}), 1e-3f);
  rig.SetHeight(1);
  EXPECT_EQ(rig.m_pitch, rig.m_highest);
}

TEST_F(OrbitTest, KeepsClearOfWalls) {
  scene.Run(0.5f);
  // 1 m thick around z = -3, so its near face leaves 2.5 m behind the target.
  auto& wall = Add<BoxCollider>("wall", {.at = {0, 1, -3}});
  wall.SetSize({10, 10, 1});
  scene.Frames(3);
  EXPECT_LT(DistanceToTarget(), 2.5f) << "at once";
  // Inwards the camera goes at once, outwards it takes its time: under 3.5 m after three frames,
  // but all of the 5 m after 3 seconds.
  wall.object().Destroy();
  scene.Frames(3);
  EXPECT_LT(DistanceToTarget(), 3.5f) << "back without haste";
  scene.Run(3);
  EXPECT_NEAR(DistanceToTarget(), 5, 0.05f);
}

TEST_F(OrbitTest, RisesAboveWhoStandsWithHisBackToAWall) {
  // Only 0.8 m are free behind him. To keep more than 2.2 m away the camera has to go up instead.
  Add<BoxCollider>("wall", {.at = {0, 1, -1.3f}}).SetSize({10, 20, 1});
  scene.Run(2);
  EXPECT_GT(DistanceToTarget(), 2.2f);
  EXPECT_GT(camera.Position().y, 2.8f);
  EXPECT_GT(camera.WorldToViewport(target.Position()).z, 1) << "it looks down on him";

  // Its underside is at 3 m, which takes away the way up as well.
  Add<BoxCollider>("ceiling", {.at = {0, 3.5f, 0}}).SetSize({10, 1, 10});
  scene.Run(2);
  EXPECT_LT(camera.Position().y, 3) << "not into the next floor";

  // At no distance the camera sits in the offset point itself, 1 m up, and looks straight ahead.
  rig.m_distance = 0;
  rig.Recenter();
  scene.Run(1);
  EXPECT_NEAR(camera.Position().y, 1, 0.01f);
  EXPECT_NEAR(camera.transform().EulerAngles().x, 0, 0.1f) << "through his own eyes";
}

// Indoors it can't rise above him. He stays in the picture all the same, until he fades.
TEST_F(OrbitTest, KeepsWhoStandsNearAWallUnderACeilingInThePicture) {
  rig.m_offset = {0, 2.6f, 0};
  rig.m_distance = 6.3f;
  rig.m_pitch = 17;
  Add<BoxCollider>("ceiling", {.at = {0, 4.5f, 0}}).SetSize({40, 1, 40});
  scene.Run(3);
  // Where the camera stands undisturbed; it must find back here once the wall is gone.
  const Vec3 open = camera.Position();
  auto& wall = Add<BoxCollider>("wall", {.at = {0, 2, -20}});
  wall.SetSize({40, 4, 0.3f});
  for (const float room : {6.0f, 4.0f, 3.0f, 2.2f, 1.8f}) {
    // Half the thickness of 0.3 is taken off, so that the near face is exactly "room" behind him.
    wall.transform().SetPosition({0, 2, -room - 0.15f});
    scene.Run(1.5f);
    const float chest = camera.WorldToViewport(target.Position() + kUp).y;
    EXPECT_GT(chest, 0.1f) << room << " m before a wall";
    EXPECT_GT(camera.Position().z, -room);
  }
  wall.object().Destroy();
  scene.Run(6);
  EXPECT_LT(Distance(camera.Position(), open), 0.05f);
}

// It sees over them, but him no longer.
TEST_F(OrbitTest, KeepsWhoStandsBeforeALowWallInThePicture) {
  rig.m_offset = {0, 2.6f, 0};
  rig.m_distance = 6.3f;
  rig.m_pitch = 17;
  const Vec3 head = target.Position() + kUp * 1.5f;
  // Pairs of the wall's height and the room before it. Each wall is destroyed after its round, so
  // the next meets an open view.
  for (const auto& [height, room] : {std::pair(2.0f, 0.4f), {2.4f, 0.4f}, {2.4f, 1.5f}, {3.2f, 3.0f}}) {
    auto& wall = Add<BoxCollider>("wall", {.at = {0, height / 2, -room - 0.5f}, .size = {8, height, 1}});
    scene.Run(2);
    // Nothing may stand between his head and the camera, whether it goes over the wall or before
    // it.
    EXPECT_FALSE(Physics::Linecast(head, camera.Position())) << height << " m high, " << room << " m behind him";
    EXPECT_GT(DistanceToTarget(), 2);
    wall.object().Destroy();
  }
  rig.Recenter();
  scene.Frames();
  const Vec3 open = camera.Position();
  Add<BoxCollider>("post", {.at = {0, 1, -1}, .size = {0.3f, 2, 0.3f}});
  scene.Run(2);
  EXPECT_LT(Distance(camera.Position(), open), 0.01f) << "who passes a post doesn't make it jump";
}

TEST_F(OrbitTest, LooksFlatterUnderALowCeiling) {
  rig.m_pitch = 30;
  // Covers z from 2 to 18 with its underside at 2 m, lower than the camera flies at a pitch of 30
  // degrees: 1 + 5 * sin(30) = 3.5.
  Add<BoxCollider>("ceiling", {.at = {0, 2.5f, 10}}).SetSize({20, 1, 16});
  float nearest = 5;
  for (int i = 0; i < 270; ++i) {
    target.transform().SetPosition({0, 0, 0.1f * static_cast<float>(i)});
    scene.Frames();
    nearest = std::min(nearest, rig.ShownDistance());
    // He is at z = 10 here, with the camera a few metres behind him and well under the ceiling.
    if (i == 100) {
      EXPECT_LT(camera.Position().y, 2);
    }
  }
  EXPECT_GT(nearest, 3);
  EXPECT_GT(camera.Position().y, 2.5f) << "up again behind it";
}

TEST_F(OrbitTest, FollowsWithoutJolts) {
  scene.Run(0.2f);
  // A run over steps, then a teleport.
  float fastest = 0, before = camera.Position().y;
  for (int i = 0; i < 120; ++i) {
    // The division of whole numbers makes stairs: 0.3 m up every 15 frames. A camera that copied
    // them would jump 0.3 m in one frame instead of staying below 0.06.
    target.transform().SetPosition({0, 0.3f * static_cast<float>(i / 15), 0.1f * static_cast<float>(i)});
    scene.Frames();
    fastest = std::max(fastest, std::abs(camera.Position().y - before));
    before = camera.Position().y;
  }
  EXPECT_LT(fastest, 0.06f);
  EXPECT_LT(DistanceToTarget(), 6.5f);
  // Too far for a run, so the camera must be at its new place in the next frame and not sweep
  // across 100 m.
  target.transform().SetPosition({100, 0, 0});
  scene.Frames();
  EXPECT_LT(Distance(camera.Position(), {100, 1, -5}), 1e-3f);
}

TEST_F(OrbitTest, KeepsWhoFallsInThePicture) {
  auto& wall = Add<BoxCollider>("wall", {.size = {10, 200, 1}});
  for (const float room : {50.0f, 2.0f})
    for (const float distance : {1.3f, 2.5f, 4.0f, 7.0f})
      for (const float speed : {-8.0f, -30.0f, 17.0f}) {
        SCOPED_TRACE(testing::Message() << speed << " m/s from " << distance << " m, a wall " << room << " m behind");
        wall.transform().SetPosition({0, 0, -room - 0.5f});
        rig.m_distance = distance;
        target.transform().SetPosition(kZero);
        // Sets the rig up afresh, so that no lag from the round before is carried into this one.
        rig.Recenter();
        for (int frame = 0; frame < 90; ++frame) {
          target.transform().Move({0, speed * Time::kFrame, 0});
          scene.Frames();
          const float height = camera.WorldToViewport(target.Position() + kUp).y;
          // Checked in each frame, since he moves at full speed from the first one and the rig has
          // to catch up without losing him.
          ASSERT_GT(height, 0.05f);
          ASSERT_LT(height, 0.95f);
        }
      }
}

}  // namespace
