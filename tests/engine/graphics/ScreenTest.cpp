/*
 * Opens real screens without a window, draws scenes and compares pixels or the state of the glyph
 * sheet. Each test builds its scene, opens the screen, runs frames and reads what it needs before
 * closing, since the screen is shared by all of them. Sheet::Generation tells when the sheet of
 * letters and rings was begun anew, which two tests watch.
 */
#include "TestScene.h"
#include "engine/effects/Outline.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/Surroundings.h"
#include "engine/graphics/View.h"
#include "engine/interface/Image.h"
#include "engine/interface/ModelView.h"
#include "engine/interface/Text.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/interface/drawing/Sheet.h"

#ifdef __SANITIZE_ADDRESS__
#include <sanitizer/lsan_interface.h>
#endif

namespace {

// The driver keeps some memory for good, and has gone when the sanitizer asks whose it is.
struct DriverMayLeak {
#ifdef __SANITIZE_ADDRESS__
  __lsan::ScopedDisabler disabler;
#endif
};

// A mesh whose second part has gone up by two metres.
class Lifted : public MeshRenderer {
 public:
  std::span<const Mat4> Pose() const override { return m_pose; }

 private:
  // One matrix for each part, in the order of the part numbers: part 0 stays, part 1 goes up.
  Mat4 m_pose[2] = {Mat4(1), Placement({0, 2, 0}, kNoRotation, kOne)};
};

// Finds the pixel at which a place in the world appears. Dividing by w gives -1 to 1, and adding 1
// and multiplying by 50 gives the column, so this fits only pictures of 100 x 100. The row is
// turned round because rows count from the top. The lowest byte of a pixel is red. The place must
// lie inside the picture.
Vec3 ColourAt(const Picture& picture, Vec3 place) {
  const Vec4 clip = View::Current().toClip * Vec4(place, 1);
  const uint32_t pixel =
      picture.At(static_cast<int>((clip.x / clip.w + 1) * 50), static_cast<int>((1 - clip.y / clip.w) * 50));
  return Vec3(pixel & 255, pixel >> 8 & 255, pixel >> 16 & 255) / 255.0f;
}

// Also the second time: what the card knew of the first screen is gone then.
TEST(Screen, ShowsWhatStandsWhere) {
  [[maybe_unused]] const DriverMayLeak forgiven{};
  TestScene scene;
  View::SetCurrent(View({.position = {0, 0, -10}, .fieldOfView = 60, .aspect = 1}));
  // Fog would blend the colours with the distance and blur the comparisons below.
  Surroundings::Current().fogDensity = 0;
  MeshData body = Shapes::Box(kOne).Move({-2, 0, 0}).Paint(Colours::Red);
  // Both parts lie in the same place, so blue can appear 2 above red only if the pose of the
  // second part is used.
  body.Add(Shapes::Box(kOne).Move({-2, 0, 0}).Paint(Colours::Blue).SetPart(1));
  Add<Lifted>("body").Show(body);
  auto& green = Add<MeshRenderer>("green", {.at = {2, 0, 0}}).Show(Shapes::Box(kOne), Colours::Green);
  green.With<Outline>().m_pixels = 40;
  Add<MeshRenderer>("glass", {.at = {2, 0, -2}}).Show(Shapes::Quad(Vec2(0.4f)), Colours::Red.WithAlpha(0.5f));

  // A negative scale reverses the order of the corners, so the face would be taken for a back and
  // left out unless this is allowed for.
  Add<MeshRenderer>("mirrored", {.at = {0, -2, 0}, .scale = {-1, 1, 1}}).Show(Shapes::Quad(kOne), Colours::Blue);

  // The channel must beat each of the others by half, which leaves room for light and shade: 0.6
  // against 0.3 passes, 0.4 against 0.3 doesn't.
  const auto isMostly = [](Vec3 colour, int channel) {
    return colour[channel] > 0.3f && colour[channel] > colour[(channel + 1) % 3] * 1.5f &&
           colour[channel] > colour[(channel + 2) % 3] * 1.5f;
  };
  for (int opening = 0; opening < 2; ++opening) {
    ASSERT_TRUE(Screen::Open({.width = 100, .height = 100, .window = false}));
    scene.Frames(2);
    const Picture picture = Screen::Read();
    Screen::Close();
    ASSERT_EQ(picture.width, 100);
    EXPECT_TRUE(isMostly(ColourAt(picture, {-2, 0, 0}), 0)) << "the part that stays";
    EXPECT_TRUE(isMostly(ColourAt(picture, {-2, 2, 0}), 2)) << "the part that was lifted";
    EXPECT_TRUE(isMostly(ColourAt(picture, {2.3f, 0.3f, -0.5f}), 1)) << "the green box";
    EXPECT_TRUE(isMostly(ColourAt(picture, {0, -2, 0}), 2)) << "mirrored, it still shows its face";
    const Vec3 through = ColourAt(picture, {2, 0, -2});
    EXPECT_GT(through.r, 0.4f);
    EXPECT_GT(through.g, 0.3f) << "the box shines through the glass";
    // The box ends at x = 2.5, so 2.7 is just outside it and can only be red through the outline.
    EXPECT_GT(ColourAt(picture, {2.7f, 0, -0.5f}).r, 0.95f) << "the outline";
    // At a distance of 10 a field of 60 degrees reaches up to 10 * tan(30°) = 5.77, so y = 5 is
    // still in the picture and above everything.
    EXPECT_GT(ColourAt(picture, {0, 5, 0}).b, 0.8f) << "the sky";
  }
}

TEST(Screen, OpensInItsShapeOnASmallDisplay) {  // the one in memory has 1024 x 768
  [[maybe_unused]] const DriverMayLeak forgiven{};
  ASSERT_TRUE(Screen::Open({.width = 540, .height = 960, .window = false, .fits = true}));
  // Read while the screen is open, because SetSize below replaces the size that was fitted to the
  // display.
  const int height = Screen::Height();
  const float aspect = Screen::Aspect();
  Screen::Close();
  Screen::SetSize(540, 960);
  // In its shape of 9 to 16, a height of 700 goes with a width of about 394, which fits into 1024
  // x 768.
  EXPECT_NEAR(height, 700, 40);
  EXPECT_NEAR(aspect, 9.0f / 16, 0.005f);
}

// On its stage alone: the world has none of it.
TEST(Screen, ShowsModelsOnTheInterface) {
  [[maybe_unused]] const DriverMayLeak forgiven{};
  TestScene scene;
  ASSERT_TRUE(Screen::Open({.width = 100, .height = 100, .window = false}));
  Add<Canvas>("canvas", {}, [] {
    auto& view = Add<ModelView>("view", {.size = {640, 640}, .height = 2});
    // While this object lives, whatever is added goes onto the stage of the view instead of into
    // the canvas.
    const Inside inside(view.Stage());
    Add<MeshRenderer>("box", {.at = {0, 1, 0}}).Show(Shapes::Box(kOne), Colours::Red);
    // The hat reaches from 1.65 to 1.95 and the box ends at 1.5, so green above red also proves
    // that the picture isn't upside down.
    Add<MeshRenderer>("hat", {.at = {0, 1.8f, 0}}).Show(Shapes::Box(Vec3(0.3f)), Colours::Green);
  });
  scene.Frames(2);
  const Picture picture = Screen::Read();
  Screen::Close();
  const auto at = [&picture](int x, int y) {
    const uint32_t pixel = picture.At(x, y);
    return Vec3(pixel & 255, pixel >> 8 & 255, pixel >> 16 & 255) / 255.0f;
  };
  EXPECT_GT(at(50, 50).r, at(50, 50).g + 0.4f) << "the box";
  EXPECT_GT(at(50, 30).g, at(50, 30).r + 0.2f) << "its hat is above it";
  EXPECT_LT(at(28, 50).r, at(28, 50).b) << "beside it is the sky";
  EXPECT_LT(at(5, 50).r, at(5, 50).b);
}

// Walking up to signs shows their letters and rings at every size: the sheet has room for all of them.
TEST(Screen, DrawsSignsAtFewSizes) {
  [[maybe_unused]] const DriverMayLeak forgiven{};
  TestScene scene;
  ASSERT_TRUE(Screen::Open({.width = 100, .height = 2400, .window = false}));
  for (const float size : {50, 70, 90, 110})
    Add<WorldCanvas>("sign", {}, [size] {
      Add<Image>({.size = Vec2(size * 8), .box = {.round = size * 4}});
      Add<Text>({.text = "The quick brown fox jumps over the lazy dog", .textSize = size});
    });
  const int before = Sheet::Generation();
  // Goes from 50 down to just above 1 in 18 frames, each showing the signs larger than before. A
  // separate entry on the sheet for each size would fill it up and begin a new generation.
  for (float distance = 50; distance > 1; distance *= 0.8f) {
    View::SetCurrent(View({.position = {0, 0, -distance}, .fieldOfView = 60}));
    scene.Frames();
  }
  Screen::Close();
  EXPECT_EQ(Sheet::Generation(), before);
}

// Nothing is left of what goes in that frame, nor of the pictures that were on the sheet.
TEST(Screen, LooksTheSameWhenTheSheetBeginsAnew) {
  [[maybe_unused]] const DriverMayLeak forgiven{};
  TestScene scene;
  ASSERT_TRUE(Screen::Open({.width = 200, .height = 200, .window = false}));
  Add<Canvas>("score", {}, [] { Add<Text>({.text = "Score", .textSize = 300}); });
  Text* number = nullptr;
  // The text starts empty, so the first picture shows only the score and the button. Its order
  // puts it between them, so its large digit reaches the sheet after the score's letters and
  // before the button's.
  Add<Canvas>("countdown", {.order = 1}, [&number] { number = &Add<Text>({.textSize = 900}); });
  Add<Canvas>("button", {.order = 2}, [] { Add<Text>({.text = "Jump", .textSize = 100}); });
  scene.Frames();
  const Picture before = Screen::Read();
  number->SetText("3");
  scene.Frames();
  const int sheet = Sheet::Generation();
  // Every radius is a new picture that takes up more room, until the sheet is full and begins
  // anew.
  for (float radius = 500; Sheet::Generation() == sheet; --radius) Sheet::Disc(radius);
  number->object().SetActive(false);
  scene.Frames();
  const Picture after = Screen::Read();
  Screen::Close();
  // Every pixel must match although the letters had to be put on the sheet again, which they would
  // not if old places on the sheet were still used.
  EXPECT_EQ(after.pixels, before.pixels);
}

}  // namespace
