/*
 * Checks where the markers of goals stand on the canvas, which way their arrows turn and when they
 * are shown at all. The fixture sets up a small screen, a camera at the origin and a canvas. A
 * test tags the canvas with kMarkerCanvas so that markers find it, places a target, runs a frame
 * and then reads the boxes that the marker has built below the canvas. Destroying a marker has to
 * take its box along, which also leaves the canvas empty for the next case.
 */
#include "TestScene.h"
#include "engine/graphics/Screen.h"
#include "ui/markers/GoalMarker.h"
#include "ui/popups/NoticePlate.h"

namespace {

class Markers : public testing::Test {
 protected:
  Markers() { Screen::SetSize(360, 640); }
  // The size of the screen outlives the fixture, so it is put back for the tests that follow.
  ~Markers() override { Screen::SetSize(540, 960); }

  // On a canvas of 720 x 1280 units.
  TargetIndicator& Mark(Vec3 target) {
    auto& marker = AddObject("Goal", {.at = target}).With<TargetIndicator>();
    marker.enableStandardTracking = true;
    marker.parentSize = {120, 180};
    marker.objectPart = {.enabled = true, .offScreenRotates = true, .offScreen = {.sprite = "arrow"}};
    return marker;
  }

  // Declared before the camera and the canvas because both are added to it, and members are built
  // in this order.
  TestScene m_scene;
  Camera& m_camera = Add<Camera>("Camera");  // looks along z, and sees as far up as 30 degrees
  Canvas& m_canvas = Add<Canvas>("Canvas");
};

}  // namespace

TEST_F(Markers, StandOverTheirTargetOrWaitAtTheEdge) {
  // The tangent of 30 degrees is 0.577, and the width follows from the picture's shape: 0.577 *
  // 360 / 640 = 0.325.
  constexpr float kHigh = 0.577f, kWide = 0.325f;  // the picture's half size at 1 m
  // Half the canvas less half the marker: 640 - 180 / 2 = 550 and 360 - 120 / 2 = 300.
  constexpr float kUpper = 550, kSide = 300;       // where a marker is last seen whole
  const struct {
    const char* name;
    Vec3 target;
    // Measured from the middle of the canvas. A target at half the picture's width and height is
    // thus expected at half of 360 and 640.
    Vec2 at;
    // Counted anticlockwise from straight up, so -90 points to the right. It is empty where the
    // target is in the picture and the arrow stays unturned.
    std::optional<float> angle;  // of the arrow, off the screen
  } cases[] = {{"ahead", {0, 0, 10}, {0, 0}, {}},
               {"half-way to a corner", {-kWide * 5, kHigh * 5, 10}, {-180, 320}, {}},
               {"at the edge, half outside", {kWide * 10, 0, 10}, {kSide, 0}, -90},
               {"far above", {0, 50, 10}, {0, kUpper}, 0},
               {"far below", {0, -50, 10}, {0, -kUpper}, 180},
               {"to the left", {-50, 0, 10}, {-kSide, 0}, 90},
               {"to the right, behind", {50, 0, -10}, {kSide, 0}, -90},
               {"behind and below", {0, -2, -10}, {0, -kUpper}, 180},
               {"straight behind", {0, 0, -10}, {0, -kUpper}, 180}};
  const struct {
    const char* name;
    Canvas::Mode mode;
  } kinds[] = {{"overlay", Canvas::Mode::Overlay}, {"camera", Canvas::Mode::Camera}, {"world", Canvas::Mode::World}};
  m_canvas.object().SetTag(kMarkerCanvas);

  for (const auto& kind : kinds) {
    m_canvas.SetMode(kind.mode);
    // Set again after each change of mode, so that the same expected positions hold for all three
    // kinds.
    m_canvas.rect().SetSize({720, 1280});
    for (const auto& test : cases) {
      SCOPED_TRACE(std::string(test.name) + " on a canvas of the kind " + kind.name);
      const TargetIndicator& marker = Mark(test.target);
      m_scene.Frames();
      const Transform& arrow = marker.GetIndicatorObject()->transform();
      // The place is read from the frame around the arrow, the turn from the arrow itself.
      const Rect& box = *arrow.object().Parent()->rect();
      EXPECT_NEAR(box.AnchoredX(), test.at.x, 1);
      EXPECT_NEAR(box.AnchoredY(), test.at.y, 1);
      // DeltaAngle takes the short way round, so 180 and -180 count as the same.
      EXPECT_NEAR(DeltaAngle(arrow.LocalEulerAngles().z, test.angle.value_or(0)), 0, 0.5f);
      if (!test.angle && kind.mode != Canvas::Mode::World) {  // the player sees it over the target
        const bool inPixels = kind.mode == Canvas::Mode::Overlay;
        // On an overlay canvas positions are pixels already. With a camera they lie in the world
        // and must be projected first.
        const Vec2 seen(inPixels ? box.Position() : m_camera.WorldToScreen(box.Position()));
        EXPECT_LT(glm::distance(seen, Vec2(m_camera.WorldToScreen(test.target))), 1);
      }
      marker.object().Destroy();
      m_scene.Frames();
      EXPECT_EQ(m_canvas.object().ChildCount(), 0);
    }
  }
}

TEST_F(Markers, ThePinOfAGoalHidesNoCounterAndNoButton) {
  m_canvas.object().SetTag(kMarkerCanvas);
  const struct {
    const char* name;
    Vec2 min, max;
  } taken[] = {{"the counters", {-360, 435}, {360, 640}},
               {"the buttons at the left", {-360, 100}, {-235, 640}},
               {"the buttons at the right", {235, 100}, {360, 640}},
               {"the jump", {148, -450}, {316, -282}},
               {"what is used, above it", {166, -264}, {298, -132}}};
  // Forty yaws times fifteen pitches put the goal in 600 directions around the camera, many of
  // them out of sight.
  for (float yaw = 0; yaw < 360; yaw += 9)
    for (float pitch = -70; pitch <= 70; pitch += 10) {
      auto& pin = MarkGoal(AddObject("Goal", {.at = Yaw(yaw) * Euler({pitch, 0, 0}) * kForward * 30.0f}));
      m_scene.Frames();
      const Transform& icon = pin.GetIndicatorObject()->transform();
      const Vec2 at(m_canvas.transform().ToLocal(icon.Position()));
      for (const auto& area : taken) {
        // On each axis this is the gap between the pin and the area, negative while the pin is
        // within its span. One axis with more than 40 is enough. A pin at (0, 400) is only 35
        // below the counters and would fail.
        const Vec2 beyond = glm::max(area.min - at, at - area.max);
        EXPECT_GT(std::max(beyond.x, beyond.y), 40) << area.name << " at " << yaw << ", " << pitch;
      }
      pin.object().Destroy();
    }
}

TEST_F(Markers, ThePinOfAGoalHidesNothingThatIsWritten) {
  m_canvas.object().SetTag(kMarkerCanvas);
  const Inside canvas(m_canvas);
  const Rect& notice =
      Add<NoticePlate>({.at = At::Top(300), .text = "It is on its way, and nobody can stop it!"}).rect();
  const auto area = [](const Rect& rect) {
    return std::pair(Vec2(rect.transform().ToWorld({rect.Min(), 0})), Vec2(rect.transform().ToWorld({rect.Max(), 0})));
  };
  for (const Vec3 target : {Vec3(0, 2.5f, 10), {0, 50, 10}, {9, 6, 10}, {-50, 20, -10}}) {
    auto& pin = MarkGoal(AddObject("Goal", {.at = target}));
    m_scene.Frames(2);
    const Object& marker = *pin.GetIndicatorObject()->Parent();
    const auto [min, max] = area(notice);
    for (const Graphic* part : marker.FindAllBelow<Graphic>()) {
      if (&part->object() == &marker) continue;  // an empty frame
      const auto [from, to] = area(part->rect());
      // Two boxes are apart if there is a gap on at least one axis. Touching, a gap of 0, is
      // allowed.
      const Vec2 apart = glm::max(min - to, from - max);
      EXPECT_GE(std::max(apart.x, apart.y), 0) << part->object().Name() << " for " << target.x << ", " << target.y;
    }
    pin.object().Destroy();
  }
}

TEST_F(Markers, ShowWhatTheDistanceAllows) {
  m_canvas.object().SetTag(kMarkerCanvas);
  TargetIndicator& marker = Mark({0, 0, 100});
  marker.displayRange = {0, 200};
  marker.objectPart.onScreen = {.fadeWithRange = true, .scaleWithRange = true};
  m_scene.Frames();
  // A Ref turns null when its object is destroyed, which is what the end of this test relies on.
  const Ref<Object> arrow = marker.GetIndicatorObject();
  const auto text = [&] { return arrow->Parent()->FindChild("Label")->Get<Text>().GetText(); };
  // Within the range of 200, size and alpha are what is left of it: 1 - 150.5 / 200 = 0.2475. At
  // the far end and right before the camera the marker shows nothing, not even a label.
  const struct {
    float distance, alpha, size;
    const char* label;
  } cases[] = {
      {150.5f, 0.2475f, 0.2475f, "Goal\n150 m"}, {20, 0.9f, 0.9f, "Goal\n20 m"}, {200, 0, 0, ""}, {1, 0, 0, ""}};
  for (const auto& test : cases) {
    SCOPED_TRACE(test.distance);
    marker.transform().SetPosition({0, 0, test.distance});
    m_scene.Frames();
    EXPECT_NEAR(arrow->transform().LocalScale().x, test.size, 1e-4f);
    EXPECT_NEAR(arrow->Get<Group>().Alpha(), test.alpha, 1e-4f);
    EXPECT_EQ(text(), test.label);
  }

  marker.objectPart.enabled = false;
  m_scene.Frames(2);
  EXPECT_FALSE(arrow);
  marker.objectPart.enabled = true;
  m_scene.Frames();
  // The old Ref stays null, so the marker is asked for the arrow it has built anew.
  EXPECT_TRUE(marker.GetIndicatorObject());
}

TEST_F(Markers, TellOnceWhenTheirCanvasIsMissing) {
  Mark({0, 0, 10});
  // Two seconds of frames may bring one error, not one a frame. Once the canvas has its tag, the
  // same marker must find it without being made again.
  m_scene.ExpectErrors(1);
  m_scene.Run(2);
  m_canvas.object().SetTag(kMarkerCanvas);
  m_scene.Run(1);
  EXPECT_EQ(m_canvas.object().ChildCount(), 1);
}
