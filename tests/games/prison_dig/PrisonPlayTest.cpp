#include "PrisonPlay.h"
#include "core/WatchedAds.h"
#include "games/prison_dig/Dig_Inventory.h"
#include "games/prison_dig/Dig_Pickups.h"
#include "games/prison_dig/Dig_RoomManager.h"
#include "games/prison_dig/Dig_TradePopup.h"
#include "games/prison_dig/Dig_TutorController.h"

namespace {

constexpr float kLane = 10, kBefore = 7, kBehind = 27;  // of the corridor: aside, and ahead of the hole

class PrisonIsPlayed : public PrisonPlay {
 protected:
  static Vec3 FromHole(float x, float z) { return prison::kHole + Vec3(x, 0, z); }
  static int Carried() { return Prisoner().inventory->CountItems(); }
  static double Money() { return Buttons().moneyController->m_totalMoney; }

  static const Dig_ItemInteract* Nearest() {
    const Dig_ItemInteract* nearest = nullptr;
    for (const auto* find : FindAllInScene<Dig_ItemInteract>())
      if (find->canInteract &&
          (!nearest || Distance(find->Position(), Me().Position()) < Distance(nearest->Position(), Me().Position())))
        nearest = find;
    return nearest;
  }
  // Digs about, and takes what glitters.
  void DigForFinds(int count) {
    for (int i = 0; i < 80 && Carried() < count; ++i) {
      if (const auto* find = Nearest(); find && Distance(find->Position(), Me().Position()) < 3) {
        Aim(find->Position(), 2);
        scene.Frames();
        if (Prisoner().AimedInteract()) {
          Do("tap Use");
          scene.Run(0.4f);
          continue;
        }
      }
      const float side = static_cast<float>(i % 5) - 2;
      DigAt(Me().Position() + Vec3(side, 0.9f, 1.6f - std::abs(side) / 3));
    }
    EXPECT_EQ(Carried(), count);
  }
  void TakeTheRope() {
    Do("tap Rope");
    scene.Run(0.3f);
    EXPECT_LT(Distance(Me().Position(), prison::kWakesUp), 0.5f);
  }
  // Through the bars.
  void SellAll() {
    Go(FromHole(3.4f, 1.2f));
    const Transform& magpie = *Dig_RoomManager::Instance->GetBuyerTransform();
    UseAt(magpie.Position() + kUp);
    scene.Run(0.3f);
    EXPECT_EQ(Carried(), 0);
  }
  void LeaveCell() {
    Go(FromHole(-1.9f, 1));
    Go(FromHole(0, 3.2f));
    UseAt(FromHole(0, 5) + kUp * 1.3f);
    scene.Run(0.7f);
    Go(FromHole(0, kBefore));
  }
  void VisitSeller(const Transform& seller) {
    const Vec3 at = seller.Position() - prison::kHole;
    Go(FromHole(kLane, kBefore));
    if (at.x > kLane) {
      Go(FromHole(kLane + 1.3f, at.z));
    } else {
      Go(FromHole(kLane, kBehind));
      Go(FromHole(at.x, kBehind + 1.3f));
    }
    // A shut door comes first.
    for (int i = 0; i < 3 && !UIController::GetElement<Dig_TradePopup>()->isShow; ++i) {
      UseAt(seller.Position() + kUp);
      scene.Run(0.8f);
    }
  }
};

TEST_F(PrisonIsPlayed, FromTheFirstMinuteOn) {
  EnterFromHome("Prison Dig", "prison_dig");
  scene.Run(2);
  const auto& lessons = *Dig_TutorController::Instance;
  UseAt(prison::kHole);
  scene.Run(1);
  EXPECT_EQ(lessons.CurrentStep(), Data::DigItem);
  Go(prison::kHole - Vec3(0, 0, 1.5f));
  DigAt(prison::kHole + Vec3(0, -0.5f, -0.4f));
  Go(prison::kHole, 5, 0.4f);
  DigForFinds(3);
  scene.Run(1);
  EXPECT_EQ(lessons.CurrentStep(), Data::SellItem);
  TakeTheRope();
  SellAll();
  EXPECT_GE(Money(), 2 * 18 + 4);
  scene.Run(1);
  ASSERT_EQ(lessons.CurrentStep(), Data::TradeFoodPrisoner);
  LeaveCell();
  VisitSeller(*Dig_RoomManager::Instance->GetFoodSellerTransform());
  const double money = Money();
  Do("tap Trade");
  scene.Run(1);
  EXPECT_LT(Money(), money);
  EXPECT_FALSE(lessons.Runs());
  EXPECT_GT(Buttons().uiTop->SecondsLeft(), 40) << "now the clock runs";
  LeaveForHome();
}

}  // namespace
