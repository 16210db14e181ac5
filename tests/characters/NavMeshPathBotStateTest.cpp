/*
 * Lets a bot walk a navigation mesh to a destination behind a wall and checks where it ends up.
 * The fixture builds the ground, the wall and the mesh, then hands the walking state to the bot's
 * brain. The tests steer only through SetDestination and read IsCompleted and the motor's
 * position, so scene time must run between an order and its result.
 */
#include "TestScene.h"
#include "characters/Character.h"
#include "characters/bots/BotBrain.h"
#include "characters/bots/NavMeshPathBotState.h"
#include "characters/player/PlinthPlayerStateSetup.h"
#include "engine/navigation/NavMesh.h"
#include "props/course/Platform.h"

namespace {

// A wall with a way round its left end.
class NavMeshPath : public testing::Test {
 protected:
  NavMeshPath() {
    const Building building;
    Add<Platform>("Ground", {.size = {30, 1, 30}});
    // The wall covers x from -6 to 14 and the ground ends at 15, so with a radius of 0.5 no way is
    // left round the right.
    Add<Platform>("Wall", {.at = {4, 4, 0}, .size = {20, 4, 1}});
    AddNavigation({.agentRadius = 0.5f});
    Object& bot = AddCharacter("Bot", {.at = {0, 0, -6}});
    bot.With<PlinthBrain>();
    bot.With<PlinthPlayerStateSetup>();
    motor = bot.Get<CharacterMotor>();
    walk = bot.With<NavMeshPathBotState>();
    walk->m_currentDestination = {0, 0, 6};
    bot.With<BotBrain>().m_currentState = walk;
  }
  TestScene scene;
  Ref<CharacterMotor> motor;
  Ref<NavMeshPathBotState> walk;
};

TEST_F(NavMeshPath, GoesRoundAWallAndPlansAnewWhereItIsThrown) {
  scene.Run(2);
  EXPECT_FALSE(walk->IsCompleted);
  scene.Run(4);
  EXPECT_TRUE(walk->IsCompleted);
  EXPECT_LT(Distance(motor->Position(), {0, 0, 6}), 0.8f);

  walk->SetDestination({5, 0, 8});
  EXPECT_FALSE(walk->IsCompleted);
  scene.Run(0.2f);
  motor->SetPosition({8, 0, -5});  // back behind the wall
  scene.Run(8);
  EXPECT_TRUE(walk->IsCompleted);
  EXPECT_LT(Distance(motor->Position(), {5, 0, 8}), 0.8f);
}

TEST_F(NavMeshPath, GoesStraightWhereThereIsNoWay) {
  scene.Frames();
  // The ground ends at z = -15, so the bot can only head that way: from -6 it must pass -9 within
  // the second.
  walk->SetDestination({0, 0, -40});  // beyond the edge of the world
  scene.Run(1);
  EXPECT_LT(motor->Position().z, -9);
  EXPECT_FALSE(walk->IsCompleted);
}

}  // namespace
