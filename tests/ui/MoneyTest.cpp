#include "TestScene.h"
#include "ui/money/MoneyController.h"

namespace {

TEST(Money, IsShownShort) {
  TestScene scene;
  Text& text = Add<Text>("text", {});
  const struct {
    double value;
    bool integerOnly;
    const char* shown;
  } kTable[] = {
      {0, false, "0"},          {12.04, false, "12"},     {999.5, false, "999.5"}, {999.99, false, "999.9"},
      {999.5, true, "999"},     {1000, false, "1K"},      {1050, true, "1K"},      {1250, true, "1.2K"},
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
  EXPECT_EQ(saved, 2);
  EXPECT_EQ(refused, 2);

  money.AddMoney(70);
  scene.ExpectErrors(2);
  for (const double nonsense : {std::nan(""), -std::numeric_limits<double>::infinity()}) money.AddMoney(nonsense);
  EXPECT_TRUE(money.TrySpend(70)) << "one wrong sum doesn't cost the player all";
}

}  // namespace
