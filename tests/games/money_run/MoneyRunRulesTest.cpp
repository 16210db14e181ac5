/*
 * Holds the money run to its numbers: prices, pay, the limit of the purse, waves of giants, blows
 * and deaths, and what a save brings back. Earn sets the purse to an exact sum, and the tests then
 * call the managers directly, without the shop. These depend on each other: the price of a rebirth
 * limits the purse, and a rebirth takes back income upgrades but not a running double cash. The
 * tests of waves replace the game by an empty scene, and the last group builds its characters and
 * purse in a scene of its own.
 */
#include "characters/Character.h"
#include "characters/KillingTags.h"
#include "characters/ShieldComponent.h"
#include "characters/Slappable.h"
#include "characters/bots/PlinthBrain.h"
#include "characters/moving/G67_CharacterSpeed.h"
#include "characters/moving/Ragdoll.h"
#include "characters/player/PlinthPlayerStateSetup.h"
#include "core/PlayTest.h"
#include "engine/data/Store.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "games/money_run/G67_DollarsManager.h"
#include "games/money_run/G67_Rebirth.h"
#include "games/money_run/TB_CashManager.h"
#include "games/money_run/bridge/Bridge.h"
#include "games/money_run/bridge/G67_DollarPickup.h"
#include "games/money_run/giants/G67_EnemyManager.h"
#include "games/money_run/giants/G67_EnemyPool.h"
#include "games/money_run/giants/Giants.h"
#include "games/money_run/runners/G67_CharacterController.h"
#include "games/money_run/runners/TB_BotHeal.h"
#include "props/course/Platform.h"
#include "ui/DebugLog.h"
#include "ui/popups/BasePopup.h"

#include <map>
#include <set>

namespace {

// The game, a moment after it has begun.
class MoneyRunRules : public VisitTest {
 protected:
  MoneyRunRules() { Enter(); }

  // Hides the base's Enter and adds a wait. A test that must act sooner calls VisitTest::Enter
  // itself.
  void Enter() {
    VisitTest::Enter("money_run");
    scene.Run(1.2f);
  }
  static G67_DollarsManager& Purse() { return *G67_DollarsManager::Instance; }
  static G67_Rebirth& Rebirths() { return *G67_Rebirth::Instance; }
  static G67_CharacterHeal& Health() { return *G67_CharacterHeal::Instance; }
  // Sets the purse to exactly this sum, so the difference may be negative. GrantDollars is used
  // because AddDollars stops at the price of a rebirth.
  static void Earn(int64_t dollars) { Purse().GrantDollars(dollars - Purse().Dollars()); }
};

TEST_F(MoneyRunRules, PricesGrow) {
  // Each price is the one before times 1.07, rounded down: 228 gives 243.96, so 243.
  const int64_t first[] = {200, 214, 228, 243, 260, 278, 297, 317, 339, 362, 387};
  const std::map<int, int64_t> later{{20, 755}, {40, 2899}, {60, 11199}};
  // Runs 61 times, from 0 to 60, hence the 61 below. The three upgrades cost the same as long as
  // equally many are bought, so three times the cost empties the purse.
  for (int bought = 0; bought <= 60; ++bought) {
    const int64_t cost = Purse().GetSpeedCost();
    if (bought < 11) {
      EXPECT_EQ(cost, first[bought]);
    } else if (later.contains(bought)) {
      EXPECT_EQ(cost, later.at(bought));
    }
    EXPECT_EQ(Purse().GetIncomeCost(), cost);
    EXPECT_EQ(Purse().GetHealthCost(), cost);
    Earn(3 * cost);
    Purse().BuySpeedUpgrade();
    Purse().BuyIncomeUpgrade();
    Purse().BuyHealthUpgrade();
    EXPECT_EQ(Purse().Dollars(), 0);
  }
  EXPECT_EQ(G67_CharacterSpeed::Instance->GetCurrentSpeed(), 20 + 61);
  EXPECT_EQ(Health().GetMaxHealth(), 100 + 61 * 200);
  EXPECT_EQ(Purse().GetDollarReward(), 600 + 61 * 200);
}

TEST_F(MoneyRunRules, RebirthsNeverGetCheaper) {
  // Each is about 2.34 times the one before: 5000, then 11700.
  const int64_t first[] = {5000, 11700, 27377, 64062, 149905};
  int64_t before = 0;
  for (int rebirth = 0; rebirth < 50; ++rebirth) {
    const int64_t cost = Rebirths().GetRebirthCost();
    if (rebirth < 5) {
      EXPECT_EQ(cost, first[rebirth]);
    } else if (rebirth == 17) {
      // More than 32 bits can hold.
      EXPECT_EQ(cost, 9454119936);
    }
    // Equal is allowed: fifty steps of such growth would pass the range of int64_t, so the price
    // has to stop rising somewhere instead of wrapping round.
    EXPECT_GE(cost, before);
    before = cost;
    Earn(cost - 1);
    Rebirths().Rebirth();
    EXPECT_EQ(Rebirths().GetRebirthCount(), rebirth) << "one dollar is missing";
    Earn(cost);
    Rebirths().Rebirth();
    EXPECT_EQ(Rebirths().GetRebirthCount(), rebirth + 1);
    EXPECT_EQ(Purse().Dollars(), 0);
  }
  // Fifty rebirths are done and the next is the 51st: 1 + 12.75 = 13.75.
  EXPECT_FLOAT_EQ(Rebirths().GetNextMultiplier(), 1 + 51 * 0.25f);
  // Five quarters are more than the last price. A sum beyond the range of the number must stop at
  // its top and not turn negative.
  for (int gift = 0; gift < 5; ++gift) Purse().GrantDollars(before / 4);
  EXPECT_GE(Purse().Dollars(), before) << "as much as a number holds";
}

TEST_F(MoneyRunRules, WhatARunPaysInAnyOrder) {
  struct Case {
    const char* steps;  // Upgrade, Double, its End, Rebirth
    int64_t pays;
  };
  // An upgrade adds 200 to the pay of the moment, and the end of doubling halves it. UDE goes 800,
  // 1600, 800, but DUE goes 1200, 1400, 700. A rebirth brings the pay back to 600, or to 1200
  // while it is doubled, so UDRE ends at 600. A second D changes nothing, nor does an E without a
  // D.
  for (const auto& [steps, pays] : {Case{"U", 800},
                                    {"D", 1200},
                                    {"DE", 600},
                                    {"DD", 1200},
                                    {"UDE", 800},
                                    {"DUE", 700},
                                    {"DR", 1200},
                                    {"DRE", 600},
                                    {"UDRE", 600},
                                    {"URD", 1200},
                                    {"DRUE", 700},
                                    {"E", 600}}) {
    for (const char step : std::string(steps)) {
      // Filled before each step, so that an upgrade or a rebirth can be paid wherever it comes in
      // the row.
      Earn(Rebirths().GetRebirthCost());
      if (step == 'U') Purse().BuyIncomeUpgrade();
      if (step == 'D') Purse().ActivateDoubleCash();
      if (step == 'E') Purse().EndDoubleCash();
      if (step == 'R') Rebirths().Rebirth();
    }
    EXPECT_EQ(Purse().GetDollarReward(), pays) << steps;
    // The order matters: a rebirth while the pay is doubled would leave 1200 to the next case
    // instead of 600.
    Purse().EndDoubleCash();
    Earn(Rebirths().GetRebirthCost());
    Rebirths().Rebirth();
  }
}

TEST_F(MoneyRunRules, APurseIsFullAtWhatARebirthCosts) {
  int full = 0;
  Purse().OnDollarsCapped.Add([&full] { ++full; });
  // AddDollars stops at 5000, the price of the first rebirth, and reports it once: 4900 + 600 is
  // cut to 5000. GrantDollars goes past that, to 6250.
  Purse().AddDollars(4900);
  EXPECT_EQ(full, 0);
  Purse().AddDollars(600);
  EXPECT_EQ(Purse().Dollars(), 5000);
  EXPECT_EQ(full, 1);
  Purse().GrantDollars(1250);
  EXPECT_EQ(Purse().Dollars(), 6250);
  Purse().BuySpeedUpgrade();
  EXPECT_EQ(Purse().Dollars(), 6050) << "who pays loses nothing else";
  // The next dollar earned pulls the sum back to the limit, and a loss stops at 0.
  Purse().AddDollars(1);
  EXPECT_EQ(Purse().Dollars(), 5000);
  Purse().AddDollars(-7000);
  EXPECT_EQ(Purse().Dollars(), 0);

  int poor = 0;
  Purse().OnTooPoor.Add([&poor] { ++poor; });
  Purse().BuyHealthUpgrade();
  EXPECT_EQ(poor, 1);
  EXPECT_EQ(Health().GetMaxHealth(), 100);
}

TEST_F(MoneyRunRules, DevelopersPrintMoney) {
  const auto press = [this](Key key) {
    Input::KeyDown(key);
    scene.Frames();
    Input::KeyUp(key);
    scene.Frames();
    return Purse().Dollars();
  };
  EXPECT_EQ(press(Key::K), 0) << "players have keyboards, too";
  DebugLog::Enabled = true;
  EXPECT_EQ(press(Key::K), 1000);
  // The second K makes 2000, from which L takes 1000.
  press(Key::K);
  EXPECT_EQ(press(Key::L), 1000);
  // Enabled is shared by the whole program, so later tests must find it off.
  DebugLog::Enabled = false;
}

// --- Giants ---

TEST_F(MoneyRunRules, TheFirstSixtyWaves) {
  // An empty scene, so that the giants counted come from this manager alone.
  Scene::Replace(std::make_unique<Scene>("waves"));
  Random::Seed(3);
  auto& waves = Add<G67_EnemyManager>("Waves");
  {
    const Building building;
    AddGiants();
  }
  std::vector<std::vector<G67_EnemyType>> sent;
  // Far enough back that the first giant opens a wave. A gap of more than 8 s means a new wave;
  // giants closer together belong to one row.
  double last = -100;
  const double end = Time::Now() + 3600;
  waves.OnReleased.Add([&](const G67_Enemy& giant) {
    if (Time::Now() > last + 8) sent.emplace_back();
    last = Time::Now();
    sent.back().push_back(giant._data.type);
  });
  while (sent.size() < 61 && Time::Now() < end) scene.Run(1);
  // The 61st wave has to begin before the 60th is surely complete. The wait gives up after an hour
  // of game time.
  ASSERT_EQ(sent.size(), 61u);
  EXPECT_EQ(sent[2], std::vector{G67_EnemyType::_toilet});
  EXPECT_EQ(sent[9], waves.enemyChristmas);
  std::set<G67_EnemyType> kinds;
  // A cycle has twenty waves: nineteen, of which exactly one is the enemyChristmas row, and then
  // enemySpecialTypes at index 19, 39 and 59.
  for (std::size_t cycle = 0; cycle < 3; ++cycle) {
    int rows = 0;
    for (std::size_t wave = 0; wave < 19; ++wave) {
      const auto& giants = sent[20 * cycle + wave];
      rows += giants == waves.enemyChristmas;
      if (giants.size() == 1) kinds.insert(giants.front());
    }
    EXPECT_EQ(rows, 1) << cycle;
    EXPECT_EQ(sent[20 * cycle + 19], waves.enemySpecialTypes);
  }
  EXPECT_GT(kinds.size(), 15u);
}

// Else all of them would come at once.
TEST_F(MoneyRunRules, NoGiantsGatherWhileHeReads) {
  Scene::Replace(std::make_unique<Scene>("waves"));
  auto& waves = Add<G67_EnemyManager>("Waves");
  auto& popup = Add<BasePopup>("Something to read");
  {
    const Building building;
    AddGiants();
  }
  double last = -100, least = 100;
  int sent = 0, read = -1;
  waves.OnReleased.Add([&](const G67_Enemy&) {
    least = std::min(least, Time::Now() - last);
    last = Time::Now();
    ++sent;
  });
  while (sent < 10) {  // nine waves, and the first of a row
    scene.Run(1);
    // Opens the popup once each at 0, 3, 6 and 9 giants; read remembers the count at which it was
    // last open.
    if (sent % 3 > 0 || sent == read) continue;
    read = sent;
    popup.isShow = true;
    BasePopup::Announce(popup);
    scene.Run(70);
    EXPECT_EQ(sent, read);
    popup.isShow = false;
  }
  // Now in the middle of a row. The rest of it must wait as well, and the eleventh giant comes
  // within 5.5 s of the closing.
  popup.isShow = true;
  scene.Run(70);
  EXPECT_EQ(sent, 10);
  popup.isShow = false;
  scene.Run(5.5f);
  EXPECT_EQ(sent, 11);
  // The shortest gap of all is still about 5 s, so none were saved up and sent together.
  EXPECT_GT(least, 4.9);
}

// What is drawn of him in this moment, up to a runner's head.
Bounds Drawn(const G67_Enemy& giant) {
  constexpr float kHead = 2.2f;
  const auto& figure = *giant.object().FindBelow<Figure>();
  const std::span<const Mat4> pose = figure.Pose();
  Bounds drawn;
  for (const Vertex& vertex : figure.GetMesh()->Data().vertices) {
    // First the pose of the vertex's part, then the figure's place in the world. Taking off the
    // giant's position keeps the bounds around it while it moves, so those of several moments can
    // be joined.
    const Vec3 inFigure = TransformPoint(pose[static_cast<std::size_t>(vertex.part)], vertex.at);
    const Vec3 at = TransformPoint(figure.transform().Matrix(), inFigure) - giant.Position();
    if (at.y < kHead) drawn.Add(at);
  }
  return drawn;
}

TEST_F(MoneyRunRules, GiantsAreAsLargeAsWhatHits) {
  for (int type = 0; type < kEnemyTypes; ++type) {
    G67_Enemy& giant = *G67_EnemyPool::Instance->Spawn(static_cast<G67_EnemyType>(type));
    giant.object().SetActive(true);
    const Bounds hits = giant.Get<BoxCollider>().WorldBounds();
    Bounds low;
    // Twelve moments over 1.2 s, because a moving figure reaches further than one pose shows.
    for (int i = 0; i < 12; ++i) {
      scene.Run(0.1f);
      low.Add(Drawn(giant));
    }
    const std::string& name = giant._data.name;
    // The width must match within a tenth. The length may differ by 1.9, but the collider has to
    // be longer than half of what is drawn.
    EXPECT_NEAR(low.Size().x / hits.Size().x, 1, 0.1f) << name;
    EXPECT_NEAR(low.Size().z, hits.Size().z, 1.9f) << name;
    EXPECT_GT(hits.Size().z, 0.5f * low.Size().z) << name;
    G67_EnemyPool::Instance->Despawn(giant);
  }
}

TEST_F(MoneyRunRules, OneBlowHurtsAndTheNextOnlyLater) {
  // The giant is put half a unit before him, then woken, and taken away after 0.1 s. Returned is
  // the health he has left.
  const auto hit = [this] {  // by Kettle Duck, for 40
    G67_Enemy& giant = *G67_EnemyPool::Instance->Spawn(G67_EnemyType::_67);
    giant.transform().SetPosition(Health().Position() + kForward * 0.5f);
    giant.object().SetActive(true);
    scene.Run(0.1f);
    G67_EnemyPool::Instance->Despawn(giant);
    return Health().GetHealth();
  };
  Health().Get<CharacterMotor>().SetPosition({0, 0, 20});
  Health().SetMaxHealth(130);
  auto& shield = *ShieldComponent::Instance;
  shield.SetShield(true);
  EXPECT_EQ(hit(), 130);
  shield.SetShield(false);
  EXPECT_EQ(hit(), 90);
  EXPECT_EQ(hit(), 90) << "hurt";
  // A blow protects him from the next for a while: right after it nothing was taken, and 2 s later
  // the full 40 are again.
  scene.Run(2);
  EXPECT_EQ(hit(), 50);
  scene.Run(2.1f);
  EXPECT_EQ(hit(), 10);
  scene.Run(2.1f);
  // 10 + 30 is exactly one blow of 40.
  Health().ChangeHealth(30);
  EXPECT_EQ(hit(), 0) << "all that he had";
  EXPECT_TRUE(Health().Get<KillableFlag>().IsDead);
  scene.Run(3);
  const Vec3 fell = Health().Position();
  EXPECT_EQ(hit(), 0);
  Health().ChangeHealth(50);
  EXPECT_EQ(Health().GetHealth(), 0) << "the dead don't heal";
  // He gets up where he fell, with full health and the shield on. Three seconds later it has run
  // out, and a blow leaves 130 - 40 = 90.
  Health().Revive();
  EXPECT_LT(Distance(Health().Position(), fell), 0.1f);
  EXPECT_EQ(Health().GetHealth(), 130);
  scene.Run(0.1f);
  EXPECT_EQ(hit(), 130) << "the next one was upon him";
  EXPECT_TRUE(shield.shieldEffect->Active());
  scene.Run(3);
  EXPECT_EQ(hit(), 90) << "nothing else protects him";

  auto& bot = *FindInScene<G67_BotHeal>();
  bot.ChangeHealth(-10);
  EXPECT_TRUE(bot._bloodPartical->Active()) << "stars for everybody";
}

TEST_F(MoneyRunRules, WhoDiesOverAGapIsRevivedBeforeIt) {
  auto& motor = Health().Get<CharacterMotor>();
  constexpr float kGap = 115;
  struct Case {
    float from;
    int speed;
  };
  for (const auto& [from, speed] : {Case{105, 20}, {114.55f, 160}}) {  // the latter is past the edge in one step
    G67_CharacterSpeed::Instance->SetSpeed(speed);
    motor.SetPosition({0, 0, from});
    scene.Run(0.2f);
    ASSERT_TRUE(Until(
        3, [&] { return motor.Position().z > kGap; }, [] { Hold(Key::W, true); }));
    ShieldComponent::Instance->SetShield(false);  // of the revival before
    Health().ChangeHealth(-100);
    scene.Run(0.5f);
    // He has been over the gap for half a second. Standing within 2 of its edge shows that he was
    // put back on firm ground and not where he died.
    Health().Revive();
    scene.Run(1);
    EXPECT_TRUE(motor.StableOnGround()) << speed;
    EXPECT_NEAR(motor.Position().z, kGap, 2) << speed;
  }
}

TEST_F(MoneyRunRules, WhoLiesIsHitDiesAndArrivesLikeAnybody) {
  const auto slap = [this] {
    Health().Get<Slappable>().TrySlap({0, 2, 5});
    scene.Run(0.2f);
    ASSERT_TRUE(Health().Get<Ragdoll>().Limp());
  };
  auto& motor = Health().Get<CharacterMotor>();
  motor.SetPosition({0, 0, 20});
  slap();
  // Lying limp doesn't spare him: 100 - 30 = 70.
  Health().Strike({.damage = 30, .push = 50, .lift = 50}, motor.Position() - kForward);
  EXPECT_EQ(Health().GetHealth(), 70);
  scene.Run(2);
  EXPECT_TRUE(motor.StableOnGround());
  EXPECT_NEAR(motor.Position().z, 22, 3);

  // Killed while limp. His graphic is hidden within a second, and the return to the start must
  // bring it back and end the limpness.
  slap();
  Health().ChangeHealth(-70);
  scene.Run(1);
  EXPECT_FALSE(Health()._graphic->Active());
  Health().ReturnToStart();
  scene.Run(1);
  EXPECT_TRUE(Health()._graphic->Active());
  EXPECT_FALSE(Health().Get<Ragdoll>().Limp());
  EXPECT_TRUE(motor.StableOnGround());
  EXPECT_LT(FlatDistance(motor.Position(), money_run::kStart), 2);

  // So near the vault that the slap alone carries him in, and the cup counts all the same.
  motor.SetPosition({0, 0, 198});
  slap();
  scene.Run(2);
  EXPECT_EQ(Purse().Cups(), 1) << "thrown into the vault";
  EXPECT_LT(FlatDistance(motor.Position(), money_run::kBack), 2);
}

// --- What is kept ---

TEST_F(MoneyRunRules, WhoComesBackHasAllOfIt) {
  // 4000 less 200 for speed, 200 and 214 for income and 200 for health leaves 3186. The second
  // income comes while the pay is doubled, so it goes 800, 1600, 1800, and is 900 once the
  // doubling is dropped on return.
  Earn(4000);
  Purse().BuySpeedUpgrade();
  Purse().BuyIncomeUpgrade();
  Purse().ActivateDoubleCash();
  Purse().BuyIncomeUpgrade();
  Purse().BuyHealthUpgrade();
  Purse().AddCups(3);
  const int64_t left = Purse().Dollars();
  // One frame must be enough to write everything; replacing the scene then drops what was in
  // memory.
  scene.Frames();  // and now the program is killed
  Scene::Replace(std::make_unique<Scene>("none"));
  Enter();
  EXPECT_EQ(Purse().Dollars(), left);
  EXPECT_EQ(Purse().Cups(), 3);
  EXPECT_EQ(Purse().GetDollarReward(), 900) << "800, and half of what he bought meanwhile";
  EXPECT_FLOAT_EQ(Purse()._mapMultiplyDollar, 1.6f);
  EXPECT_EQ(Purse().GetIncomeCost(), 228);
  EXPECT_EQ(Purse().GetSpeedCost(), 214);
  EXPECT_EQ(G67_CharacterSpeed::Instance->GetCurrentSpeed(), 21);
  EXPECT_EQ(Health().GetMaxHealth(), 300);

  Earn(5000);
  Rebirths().Rebirth();
  scene.Frames();
  // The base's Enter, so that the dollars come after 0.5 s and not after 1.2. Starting values must
  // not be written over the save that early.
  VisitTest::Enter("money_run");
  scene.Run(0.5f);
  Purse().AddDollars(10);  // nothing is kept before the rest is there
  scene.Run(0.1f);
  Scene::Replace(std::make_unique<Scene>("none"));
  Enter();
  EXPECT_EQ(Rebirths().GetRebirthCount(), 1);
  EXPECT_EQ(Rebirths().GetRebirthCost(), 11700);
  EXPECT_FLOAT_EQ(Rebirths().GetMultiplier(), 1.25f);
  EXPECT_EQ(Purse().Cups(), 3);
  EXPECT_EQ(Purse().GetDollarReward(), 600);
}

TEST_F(MoneyRunRules, WhatIsDamagedBeginsAnew) {
  Earn(4000);
  Purse().BuySpeedUpgrade();
  Purse().AddCups(3);
  scene.Frames();
  Scene::Replace(std::make_unique<Scene>("none"));
  // Each damaged value falls back to its own starting value. The dollars, 4000 - 200, and the cups
  // are left readable and must be kept.
  for (const char* key : {"reward", "notes", "multiplier", "rebirth_cost", "income_cost", "speed_cost", "health_cost"})
    Store::SetText(std::string("money_run/") + key, "?");
  Store::SetFloat("money_run/speed", 0);
  Store::SetInt("money_run/health", -40);
  Enter();
  EXPECT_EQ(Purse().Dollars(), 3800);
  EXPECT_EQ(Purse().Cups(), 3);
  EXPECT_EQ(Purse().GetDollarReward(), 600);
  EXPECT_EQ(Purse()._mapMultiplyDollar, 1);
  EXPECT_EQ(Purse().GetSpeedCost(), 200);
  EXPECT_EQ(Rebirths().GetRebirthCost(), 5000);
  EXPECT_EQ(Rebirths().GetMultiplier(), 1);
  EXPECT_EQ(Health().GetHealth(), 100);
  const Vec3 from = Health().Position();
  // A speed of 0 taken over from the save would leave him standing.
  Hold(Key::W, true);
  scene.Run(1);
  EXPECT_GT(Distance(Health().Position(), from), 4) << "he can run";
}

// --- The same for games with waves ---

template <class T>
T& AddMortal(Vec3 at) {
  // KillableFlag comes with the character and is there before CheckpointProgress is pointed at it.
  // T is added last and returned.
  const Building building;
  Object& character = AddCharacter("Somebody", {.at = at});
  character.With<PlinthBrain>();
  character.With<PlinthPlayerStateSetup>();
  character.With<CheckpointProgress>().m_deathToggler = character.Get<KillableFlag>();
  return character.With<T>();
}

TEST(WaveForms, NobodySurvivesAWave) {
  TestScene scene;
  Add<Platform>("Ground", {.size = {40, 1, 10}});
  auto& bot = AddMortal<TB_BotHeal>({-9, 0, 0});
  auto& player = AddMortal<G67_CharacterHeal>({9, 0, 0});
  player.With<TB_ChracterController>();
  scene.Run(0.2f);
  player.SetMaxHealth(9999);
  EXPECT_GE(bot.GetMaxHealth(), 200);
  // 40 wide, it spans both runners at x = -9 and 9. At z = 3 it reaches from 2.5 to 3.5 and
  // touches nobody; moved by -2.5 it covers 0 to 1. Even 9999 health must not help.
  auto& wave = Add<BoxCollider>("Wave", {.at = {0, 1, 3}, .size = {40, 2, 1}, .trigger = true});
  wave.object().SetTag(kKillingTags.front());
  scene.Run(0.1f);
  EXPECT_FALSE(bot.IsHurt() || player.IsHurt());
  wave.transform().Move({0, 0, -2.5f});
  scene.Run(0.1f);
  for (const Health* health : {static_cast<Health*>(&bot), static_cast<Health*>(&player)}) {
    EXPECT_EQ(health->GetHealth(), 0);
    EXPECT_TRUE(health->Get<KillableFlag>().IsDead);
  }
  EXPECT_GT(bot.Get<CharacterMotor>().Position().y, 0.3f) << "thrown up";
}

TEST(WaveForms, WhoJumpsIsThrownNoHigher) {
  TestScene scene;
  Add<Platform>("Ground", {.size = {10, 1, 10}});
  auto& bot = AddMortal<G67_BotHeal>({0, 0, 0});
  scene.Run(0.2f);
  auto& motor = bot.Get<CharacterMotor>();
  motor.ForceUnground();
  motor.SetBaseVelocity(kUp * 9.5f);
  // Added to the jump of 9.5, a lift of 16 would make 25.5 and carry him about two and a half
  // times as high as 16 alone.
  bot.Strike({.damage = 10, .push = 0, .lift = 16}, kZero);
  float highest = 0;
  for (int i = 0; i < 90; ++i) {
    scene.Frames();
    highest = std::max(highest, motor.Position().y);
  }
  EXPECT_GT(highest, 3.5f);
  EXPECT_LT(highest, 5) << "a fence is 8 m high";
}

TEST(WaveForms, APurseWithKeys) {
  TestScene scene;
  Add<G67_Rebirth>("Rebirths");
  auto& purse = Add<TB_CashManager>("Purse");
  std::vector<int> heard;
  purse.OnKeysGained.Add([&heard](int keys) { heard.push_back(keys); });
  purse.OnKeysLost.Add([&heard](int keys) { heard.push_back(keys); });
  // A change is passed on with its sign: 3 to OnKeysGained, -1 to OnKeysLost.
  purse.AddKeys(3);
  purse.AddKeys(-1);
  EXPECT_EQ(purse.Keys(), 2);
  EXPECT_EQ(heard, (std::vector{3, -1}));
  purse.AddDollars(6000);
  EXPECT_EQ(purse.Dollars(), 5000);
  EXPECT_EQ(purse.GetSpeedCost(), 233);
}

}  // namespace
