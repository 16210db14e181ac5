/*
 * Checks that toasts fill a fixed set of slots, wait out a pause and then clear themselves, and
 * that the first instance stays in charge.
 */
#include "TestScene.h"

#include "ui/UINotify.h"

namespace {

TEST(UINotify, ShowsAsManyToastsAsThereAreSlots) {
  TestScene scene;
  UINotify* toasts = nullptr;
  {
    const Building building;
    toasts = &Add<UINotify>("toasts");
    const Inside inside(*toasts);
    for (int i = 0; i < 3; ++i) {
      auto& text = Add<Text>("toast", {.text = "old"});
      text.object().SetActive(false);
      toasts->notifies.emplace_back(text.object());
      toasts->txtNotifies.emplace_back(text);
    }
  }
  const auto shown = [&] {
    std::string all;
    for (const auto& text : toasts->txtNotifies)
      if (text->object().Active()) all += text->GetText() + " ";
    return all;
  };
  // Three slots are free, so "d" finds none and leaves the others as they are.
  for (const char* text : {"a", "b", "c", "d"}) toasts->ShowNotify(text);
  EXPECT_EQ(shown(), "a b c ");
  PauseReason pause;
  pause.Hold();
  // Two paused seconds use up none of a toast's time, though 1.6 running seconds end it.
  scene.Run(2);
  EXPECT_EQ(shown(), "a b c ");
  pause.Release();
  scene.Run(1.6f);
  EXPECT_EQ(shown(), "");
  toasts->ShowNotEnoughMoney();
  EXPECT_EQ(shown(), "Not enough money! ");

  // A later one gives way at once, before any frame runs.
  auto& second = Add<UINotify>("second");
  EXPECT_EQ(UINotify::Instance, toasts);
  EXPECT_FALSE(Ref<UINotify>(second));
}

}  // namespace
