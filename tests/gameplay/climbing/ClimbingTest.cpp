/*
 * Checks how fast and how long a player climbs, what his height pays and how a map without looks
 * is reported. A rope state that needs no wall is made the current state by hand, and keys or auto
 * climb drive it while the scene runs. Seconds and metres in the stamina test hang together
 * through the base speed of 10 m/s.
 */
#include "TestScene.h"
#include "characters/player/PlayerRig.h"
#include "gameplay/climbing/ClimbFallState.h"
#include "gameplay/climbing/HeightMoneyController.h"
#include "props/climb/ClimbGame.h"

namespace {

// On a rope that goes up for ever.
class RopeState : public TiringClimbState {
 public:
  bool m_givesBack = false;  // on the way down
  void UpdateVelocity(Vec3& velocity, float dt) override { velocity = kUp * Climb(dt); }

 protected:
  // The effort keeps its sign here, so the way down has a negative cost and fills the arms again.
  float CostOf(float effort) const override { return m_givesBack ? effort : TiringClimbState::CostOf(effort); }
};

class ArmClimbing : public ::testing::Test {
 protected:
  // There are no transitions, or the controller could leave the rope state that the fixture has
  // set.
  class Setup : public PlayerStateSetup {
    void AddTransitions() override {}
  };
  ArmClimbing() {
    const Building building;
    Object& who = AddPlayer<Setup>({.at = {0, 100, 0}}).character;
    m_stats = who.With<ClimbStats>();
    m_rope = who.With<RopeState>();
    // The names match the speeds from which the trails show, as the trail test checks with 9, 10,
    // 99 and 100.
    for (const char* name : {"10", "100"}) {
      m_rope->m_lightningTrails.emplace_back(AddObject(name));
      m_rope->m_lightningTrails.back()->SetActive(false);
    }
    who.Get<PlinthStateController>().m_currentState = m_rope;
  }
  void Climb(float seconds, float stick) {
    stick > 0 ? Input::KeyDown(Key::W) : stick < 0 ? Input::KeyDown(Key::S) : void();
    scene.Run(seconds);
    Input::KeyUp(Key::W);
    Input::KeyUp(Key::S);
  }
  float Height() const { return m_rope->Position().y; }

  TestScene scene;
  Ref<ClimbStats> m_stats;
  Ref<RopeState> m_rope;
};

// In whatever order they come.
TEST_F(ArmClimbing, SpeedIsBaseAndWingsTimesMapAndLane) {
  // All three together make (10 + 7) * 4 * 2 = 136, and 68 once the lane is gone.
  const auto shares = std::vector<std::function<void()>>{
      [this] { m_stats->SetSpeedBonus(7); }, [this] { m_stats->SetGlobalMultiplier(4); },
      [this] { ClimbingSpeed(m_stats->object()).Multiply("lane", 2); }};
  for (std::vector order{0, 1, 2}; std::ranges::next_permutation(order).found;) {
    for (const int share : order) shares[static_cast<std::size_t>(share)]();
    EXPECT_FLOAT_EQ(m_stats->ClimbSpeed(), 136);
    ClimbingSpeed(m_stats->object()).Remove("lane");
    EXPECT_FLOAT_EQ(m_stats->ClimbSpeed(), 68);
    m_stats->SetSpeedBonus(0);
    m_stats->SetGlobalMultiplier(1);
    EXPECT_FLOAT_EQ(m_stats->ClimbSpeed(), 10);
  }
}

TEST_F(ArmClimbing, ArmsGiveUpRestAndGoOn) {
  m_rope->m_maxStamina = 3;
  m_rope->m_restTime = 2;
  int empty = 0;
  m_rope->SetOnStaminaEmpty([&empty] { ++empty; });
  // The first 2 s use two of the three seconds of strength, and neither hanging nor the way down
  // gives any back. So the fourth part climbs 10 m in its first second and creeps 0.3 m in the
  // next.
  const struct {
    float seconds, stick, metres;
    bool tired;
  } life[] = {{2, 1, 20, false},      {4, 0, 0, false},    {2, -1, -20, false},  // only the way up costs
              {2, 1, 10.3f, true},    {1.9f, 0, 0, true},                        // creeps
              {0.5f, 1, 0.15f, true},                                            // and has to rest anew
              {1.9f, 0, 0, true},     {0.3f, 0, 0, false}, {2.9f, 1, 29, false}};
  for (const auto& part : life) {
    const float before = Height();
    Climb(part.seconds, part.stick);
    EXPECT_NEAR(Height() - before, part.metres, 0.7f);
    EXPECT_EQ(m_rope->IsTired(), part.tired) << part.metres;
  }
  EXPECT_EQ(empty, 1);

  m_rope->SetAutoClimb(true);  // tires, rests and climbs
  // Strength for 0.1 s is left: 1 m, a rest, 30 m, a rest and 2.9 s more make about 60 m.
  const float before = Height();
  scene.Run(10);
  EXPECT_NEAR(Height() - before, 61, 2);
  m_rope->GrantUnlimitedStamina();
  scene.Run(199);
  EXPECT_FALSE(m_rope->IsTired());
  scene.Run(4.5f);
  EXPECT_TRUE(m_rope->IsTired());
}

TEST_F(ArmClimbing, TheWayDownGivesBackNoMoreThanThereIs) {
  m_rope->m_maxStamina = 5;
  m_rope->m_givesBack = true;
  Climb(1, 1);
  Climb(4, -1);
  // Stamina is a share, so 1 means full. Four seconds down refill the one that was spent and no
  // more, which leaves 5 s: not tired after 4.8, tired by 5.2.
  EXPECT_EQ(m_rope->Stamina(), 1);
  Climb(4.8f, 1);
  EXPECT_FALSE(m_rope->IsTired());
  Climb(0.4f, 1);
  EXPECT_TRUE(m_rope->IsTired());
}

TEST_F(ArmClimbing, HisTrailShowsHowFastHeIsHimself) {
  scene.Frames(2);  // he dresses
  for (const auto& [wings, first, second] :
       {std::tuple(-1, false, false), {0, true, false}, {89, true, false}, {90, false, true}, {4990, false, true}}) {
    m_stats->SetSpeedBonus(static_cast<float>(wings));
    // The map's factor must not count: with -1 he climbs at 9 * 20 = 180, and still no trail
    // shows.
    m_stats->SetGlobalMultiplier(20);
    scene.Frames(2);
    EXPECT_EQ(m_rope->m_lightningTrails[0]->Active(), first) << wings;
    EXPECT_EQ(m_rope->m_lightningTrails[1]->Active(), second) << wings;
  }
}

TEST(ClimbGround, NamesAMapThatHasNoLooks) {
  TestScene scene;
  const PlayerRig player = AddPlayer({});
  const ClimbGameData data{.maps = {{.name = "Palm bay"}, {.name = "Dragon's peak"}}};
  Event<> lands;
  try {
    // There are two maps but looks for only one, and the error has to name the second.
    AddClimbGround({}, player, {.data = data, .lands = lands, .places = std::vector<ClimbPlace>(1)});
    FAIL();
  } catch (const std::exception& error) {
    EXPECT_NE(std::string(error.what()).find("Dragon's peak"), std::string::npos) << error.what();
  }
}

TEST(HeightMoney, CountsMetresOnceHeIsOffTheGround) {
  TestScene scene;
  auto& money = Add<HeightMoneyController>("Money");
  money.m_mapMultiplier = 2;
  money.m_moneyMultiplier = 1.5f;
  // Each metre pays 0.3, a tenth of 2 * 1.5. At 0.5 m he still counts as on the ground, but at 0.9
  // m the whole 0.9 is paid, not just what lies above the limit. The sum also falls again with the
  // height.
  for (const auto& [height, coins] : {std::pair(0.5f, 0.0), {100.0f, 30.0}, {0.9f, 0.27}, {-3.0f, 0.0}}) {
    money.SetHeight(height);
    EXPECT_NEAR(money.m_currentPotentialMoney, coins, 1e-5);
  }
}

}  // namespace
