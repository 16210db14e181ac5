/*
 * Checks popup effects and tabs by their outcome: place, scale, alpha and which objects are
 * active. Where a Building is used, fields and sizes are set while it exists, and it is reset
 * before the first frame runs or the first Show, Hide or Stop is called. The tests then step time
 * and sample between the steps, so the Run lengths and the tolerances together pin down how long
 * each animation may take.
 */
#include "TestScene.h"
#include "engine/graphics/Screen.h"
#include "ui/popups/TabUI.h"
#include "ui/popups/UIShowEffect.h"
#include "ui/popups/WarningFlash.h"

namespace {

TEST(UIShowEffect, ComesFromAnEdgePastItsPlaceAndGoesBack) {
  // The hidden place is the element's own size plus 100 away: 300 + 100 = 400 sideways and 100 +
  // 100 = 200 up or down. Only the sideways types are expected to run 15 past their place before
  // settling.
  const struct {
    ShowEffectType type;
    Vec2 hidden, past;
  } cases[] = {{ShowEffectType::Left, {-400, 0}, {15, 0}},
               {ShowEffectType::Right, {400, 0}, {-15, 0}},
               {ShowEffectType::Down, {0, 200}, {0, 0}},
               {ShowEffectType::Up, {0, -200}, {0, 0}}};
  TestScene scene;
  PauseReason pause;
  // Held for the whole test, so every move below has to run while the game is paused.
  pause.Hold();
  for (const auto& one : cases) {
    std::optional<Building> building(std::in_place);
    auto& effect = Add<UIShowEffect>("element");
    effect.showEffectTypeState = one.type;
    Rect& rect = Rect::Of(effect);
    rect.Hang({}, {300, 100});
    building.reset();
    scene.Frames();
    const auto isAt = [&](Vec2 place) { return glm::distance(rect.AnchoredPosition(), place) < 0.5f; };
    // The first round appears without a call to Show; the second shows the element again after
    // Hide has switched it off.
    for (int time : {1, 2}) {
      if (time == 2) effect.Show();
      // The move may already have begun, hence the wide margin of 60 around the hidden place.
      EXPECT_LT(glm::distance(rect.AnchoredPosition(), one.hidden), 60) << time;
      scene.Run(0.25f);
      EXPECT_LT(glm::distance(rect.AnchoredPosition(), one.past), 5) << time;
      scene.Run(0.1f);
      EXPECT_TRUE(isAt({0, 0})) << time;
      effect.Hide();
      // Hiding ends between 0.3 and 0.4 s, and the object must stay active until then or the way
      // out would be cut short.
      scene.Run(0.3f);
      EXPECT_TRUE(effect.object().Active());
      scene.Run(0.1f);
      EXPECT_TRUE(isAt(one.hidden)) << time;
      EXPECT_FALSE(effect.object().Active());
    }
  }
}

TEST(UIShowEffect, ShowsAgainWhileItHides) {
  for (const ShowEffectType type : {ShowEffectType::Left, ShowEffectType::Scale}) {
    TestScene scene;
    std::optional<Building> building(std::in_place);
    auto& effect = Add<UIShowEffect>("element");
    effect.showEffectTypeState = type;
    Rect::Of(effect).Hang({}, {300, 100});
    effect.transform().SetLocalScale(2);
    building.reset();
    scene.Run(0.5f);
    effect.Hide();
    // Short enough to catch the element still on its way out. The full second after Show then
    // leaves time for a switching off left over from Hide to do its harm.
    scene.Run(0.2f);
    effect.Show();
    scene.Run(1);
    EXPECT_TRUE(effect.object().Active());
    // The scale has to return to the element's own 2, not to 1 or to the partly shrunk value it
    // had when Show came.
    EXPECT_EQ(effect.transform().LocalScale().x, 2);
    EXPECT_LT(glm::length(Rect::Of(effect).AnchoredPosition()), 0.5f);
  }
}

TEST(UIShowEffect, WithoutASizeItComesFromBeyondTheScreen) {
  TestScene scene;
  std::optional<Building> building(std::in_place);
  auto& effect = Add<UIShowEffect>("element");
  effect.showType = ShowType::Manual;
  building.reset();
  const Rect& rect = Rect::Of(effect);
  // No frame runs between the two calls, and the later one decides where the element ends.
  effect.Show();
  effect.Hide();
  scene.Run(1);
  EXPECT_TRUE(effect.object().Active()) << "switching it off is the caller's";
  // With no size to go by, half the screen width takes its place: a width of 1920 would give -960
  // - 100 = -1060.
  EXPECT_NEAR(rect.AnchoredX(), -static_cast<float>(Screen::Width()) / 2 - 100, 0.5f);
}

TEST(UIShowEffect, ComesBackThoughItWasHiddenFirst) {
  for (const ShowEffectType type : {ShowEffectType::Scale, ShowEffectType::Up}) {
    TestScene scene;
    std::optional<Building> building(std::in_place);
    auto& effect = Add<UIShowEffect>("element");
    effect.showType = ShowType::Manual;
    effect.showEffectTypeState = type;
    Rect::Of(effect).Hang({}, {300, 100});
    building.reset();
    // Looks at scale and place together, since each of the two types hides by changing a different
    // one.
    const auto isSeen = [&] {
      return effect.transform().LocalScale().x == 1 && glm::length(Rect::Of(effect).AnchoredPosition()) < 0.5f;
    };
    effect.Hide();
    scene.Run(1);
    EXPECT_FALSE(isSeen());
    effect.Show();
    scene.Run(1);
    EXPECT_TRUE(isSeen());
  }
}

class Page : public UIPanel {};

TEST(TabUI, ShowsOnePageAtATime) {
  TestScene scene;
  auto& tabs = Add<TabUI>("tabs");
  tabs.main = Add<Group>("main");
  tabs.ShowOnShown = true;
  // Page and button share an index, which is how button 2 comes to open page 2 below.
  for (int i = 0; i < 3; ++i) {
    tabs.m_tabList.emplace_back(Add<Page>("page"));
    tabs.m_tabButtons.emplace_back(Add<Button>("button", {}));
  }
  const auto shown = [&] {
    std::string all;
    for (const auto& page : tabs.m_tabList) all += page->object().Active() ? '+' : '-';
    return all;
  };
  tabs.Init();
  EXPECT_EQ(shown(), "---");
  tabs.Show();
  EXPECT_EQ(shown(), "+--");
  tabs.m_tabButtons[2]->OnClick.Raise();
  EXPECT_EQ(shown(), "--+");
  // Choosing the open tab again keeps it open instead of closing it.
  tabs.SelectTab(2);
  EXPECT_EQ(shown(), "--+");
}

TEST(WarningFlash, PulsesOnceOrUntilItIsStopped) {
  TestScene scene;
  std::optional<Building> building(std::in_place);
  auto& flash = Add<WarningFlash>("flash");
  flash.m_image = Add<Image>("image", {});
  flash.m_canvasGroup = Add<Group>("group");
  flash.m_warningImage = Add<Image>("warning", {});
  building.reset();
  flash.Stop();
  // Steps one frame at a time and keeps the highest alpha met, because a peak between two longer
  // steps would be missed.
  const auto highest = [&](float seconds) {
    float most = 0;
    for (float left = seconds; left > 0; left -= Time::kFrame) {
      scene.Frames();
      most = std::max(most, flash.m_canvasGroup->Alpha());
    }
    return most;
  };
  flash.Flash(true);
  EXPECT_NEAR(highest(0.5f), 0.6f, 0.06f);
  EXPECT_EQ(flash.m_canvasGroup->Alpha(), 0);
  EXPECT_FALSE(flash.m_warningImage->object().Active());
  flash.StartWarning();
  // Two stretches in a row must each reach full alpha, which shows that the warning repeats until
  // Stop.
  EXPECT_NEAR(highest(2.1f), 1, 0.03f);
  EXPECT_NEAR(highest(2), 1, 0.03f);
  flash.Stop();
  EXPECT_EQ(highest(1), 0);
}

}  // namespace
