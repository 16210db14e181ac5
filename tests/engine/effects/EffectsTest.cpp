/*
 * Runs particles, trails, billboards and sprites in a TestScene and judges them by their bounds,
 * their direction and whether they are still playing, without reading a picture. Time passes only
 * through the scene's Frames and Run, so each change is followed by one of them before its effect
 * is checked, except where it must show at once.
 */
#include "TestScene.h"
#include "engine/effects/Billboard.h"
#include "engine/effects/Particles.h"
#include "engine/effects/SpriteRenderer.h"
#include "engine/effects/Trail.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/View.h"
#include "engine/maths/Random.h"

namespace {

TEST(Particles, PlayStopAndEnd) {
  TestScene scene;
  Random::Seed(5);
  // Notes which number comes next for this seed and then seeds again. If the burst drew from the
  // same generator, the comparison further down would get a later number.
  const uint32_t next = Random::Bits();
  Random::Seed(5);
  auto& burst = Add<Particles>("burst", {.effect = "hit"});
  scene.Frames(3);
  EXPECT_FALSE(burst.Playing());
  burst.PlayAt({0, 5, 0});
  scene.Frames(3);
  EXPECT_TRUE(burst.Playing());
  EXPECT_TRUE(burst.WorldBounds().Contains({0, 5, 0}));
  scene.Run(2);
  EXPECT_FALSE(burst.Playing()) << "it isn't one that loops";
  EXPECT_EQ(Random::Bits(), next) << "what is seen must not change the game";

  auto& fire = Add<Particles>("fire", {.effect = "fire", .plays = true});
  scene.Run(3);
  EXPECT_TRUE(fire.Playing());
  fire.Stop();
  EXPECT_TRUE(fire.Playing()) << "what flies flies on";
  scene.Run(2);
  EXPECT_FALSE(fire.Playing());
  // Switching the object on again starts the fire by itself, because it was added with plays set.
  fire.object().SetActive(false);
  fire.object().SetActive(true);
  scene.Frames();
  EXPECT_TRUE(fire.Playing());
  fire.object().SetActive(false);
  EXPECT_FALSE(fire.Playing());
}

TEST(Particles, ComeOffTheSurfaceOfWhateverIsChosen) {
  TestScene scene;
  auto& source = Add<MeshRenderer>("source", {.at = {50, 0, 0}}).Show(Shapes::Box());
  auto& sparks = Add<Particles>("sparks", {.effect = "sparkle"});
  sparks.EmitFrom(&source);
  sparks.Emit(15);
  scene.Frames();
  EXPECT_GT(sparks.WorldBounds().min.x, 48);
  source.object().Destroy();
  scene.Frames();
  // The sparks near x = 50 must go as well, or the bounds would still reach there and hide where
  // the new ones start.
  sparks.Stop(true);
  sparks.Emit(15);
  scene.Frames();
  EXPECT_LT(sparks.WorldBounds().max.x, 3) << "from its own place again";
}

TEST(Trail, FollowsFadesAndNeverJumpsToANewPlace) {
  TestScene scene;
  auto& trail = Add<Trail>("hand");
  // Twenty steps of 0.2 make a path of 4, of which more than 3 must still be covered at the end.
  for (int i = 0; i < 20; ++i) {
    trail.transform().Move(kRight * 0.2f);
    scene.Frames();
  }
  EXPECT_GT(trail.WorldBounds().Size().x, 3);
  trail.object().SetActive(false);
  trail.transform().SetPosition({0, 50, 0});
  trail.object().SetActive(true);
  scene.Frames(2);
  EXPECT_LT(trail.WorldBounds().Size().y, 1);
  // A jump while the trail is active mustn't be bridged either: a streak from 50 down to 20 would
  // make the bounds 30 high.
  trail.transform().SetPosition({0, 20, 0});
  scene.Frames();
  EXPECT_LT(trail.WorldBounds().Size().y, 1);
  trail.Emit(false);
  scene.Run(1);
  EXPECT_TRUE(trail.WorldBounds().Empty());
}

TEST(Billboard, TurnsItsFrontToTheEye) {
  TestScene scene;
  View::SetCurrent(View({.position = {0, 10, -10}, .rotation = Euler(45, 0, 0)}));
  auto& sign = Add<Billboard>("sign", {.at = {5, 0, 0}});
  scene.Frames();
  // By default the sign faces against the direction of view, wherever it stands. Only ToTheEye
  // aims at the eye itself: (0, 10, -10) - (5, 0, 0) = (-5, 10, -10). Upright drops the height
  // from that.
  EXPECT_NEAR(Angle(sign.transform().Forward(), Euler(45, 0, 0) * -kForward), 0, 0.1f);
  sign.m_way = Billboard::Way::ToTheEye;
  scene.Frames();
  EXPECT_NEAR(Angle(sign.transform().Forward(), Vec3(-5, 10, -10)), 0, 0.1f);
  sign.m_way = Billboard::Way::Upright;
  scene.Frames();
  EXPECT_NEAR(Angle(sign.transform().Forward(), Vec3(-5, 0, -10)), 0, 0.1f);
}

TEST(Billboard, ShowsAPictureFromItsFront) {
  TestScene scene;
  View::SetCurrent(View({.position = {0, 0, -10}}));
  auto& coin = Add<SpriteRenderer>("coin", {.sprite = "coin"});
  coin.With<Billboard>();
  scene.Frames(2);
  EXPECT_GT(coin.transform().Forward().z, 0.99f) << "it is seen upright when looking along +z";
}

TEST(SpriteRenderer, IsAsLargeAsItSays) {
  TestScene scene;
  const auto& sprite = Add<SpriteRenderer>("heart", {.sprite = "particles/heart", .height = 3, .at = {0, 1, 0}});
  // A height of 3 gives half extents of 1.5, so from a centre at y = 1 the top is at 2.5.
  EXPECT_EQ(sprite.Extents(), Vec2(1.5f));
  EXPECT_EQ(sprite.WorldBounds().max, Vec3(1.5f, 2.5f, 0));
}

}  // namespace
