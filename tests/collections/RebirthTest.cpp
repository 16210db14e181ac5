/*
 * Tests rebirth: what it requires, what it takes away, and the multiplier it gives in return. The
 * popup is put together from parts, one that measures training or speed and one that announces the
 * multiplier, and it can be paid with points or with advertisements. Visit rebuilds the scene
 * while the fixture holds on to the points and the saves hold the number of rebirths, so both
 * carry over to the next visit. Tests press buttons through Tap and read the requirement through
 * Progress.
 */
#include "collections/rebirth/RebirthMoneyPreview.h"
#include "collections/rebirth/RebirthScript.h"
#include "collections/rebirth/SpeedRebirthRequirement.h"
#include "collections/rebirth/TrainingRebirthRequirement.h"
#include "core/AppTest.h"
#include "core/ads/WatchedAds.h"
#include "engine/interface/Canvas.h"
#include "ui/UIController.h"

namespace {

// A game whose player trains, and is reborn for it.
class RebirthTest : public AppTest {
 protected:
  RebirthTest() {
    PersistentAppRoot::Ensure();
    scene.Frames();
    ads = WatchedAds::Offer();
  }

  void Visit(bool oneAd = false) {
    Scene::Replace(std::make_unique<Scene>("game"));
    ads = WatchedAds::Offer();
    {
      const Building building;
      training = Add<MoneyController>("training");
      // The points are not read back by the scene itself: the fixture catches them here whenever
      // they are saved and hands them to the new controller at the end of Visit.
      training->UpdateSaveMoney.Add([this](MoneyController& points) { kept = points.m_totalMoney; });
      Add<Canvas>("screen", {}, [this, oneAd] {
        auto& popups = Add<UIController>("popups");
        popup = popups.AddPopup<RebirthScript>();
        if (oneAd) popup->CostOneAd();
        popup->AddPart<TrainingRebirthRequirement>().m_trainingComponent = training;
        auto& preview = popup->AddPart<RebirthMoneyPreview>();
        preview.OnMultiplier.Add([this](float value) { multiplier = value; });
        money = preview;
      });
    }
    scene.Frames();
    training->AddMoney(kept);
  }
  // Presses only what a player could press, so a tap on a hidden or disabled button does nothing,
  // which several tests rely on.
  void Tap(const Ref<ButtonEffectLogic>& button) {
    scene.Run(1.1f);  // two requests for an advertisement within a second are one
    if (button->object().Active() && button->CanBeUsed()) button->OnClick.Raise();
  }
  // Searches hidden objects too, so the label can be read while the popup is closed.
  std::string Progress() const { return popup->object().FindBelow<ProgressBar>(Search::All)->Label().GetText(); }

  Ref<WatchedAds> ads;
  Ref<RebirthScript> popup;
  Ref<MoneyController> training;
  Ref<RebirthMoneyPreview> money;
  double kept = 0;
  float multiplier = 0;
};

TEST_F(RebirthTest, IsEarnedAndSpendsWhatItCostsForGood) {
  Visit();
  training->AddMoney(99);
  popup->Show();
  EXPECT_EQ(Progress(), "99 / 100");
  EXPECT_NE(popup->m_price->GetText().find("give up your points"), std::string::npos);
  Tap(popup->m_rebirthButton);
  EXPECT_EQ(popup->CurrentRebirth(), 0);
  training->AddMoney(4);
  // The label must catch up with 99 + 4 = 103 without the popup being opened again, so it gets two
  // seconds to do so.
  scene.Run(2.1f);
  EXPECT_EQ(Progress(), "103 / 100") << "also while it is open";
  Tap(popup->m_rebirthButton);
  EXPECT_EQ(popup->CurrentRebirth(), 1);
  EXPECT_FALSE(popup->isShow);
  // All 103 points are gone, not just the 100 required. That is why the next tap can't buy another
  // rebirth.
  EXPECT_EQ(kept, 0);
  EXPECT_EQ(multiplier, 1.5f);
  Tap(popup->m_rebirthButton);
  EXPECT_EQ(popup->CurrentRebirth(), 1);

  // Cleared so that the 1.5 below can only come from the new visit.
  multiplier = 0;
  Visit();
  EXPECT_EQ(multiplier, 1.5f) << "after a restart, too";
  // Each rebirth adds 0.5: one has given 1.5, and the preview shows the 2.0 that the second would
  // give.
  EXPECT_EQ(money->m_afterMoney->GetText(), "x2.0");
  EXPECT_EQ(Progress(), "0 / 1K");
}

TEST_F(RebirthTest, AdvertisementsLeaveTheTrainingAndCostOneMoreEachTime) {
  Visit();
  training->AddMoney(57);
  // The rebirth numbered n takes n advertisements, so the label counts 0/1, then 0/2 and 1/2, and
  // so on. The count starts at zero again after each rebirth.
  for (const int needed : {1, 2, 3}) {
    popup->Show();
    for (int watched = 0; watched < needed; ++watched) {
      EXPECT_EQ(popup->CurrentRebirth(), needed - 1);
      EXPECT_EQ(popup->m_rebirthAdCount.m_text->GetText(), fmt::format("{}/{}", watched, needed));
      Tap(popup->m_rebirthAdCount.m_button);
    }
    EXPECT_EQ(popup->CurrentRebirth(), needed);
    EXPECT_EQ(training->m_totalMoney, 57);
  }
  EXPECT_EQ(Progress(), "57 / 100K") << "what the next one needs";

  // From here advertisements end without having been watched, so the fourth rebirth must stay at 0
  // of 4.
  ads->watched = false;
  popup->Show();
  Tap(popup->m_rebirthAdCount.m_button);
  EXPECT_EQ(popup->m_rebirthAdCount.m_text->GetText(), "0/4");
}

TEST_F(RebirthTest, OneAdvertisementCanPayForAny) {
  // The seventh rebirth would take seven advertisements by the usual count; with CostOneAd a
  // single one is enough.
  GamePrefs::SetRebirthCount(6);
  Visit(true);
  popup->Show();
  Tap(popup->m_adRebirthButton);
  EXPECT_EQ(GamePrefs::GetRebirthCount(), 7);
}

TEST_F(RebirthTest, SpeedBeginsAnew) {
  Scene::Replace(std::make_unique<Scene>("game"));
  int resets = 0;
  Ref<SpeedRebirthRequirement> speed;
  auto& runner = AddObject("runner");
  runner.With<PlinthNormalMovementState>();
  // The requirement is never handed this runner, so it has to find him in the scene by itself.
  auto& runs = runner.With<G67_CharacterSpeed>();
  Add<Canvas>("screen", {}, [&] {
    popup = Add<UIController>("popups").AddPopup<RebirthScript>();
    speed = popup->AddPart<SpeedRebirthRequirement>();
    speed->OnSpeedSpent.Add([&resets] { ++resets; });
  });
  scene.Frames();
  runs.SetSpeed(39);
  EXPECT_FALSE(popup->CanRebirth());
  // 39 is just below the 40 required and 41 just above. The rebirth sets the speed back to 20 and
  // raises the requirement to 50.
  runs.SetSpeed(41);
  popup->Show();
  EXPECT_EQ(Progress(), "Speed 41 / 40");
  Tap(popup->m_rebirthButton);
  EXPECT_EQ(runs.GetCurrentSpeed(), 20);
  EXPECT_EQ(resets, 1);
  EXPECT_EQ(Progress(), "Speed 20 / 50");
}

}  // namespace
