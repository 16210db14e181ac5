/*
 * Plays the colour bridge as a player would, and checks the rules of its parts. PlayTurn crosses
 * the coloured tiles by the countdown that Listen records, and Follow leads through pits, sums and
 * glass along places that a test works out. The long test joins these from the home screen to the
 * finish and back. The others set the player down near one part and try a single rule there.
 */
#include "characters/player/PlayerView.h"
#include "collections/Wallet.h"
#include "core/PlayTest.h"
#include "engine/graphics/MeshRenderer.h"
#include "gameplay/screen/WinPopup.h"
#include "gameplay/traps/Bridge_BreakableTile.h"
#include "games/colour_bridge/BridgeCourse.h"
#include "games/colour_bridge/BridgeGameUI.h"
#include "games/colour_bridge/BridgeRun.h"
#include "games/colour_bridge/Bridge_PlayerRespawn.h"
#include "games/colour_bridge/Bridge_TeleportZone.h"
#include "games/colour_bridge/MG_MathGateManager.h"

namespace {

// Plays as somebody does who has understood what is asked of him.
class BridgePlay : public PlayTest {
 protected:
  static Bridge_GameManager& Game() { return *Bridge_GameManager::Instance; }
  static bool IsDead() { return Me().Get<Bridge_PlayerRespawn>().IsDead(); }
  static float Z() { return Me().Position().z; }

  // To a tile of the called colour, as far ahead as he gets in time; across the last rows to the landing.
  void PlayTurn() {
    // m_left is the share of the countdown that remains, so this gives seconds. Between countdowns
    // it is 0.
    const float seconds = Game().IsCountingDown ? m_left * Game().m_countdownDuration : 0;
    // He counts on 5.2 a second and keeps 0.8 seconds in hand. With 3 seconds left that is 5.2 *
    // 2.2 = 11.44. Near the end it turns negative, which rules out the run to the landing.
    const float reach = 5.2f * (seconds - 0.8f);
    if (bridge::kBridgeEnd + 2 - Z() < reach) {
      Walk({Me().Position().x * 0.8f, 0, bridge::kBridgeEnd + 3});
      return;
    }
    const Bridge_Tile* best = nullptr;
    for (const auto& tile : Game().Tiles()) {
      // At least 2, so that the tile under him or right beside him still counts when time is
      // short.
      const bool near = FlatDistance(tile->Position(), Me().Position()) < std::max(reach, 2.0f);
      // Among the tiles of the called colour within reach, the one furthest along the bridge wins.
      if (tile->ColorIndex == Game().SafeColorIndex && near && (!best || tile->Position().z > best->Position().z))
        best = tile.Get();
    }
    // Stands still between countdowns and when no tile can be reached, as a step could take him
    // off the right colour.
    if (Game().IsCountingDown && best)
      Walk(best->Position());
    else
      LetGo();
  }
  // Has to come after entering, when the game exists, and before PlayTurn. Otherwise m_left stays
  // 0, and he never sees further than 2.
  void Listen() {
    Game().OnCountdownTick.Add([this](float left) { m_left = left; });
  }

  // From place to place; from the first one on again, when he has died.
  bool Follow(float seconds, const std::function<bool()>& there, const std::function<Vec3(std::size_t)>& place) {
    // Kept through the whole wait, as the step below runs again and again. place is also asked
    // again at each step, so it may change its answer while he is on the way.
    std::size_t next = 0;
    return Until(seconds, there, [&] {
      if (IsDead()) {
        next = 0;
        return LetGo();
      }
      if (Walk(place(next), 0.9f)) ++next;
      // Jumps at an edge, and when he stands on the ground against a wall.
      Hold(Key::Space, Me().Ground().onLedge || (Me().Walled() && Me().StableOnGround()));
    });
  }

  float m_left = 0;
};

TEST_F(BridgePlay, FromTheFirstColourToTheFinishAndHome) {
  EnterFromHome("Colour Bridge", "colour_bridge");
  Listen();
  const auto& coins = *FindInScene<Wallet>()->coins;
  const auto flags = FindAllInScene<FlagCheckpoint>();

  ASSERT_TRUE(Until(
      5, [] { return Z() > -1; },
      [this] {
        Walk({0, 0, 0});
      }));
  EXPECT_GT(coins.m_totalMoney, 0) << "coins lie on his first steps";
  // Taken after the first coins, so that the sum at the finish can be compared with it.
  const double found = coins.m_totalMoney;

  // Who stands on another colour when the time is up swims, and is back at the start.
  ASSERT_TRUE(Until(
      20, [] { return IsDead(); },
      [this] {
        const auto& tiles = Game().Tiles();
        // Looks for a tile near the start that hasn't the called colour. It is chosen anew at each
        // step, because the called colour changes.
        const auto wrong = std::ranges::find_if(tiles, [](const auto& tile) {
          return tile->ColorIndex != Game().SafeColorIndex && tile->Position().z < 12 &&
                 std::abs(tile->Position().x) < 8;
        });
        Walk((*wrong)->Position());
      }));
  ASSERT_TRUE(Until(4, [] { return !IsDead(); }));
  EXPECT_LT(Z(), 0);

  const int firstTurn = Game().Turn();
  ASSERT_TRUE(Until(
      300, [&] { return flags[0]->reached; }, [this] { PlayTurn(); }));
  // The bridge must take more than a single lucky run.
  EXPECT_GE(Game().Turn() - firstTurn, 2);

  // Around the pits, and past the rulers.
  const float keys = bridge::kWalls[0] + bridge::kDeparture;
  EXPECT_TRUE(Follow(
      120, [&] { return flags[1]->reached; },
      [&](std::size_t i) -> Vec3 {
        if (i < 2) return {0, 0, i == 0 ? bridge::kWalls[0] - 3 : keys - 3};  // through the door, wherever he landed
        // Two places for each pit, 2 before it and 6 behind it, and the side changes from pit to
        // pit. i = 2 and 3 give x = 4 at keys + 7 and keys + 15, i = 4 and 5 give x = -4 at keys +
        // 21 and keys + 29.
        const float side = (i - 2) / 2 % 2 ? -4 : 4, pit = keys + 9 + 14 * static_cast<float>((i - 2) / 2);
        return {side, 0, i % 2 ? pit + 6 : pit - 2};
      }));
  EXPECT_FALSE(Game().IsBridgeActive());

  // A wrong answer costs him the way back to the first gate, and other sums.
  const auto& gates = MG_MathGateManager::Instance->gates;
  const auto throughGates = [&](bool wrong) {
    return [&gates, wrong](std::size_t i) -> Vec3 {
      if (i / 3 >= gates.size()) return {0, 0, bridge::kWalls[2] - 4};
      // Three places for each gate: 3 before its middle, 1.5 before the chosen door, and 2 behind
      // that door. i = 4 is the second place of gates[1]. The first one brings him back to the
      // middle, so that he doesn't come at the next door from the side.
      if (i % 3 == 0) return {0, 0, gates[i / 3]->Position().z - 3};
      const Vec3 way = gates[i / 3]->GetAnswerTransform(wrong).Position();
      return {way.x, 0, way.z + (i % 3 == 1 ? -1.5f : 2)};
    };
  };
  EXPECT_TRUE(Follow(
      20, [] { return Z() > bridge::kWalls[1] + 8; },
      [](std::size_t i) -> Vec3 {
        return {0, 0, bridge::kWalls[1] + (i == 0 ? -3.0f : 9.0f)};
      }));
  // The questions of all gates in one string: it differs as soon as one of them does.
  const auto sums = [&gates] {
    std::string all;
    for (const auto& gate : gates) all += gate->mathTextGate.questionText->GetText();
    return all;
  };
  const std::string before = sums();
  EXPECT_TRUE(Follow(
      40, [] { return IsDead(); }, throughGates(true)));
  EXPECT_TRUE(Until(4, [] { return !IsDead(); }));
  EXPECT_NE(sums(), before);
  EXPECT_TRUE(Follow(
      60, [&] { return flags[2]->reached; }, throughGates(false)));

  // Glass: the left one first, and the right one once he knows better.
  std::vector<Bridge_BreakableTile*> panes = FindAllInScene<Bridge_BreakableTile>();
  // Lives outside the step, so what he has learnt survives his death, while Follow starts again
  // from the first place.
  std::vector<std::size_t> tried(panes.size() / 2, 0);
  EXPECT_TRUE(Follow(
      200, [&] { return flags[3]->reached; },
      [&](std::size_t i) -> Vec3 {
        if (i == 0) return {0, 0, bridge::kGlass - 1.5f};
        if (i > tried.size()) return {0, 0, bridge::kFinish + 4};
        // Two panes lie side by side in the list: i = 1 means panes 0 and 1, i = 3 means 4 and 5.
        // A used pane that wasn't safe makes him take the second one of the pair from then on.
        const std::size_t pair = 2 * (i - 1);
        if (panes[pair]->IsUsed() && !panes[pair]->m_isSafe) tried[i - 1] = 1;
        return panes[pair + tried[i - 1]]->Position();
      }));
  // All that came after the first steps has to be exactly 100.
  EXPECT_EQ(coins.m_totalMoney, found + 100);
  EXPECT_TRUE(Until(3, [] { return FindInScene<WinPopup>(); }));
  Do("tap Again");
  EXPECT_TRUE(Until(3, [] { return Z() < 0; }));
  EXPECT_TRUE(Game().IsBridgeActive());

  // Where he has been, a pad leads him the next time.
  const Vec3 pad = FindInScene<Bridge_TeleportZone>()->Position();
  // Past the end of the bridge within 10 seconds, by walking onto the pad and without playing a
  // turn.
  EXPECT_TRUE(Until(
      10, [] { return Z() > bridge::kBridgeEnd; }, [&] { Walk(pad, 0.3f); }));
  scene.Run(0.2f);
  EXPECT_FALSE(Game().IsBridgeActive());
  EXPECT_EQ(Bridge_ZoneManager::Instance->CurrentZone(), 1);
  scene.Run(1);
  LeaveForHome();
}

// He starts 6.9 from the can and walks at it for two seconds. Running out of time is the good
// result here, so what counts is the distance at the end.
TEST_F(BridgePlay, NobodyWalksThroughThePaintCans) {
  Enter("colour_bridge");
  for (const float side : {-1.0f, 1.0f}) {
    const Vec3 can{side * 12.4f, 0, -11};
    Me().SetPosition({side * 5.5f, 0.1f, -11});
    Until(
        2, [&] { return FlatDistance(Me().Position(), can) < 1; }, [&] { Walk(can); });
    EXPECT_GT(FlatDistance(Me().Position(), can), 1) << side;
  }
}

// Behind the first wall he has crossed the bridge, and still sees it.
TEST_F(BridgePlay, NoColourIsCalledBehindTheWall) {
  Enter("colour_bridge");
  const Group& call = *BridgeGameUI::Instance->m_infoCanvasGroup;
  const auto isCalled = [&call] { return call.Alpha() > 0.9f; };
  Me().SetPosition({0, 0.1f, bridge::kWalls[0] + 3});
  scene.Run(0.5f);
  for (int i = 0; i < 26; ++i) {  // two turns
    scene.Run(0.5f);
    EXPECT_EQ(call.Alpha(), 0);
    // The bridge is still active at this place. The call has to be hidden because of where he
    // stands, not because the bridge has stopped.
    EXPECT_TRUE(Game().IsBridgeActive());
  }
  Me().SetPosition({0, 0.1f, bridge::kWalls[0] - 3});
  EXPECT_TRUE(Until(6, isCalled)) << "who turns back is told anew";
}

// Five wrong doors are enough: a pad leads past the rest, and the pin to the pad.
TEST_F(BridgePlay, WhoCannotDoSumsGetsPastThem) {
  Enter("colour_bridge");
  const Vec3 landing = FindInScene<BridgeRun>()->m_course.spawnPoints[2]->Position();
  const Transform& pin = *FindInScene<BridgeRun>()->m_next;
  const MG_MathGate& first = *MG_MathGateManager::Instance->gates.front();
  // Makes him come back to this landing after each wrong door, and not to the start of the course.
  Me().Get<Bridge_PlayerRespawn>().SetSpawnPoint(*FindInScene<BridgeRun>()->m_course.spawnPoints[2]);
  Me().SetPosition(landing);
  for (int wrong = 0; wrong < BridgeRun::kWrongDoors; ++wrong) {
    scene.Run(0.6f);
    // Checked before each wrong answer, so the pin may not show before the last one that is
    // needed.
    EXPECT_FALSE(pin.object().Active()) << "it would cover the sum";
    ASSERT_TRUE(Follow(
        10, [] { return IsDead(); },
        [&](std::size_t i) {
          const Vec3 door = first.GetAnswerTransform(true).Position();
          return Vec3(door.x, 0, door.z + (i == 0 ? -3.0f : 2.0f));
        }));
    ASSERT_TRUE(Until(4, [] { return !IsDead(); }));
  }
  scene.Run(0.6f);
  ASSERT_TRUE(pin.object().Active());
  // Follows the pin wherever it points. Getting past the third wall within the time shows that it
  // led him to the pad.
  EXPECT_TRUE(Until(
      10, [] { return Z() > bridge::kWalls[2]; }, [&] { Walk(pin.Position(), 0.3f); }));
  scene.Run(0.6f);
  EXPECT_GT(pin.Position().z, bridge::kGlass) << "and on to the end";
}

// A gate that he has passed hides neither him nor what comes next.
TEST_F(BridgePlay, PassedGatesAreNotInTheWay) {
  Enter("colour_bridge");
  const auto& gates = MG_MathGateManager::Instance->gates;
  const auto isSeen = [](const MG_MathGate& gate) {
    // Even a gate that has only half faded still counts as seen.
    return gate.object().FindBelow<MeshRenderer>(Search::All)->Values().Float(Property::Fade, 1) > 0;
  };
  Me().SetPosition({0, 0.1f, gates[0]->Position().z - 4});
  scene.Run(0.5f);
  // The distance of the camera in front of the gate is the measure: a gate behind him that pushed
  // the camera closer would change it.
  const float usual = PlayerView::Instance->ShownDistance();
  const Vec3 way = gates[0]->GetAnswerTransform(false).Position();
  for (const float past : {0.8f, 2.5f, 4.5f}) {
    ASSERT_TRUE(Until(
        5, [&] { return Z() > way.z + past; },
        [&] {
          Walk({way.x, 0, way.z + past + 1});
        }));
    scene.Run(0.4f);
    EXPECT_NEAR(PlayerView::Instance->ShownDistance(), usual, 0.3f) << past;
    EXPECT_FALSE(isSeen(*gates[0])) << past;
    EXPECT_TRUE(isSeen(*gates[1])) << past;
  }
}

// In a doorway he belongs to one part or the other, whichever way he came.
TEST_F(BridgePlay, WhoTurnsBackFindsTheBridgeAgain) {
  Enter("colour_bridge");
  const auto walkTo = [this](float behindWall) {
    // Moves by 0.1 a frame, so that no place on the way is jumped over. The limit of 0.06 is just
    // more than half a step. With a smaller one than 0.05 he could step to and fro over the goal
    // for ever.
    for (Vec3 at = Me().Position(); std::abs(at.z - bridge::kWalls[0] - behindWall) > 0.06f;) {
      at.z += at.z < bridge::kWalls[0] + behindWall ? 0.1f : -0.1f;
      Me().SetPosition(at);
      scene.Frames();
    }
    scene.Run(0.1f);
  };
  Me().SetPosition({0, 0.1f, bridge::kWalls[0] + 4});
  // Tries 14 turning points through the doorway, from 7.3 to about 9.5 behind the wall. From each
  // he goes back to the bridge side at 4, and then comes from 11, turns there and leaves again.
  // The side where he ends decides, not the point where he turned.
  for (float turnsAt = 7.3f; turnsAt < 9.6f; turnsAt += 0.17f) {
    walkTo(turnsAt);
    walkTo(4);
    EXPECT_TRUE(Game().IsBridgeActive()) << turnsAt;
    walkTo(11);
    walkTo(turnsAt);
    walkTo(11);
    EXPECT_FALSE(Game().IsBridgeActive()) << turnsAt;
    EXPECT_EQ(BridgeGameUI::Instance->m_infoCanvasGroup->Alpha(), 0) << turnsAt;
  }
}

}  // namespace
