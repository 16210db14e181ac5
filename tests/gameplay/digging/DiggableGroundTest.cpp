/*
 * Digs holes into a block of ground and checks that three views of it agree: IsSolid, the rays of
 * the physics and the text of Save. AddGround builds the same block each time, so a second ground
 * can take over the text of the first or serve as the untouched pattern. Further tests dig at the
 * whole block to see what stays standing, and hand Restore texts that do not fit.
 */
#include "TestScene.h"
#include "engine/maths/Random.h"
#include "engine/physics/Physics.h"
#include "gameplay/digging/DiggableGround.h"

namespace {

constexpr Vec3 kCorner{-7.3f, -6.1f, 2.9f}, kSize{14, 8, 18.8f};

DiggableGround& AddGround() {
  return Add<DiggableGround>("Ground", {.at = kCorner,
                                        .size = kSize,
                                        .kinds = {{3, Colours::Brown}, {15, Colours::Coral}, {180, Colours::Slate}},
                                        .kindAt = [](Vec3 at) { return at.y > 0    ? 0
                                                                       : at.z < 12 ? 1
                                                                                   : 2; }});
}

void DigAnywhere(DiggableGround& ground, int holes) {
  struct Shovel {
    float size;
    int strength;
  };
  const std::vector<Shovel> shovels{{1.6f, 3}, {2, 15}, {2.4f, 18}, {1.2f, 250}};
  for (int i = 0; i < holes; ++i) {
    const Shovel& shovel = *Random::Pick(shovels);
    // The box reaches 1 m beyond the ground on every side, so holes may also cut its border or
    // begin outside it.
    ground.Dig(Random::InBox({kCorner - 1.0f, kCorner + kSize + 1.0f}), shovel.size, shovel.strength);
  }
}

// From the middle of a cube to that of the next.
void ExpectRaysMeetCubes(const DiggableGround& ground, int rays) {
  for (int i = 0; i < rays; ++i) {
    // Leaves room for the next cube on every axis: 14 m make 35 cubes, 35 - 1.01 is 33.99, so the
    // highest index is 33 and its neighbour 34 is still inside.
    const glm::ivec3 cube(glm::floor(Random::InBox({kZero, kSize / DiggableGround::kCube - 1.01f})));
    const int axis = Random::Below(0, 3);
    Vec3 way(0);
    way[axis] = DiggableGround::kCube;
    const Vec3 from = kCorner + (Vec3(cube) + 0.5f) * DiggableGround::kCube;
    const bool solid = ground.IsSolid(from), next = ground.IsSolid(from + way);
    // A ray hits only where it passes from open into solid; one that starts in a solid cube does
    // not hit that cube. Between two cubes of the same sort neither direction may hit.
    ASSERT_EQ(Physics::Linecast(from, from + way).has_value(), !solid && next) << "at " << cube.x << " " << cube.y;
    ASSERT_EQ(Physics::Linecast(from + way, from).has_value(), solid && !next);
  }
}

}  // namespace

TEST(DiggableGround, RaysCubesAndTheTextAgreeAfterAnyHoles) {
  TestScene scene;
  // A fixed seed gives the same holes and rays on every run, so a failure can be repeated.
  Random::Seed(7);
  DiggableGround& ground = AddGround();
  scene.Frames();
  for (int i = 0; i < 10; ++i) {
    DigAnywhere(ground, 100);
    ExpectRaysMeetCubes(ground, 400);
  }
  const std::string holes = ground.Save();
  DiggableGround& other = AddGround();
  // Both grounds lie in the same place, so the first must be out of the way before rays test the
  // second. IsSolid is still asked of it below.
  ground.object().SetActive(false);
  ASSERT_TRUE(other.Restore(holes));
  EXPECT_EQ(other.Save(), holes);
  for (int i = 0; i < 20000; ++i) {
    const Vec3 at = Random::InBox({kCorner, kCorner + kSize});
    ASSERT_EQ(other.IsSolid(at), ground.IsSolid(at));
  }
  ExpectRaysMeetCubes(other, 1000);

  // From the middle to a corner it is about 12.4 m, so 50 reaches every cube, and the text must
  // equal that of a fresh ground.
  other.Fill(kCorner + kSize / 2.0f, 50);
  EXPECT_EQ(other.Save(), AddGround().Save());
}

// Nobody may fall out of the world.
TEST(DiggableGround, KeepsItsFloorAndSides) {
  TestScene scene;
  DiggableGround& ground = AddGround();
  constexpr float kHalf = DiggableGround::kCube / 2;
  for (float x = 0; x < kSize.x; x += 1)
    for (float z = 0; z < kSize.z; z += 1)
      for (float y = 0; y < kSize.y; y += 1) ground.Dig(kCorner + Vec3(x, y, z), 2.4f, 255);
  scene.Frames();
  const Vec3 middle = kCorner + kSize / 2.0f;
  EXPECT_FALSE(ground.IsSolid(middle));
  EXPECT_FALSE(ground.IsSolid({middle.x, kCorner.y + kSize.y - kHalf, middle.z})) << "only the top opens";
  // Up is left out, since that side is open. Half a cube past the point of the hit lies the middle
  // of the cube that was hit.
  for (const Vec3 way : {-kUp, kRight, -kRight, kForward, -kForward}) {
    const auto edge = Physics::Raycast(middle, way);
    ASSERT_TRUE(edge);
    EXPECT_TRUE(ground.IsSolid(edge->point + way * kHalf));
  }
}

TEST(DiggableGround, IgnoresHolesOfAnotherGround) {
  TestScene scene;
  DiggableGround& ground = AddGround();
  // With a hole in it the ground differs from a fresh one, so a refused text that had changed
  // anything would show in Save.
  ground.Dig(kCorner + Vec3(5, 7.3f, 5), 1.6f, 2);
  const std::string holes = ground.Save();
  // Cubes of 0.4 m in 14 x 8 x 18.8 m: 35 * 20 * 47 = 32900. The runs of a text must add up to
  // exactly this; 7 are too few, and one more after all of them is too many.
  const std::string all = std::to_string(35 * 20 * 47);
  const std::vector<std::string> others{
      "", "7", "7:0 ", all + ":0", all + ":-1 ", all + ":4 ", "99999999999:0 ", "x:0 ", all + ":0 1:0 "};
  for (const std::string& text : others) {
    EXPECT_FALSE(ground.Restore(text)) << text;
    EXPECT_EQ(ground.Save(), holes) << text;
  }
  EXPECT_TRUE(ground.Restore(all + ":0 "));
}
