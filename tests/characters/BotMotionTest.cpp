/*
 * Checks how bots walk to a point, follow a path, hop and move as a group, on a stepped clock.
 * Distances are worked out from speed and time, with a small tolerance where a bot is still on its
 * way. The animator's values are checked along with the places, since a bot that stands still must
 * not go on walking on the spot.
 */
#include "TestScene.h"
#include "characters/bots/ScriptedBotMover.h"

namespace {

// The skin hangs below the bot, so a hop can lift the skin while the bot itself follows its way on
// the ground.
SimpleAIMovementComponent AddBot(Vec3 at = kZero) {
  Object& bot = AddObject("bot", {.at = at});
  const Inside inside(bot);
  Object& skin = AddObject("skin");
  SimpleAIMovementComponent motion{.m_anim = skin.With<Animator>().Use("character"),
                                   .m_skin = skin.transform(),
                                   .m_parentTransform = bot.transform()};
  return motion;
}

float Yaw(const SimpleAIMovementComponent& bot) { return bot.m_parentTransform->EulerAngles().y; }

TEST(BotMotion, WalksLevelAndFacesItsWay) {
  TestScene scene;
  auto bot = AddBot();
  // The target lies 3 higher, but a walk is level: after a second at the usual speed of 5 the bot
  // is at 5, 0, 0.
  bot.MoveTo({10, 3, 0});
  EXPECT_EQ(bot.m_anim->Value("speed"), 5);
  scene.Run(1);
  EXPECT_LT(Distance(bot.m_parentTransform->Position(), {5, 0, 0}), 0.1f);
  EXPECT_NEAR(Yaw(bot), 90, 0.1f);

  // A new motion takes the place of the old one, also where it is none.
  bot.MoveTo({5, 0, 10}, 2);
  scene.Run(1);
  EXPECT_LT(Distance(bot.m_parentTransform->Position(), {5, 0, 2}), 0.1f);
  // Only 0.05 away when height is left out, which is too near for a walk. The walk to z = 10 must
  // end all the same, or the bot would move on in the next second.
  bot.MoveTo(bot.m_parentTransform->Position() + Vec3(0.05f, 4, 0));
  EXPECT_EQ(bot.m_anim->Value("speed"), 0);
  const Vec3 there = bot.m_parentTransform->Position();
  scene.Run(1);
  EXPECT_EQ(bot.m_parentTransform->Position(), there);
}

TEST(BotMotion, FollowsAPathUntilItIsStopped) {
  TestScene scene;
  auto bot = AddBot({0, 5, 0});
  const Vec3 path[] = {{0, 1, 4}, {4, 1, 4}, {4, 2, 0}};
  const TweenHandle way = bot.FollowPath(path, 4);
  // The path's height is taken at once, while x and z still start from where the bot stands.
  EXPECT_EQ(bot.m_parentTransform->Position(), Vec3(0, 1, 0));
  // 1.75 seconds at 4 make 7: 4 along z to the first point and 3 of the next leg along x.
  scene.Run(1.75f);
  EXPECT_LT(Distance(bot.m_parentTransform->Position(), {3, 1, 4}), 0.1f);
  EXPECT_NEAR(Yaw(bot), 90, 0.1f);
  // Now 13 in all, more than the path's 4 + 4 + 4.12, so it has ended at its last point.
  scene.Run(1.5f);
  EXPECT_FALSE(way.Running());
  EXPECT_EQ(bot.m_parentTransform->Position(), path[2]);
  EXPECT_NEAR(Yaw(bot), 180, 0.1f);
  EXPECT_EQ(bot.m_anim->Value("speed"), 0);

  bot.FollowPath(path, 4);
  bot.Hop();
  // Caught in the middle of the hop, so that StopAll has both a path and a hop to end and must put
  // the skin back down.
  scene.Run(0.3f);
  EXPECT_GT(bot.m_skin->LocalPosition().y, 1);
  EXPECT_EQ(bot.m_anim->Value("grounded"), 0);
  bot.StopAll();
  const Vec3 stopped = bot.m_parentTransform->Position();
  scene.Run(1);
  EXPECT_EQ(bot.m_parentTransform->Position(), stopped);
  EXPECT_EQ(bot.m_skin->LocalPosition().y, 0);
  EXPECT_EQ(bot.m_anim->Value("grounded"), 1);
  EXPECT_EQ(bot.m_anim->Value("speed"), 0);
}

TEST(BotMotion, GroupTakesASpotEachAndComesBack) {
  TestScene scene;
  ScriptedBotMover* mover;
  {
    const Building building;
    mover = &Add<ScriptedBotMover>("mover");
    for (int i = 0; i < 3; ++i) mover->m_bots.push_back(AddBot({static_cast<float>(2 * i), 0, 0}));
    for (const float x : {0.0f, 3.0f}) mover->m_targets.push_back(AddObject("spot", {.at = {x, 1, 9}}).transform());
  }
  const auto at = [&](int bot) { return mover->m_bots[static_cast<std::size_t>(bot)].m_parentTransform->Position(); };
  mover->MoveAllToTargets();
  scene.Run(6);
  EXPECT_NEAR(at(0).z, 9, 0.01f);
  EXPECT_NEAR(at(1).z, 9, 0.01f);
  // Which of the two takes which spot is left open; they only must not share one.
  EXPECT_NEAR(std::abs(at(0).x - at(1).x), 3, 0.01f);
  EXPECT_EQ(at(2), Vec3(4, 0, 0));  // no spot was left

  // Sent out again while two already stand on their spots: the way back must still lead to where
  // they first stood, at 0, 2 and 4.
  mover->MoveAllToTargets();
  scene.Run(2);
  mover->ReturnAll();
  scene.Run(4);
  for (int i = 0; i < 3; ++i) EXPECT_EQ(at(i), Vec3(2 * i, 0, 0));
}

}  // namespace
