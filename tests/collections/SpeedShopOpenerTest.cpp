/*
 * Interacts with a stall in a visited place and expects the speed shop to be found and shown.
 */
#include "collections/shops/SpeedShopOpener.h"
#include "core/PlayTest.h"

TEST_F(VisitTest, SpeedShopOpenerOpensItsShop) {
  Enter("tsunami");
  scene.Run(0.5f);
  auto& stall = Add<EventInteract>("Stall");
  stall.With<SpeedShopOpener>();
  stall.Interact();
  const auto* shop = UIController::GetElement<TB_UIShopSpeed>();
  ASSERT_TRUE(shop);
  EXPECT_TRUE(shop->isShow);
}
