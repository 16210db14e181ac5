/*
 * Checks the coloured bridge in two parts. The first builds tiles, spawner, turn manager and
 * player by hand, writes down what the manager announces, and steps time through calling a colour,
 * hiding the other tiles and starting over; presence zones and a running bot are tried on the same
 * bridge. The second draws many sums from the expression generator and moves a player through a
 * row of gates to see which one shows its question.
 */
#include "TestScene.h"
#include "characters/Character.h"
#include "characters/bots/BotBrain.h"
#include "characters/player/PlayerStateSwitcher.h"
#include "games/colour_bridge/Bridge_AIBot.h"
#include "games/colour_bridge/Bridge_GameManager.h"
#include "games/colour_bridge/Bridge_PresenceZone.h"
#include "games/colour_bridge/Bridge_TileRenderer.h"
#include "games/colour_bridge/MG_MathGateManager.h"

namespace {

// --- Turns ---

class BridgeTurns : public testing::Test {
 protected:
  BridgeTurns() {
    const Building building;
    player = AddObject("player", {.at = {0, 0, 53}}).transform();
    Add<KeyboardKeyManager>("keys").m_colors = {{Colours::Red, Colours::Red, Colours::Red, Colours::Red}};
    Add<Bridge_TileRenderer>("tiles");
    game = Add<Bridge_GameManager>("turns");
    game->m_playerTransform = player;
    auto& spawner = game->With<Bridge_TileSpawner>();
    spawner.m_rows = 21;
    spawner.m_tileLocalRotation = kZero;
    game->m_spawner = spawner;
    game->OnTurnStart.Add([this](Colour, const std::string& name) { heard += name + ";"; });
    game->OnCountdownTick.Add([this](float share) { left = share; });
    game->OnTurnHide.Add([this] { heard += "drop;"; });
    {
      const AsTemplate asTemplate;
      spawner.m_tileTemplate = Add<Bridge_Tile>("tile", {});
    }
  }
  int Visible() const {
    return static_cast<int>(std::ranges::count_if(game->Tiles(), [](const auto& tile) { return tile->IsVisible(); }));
  }
  int Safe() const {
    return static_cast<int>(
        std::ranges::count(game->Tiles(), game->SafeColorIndex, [](const auto& tile) { return tile->ColorIndex; }));
  }
  // Empties the record as it hands it over, so the next check sees only what came since.
  std::string Take() { return std::exchange(heard, ""); }

  TestScene scene;
  Ref<Transform> player;
  Ref<Bridge_GameManager> game;
  std::string heard;
  float left = -1;
};

TEST_F(BridgeTurns, GrowRowByRow) {
  std::string progress;
  auto& spawner = *game->m_spawner;
  spawner.OnSpawnProgress.Add([&](int count, int of) { progress += fmt::format("{}/{} ", count, of); });
  spawner.OnSpawnComplete.Add([&] { progress += "done"; });
  scene.Frames(6);
  // 21 rows of 6 make 126 tiles. They come in batches of 30, so four full ones and a rest of 6,
  // all within six frames.
  EXPECT_EQ(progress, "30/126 60/126 90/126 120/126 126/126 done");
  EXPECT_NEAR(Distance(spawner.Grid[20][5]->Position(), {12.5f, 0, 100}), 0, 1e-3f);
  spawner.SpawnNow();
  scene.Frames();
  EXPECT_EQ(game->Tiles().size(), 126u) << "in place of the earlier ones";
}

TEST_F(BridgeTurns, LeaveOnlyTheCalledColour) {
  scene.Run(0.2f);
  EXPECT_EQ(Visible(), 126);
  const std::string called = Take();
  ASSERT_FALSE(called.empty());
  EXPECT_NE(called.find(game->m_colorData->EntryAt(game->SafeColorIndex)->m_names.front()), std::string::npos);
  EXPECT_EQ(KeyboardKeyManager::Instance->m_colors[static_cast<std::size_t>(game->SafeColorIndex)].front(),
            game->m_colorData->ColourAt(game->SafeColorIndex));
  // The countdown is over 7.2 seconds after the start, and 5 seconds later the next turn has
  // brought all tiles back.
  scene.Run(7);
  EXPECT_EQ(Take(), "drop;");
  EXPECT_EQ(left, 0);
  EXPECT_EQ(Visible(), Safe());
  // Without this the check above would also pass if every tile had the called colour.
  EXPECT_LT(Visible(), 126);
  scene.Run(5);
  EXPECT_EQ(Visible(), 126);
  EXPECT_FALSE(Take().empty());
}

TEST_F(BridgeTurns, CallAColourThatHeCanReach) {
  for (int turn = 0; turn < 30; ++turn) {
    // Five positions across and shifting ones along the bridge: turn 3 gives x 3 * 4 - 8 = 4 and z
    // 111 % 100 = 11. He is moved before the time runs, so the next call must be chosen from
    // there.
    player->SetPosition({turn % 5 * 4.0f - 8, 0, static_cast<float>(turn * 37 % 100)});
    scene.Run(12.1f);
    EXPECT_TRUE(std::ranges::any_of(game->Tiles(), [&](const auto& tile) {
      return tile->ColorIndex == game->SafeColorIndex && Distance(tile->Position(), player->Position()) <= 15;
    }));
  }
}

// Whatever phase it comes back in, it looks as if it had never been away.
TEST_F(BridgeTurns, GoOnUnseen) {
  scene.Run(0.2f);
  for (int i = 0; i < 40; ++i) {
    game->SetBridgeActive(false);
    EXPECT_EQ(Visible(), 0);
    Take();
    // Absences of 0.1 to 3.8 seconds, each followed by 0.9 seconds of play, make the returns fall
    // into different phases.
    scene.Run(0.1f + 0.37f * static_cast<float>(i % 11));
    EXPECT_EQ(Take(), "") << "nobody is told";
    EXPECT_EQ(Visible(), 0);
    game->SetBridgeActive(true);
    // No frame runs in between, so switching on must itself set the tiles and tell the listeners.
    EXPECT_EQ(Visible(), game->IsCountingDown ? 126 : Safe());
    EXPECT_EQ(Take() == "drop;", !game->IsCountingDown);
    scene.Run(0.9f);
  }
}

TEST_F(BridgeTurns, CountWhoIsThereWhereverHeGoes) {
  // With a depth of 30 the zones cover z 5 to 35 and 30 to 60. At 33 he is in both, at 41 only in
  // the second, so leaving one must not switch the bridge off while the other still holds him.
  for (const float at : {20.0f, 45.0f}) {
    auto& zone = Add<BoxCollider>("zone", {.at = {0, 0, at}});
    zone.SetSize({40, 30, 30});
    zone.SetTrigger();
    zone.With<Bridge_PresenceZone>();
  }
  scene.Run(0.2f);
  const struct {
    Vec3 at;
    bool on;
  } way[] = {{{0, 0, 7}, true},  {{0, 0, 33}, true},   {{3, 0, 41}, true},  {{0, 0, 70}, false},
             {{0, 0, 59}, true}, {{0, -11, 59}, true}, {{0, 0, -40}, false}};
  for (const auto& step : way) {
    player->SetPosition(step.at);
    scene.Frames(2);
    EXPECT_EQ(game->IsBridgeActive(), step.on) << step.at.y << " " << step.at.z;
  }
}

TEST_F(BridgeTurns, BotsRunForTheCalledColour) {
  constexpr Vec3 kStart{1, 0.1f, 40.3f};
  const struct {
    float lapses, setsOut;  // the last in seconds
  } bots[] = {{0, 0.3f}, {1, 2.5f}};
  for (const auto& it : bots) {
    // Each bot is put down when a countdown has just begun, with at least 0.95 of it left, so its
    // start can be timed.
    scene.Run(0.2f);
    while (!game->IsCountingDown || left < 0.95f) scene.Frames();
    Ref<Bridge_AIBot> mind;
    {
      const Building building;
      Object& bot = AddCharacter("bot", {.at = kStart});
      bot.With<PlinthBrain>();
      bot.With<PlayerStateSwitcher>();
      mind = bot.With<Bridge_AIBot>();
      mind->m_difficulty = {.m_lapseChance = it.lapses, .m_lapseMinDelay = 2.4f, .m_lapseMaxDelay = 2.6f};
      bot.With<BotBrain>().m_currentState = mind;
    }
    const auto& wish = mind->Get<PlinthBrain>().m_inputHolder->Move;
    float waited = 0;
    for (; wish == kZero && waited < 6; waited += Time::kFrame) scene.Frames();
    EXPECT_NEAR(waited, it.setsOut, 0.15f);
    // Both are judged 6.5 seconds after they were put down, however long they hesitated.
    scene.Run(6.5f - waited);
    EXPECT_TRUE(mind->HasArrived());
    const Vec3 at = mind->Position();
    const auto under = std::ranges::min_element(game->Tiles(), {},
                                                [at](const auto& tile) { return FlatDistance(tile->Position(), at); });
    EXPECT_EQ((*under)->ColorIndex, game->SafeColorIndex);
    // 38 lies just behind the start. He must go forward if a tile of the called colour ahead is
    // within his search radius, and back otherwise.
    const bool isAnythingAhead = std::ranges::any_of(game->Tiles(), [&](const auto& tile) {
      return tile->ColorIndex == game->SafeColorIndex && tile->Position().z > 38 &&
             FlatDistance(tile->Position(), kStart) <= mind->m_searchRadius;
    });
    EXPECT_EQ(at.z > 38, isAnythingAhead);
    mind->object().Destroy();
  }
}

// --- Sums ---

TEST(MathGates, NeverLeaveTheSmallNumbers) {
  std::map<char, int> kinds;
  for (int i = 0; i < 10000; ++i) {
    const auto sum = MG_ExpressionGenerator::Generate();
    const int a = sum.OperandA, b = sum.OperandB;
    const std::map<char, int> answers{{'+', a + b}, {'-', a - b}, {'x', a * b}, {'/', a / b}};
    ASSERT_EQ(sum.CorrectAnswer, answers.at(sum.OperatorSymbol)) << sum.Text();
    // 7 / 2 would give 3 and pass the check above; a division must also leave no remainder.
    ASSERT_TRUE(sum.OperatorSymbol != '/' || a % b == 0) << sum.Text();
    const int wrong = MG_ExpressionGenerator::WrongAnswer(sum.CorrectAnswer);
    for (const int number : {a, b, sum.CorrectAnswer, wrong}) ASSERT_TRUE(number >= 1 && number <= 15) << sum.Text();
    ASSERT_NE(wrong, sum.CorrectAnswer);
    ++kinds[sum.OperatorSymbol];
  }
  // An even spread would be 2500 of each.
  for (const auto& [symbol, count] : kinds) EXPECT_GT(count, 2200) << symbol;
  // A kind that never came has no entry, so the loop above wouldn't notice.
  EXPECT_EQ(kinds.size(), 4u);
}

TEST(MathGates, ArePassedInTheirOrder) {
  TestScene scene;
  Ref<MG_MathGateManager> manager;
  {
    const Building building;
    manager = Add<MG_MathGateManager>("gates");
    for (int i = 0; i < 3; ++i)
      manager->gates.emplace_back(Add<MG_MathGate>("gate", {.at = {0, 0, 11 * static_cast<float>(i)}}));
  }
  scene.Frames(2);
  const auto showing = [&] {
    std::string shown;
    for (const auto& gate : manager->gates) shown += gate->mathTextGate.questionText->Enabled() ? '1' : '0';
    return shown;
  };
  auto& player = AddObject("player", {.at = {0, 0, -20}});
  player.SetTag(kPlayerTag);
  player.With<BoxCollider>();
  // Steps into one answer's door and back out to z -20, so that each call is a fresh entry, and
  // returns which questions show, one digit per gate.
  const auto go = [&](int gate, bool wrong) {
    const Transform& door = manager->gates[static_cast<std::size_t>(gate)]->GetAnswerTransform(wrong);
    player.transform().SetPosition(door.Position());
    scene.Run(0.1f);
    player.transform().SetPosition({0, 0, -20});
    scene.Run(0.1f);
    return showing();
  };
  EXPECT_EQ(showing(), "100");
  EXPECT_EQ(go(1, false), "100") << "out of turn";
  EXPECT_EQ(go(0, true), "100");
  EXPECT_EQ(go(0, false), "010");
  EXPECT_EQ(go(0, false), "010") << "a second time";
  EXPECT_EQ(go(1, false), "001");
  EXPECT_EQ(go(2, false), "100") << "and from the beginning";
  // Moves on to the second gate, so that the reset has something to undo.
  go(0, false);
  manager->ResetGates();
  EXPECT_EQ(showing(), "100");
}

}  // namespace
