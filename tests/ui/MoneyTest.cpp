/*
 * Follows money from the sum in the controller to what the player sees of it: the short text, the
 * colour of a price and the flash of the counter. The controller reports each change and each
 * refusal through its events, which the tests count. Buttons and counters are read after a frame
 * or more, because their looks follow the sum over time.
 */
#include "TestScene.h"
#include "engine/input/Input.h"
#include "engine/interface/Canvas.h"
#include "ui/money/PriceButton.h"

namespace {

TEST(Money, IsShownShort) {
  TestScene scene;
  Text& text = Add<Text>("text", {});
  // With integerOnly the fraction goes only below 1000: 999.5 becomes 999, but 1250 still shows
  // its tenth as 1.2K.
  const struct {
    double value;
    bool integerOnly;
    const char* shown;
  } kTable[] = {
      {0, false, "0"},           {12.04, false, "12"},     {999.5, false, "999.5"}, {999.99, false, "999.9"},
      {999.5, true, "999"},      {1000, false, "1K"},      {1050, true, "1K"},      {1250, true, "1.2K"},
      {999999, false, "999.9K"}, {2340000, false, "2.3M"}, {1e27, false, "1Oc"},    {5e31, false, "50000Oc"},
  };
  for (const auto& [value, integerOnly, shown] : kTable) {
    MoneyView::SetShortNumberText(value, text, integerOnly);
    EXPECT_EQ(text.GetText(), shown) << value;
  }
}

TEST(Money, IsSpentOnlyWhereThereIsEnough) {
  TestScene scene;
  MoneyController& money = Add<MoneyController>("money");
  int saved = 0, refused = 0;
  money.UpdateSaveMoney.Add([&saved](MoneyController&) { ++saved; });
  money.OnPurchaseFailure.Add([&refused] { ++refused; });
  money.AddMoney(100);
  EXPECT_FALSE(money.TrySpend(100.0001));
  EXPECT_FALSE(money.TrySpend(-5)) << "a price is no present";
  EXPECT_EQ(money.m_totalMoney, 100);
  EXPECT_TRUE(money.TrySpend(100));
  EXPECT_EQ(money.m_totalMoney, 0);
  // The gain and the one purchase that went through. The two refusals changed nothing and ask for
  // no saving.
  EXPECT_EQ(saved, 2);
  EXPECT_EQ(refused, 2);

  money.AddMoney(70);
  scene.ExpectErrors(2);
  // Each of these sums is turned away with an error. A NaN let in would make every later sum NaN
  // too, and no price could be paid again.
  for (const double nonsense : {std::nan(""), -std::numeric_limits<double>::infinity()}) money.AddMoney(nonsense);
  EXPECT_TRUE(money.TrySpend(70)) << "one wrong sum doesn't cost the player all";
}

TEST(Money, APriceIsGreyUntilItCanBePaidAndStillAnswers) {
  TestScene scene;
  MoneyController& money = Add<MoneyController>("money");
  money.m_icon = "gem";
  int refused = 0;
  money.OnPurchaseFailure.Add([&refused] { ++refused; });
  PriceButton* button = nullptr;
  Add<Canvas>({}, [&] {
    button = &Add<PriceButton>("Buy", {.size = {200, 90}, .click = [&money] { money.TrySpend(1234); }});
  });
  button->Ask(1234, money);
  money.AddMoney(1233);
  // The gains add up: 1233 is too little for 1234, one more is just enough, and half less is too
  // little again.
  const struct {
    double gain;
    Colour colour;
  } kTable[] = {{0, Colours::Grey}, {1, Colours::Green}, {-0.5, Colours::Grey}};
  for (const auto& [gain, colour] : kTable) {
    money.AddMoney(gain);
    scene.Frames(1);
    EXPECT_EQ(button->Face()->GetColour(), colour) << money.m_totalMoney;
  }
  EXPECT_EQ(button->Label()->GetText(), "<icon=gem> 1.2K");
  const Vec2 middle(button->rect().Middle());
  // The sum is 1233.5 now, so the grey button must still pass the tap on for TrySpend to refuse
  // it.
  Input::PointerDown(0, middle);
  scene.Frames(2);
  Input::PointerUp(0, middle);
  scene.Frames(2);
  EXPECT_EQ(refused, 1);

  button->Say("Yours", Colours::Blue);
  // Say ends the watch on the price, so even a million doesn't turn the button green.
  money.AddMoney(1e6);
  scene.Frames(1);
  EXPECT_EQ(button->Face()->GetColour(), Colours::Blue);
}

TEST(Money, TheCounterTellsGainFromLoss) {
  TestScene scene;
  MoneyController& money = Add<MoneyController>("money");
  money.m_view = money.With<MoneyView>();
  Text& text = Add<Text>("text", {});
  money.m_view->m_totalCoinTxt = text;
  money.AddMoney(100);
  EXPECT_EQ(text.GetColour(), Colours::White) << "what he came with is no gain";
  const auto greenest = [&text] { return text.GetColour().g > text.GetColour().r; };
  money.AddMoney(33);
  scene.Frames(2);
  EXPECT_TRUE(greenest());
  EXPECT_GT(text.transform().LocalScale().x, 1);
  money.TrySpend(7);  // while it still hops
  scene.Frames(2);
  EXPECT_FALSE(greenest());
  // White would pass the line before as well, since its green equals its red. Too little blue
  // shows that the text really has the colour of a loss.
  EXPECT_LT(text.GetColour().b, 0.8f);
  scene.Run(1);
  EXPECT_EQ(text.GetColour(), Colours::White);
  EXPECT_EQ(text.transform().LocalScale(), kOne);
  // 100 + 33 - 7 is 126. A difference as tiny as this comes from adding fractions and must not
  // flash as a loss.
  money.RefreshView(126 - 1e-10);  // as sums are
  scene.Frames(2);
  EXPECT_EQ(text.GetColour(), Colours::White);
}

}  // namespace
