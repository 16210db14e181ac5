#include "characters/Character.h"
#include "collections/Wallet.h"
#include "collections/rebirth/RebirthScript.h"
#include "core/AppTest.h"
#include "engine/cameras/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/maths/Random.h"
#include "engine/motion/CharacterMotor.h"
#include "engine/program/Tape.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "games/lucky_block/Lucky_BrainrotController.h"
#include "games/lucky_block/Lucky_Carrying.h"
#include "games/lucky_block/Lucky_Events.h"
#include "games/lucky_block/Lucky_MapController.h"
#include "games/lucky_block/Lucky_Pickaxe.h"
#include "games/lucky_block/Lucky_TutorialController.h"
#include "ui/IndicatorController.h"
#include "ui/TutorialHandPointer.h"

#include <sstream>

namespace {

using Lucky = Lucky_DataController;

// Plays with fingers and keys, as somebody would who follows the arrow and taps where the hand points.
class LuckyPlay : public AppTest {
 protected:
  LuckyPlay() {
    Random::Seed(1);
    Date::SetNow(Date(2026, 5, 4, 12));
    const auto load = Scenes::Load("home");
    while (!load->Done()) Loop::Frame(0);
    scene.Run(0.5f);
  }
  ~LuckyPlay() override { LetGo(); }

  void Do(const std::string& action) {
    std::istringstream stream("0 " + action);
    Tape tape = Tape::Read(stream, "test");
    tape.Play(0);
    for (int i = 0; i < 6; ++i) {
      scene.Frames();
      tape.Play(1);
    }
  }
  void Tap(Vec2 pixel) { Do(fmt::format("tap {:.4f} {:.4f}", pixel.x / Screen::Width(), pixel.y / Screen::Height())); }

  bool Until(float seconds, const std::function<bool()>& holds, const std::function<void()>& play) {
    for (int i = 0; i < ToInt(seconds / Time::kFrame) && !holds(); ++i) {
      play();
      scene.Frames();
    }
    LetGo();
    return holds();
  }

  void EnterFromHome() {
    Do("tap Lucky Blocks");
    ASSERT_TRUE(Until(
        10, [] { return SceneName() == "lucky_block"; }, [] {}));
    scene.Run(1);
  }
  void LeaveForHome() {
    Do("tap Menu");
    scene.Run(1);
    Do("tap Home");
    ASSERT_TRUE(Until(
        10, [] { return SceneName() == "home"; }, [] {}));
    scene.Run(1.5f);
  }

  static BrainrotCarrier& Player() { return *BrainrotInteractUsers::Player(); }
  static Brainrot_BaseManager& Home() { return *Player().m_owningBase; }
  static MoneyController& Money() { return *FindInScene<Wallet>()->coins; }
  static bool Holds() { return Lucky_PlayerInteractUser::Instance->IsHolding(); }

  void Hold(Key key, bool held) {
    if (held == (m_held.count(key) > 0)) return;
    held ? static_cast<void>(m_held.insert(key)) : static_cast<void>(m_held.erase(key));
    held ? Input::KeyDown(key) : Input::KeyUp(key);
  }
  void LetGo() {
    for (const Key key : std::set(m_held)) Hold(key, false);
  }
  // Walks there, over blocks if need be.
  bool Walk(Vec3 to, float near = 0.6f) {
    const auto& motor = Player().Get<CharacterMotor>();
    const Vec3 way = Flat(to - motor.Position());
    const bool there = Length(way) < near;
    const Vec3 wish =
        glm::conjugate(Yaw(Camera::Main()->transform().EulerAngles().y)) * (there ? kZero : Normalized(way));
    Hold(Key::D, wish.x > 0.35f);
    Hold(Key::A, wish.x < -0.35f);
    Hold(Key::W, wish.z > 0.35f);
    Hold(Key::S, wish.z < -0.35f);
    Hold(Key::Space, !there && motor.Walled() && motor.StableOnGround());
    return there;
  }
  void TapHand() {
    const auto& hand = TutorialHandPointer::Instance;
    if (!hand || !hand->m_pointGesture->Shows() || Time::Now() < m_nextTap) return;
    m_nextTap = Time::Now() + 0.75;
    Tap(hand->m_pointGesture->Tip());
  }

  // Breaks a block of any kind that he can break soon, and brings home what was in it.
  void MakeATrip() {
    const int before = static_cast<int>(Player().m_currentHoldingBrainrots.size() + Home().m_activeSlots.size());
    const auto brought = [before] {
      return static_cast<int>(Player().m_currentHoldingBrainrots.size() + Home().m_activeSlots.size()) > before;
    };
    ASSERT_TRUE(Until(150, brought, [this] {
      const Vec3 here = Player().Position();
      if (Holds()) {
        Walk(Home().transform().ToWorld({0, 0, 2}));
        return;
      }
      auto* lying = Lucky_BrainrotController::Here().NearestActiveBrainrot(here);
      if (lying && !lying->IsTaken() && FlatDistance(lying->Position(), here) < 12) {
        if (Walk(lying->Position(), 1) && Time::Now() > m_nextTap &&
            IndicatorController::Instance->IsAt(lying->transform())) {
          m_nextTap = Time::Now() + 0.5;
          Tap(Vec2(IndicatorController::Instance->GetIndicatorTransform().Position()));
        }
        return;
      }
      const Lucky_Block* block = Lucky_MapController::Instance->blockManager->NearestBlock(here);
      if (!block) return LetGo();
      const auto* held = Player().m_gearController->GetGear(PlinthSlotType::HAND_RIGHT);
      if (!held || !held->Find<Lucky_Pickaxe>()) {
        if (Time::Now() > m_nextTap) Do("tap pickaxe");
        m_nextTap = Time::Now() + 0.5;
      }
      if (Walk(block->Position(), 1.25f)) {
        if (Time::Now() > m_nextTap) Input::KeyDown(Key::F);
        scene.Frames();
        Input::KeyUp(Key::F);
      }
    }));
  }

 private:
  std::set<Key> m_held;
  double m_nextTap = 0;
};

TEST_F(LuckyPlay, FromTheArrowToARebirthAndHome) {
  EnterFromHome();
  ASSERT_EQ(Money().m_totalMoney, 150);
  // The lessons, with nothing but what they show.
  std::vector<int> steps;
  const bool learned = Until(
      240, [] { return Lucky::TutorialStep() >= 8; },
      [&] {
        if (steps.empty() || steps.back() != Lucky::TutorialStep()) steps.push_back(Lucky::TutorialStep());
        TapHand();
        const Transform* goal = FindInScene<Lucky_Direction>()->GetTarget();
        if (!goal) return;
        const bool slot = Lucky::TutorialStep() >= Lucky::GoBrainrotToHome;
        if (Walk(goal->Position(), slot ? 0.2f : 1.3f) && Lucky::TutorialStep() == Lucky::GetMoney)
          Walk(goal->Position() - goal->Forward() * 3.0f);
      });
  ASSERT_TRUE(learned) << "stuck at step " << Lucky::TutorialStep() << ", " << Money().m_totalMoney;
  EXPECT_TRUE(std::ranges::is_sorted(steps)) << "nobody was in his way";
  EXPECT_EQ(Lucky::EquippedPickaxe(), 1);
  EXPECT_EQ(Home().m_activeSlots.size(), 1u);
  for (int i = 0; i < 3; ++i) MakeATrip();
  EXPECT_GE(Home().m_activeSlots.size() + Player().m_currentHoldingBrainrots.size(), 4u);

  const double money = Money().m_totalMoney;
  const std::size_t filled = Home().m_activeSlots.size(), carried = Player().m_currentHoldingBrainrots.size();
  const int first = Home().m_activeSlots.front()->GetBrainrotId();
  LeaveForHome();
  EnterFromHome();
  EXPECT_EQ(Money().m_totalMoney, money);
  EXPECT_EQ(Home().m_activeSlots.size(), filled);
  EXPECT_EQ(Home().m_activeSlots.front()->GetBrainrotId(), first);
  EXPECT_EQ(Player().m_currentHoldingBrainrots.size(), carried);
  EXPECT_EQ(Lucky::EquippedPickaxe(), 1);
  EXPECT_GE(Lucky::TutorialStep(), 8);
}

}  // namespace
