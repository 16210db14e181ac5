/*
 * Visits the training room of the creature yard as a player would. One test puts him on the deadly
 * floor and follows the two ways back, a revival on the spot and a return to his door; the other
 * leads him up the truss, through the gate that a code opens, and to his reward, with a second
 * visit in between to see that the tutorial step is kept.
 */
#include "characters/Character.h"
#include "core/PlayTest.h"
#include "core/ads/WatchedAds.h"
#include "core/saves/GamePrefs.h"
#include "engine/cameras/OrbitRig.h"
#include "gameplay/lessons/QuestManager.h"
#include "gameplay/using/CalculatorPopup.h"
#include "gameplay/using/EventInteract.h"
#include "games/creature_yard/TrainingRoom.h"
#include "ui/markers/IndicatorController.h"

namespace {

class Training : public VisitTest {
 protected:
  Training() { Enter(); }
  void Enter() {
    VisitTest::Enter("creature_yard");
    player = FindInScene<YardPlayer>();
    motor = player->Get<CharacterMotor>();
  }
  static Object& Thing(std::string_view name) {
    return *FindInScene<QuestManager>()->object().Parent()->FindChild(name);
  }
  void Put(Vec3 at, float seconds = 0.4f) {
    motor->Place(at, kNoRotation);
    FindInScene<OrbitRig>()->Recenter();
    // Cleared as well, so that what he was doing doesn't carry him on from the new place.
    motor->SetBaseVelocity(kZero);
    scene.Run(seconds);
  }

  Ref<YardPlayer> player;
  Ref<CharacterMotor> motor;
};

}  // namespace

TEST_F(Training, WhoDiesGoesOnWhereHeFellOrAtHisDoor) {
  WatchedAds::Offer();
  const Vec3 deadly = Thing("Deadly floor").Position();
  Put(deadly, 0.1f);
  ASSERT_TRUE(player->IsDead());
  EXPECT_FALSE(player->m_popup->isShow);
  // The question comes up only some time after the death: not at 0.1 seconds, but by 2.5.
  scene.Run(2.4f);
  ASSERT_TRUE(player->m_popup->isShow);
  player->m_popup->buttonRevive->OnClick.Raise();
  // Still on the deadly floor, he lives 1.3 seconds after the revival, but not 3.6.
  scene.Run(1.3f);
  EXPECT_FALSE(player->IsDead()) << "the shield holds for a moment";
  EXPECT_LT(FlatDistance(motor->Position(), deadly), 0.5f);
  scene.Run(2.3f);
  EXPECT_TRUE(player->IsDead()) << "and no longer";

  scene.Run(9);  // the question answers itself
  EXPECT_FALSE(player->IsDead());
  EXPECT_LT(Distance(motor->Position(), player->m_home->Position()), 0.5f);
}

TEST_F(Training, IsLedToTheCodeThroughTheGateAndPaid) {
  const double before = FindInScene<Wallet>()->coins->m_totalMoney;
  const Vec3 foot = Thing("Truss").Position();
  Put(foot - kForward * 1.2f);
  Input::KeyDown(Key::W);
  // Gives up after 240 frames, so that a climb that fails ends in the check of his height below.
  for (int i = 0; i < 240 && motor->Position().y < 4; ++i) scene.Frames();
  scene.Run(0.3f);
  Input::KeyUp(Key::W);
  EXPECT_GT(motor->Position().y, 3.9f);
  EXPECT_EQ(GamePrefs::GetTutorialStep(), 1);

  Enter();  // a second visit goes on there
  Object& gate = Thing("Gate");
  // Taken before it opens, to measure the rise by.
  const float closed = gate.Position().y;
  const Vec3 beforeGate = Flat(gate.Position()) - kForward * 1.2f;
  Put(beforeGate - kForward * 5.0f);
  const auto walk = [this](Vec3 to) {
    // Steers anew until he is within 0.7, for at most 6 seconds.
    return Until(
        6, [&] { return FlatDistance(motor->Position(), to) < 0.7f; }, [&] { Walk(to); });
  };
  ASSERT_TRUE(walk(beforeGate));
  const auto& button = *IndicatorController::Instance;
  ASSERT_TRUE(Until(2, [&] { return button.IsAt(gate.FindBelow<EventInteract>()->transform()); }));
  Tap(Vec2(button.GetIndicatorTransform().Position()));
  scene.Run(0.5f);
  auto* keypad = UIController::GetElement<CalculatorPopup>();
  ASSERT_TRUE(keypad->isShow);
  for (const char digit : std::string("3072")) Do(fmt::format("tap CalculatorPopup/{}", digit));
  Do("tap CalculatorPopup/Confirm");
  scene.Run(3);
  EXPECT_GT(gate.Position().y, closed + 3);
  EXPECT_EQ(GamePrefs::GetTutorialStep(), 2);
  ASSERT_TRUE(walk(Flat(gate.Position()) + kForward * 3.0f));
  EXPECT_EQ(GamePrefs::GetTutorialStep(), 3);
  scene.Run(1);
  EXPECT_EQ(FindInScene<Wallet>()->coins->m_totalMoney, before + 50);
}
