/*
 * Checks how many toasts are shown at once, how long they stay and where they stand. Tests read
 * the texts of the active slots, or compare edges in world space after a few frames, since the
 * toasts move to keep clear of other elements.
 */
#include "TestScene.h"
#include "core/UINotify.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Touch.h"
#include "ui/popups/NoticePlate.h"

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
  // Three slots are taken, so the fourth text is dropped and doesn't push out an earlier one.
  EXPECT_EQ(shown(), "a b c ");
  PauseReason pause;
  pause.Hold();
  // Toasts live on game time: two paused seconds don't age them, 1.6 running ones end them.
  scene.Run(2);
  EXPECT_EQ(shown(), "a b c ");
  pause.Release();
  scene.Run(1.6f);
  EXPECT_EQ(shown(), "");
  toasts->ShowNotEnoughMoney();
  EXPECT_EQ(shown(), "Not enough money! ");

  auto& second = Add<UINotify>("second");
  EXPECT_EQ(UINotify::Instance, toasts);
  // A second object gives way to the first, and a reference to it is empty.
  EXPECT_FALSE(Ref<UINotify>(second));
}

TEST(UINotify, SaysAllOfALongText) {
  TestScene scene;
  const Inside canvas(Add<Canvas>("screen"));
  auto& card = Add<Rect>("card", {.at = At::Top(150), .size = {430, 155}});
  auto& toasts = Add<UINotify>("toasts");
  toasts.ShowNotify("Captain Marshmallow has left your full bag. Look for him on the second beach!");
  scene.Run(0.5f);
  const Rect& toast = *toasts.notifies.front()->rect();
  EXPECT_LT(toast.Width(), 500) << "between the buttons at the edges";
  EXPECT_GT(toasts.txtNotifies.front()->LineCount(), 2);
  EXPECT_FALSE(Touches::OverInterface(Vec2(toast.Middle()))) << "a tap is for what lies below it";
  // The upper edge in world space, which can be compared across elements with different parents.
  const auto top = [&] { return toast.transform().ToWorld({0, toast.Max().y, 0}).y; };
  const float before = top();
  UINotify::StandBelow(card);
  scene.Frames(2);
  EXPECT_LT(top(), card.transform().ToWorld({0, card.Min().y, 0}).y);
  // Once the card is off, the toasts return to exactly where they were.
  card.object().SetActive(false);
  scene.Frames(2);
  EXPECT_EQ(top(), before);
  // A notice plate is avoided without being named to StandBelow.
  const Rect& warning = Add<NoticePlate>("warning", {.at = At::Top(212), .text = "It comes!"}).rect();
  scene.Frames(2);
  EXPECT_LT(top(), warning.transform().ToWorld({0, warning.Min().y, 0}).y);
}

}  // namespace
