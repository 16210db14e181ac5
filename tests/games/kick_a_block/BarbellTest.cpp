/*
 * Checks the barbell shop, the strength that lifting earns and how lifting holds the player in
 * place. The shop popup is the hub: the bar, the wallet and the rows are reached through it, and
 * Buy raises a row's own event. Lift goes past the shop and equips or unequips on the player's
 * gears. Entering a second time within a test stands for a later visit, so what is still there has
 * been saved.
 */
#include "KickVisit.h"
#include "core/ads/WatchedAds.h"
#include "games/kick_a_block/KickBlock_StrengthPanel.h"
#include "games/kick_a_block/UpgradableGear_ShopPopup.h"
#include "ui/UIController.h"

namespace {

class Barbell : public KickVisit {
 protected:
  static UpgradableGear_ShopPopup& Shop() { return *UIController::GetElement<UpgradableGear_ShopPopup>(); }
  static KickBlock_StrengthPanel& Panel() { return *FindInScene<KickBlock_StrengthPanel>(); }
  static Training_Gear& Bar() { return *Shop().m_gear; }
  static MoneyController& Money() { return *Shop().m_moneyController; }
  static void Buy(int level) { Shop().Row(level).OnBuy.Raise(Shop().Row(level)); }
  static std::string Rows() {  // for sale, owned, in use
    std::string rows;
    // The status itself is the index into the text: 0 gives an s, 1 a dot, 2 an E.
    for (int i = 0; i < 12; ++i) rows += "s.E"[static_cast<int>(Shop().Row(i).GetStatus())];
    return rows;
  }
  static void Lift(bool lifts = true) {
    auto& gears = *Player().m_gearController;
    lifts ? gears.Equip(Bar()) : gears.Unequip(Bar().EquipSlot);
  }
};

TEST_F(Barbell, TheShopSellsAndRemembers) {
  EnterAlone();
  EXPECT_EQ(Rows(), "ssssssssssss");
  EXPECT_FALSE(Shop().GearButton());
  // With nothing owned the next index is 13, past the last row, 11, so nothing can be bought
  // there.
  EXPECT_EQ(Shop().GetNextUpgradeIndex(), 13);
  EXPECT_FALSE(Shop().CanBuyItemAt(13));
  Shop().Show();
  Buy(1);
  EXPECT_EQ(Rows(), "ssssssssssss") << "150, and he has nothing";
  EXPECT_TRUE(Shop().isShow);
  Buy(0);
  EXPECT_EQ(Rows(), "Esssssssssss");
  EXPECT_FALSE(Shop().isShow);
  ASSERT_TRUE(Shop().GearButton());
  EXPECT_FALSE(Shop().CanBuyItemAt(Shop().GetNextUpgradeIndex()));
  // 150 and 600 leave 10 of the 760. Buying row 1 again costs nothing and makes it the one in use,
  // hence a gain of 2 and not 4.
  Money().AddMoney(760);
  EXPECT_TRUE(Shop().CanBuyItemAt(Shop().GetNextUpgradeIndex()));
  Buy(1);
  Buy(2);
  Buy(1);  // his already
  EXPECT_EQ(Money().m_totalMoney, 10);
  EXPECT_EQ(Rows(), ".E.sssssssss");
  EXPECT_EQ(Bar().Data().dmg, 2);

  EnterAlone();
  EXPECT_EQ(Rows(), ".E.sssssssss");
  EXPECT_EQ(Bar().Data().dmg, 2);
  // The next one follows the best he owns, row 2, not row 1, which is in use.
  EXPECT_EQ(Shop().GetNextUpgradeIndex(), 3);
  EXPECT_EQ(Player().m_gearController->GetGear(Bar().EquipSlot), nullptr);

  WatchedAds& ads = WatchedAds::Offer();
  Shop().Show();
  scene.Run(0.5f);
  // The last button in a row asks for an advert, which gives the barbell and leaves the 10
  // untouched.
  Shop().Row(3).object().FindAllBelow<ButtonEffectLogic>(Search::All).back()->OnClick.Raise();
  EXPECT_EQ(ads.asked.size(), 1u);
  EXPECT_EQ(Rows(), "...Essssssss");
  EXPECT_EQ(Money().m_totalMoney, 10);
}

TEST_F(Barbell, WhoOnlyTapsGetsEachOfThem) {
  EnterAlone();
  Money().AddMoney(1e9);
  int level = 0;
  for (const Lucky_PickaxeData& barbell : Training_Gear::All()->pickaxeData) {
    Do("tap Barbell shop");
    scene.Run(1);
    Do("tap " + barbell.pickaxeName + "/Buy");
    scene.Run(1);
    EXPECT_EQ(UpgradableGear_DataHolder::GetEquippedIndex(), level++);
  }
  Do("tap Barbell shop");
  scene.Run(1);
  Do("tap Apple Bar/Buy");  // once there is no next one, the list is as it was
  EXPECT_EQ(UpgradableGear_DataHolder::GetEquippedIndex(), 0);
}

TEST_F(Barbell, AnyWillDoForTheFirstLesson) {
  Enter();
  WatchedAds::Offer();
  scene.Run(1);
  EXPECT_EQ(TutorialProgress::Checkpoint(), 0);
  Shop().Show();
  scene.Run(0.5f);
  Shop().Row(1).object().FindAllBelow<ButtonEffectLogic>(Search::All).back()->OnClick.Raise();
  scene.Run(1.1f);
  EXPECT_EQ(TutorialProgress::Checkpoint(), 1);
}

TEST_F(Barbell, EachIsBetterAndDearerThanTheLast) {
  constexpr int kGains[] = {1, 2, 4, 8, 16, 32, 64, 125, 250, 500, 1000, 2000};
  constexpr double kPrices[] = {0, 150, 600, 2.5e3, 1e4, 4e4, 1.6e5, 6e5, 2.5e6, 1e7, 4e7, 1.6e8};
  const auto& all = Training_Gear::All()->pickaxeData;
  ASSERT_EQ(all.size(), std::size(kGains));
  float widest = 0;
  for (std::size_t i = 0; i < all.size(); ++i) {
    EXPECT_EQ(all[i].dmg, kGains[i]);
    EXPECT_EQ(all[i].price, kPrices[i]);
    const Vec3 size = Model::Named(all[i].model).GetMesh()->GetBounds().Extents();
    // Width times height of the mesh stands for how heavy it looks, and has to grow strictly from
    // one to the next.
    EXPECT_GT(size.y * size.x, widest) << all[i].pickaxeName << " looks no heavier";
    widest = size.y * size.x;
  }
}

TEST_F(Barbell, StrengthGrowsWhileHeLiftsAndIsKeptAtOnce) {
  EnterAlone();
  EXPECT_EQ(Strength().m_totalMoney, 10);
  Money().AddMoney(2500);
  Buy(3);
  Lift();
  scene.Run(3.5f);
  // Row 3 gives 8 a lift and he lifts once a second, so 3.5 s hold three lifts on top of the 10 he
  // starts with.
  EXPECT_EQ(Strength().m_totalMoney, 10 + 3 * 8);
  Panel().SetBonusMultiplier(2);
  scene.Run(1);
  EXPECT_EQ(Strength().m_totalMoney, 34 + 16);
  Panel().SetBonusMultiplier(1);
  scene.Run(1);
  ButtonEffectLogic& bonus = *Panel().object().FindBelow<ButtonEffectLogic>(Search::All);
  // 3.5 + 1 + 1 s of lifting have passed, half a second more than the button needs.
  EXPECT_EQ(bonus.Get<Group>().Alpha(), 1) << "it comes after 5 s";
  const float yaw = PlayerView::Instance->m_yaw;
  Do("drag 0.2 Bonus -> +0.1 +0", 0.3f);
  EXPECT_GT(PlayerView::Instance->m_yaw, yaw + 5) << "it lies where he drags";
  EXPECT_EQ(bonus.Get<Group>().Alpha(), 1);
  const double before = Strength().m_totalMoney;
  bonus.OnClick.Raise();
  EXPECT_EQ(Strength().m_totalMoney, before + 16);
  EXPECT_EQ(bonus.Get<Group>().Alpha(), 0);

  const double kept = Strength().m_totalMoney;
  EnterAlone();  // without putting it away
  EXPECT_EQ(Strength().m_totalMoney, kept);
  scene.Run(3);
  // Nothing is added, since he comes back without the barbell in his hands.
  EXPECT_EQ(Strength().m_totalMoney, kept);
  MiniGamePrefs::SetTextFor("kick_strength", GamePrefs::CurrentMinigame, "a lot");
  EnterAlone();
  // Text that is no number reads as 0, not as the 10 of a first visit.
  EXPECT_EQ(Strength().m_totalMoney, 0);
}

TEST_F(Barbell, HoldsHimWhereHeIsUntilHeWantsToGo) {
  EnterAlone();
  Buy(0);
  auto& motor = Player().Get<CharacterMotor>();
  // Raised by 3 and given only 0.1 s to fall, he is still in the air when he lifts.
  motor.SetPosition(motor.Position() + kUp * 3.0f);
  scene.Run(0.1f);
  Lift();
  scene.Frames(3);
  const Vec3 there = motor.Position();
  scene.Run(2);
  EXPECT_EQ(motor.Position(), there) << "in the air, too";
  EXPECT_GT(there.y, 1);
  Run(true);
  scene.Run(1.2f);
  EXPECT_FALSE(Bar().IsEquipped());
  EXPECT_GT(FlatDistance(motor.Position(), there), 2);
  Run(false);
  scene.Run(0.5f);
  Lift();
  scene.Run(1);
  Input::KeyDown(Key::Space);
  scene.Run(0.2f);
  Input::KeyUp(Key::Space);
  EXPECT_FALSE(Bar().IsEquipped());
  EXPECT_GT(motor.Position().y, 0.5f) << "he jumps at once";
  scene.Run(1);

  Put(lawn::kKickSpot);
  scene.Run(0.2f);
  Lift();
  EXPECT_FALSE(Bar().IsEquipped()) << "nobody trains where one kicks";
  Put({0, 0, 12});
  scene.Run(0.2f);
  Lift();
  EXPECT_TRUE(Bar().IsEquipped());
  Player().Get<KillableFlag>().IsDead = true;
  scene.Run(0.2f);
  // Dying has to win over the barbell, which would otherwise go on holding him.
  EXPECT_TRUE(Player().Get<DeadMovementState>().StateActive());
}

}  // namespace
