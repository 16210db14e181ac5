/*
 * Walks the player through bases built for several games and measures in the base's own space
 * where he ends up. One suite climbs the truss to the second floor at different speeds and with
 * different keys, the other runs into the house from behind. Both enter alone, place him, turn the
 * view and only then hold a key.
 */
#include "characters/moving/SharedSpeed.h"
#include "characters/player/PlayerView.h"
#include "gameplay/creatures/Brainrot_BaseManager.h"
#include "gameplay/creatures/CreatureVisit.h"
#include "props/climb/Truss.h"

namespace {

class UpperFloor : public CreatureVisit, public testing::WithParamInterface<const char*> {
 protected:
  // One slot more than a floor holds makes a second floor necessary. The count is set here so that
  // it stands before EnterAlone loads the base.
  UpperFloor() : CreatureVisit(GetParam()) { GamePrefs::SetBaseSlotCount(Brainrot_BaseManager::kSlotsPerFloor + 1); }
};

// He has paid for it. Whoever goes on pushing stays up there, and whoever looks ahead gets to the slots.
TEST_P(UpperFloor, IsReachedFromInside) {
  EnterAlone();
  const Transform& home = Home().transform();
  const Vec3 foot = home.ToLocal(Home().m_floors[1]->FindBelow<Truss>()->Position());
  const float inwards = home.EulerAngles().y;
  // All four rows push the same way, towards the base's negative z: W while looking there, S while
  // looking inwards, and A while looking a quarter turn to the right of it.
  const struct {
    Key push;
    float looks, speed;
  } rows[] = {{Key::W, inwards + 180, 1}, {Key::W, inwards + 180, 3}, {Key::S, inwards, 1}, {Key::A, inwards - 90, 3}};
  for (const auto& row : rows) {
    Put(home.ToWorld(foot + Vec3(0.2f, 0.1f, 2)));
    WalkingSpeed(Me().object()).Multiply("test", row.speed);
    PlayerView::Instance->m_yaw = row.looks;
    scene.Run(0.2f);
    Hold(row.push, true);
    // The key stays down between the checks, so they come 2 and 6 seconds after the push begins.
    // The second one finds whoever arrives and then falls off again.
    for (const float seconds : {2, 4}) {
      scene.Run(seconds);
      const Vec3 at = home.ToLocal(Me().Position());
      EXPECT_NEAR(at.y, 6, 0.2f) << row.looks - inwards << " " << row.speed;
      EXPECT_GT(at.z, row.push == Key::W ? 1 : -1) << row.speed;
    }
    LetGo();
    // Without this the factor of one row would still be there in the next.
    WalkingSpeed(Me().object()).Remove("test");
  }
}
INSTANTIATE_TEST_SUITE_P(Of, UpperFloor,
                         testing::Values("tsunami", "rolling_logs", "rising_lava", "lucky_block", "kick_a_block",
                                         "boss_base"),
                         [](const auto& game) { return std::string(game.param); });

struct OpenLawn : CreatureVisit, testing::WithParamInterface<const char*> {
  OpenLawn() : CreatureVisit(GetParam()) {}
};

// One can walk behind the houses. From there he sees his own plinths, and no wall before them.
TEST_P(OpenLawn, WhoRunsAtAHouseFromBehindGetsIn) {
  EnterAlone();
  const Transform& home = Home().transform();
  for (const float aside : {-4.0f, 0.5f, 5.0f}) {
    // He starts at z = 24 and runs towards smaller z, so to end below 21 he must have come through
    // at each of the three offsets.
    Put(home.ToWorld({aside, 0.1f, 24}));
    PlayerView::Instance->m_yaw = home.EulerAngles().y + 180;
    scene.Run(0.2f);
    Hold(Key::W, true);
    scene.Run(2);
    LetGo();
    EXPECT_LT(home.ToLocal(Me().Position()).z, 21) << aside;
  }
}
INSTANTIATE_TEST_SUITE_P(Of, OpenLawn, testing::Values("kick_a_block", "boss_base"),
                         [](const auto& game) { return std::string(game.param); });

}  // namespace
