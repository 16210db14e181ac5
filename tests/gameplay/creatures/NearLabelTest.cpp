/*
 * Sets up labels in front of a view at the origin, lets the scene run and checks which of them
 * stay active and how large their letters look. Shown runs the frames itself and gives one sign
 * per label, so a test can state the whole picture as a string. Between two readings a test moves
 * a label, switches it off or changes a flag.
 */
#include "TestScene.h"
#include "engine/graphics/View.h"
#include "props/Labels.h"

namespace {

class Labels : public testing::Test {
 protected:
  Labels() { View::SetCurrent(View({.position = {0, 0, 0}})); }
  NearLabel& AddAt(Vec3 at) {
    return AddLabels("Label", at, [] { AddLine(30).SetText("Mop Poodle"); }).object().Get<NearLabel>();
  }
  std::string Shown(const std::vector<NearLabel*>& labels) {
    scene.Frames(2);
    std::string shown;
    for (const NearLabel* label : labels) shown += label->m_label->Active() ? '+' : '-';
    return shown;
  }
  TestScene scene;
};

TEST_F(Labels, TheNearestIsReadAndNothingLiesOverIt) {
  NearLabel &near = AddAt({0.3f, 0, 8}), &behind = AddAt({0, 0.1f, 11}), &beside = AddAt({-2.9f, 0, 12}),
            &far = AddAt({3, 0, 15}), &cut = AddAt({3.1f, 0, 9});
  const std::vector all{&far, &behind, &near, &beside, &cut};
  // The signs follow the order of all: far, behind, near, beside, cut. So near and beside are
  // shown here, and behind takes over once near is switched off.
  EXPECT_EQ(Shown(all), "--++-");
  near.object().SetActive(false);
  EXPECT_EQ(Shown(all), "-+-+-");
  near.object().SetActive(true);
  behind.m_always = true;
  EXPECT_EQ(Shown(all), "-+++-");
}

TEST_F(Labels, TwoSideBySideDoNotTakeTurns) {
  NearLabel &a = AddAt({0, 0, 9}), &b = AddAt({0.2f, 0, 9.1f});
  ASSERT_EQ(Shown({&a, &b}), "+-");
  for (int i = 0; i < 20; ++i) {
    // Swings b from 0.3 m behind a to 0.3 m before it, which must not be enough to take over; 2 m
    // nearer, below, is enough.
    b.transform().SetPosition({0.2f, 0, i % 2 ? 8.7f : 9.3f});
    EXPECT_EQ(Shown({&a, &b}), "+-");
  }
  b.transform().SetPosition({0.2f, 0, 7});
  EXPECT_EQ(Shown({&a, &b}), "-+");
}

TEST_F(Labels, LettersAreNeverLargerThanFromTenMetres) {
  NearLabel& label = AddAt({0, 0, 10});
  const auto height = [&] {
    scene.Frames(1);
    const Rect& text = *label.m_label->Child(0).rect();
    const Vec3 low = text.transform().ToWorld(Vec3(text.Min(), 0)),
               high = text.transform().ToWorld(Vec3(text.Max(), 0));
    // Height over distance is the size as seen. An equal ratio at 6 m means letters 0.6 times as
    // tall as at 10 m.
    return (high.y - low.y) / label.Position().z;
  };
  const float usual = height();
  for (const float distance : {6.0f, 7.3f, 9.9f}) {
    label.transform().SetPosition({0, 0, distance});
    EXPECT_NEAR(height(), usual, 0.001f) << distance;
  }
}

}  // namespace
