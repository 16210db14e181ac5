/*
 * Drops a player off a high yard and checks where he is afterwards. The fixture makes the yard and
 * a full player, and PushOver sets him beside the yard so that the fall begins with the next
 * steps. How long a test then runs decides what it sees: the fall itself, the return, or a landing
 * far below. Later tests put water, a custom callback or a course with checkpoints in the place of
 * the plain return.
 */
#include "Actor.h"
#include "characters/checkpoints/CheckpointManager.h"
#include "characters/checkpoints/CheckpointTrigger.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/moving/FaceMotorVelocity.h"
#include "characters/player/PlayerRig.h"
#include "engine/physics/TriggerRelay.h"

namespace {

// A yard high up. Who leaves it, falls.
class Returns : public testing::Test {
 protected:
  // The solid is centred half its height below 100, so its top is at y = 100, and its edges lie 6
  // m from the middle.
  Returns() { AddSolid({0, 99.5f, 0}, {12, 1, 12}); }
  Vec3 At() const { return player.returns.PlayerMotor->Position(); }
  void PushOver() const { player.returns.PlayerMotor->SetPosition({40, 100, 3}); }

  TestScene scene;
  PlayerRig player = AddPlayer({.at = {2, 100, -3}, .yaw = 70});
};

}  // namespace

TEST_F(Returns, WhoLeavesTheWorldComesBackToWhereHeBegan) {
  scene.Run(1);
  // The second round shows that a return leaves the player able to fall and come back again.
  for (int falls = 0; falls < 2; ++falls) {
    PushOver();
    scene.Run(1.5f);
    EXPECT_LT(At().y, 95) << "one sees him fall";
    scene.Run(3);
    EXPECT_LT(Distance(At(), {2, 100, -3}), 0.1f);
    EXPECT_LT(Distance(player.returns.PlayerMotor->Forward(), Yaw(70) * kForward), 0.01f);
  }
}

TEST_F(Returns, ALongFallOntoGroundEndsThere) {
  AddSolid({40, -1900.5f, 0}, {30, 1, 30});
  scene.Run(1);
  PushOver();
  scene.Run(60);
  EXPECT_NEAR(At().y, -1900, 0.1f);
  EXPECT_TRUE(player.returns.PlayerMotor->StableOnGround());
}

TEST_F(Returns, WaterHasHimBeforeHeIsLost) {
  auto& water = AddSolid({40, 10, 0}, {30, 4, 30});
  water.SetTrigger();
  // A second fall through the water would count again, so exactly one also means that he was
  // brought back after the first.
  int drowned = 0;
  water.With<TriggerRelay>().OnEntered = [&](Collider&) { ++drowned; };
  scene.Run(1);
  PushOver();
  scene.Run(9);
  EXPECT_EQ(drowned, 1);
  EXPECT_NEAR(At().y, 100, 0.1f);
}

TEST_F(Returns, AsTheGameSays) {
  int asked = 0;
  // The replacement only counts and moves nobody, so he keeps falling and the question is
  // repeated.
  player.returns.m_bringBack = [&] { ++asked; };
  scene.Run(1);
  PushOver();
  scene.Run(3);
  EXPECT_GE(asked, 1) << "again, for as long as he falls";
  EXPECT_LT(At().y, 80);
}

TEST_F(Returns, OnACourseToHisLastCheckpoint) {
  AddSolid({0, 99.5f, 30}, {12, 1, 12});
  Object& who = player.character;
  {
    const Building building;
    auto& course = Add<CheckpointManager>("Course");
    for (const float z : {0.0f, 30.0f}) {
      auto& mark = Add<BoxCollider>("Mark", {.at = {0, 101, z}, .size = Vec3(3), .trigger = true});
      mark.object().SetTag(kCheckpointTag);
      course.Checkpoints.emplace_back(mark.object());
    }
    course.m_player = who.With<CheckpointProgress>();
    who.With<CheckpointTrigger>();
    who.With<Parkour_DeathEvent>();
    who.With<FaceMotorVelocity>();
  }
  scene.Run(1);
  // He has to stand in the second mark for a while before the push, otherwise the first one at z =
  // 0 would still be his last.
  player.returns.PlayerMotor->SetPosition({0, 100.1f, 30});
  scene.Run(1);
  PushOver();
  scene.Run(7);
  EXPECT_LT(FlatDistance(At(), {0, 100, 30}), 1.5f);
  EXPECT_NEAR(At().y, 100, 0.1f);
}
