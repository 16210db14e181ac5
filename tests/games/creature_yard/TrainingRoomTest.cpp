#include "characters/Character.h"
#include "core/AppTest.h"
#include "core/GamePrefs.h"
#include "core/WatchedAds.h"
#include "engine/cameras/OrbitRig.h"
#include "gameplay/lessons/QuestManager.h"
#include "gameplay/using/CalculatorPopup.h"
#include "gameplay/using/EventInteract.h"
#include "games/creature_yard/TrainingRoom.h"

namespace {

class Training : public AppTest {
 protected:
  Training() { Enter(); }
  void Enter() {
    const auto load = Scenes::Load("creature_yard");
    while (!load->Done()) Loop::Frame(0);
    scene.Frames(3);
    player = FindInScene<YardPlayer>();
    motor = player->Get<CharacterMotor>();
  }
  static Object& Thing(std::string_view name) {
    return *FindInScene<QuestManager>()->object().Parent()->FindChild(name);
  }
  void Put(Vec3 at, float seconds = 0.4f) {
    motor->Place(at, kNoRotation);
    FindInScene<OrbitRig>()->Recenter();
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
  scene.Run(2.4f);
  ASSERT_TRUE(player->m_popup->isShow);
  player->m_popup->buttonRevive->OnClick.Raise();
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
  for (int i = 0; i < 240 && motor->Position().y < 4; ++i) scene.Frames();
  scene.Run(0.3f);
  Input::KeyUp(Key::W);
  EXPECT_GT(motor->Position().y, 3.9f);
  EXPECT_EQ(GamePrefs::GetTutorialStep(), 1);

  Enter();  // a second visit goes on there
  Object& gate = Thing("Gate");
  const float closed = gate.Position().y;
  gate.Get<EventInteract>().Interact();
  auto* keypad = UIController::GetElement<CalculatorPopup>();
  ASSERT_TRUE(keypad->isShow);
  for (const char digit : std::string("3072"))
    keypad->m_numbers[static_cast<std::size_t>(digit - '0')]->OnClick.Raise();
  keypad->m_confirm->OnClick.Raise();
  scene.Run(3);
  EXPECT_GT(gate.Position().y, closed + 3);
  EXPECT_EQ(GamePrefs::GetTutorialStep(), 2);
  Put(gate.transform().Position() * Vec3(1, 0, 1) + Vec3(0, 0.1f, 3));
  EXPECT_EQ(GamePrefs::GetTutorialStep(), 3);
  scene.Run(1);
  EXPECT_EQ(FindInScene<Wallet>()->coins->m_totalMoney, before + 50);
}
