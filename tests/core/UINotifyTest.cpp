#include "TestScene.h"
#include "core/UINotify.h"

namespace {

TEST(UINotify, ShowsAsManyToastsAsThereAreSlots) {
  TestScene scene;
  UINotify* toasts = &Add<UINotify>("toasts");
  const auto shown = [&] {
    std::string all;
    for (const auto& text : toasts->txtNotifies)
      if (text->object().Active()) all += text->GetText() + " ";
    return all;
  };
  for (const char* text : {"a", "b", "c", "d"}) toasts->ShowNotify(text);
  EXPECT_EQ(shown(), "a b c ");
  PauseReason pause;
  pause.Hold();
  scene.Run(2);
  EXPECT_EQ(shown(), "a b c ");
  pause.Release();
  scene.Run(1.6f);
  EXPECT_EQ(shown(), "");
  toasts->ShowNotEnoughMoney();
  EXPECT_EQ(shown(), "Not enough money! ");

  auto& second = Add<UINotify>("second");
  EXPECT_EQ(UINotify::Instance, toasts);
  EXPECT_FALSE(Ref<UINotify>(second));
}

}  // namespace
