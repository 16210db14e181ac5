/*
 * Steers the player through a climbing game by keys and taps, for the play tests that build on it.
 * Moves that take time give Until a limit, a condition and what to do meanwhile. The getters keep
 * nothing between calls, so they can be used again after a change of map. A failed ASSERT leaves
 * only the helper it stands in, and the caller goes on unless it checks for itself.
 */
#pragma once

#include "collections/CollectionDataManager.h"
#include "collections/Wallet.h"
#include "collections/eggs/HatchEggPopup.h"
#include "collections/zones/EggZoneManager.h"
#include "collections/zones/TeleportPopupZone.h"
#include "core/PlayTest.h"
#include "gameplay/climbing/TiringClimbState.h"
#include "ui/UIController.h"

// Somebody who visits a game of climbing.
class ClimbVisit : public PlayTest {
 protected:
  static TiringClimbState& Arms() { return Me().Get<TiringClimbState>(); }
  static float Height() { return Me().Position().y; }
  static MoneyController& Coins() { return *FindInScene<Wallet>()->coins; }
  static double Cups() { return FindInScene<Wallet>()->cups->m_totalMoney; }
  static std::size_t Pets() { return UIController::GetElement<HatchEggPopup>()->m_inventory->Pets().size(); }

  // Height is left out of the distance, and false means that the time ran out.
  bool WalkTo(Vec3 place, float seconds = 12) {
    return Until(
        seconds, [&] { return FlatDistance(Me().Position(), place) < 0.8f; }, [&] { Walk(place, 0.3f); });
  }
  // Upwards until it holds, with a rest whenever he is tired, if he wants that.
  bool ClimbUntil(float seconds, const std::function<bool()>& holds, bool rests = true) {
    // While he is tired W is let go, so that he can rest; with rests = false it stays down all the
    // time.
    return Until(seconds, holds, [&] { Hold(Key::W, !(rests && Arms().IsTired())); });
  }
  // Into the nest, and out again.
  void HatchFirstEgg() {
    const Vec3 nest = FindInScene<HatchEggZone>()->Position();
    auto& hatching = *UIController::GetElement<HatchEggPopup>();
    ASSERT_TRUE(Until(
        15, [&] { return hatching.isShow; }, [&] { Walk(nest, 0.1f); }));
    scene.Run(1);
    Do("tap Hatch");
    ASSERT_TRUE(Until(8, [] {
      return std::ranges::any_of(FindAllInScene<ButtonEffectLogic>(),
                                 [](const auto* button) { return button->object().Name() == "Done"; });
    }));
    scene.Run(0.5f);
    Do("tap Done");
    scene.Run(1);
    Do("tap HatchEggPopup/Close");
    scene.Run(1);
  }
  // Opens another map with cups, and goes there.
  void TravelTo(const std::string& map) {
    OpenMaps();
    ChooseMap(map);
  }
  void OpenMaps() {
    const Vec3 gate = FindInScene<TeleportPopupZone>()->Position();
    const auto& popup = *FindInScene<TeleportPopupZone>()->teleportPopup;
    ASSERT_TRUE(Until(
        20, [&] { return popup.isShow; }, [&] { Walk(gate, 0.1f); }));
    scene.Run(1);
  }
  void ChooseMap(const std::string& map) {
    Do("tap " + map);
    scene.Run(0.5f);
    // The second tap goes to the same name, and the wait after it gives the new map time before
    // the caller looks at anything.
    Do("tap " + map);
    scene.Run(1.5f);
  }
  // As somebody does who is offered another map there.
  void TravelsInTheMiddleOfAClimb(const std::function<void()>& goToClimb, const std::string& map) {
    FindInScene<Wallet>()->cups->AddMoney(20);
    goToClimb();
    // The condition never holds, so he climbs for the full 5 s.
    ClimbUntil(5, [] { return false; });
    const double waits = Coins().m_currentPotentialMoney;
    EXPECT_GT(waits, 45);
    // Opened by hand, as he hangs on the climb and does not walk to the gate.
    FindInScene<TeleportPopupZone>()->teleportPopup->Show();
    scene.Run(0.5f);
    ChooseMap(map);
    EXPECT_FALSE(Arms().StateActive());
    // What waited is paid out when he leaves. The check needs a total of nothing before the climb.
    EXPECT_NEAR(Coins().m_totalMoney, waits, 1);
    Hold(Key::W, true);
    scene.Run(0.5f);
    LetGo();
    EXPECT_LT(Height(), 0.1f) << "there is nothing to climb";
  }
  void ClimbsDownAndFindsTheCupAgain(const std::function<void()>& goToClimb) {
    Me().Get<ClimbStats>().SetSpeedBonus(90);
    for (int cups = 1; cups <= 2; ++cups) {
      goToClimb();
      // The cups are compared exactly, so he has to start with none. The second round shows that
      // the cup can be won again after he has climbed down.
      ASSERT_TRUE(ClimbUntil(10, [cups] { return Cups() == cups; })) << cups;
      ASSERT_TRUE(Until(
          10, [] { return !Arms().StateActive(); }, [] { Hold(Key::S, true); }));
    }
  }
};
