/*
 * Checks small interface parts one by one: buttons, a slider's label and colour, and a background
 * that fills the screen. Handlers are called directly in place of real touches, and time is
 * stepped to see where the movement ends. Where a part needs its fields filled before it starts, a
 * Building is held in an optional and reset once they are set.
 */
#include "core/AppTest.h"
#include "core/ads/AdsManager.h"
#include "core/ads/RewardButtonGate.h"
#include "engine/graphics/Screen.h"
#include "ui/SizeBgInit.h"
#include "ui/SliderEffectLogic.h"
#include "ui/buttons/ButtonEffectLogic.h"
#include "ui/buttons/ButtonScale.h"
#include "ui/popups/UIShowEffect.h"

namespace {

TEST(ButtonScale, GrowsUnderTheFingerAtASteadySpeed) {
  TestScene scene;
  auto& button = Add<ButtonScale>("button");
  const auto scale = [&] { return button.transform().LocalScale().x; };
  button.Pressed({});
  scene.Run(0.12f);
  EXPECT_FLOAT_EQ(scale(), 1.1f);
  button.TouchLeft({});
  scene.Run(0.12f);
  EXPECT_FLOAT_EQ(scale(), 1);
  button.TouchEntered({});
  scene.Run(0.12f);
  EXPECT_FLOAT_EQ(scale(), 1.1f);
  // Lifting the finger and leaving both arrive when a touch ends; together they must still bring
  // the size back to 1.
  button.Released({});
  button.TouchLeft({});
  scene.Run(0.12f);
  EXPECT_FLOAT_EQ(scale(), 1);
}

TEST(ButtonEffectLogic, APressDisturbsNothingElse) {
  TestScene scene;
  std::optional<Building> building(std::in_place);
  auto& button = Add<ButtonEffectLogic>("button", {.size = {300, 100}});
  button.With<UIShowEffect>();
  building.reset();
  // Presses while the button is still sliding in. The press may change its size for a while but
  // mustn't stop the slide, which has to end at its place.
  scene.Run(0.1f);
  button.Pressed({});
  scene.Frames(2);
  button.Released({});
  scene.Run(1);
  EXPECT_LT(glm::length(Rect::Of(button).AnchoredPosition()), 0.5f) << "it still slides in";
  EXPECT_EQ(button.transform().LocalScale().x, 1);
}

class RewardButtons : public AppTest {};

TEST_F(RewardButtons, AreGoneWhereNoneAreOffered) {
  // This root belongs to every scene and is put up before the gates are.
  PersistentAppRoot::Ensure();
  for (const bool offered : {true, false}) {
    GamePrefs::SetRewardButtonOn(offered);
    auto& gate = Add<RewardButtonGate>("gate");
    scene.Frames();
    EXPECT_EQ(gate.object().Active(), offered);
  }
}

TEST(SliderEffectLogic, TellsTheShareAndItsColour) {
  TestScene scene;
  std::optional<Building> building(std::in_place);
  auto& effect = Add<SliderEffectLogic>("effect");
  effect.slider = Add<Slider>("slider", {.value = 0.555f});
  effect.fillImageSlider = Add<Image>("fill", {});
  effect.icon = Add<Image>("icon", {});
  effect.sliderText = Add<Text>("text", {});
  building.reset();
  scene.Frames();
  // The share is cut, not rounded: 0.555 gives 55%. The colour goes from red to green, with 1 -
  // 0.555 = 0.445 of red left.
  EXPECT_EQ(effect.sliderText->GetText(), "55%");
  EXPECT_LT(glm::distance(Vec4(effect.fillImageSlider->GetColour()), Vec4(0.445f, 0.555f, 0, 1)), 0.001f);
  // The text follows a new value at once, with no frame in between.
  effect.slider->SetValue(1);
  EXPECT_EQ(effect.sliderText->GetText(), "100%");
}

TEST(SizeBgInit, CoversTheScreen) {
  const struct {
    int width, height;
    Vec2 size;
  } cases[] = {
      {1080, 1920, {1280, 1280}}, {720, 1600, {1600, 1600}}, {1280, 720, {720 * 256.0f / 81, 720 * 256.0f / 81}}};
  TestScene scene;
  const int width = Screen::Width(), height = Screen::Height();
  for (const auto& one : cases) {
    Screen::SetSize(one.width, one.height);
    std::optional<Building> building(std::in_place);
    auto& fit = Add<SizeBgInit>("fit");
    fit.canvasScaler = Add<Canvas>("canvas", {});
    fit.bg = Add<Image>("back", {.size = {500, 500}}).rect();
    building.reset();
    EXPECT_LT(glm::distance(fit.bg->Size(), one.size), 1) << one.width;
    // The picture moves by half of what it grew: from 500 to 1280 that is -390.
    EXPECT_NEAR(fit.bg->AnchoredY(), (500 - one.size.y) / 2, 1);
  }
  // The screen's size is shared by all tests, so the old one is put back.
  Screen::SetSize(width, height);
}

}  // namespace
