/*
 * Tests that a shop popup exists once and sorts its cards by ownership. The cards are counted on
 * two named pages, then one is bought through its button and must move from one page to the other.
 */
#include "TestScene.h"
#include "core/ads/WatchedAds.h"
#include "games/base_stealing/popups/ShopPopup.h"

namespace {

TEST(ShopPopup, WhatHeHasAndWhatHeCanGetHaveAPageEach) {
  TestScene scene;
  WatchedAds::Offer();
  auto& shop = Add<ShopPopup>("Shop");
  shop.With<GlobalShopStateBinder>();
  shop.Init();
  shop.Show();
  // The Ref turns false once the second popup is destroyed, so it can be asked safely after the
  // frames have run.
  const Ref<ShopPopup> second = Add<ShopPopup>("Another");
  scene.Run(0.5f);
  EXPECT_FALSE(second);
  EXPECT_EQ(ShopPopup::Instance, &shop);

  const auto page = [&shop](const char* name) {
    std::vector<ShopItemButton*> cards;
    // Search::All also finds cards on the page that is hidden, which the counts below depend on.
    for (auto* list : shop.object().FindAllBelow<ScrollView>(Search::All))
      if (list->object().Name() == name) cards = list->object().FindAllBelow<ShopItemButton>(Search::All);
    return cards;
  };
  const std::size_t all = kSkins->size();
  ASSERT_EQ(page("Items").size(), 1u);
  ASSERT_EQ(page("More").size(), all - 1);
  EXPECT_FALSE(page("More").front()->object().Active());
  shop.SelectTab(1);
  EXPECT_TRUE(page("More").front()->object().Active());
  EXPECT_FALSE(page("Items").front()->object().Active());

  page("More").front()->m_selectButton->OnClick.Raise();  // it costs one advertisement
  // The select button alone gives nothing yet: the card moves after the button named Take is
  // pressed as well.
  for (auto* button : shop.object().FindAllBelow<ButtonEffectLogic>())
    if (button->object().Name() == "Take") button->OnClick.Raise();
  EXPECT_EQ(page("Items").size(), 2u);
  EXPECT_EQ(page("More").size(), all - 2);
}

}  // namespace
