/*
 * Fills the three counters up to hundreds of trillions and checks that they stay clear of the menu
 * button, which must still open the settings.
 */
#include "collections/Wallet.h"
#include "core/PlayTest.h"
#include "core/SettingPopup.h"
#include "core/home/HomeMenuButtons.h"

TEST_F(VisitTest, TheRichestStillSeeAndReachTheMenu) {
  Enter("truss_climb");
  const Wallet& wallet = *FindInScene<Wallet>();
  const Rect& counters = *wallet.coins->object().Parent()->rect();
  const Rect& menu = *FindInScene<HomeButtonLink>()->object().rect();
  for (const double amount : {0.0, 888'800.0, 888.8e12}) {
    for (const auto& money : {wallet.coins, wallet.gems, wallet.cups}) money->AddMoney(amount);
    scene.Run(0.5f);
    // The edges are local to two different rects and can only be compared in world space.
    const float left = counters.transform().ToWorld({counters.Min(), 0}).x;
    EXPECT_GT(left, menu.transform().ToWorld({menu.Max(), 0}).x) << amount;
  }
  Do("tap Menu");
  EXPECT_TRUE(HomeUIController::Instance->settingPopup->isShow);
}
