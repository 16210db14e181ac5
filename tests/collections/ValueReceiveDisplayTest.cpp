/*
 * Sends amounts flying to a counter and checks when its total, its bar and the flying items
 * change. PlayReceive takes the new total, the amount that flies and, if wanted, the maximum for
 * the bar; the total is written on arrival, about a second later. The tests therefore step the
 * time to just before and just after that moment.
 */
#include "TestScene.h"
#include "collections/ValueReceiveDisplay.h"
#include "engine/interface/Canvas.h"

namespace {

// Adds its objects in the constructor, so a TestScene has to be declared before it.
struct Counter {
  explicit Counter(int items = 3) {
    Add<Canvas>("Screen", {}, [&] {
      auto& box = Add<Rect>("Strength", {.at = {100, 400}});
      display = box.With<ValueReceiveDisplay>();
      const Inside inside(box);
      display->m_valueTxt = Add<Text>("Total", {.text = "0"});
      display->m_targetMove = Add<Image>("Icon", {}).transform();
      display->m_fillImage = Add<Image>("Bar", {.size = {100, 10}});
      display->m_fillImage->SetFill(0);
    });
    Add<Canvas>("Above", {}, [&] { display->AddItems("star", items); });
  }
  int Flying() const {
    return static_cast<int>(
        std::ranges::count_if(display->m_items, [](const auto& item) { return item.item->object().Active(); }));
  }
  const std::string& Total() const { return display->m_valueTxt->GetText(); }
  float Fill() const { return display->m_fillImage->Fill(); }
  const std::string& Amount(int item) const {
    return display->m_items[static_cast<std::size_t>(item)].amount->GetText();
  }

  Ref<ValueReceiveDisplay> display;
};

TEST(ValueReceiveDisplay, TheTotalJumpsWhereAnAmountArrives) {
  TestScene scene;
  Counter counter;
  counter.display->m_receiveTextAppend = " kg";
  // 1250 of 5000 fills the bar to 0.25. The item lands between 0.95 and 1.05 seconds, so the two
  // runs below enclose its arrival.
  counter.display->PlayReceive(1250, 1250, 5000);
  EXPECT_EQ(counter.Flying(), 1);
  EXPECT_EQ(counter.Amount(0), "+1.2K kg");
  scene.Run(0.95f);
  EXPECT_EQ(counter.Total(), "0");
  scene.Run(0.1f);
  EXPECT_EQ(counter.Total(), "1.2K");
  EXPECT_FLOAT_EQ(counter.Fill(), 0.25f);
  EXPECT_EQ(counter.Flying(), 0);

  // An amount of 0 still flies but has no label, and a maximum of -1 leaves the bar at the 0.25 it
  // had.
  counter.display->PlayReceive(2500, 0, -1);
  EXPECT_FALSE(counter.display->m_items[1].amount->object().Active()) << "nothing to read";
  scene.Run(1.3f);
  EXPECT_EQ(counter.Total(), "2.5K");
  EXPECT_FLOAT_EQ(counter.Fill(), 0.25f);
  EXPECT_TRUE(Near(counter.display->m_valueTxt->object().Parent()->transform().LocalScale(), kOne));
}

TEST(ValueReceiveDisplay, WhoGetsMoreThanCanFlySeesTheFirstArriveSooner) {
  TestScene scene;
  Counter counter(2);
  // With one extra graphic a receipt takes both items of this small pool. The second receipt has
  // to land the first early to get them, so the total is 7 after only 0.3 seconds.
  counter.display->extraGraphics = 1;
  counter.display->PlayReceive(7, 7);
  scene.Run(0.3f);
  EXPECT_EQ(counter.Total(), "0");
  counter.display->PlayReceive(12, 5);
  EXPECT_EQ(counter.Total(), "7");
  EXPECT_EQ(counter.Flying(), 2);
  scene.Run(1.2f);
  EXPECT_EQ(counter.Total(), "12");
}

TEST(ValueReceiveDisplay, SwitchedOffOnTheWayItShowsTheLatestTotalAndNothingLater) {
  TestScene scene;
  Counter counter;
  Object& button = AddObject("Bonus");
  counter.display->PlayReceive(10, 10, 40);
  scene.Run(0.2f);
  counter.display->PlayReceive(20, 10, 40);
  counter.display->PlayReceiveAt({50, 60, 0}, button.transform(), 30);
  // Three receipts are still in the air. Switching off has to finish them all at once: the last
  // total, 30, is written and the button that was flying is hidden.
  counter.display->object().SetActive(false);
  EXPECT_EQ(counter.Total(), "30");
  EXPECT_EQ(counter.Flying(), 0);
  EXPECT_FALSE(button.Active());
  // Set while switched off. If a landing from before were still pending, it would overwrite the 3
  // within the two seconds that follow.
  counter.display->SetValueAndFill(3, 4);
  counter.display->object().SetActive(true);
  scene.Run(2);
  EXPECT_EQ(counter.Total(), "3");
  EXPECT_FLOAT_EQ(counter.Fill(), 0.75f);
}

TEST(ValueReceiveDisplay, MoneySpentMeanwhileDoesntComeBack) {
  TestScene scene;
  Counter counter;
  auto& money = Add<MoneyController>("Money");
  counter.display->m_money = money;
  money.AddMoney(90);
  counter.display->PlayReceive(90, 90);
  // Spent while the 90 are still flying. On arrival the counter has to show what the purse holds
  // by then, 90 - 65 = 25, and not the total it was sent with.
  EXPECT_TRUE(money.TrySpend(65));
  scene.Run(1.3f);
  EXPECT_EQ(counter.Total(), "25");
}

TEST(ValueReceiveDisplay, AmountsFloatAwayWithoutACounter) {
  TestScene scene;
  Counter counter;
  counter.display->SetAllValueTexts(2500, "{0}{1} steps");
  EXPECT_EQ(counter.Amount(2), "2.5K steps");
  counter.display->PlayFloatingPopup(0.6f);
  const auto& item = counter.display->m_items[0];
  scene.Run(0.6f);
  EXPECT_GE(item.item->LocalPosition().y, 98);
  EXPECT_GT(item.group->Alpha(), 0.9f);
  scene.Run(0.7f);
  EXPECT_EQ(counter.Flying(), 0);
  EXPECT_EQ(counter.Total(), "0");
  // Three receipts use all three items, so the one that faded out is surely among them and must be
  // opaque again.
  for (int i = 0; i < 3; ++i) counter.display->PlayReceive(i, 1);
  EXPECT_EQ(item.group->Alpha(), 1) << "seen again when it carries something";
}

}  // namespace
