/*
 * Tests where the navigation mesh lies, how paths choose their way over it, and how its tiles are
 * kept on disk. The scene tests lay out blocks, add the navigation and run frames before they ask
 * anything, since the mesh has no answer until a frame has run. The disk test needs no scene: it
 * gives geometry straight to NavWork and tampers with the file between one take and the next. The
 * last test loads a registered scene, to see the mesh ready when its components begin.
 */
#include "TestScene.h"
#include "engine/motion/Mover.h"
#include "engine/navigation/NavFile.h"
#include "engine/navigation/NavMesh.h"
#include "engine/navigation/NavPath.h"
#include "engine/navigation/NavSurface.h"
#include "engine/navigation/NavWork.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/SphereCollider.h"
#include "engine/program/Folders.h"
#include "engine/scenes/Scenes.h"

#include <fstream>

namespace {

constexpr NavArea kGrass{0}, kMud{1}, kDeep{2};

// A box whose top is at this height, with its middle there.
BoxCollider& AddBlock(Vec3 top, Vec3 size, Vec3 turn = kZero) {
  // The middle of the box lies half its height below `top` along its own up axis, so a tilted
  // block still has the centre of its upper face at `top`. An upright block of height 1 with its
  // top at y 0 is centred at y -0.5.
  return Add<BoxCollider>("block", {.at = top - Euler(turn) * Vec3(0, size.y / 2, 0), .turn = turn, .scale = size});
}

TEST(NavMesh, LiesOnWhatIsSolidAndStaysPut) {
  TestScene scene;
  AddBlock({0, 0, 0}, {60, 1, 20});
  AddBlock({-25, 3, 0}, {6, 3, 6});     // a house: its roof, but no ground inside
  // The underside is at 3 - 1.6 = 1.4, that of the next block at 4 - 1 = 3. The agent's height has
  // to lie between the two for both expectations to hold.
  AddBlock({-15, 3, 0}, {6, 1.6f, 6});  // hangs too low to pass under
  AddBlock({-5, 4, 0}, {6, 1, 6});      // high enough
  // The steepest slope allowed lies between these two: the plate at 30 degrees is expected to
  // carry mesh, the one at 60 degrees none.
  AddBlock({5, 1, 0}, {6, 0.1f, 6}, {30, 0, 0});
  AddBlock({15, 1, 0}, {6, 0.1f, 6}, {60, 0, 0});
  // This block and the next four must not count as solid. Each would otherwise cut a hole into the
  // ground, but the points at y 0 beneath them are expected to be found.
  AddBlock({25, 2, 0}, {6, 2, 6}).SetTrigger();
  AddBlock({-25, 2, 7}, {4, 2, 4}).Enable(false);
  AddBlock({-15, 2, 7}, {4, 2, 4}).With<Mover>();
  AddBlock({-5, 2, 7}, {4, 2, 4}).With<NavSurface>().m_ignored = true;
  AddBlock({5, 2, 7}, {4, 2, 4}).object().SetActive(false);
  Add<SphereCollider>("ball", {.at = {15, 0, 7}, .scale = Vec3(4)});
  Add<MeshCollider>("terrace", {.at = {25, 1, 7}})
      .SetMesh(std::make_shared<CollisionMesh>(std::vector<Vec3>{{-2, 0, -2}, {-2, 0, 2}, {2, 0, 2}, {2, 0, -2}},
                                               std::vector<uint32_t>{0, 1, 2, 0, 2, 3}));
  AddNavigation();
  EXPECT_FALSE(NavMesh::Nearest(kZero, 100));
  scene.Frames();

  const struct {
    Vec3 point;
    bool found;
  } kPoints[] = {
      {{0, 0, -9}, true},  {{0, 0, -9.8f}, false}, {{-25, 3, 0}, true}, {{-25, 0, 0}, false}, {{-15, 0, 0}, false},
      {{-5, 0, 0}, true},  {{-5, 4, 0}, true},     {{5, 1, 0}, true},   {{15, 1, 0}, false},  {{25, 0, 0}, true},
      {{25, 2, 0}, false}, {{-25, 0, 7}, true},    {{-15, 0, 7}, true}, {{-5, 0, 7}, true},   {{5, 0, 7}, true},
      {{15, 0, 7}, false}, {{25, 1, 7}, true},
  };
  // The small reach keeps a point from finding mesh that belongs to something else. The ground
  // ends at z -10 and its mesh near -9.6, so from -9.8 a reach of 0.12 gets only to -9.68 and
  // finds nothing.
  for (const auto& [point, found] : kPoints)
    EXPECT_EQ(NavMesh::Nearest(point, 0.12f).has_value(), found) << point.x << " " << point.y << " " << point.z;
  const auto nearest = NavMesh::Nearest({0, 0.5f, -12}, 3);  // beyond the edge, by the agent's radius and more
  ASSERT_TRUE(nearest);
  EXPECT_LT(Distance(nearest->at, {0, 0, -9.6f}), 0.1f);
}

TEST(NavMesh, PathsKeepToAreas) {
  TestScene scene;
  AddBlock({-10, 0, 0}, {10, 1, 20}).object().SetName("west");
  AddBlock({10, 0, 0}, {10, 1, 20});
  AddBlock({0, 0, 0}, {10, 1, 4}).With<NavSurface>().m_area = kMud;  // the short way over
  AddBlock({0, 0, 8}, {10, 1, 4}).With<NavSurface>().m_area = kDeep;
  AddNavigation();
  scene.Frames();
  EXPECT_EQ(NavMesh::Nearest({0, 0, 0}, 1)->area, kMud);
  EXPECT_FALSE(NavMesh::Nearest({0, 0, 0}, 1, kGrass | kDeep));

  NavPath path;
  // Both ends hang 1 above the ground, yet the corners are expected on the mesh at y 0.
  const Vec3 from(-7, 1, 0), to(7, 1, 0);
  // Straight over the mud the way is 14 long. The detour over the strip at z 8 comes to at least
  // 22.6, even along its near edge at z 6, so 14.5 tells them apart.
  const auto passesMud = [&path] { return path.Length() < 14.5f; };
  ASSERT_TRUE(path.Find(from, to));
  EXPECT_TRUE(path.Reaches());
  EXPECT_TRUE(passesMud());
  EXPECT_LT(Distance(path.Corners().front(), {-7, 0, 0}), 0.05f);
  EXPECT_LT(Distance(path.Corners().back(), {7, 0, 0}), 0.05f);

  ASSERT_TRUE(path.Find(from, to, kGrass | kDeep));
  EXPECT_TRUE(path.Reaches());
  EXPECT_FALSE(passesMud());
  // At five times the cost the 10 units of mud weigh 50, more than the whole detour is long.
  ASSERT_TRUE(path.Find(from, to, NavFilter().Cost(kMud, 5)));
  EXPECT_FALSE(passesMud());

  ASSERT_TRUE(path.Find(from, to, kGrass));  // no way: to the edge
  EXPECT_FALSE(path.Reaches());
  EXPECT_NEAR(path.Corners().back().x, -5, 0.6f);

  // A search that finds no goal on the mesh also empties the corners that the search before it
  // left in `path`.
  EXPECT_FALSE(path.Find(from, {0, 9, 0}));
  EXPECT_TRUE(path.Corners().empty());
}

TEST(NavMesh, IsKeptOnDiskForTheSameInput) {
  NavGeometry ground, other;
  ground.Add(Shape{.half = {5, 0.5f, 5}});
  other.Add(Shape{.centre = {50, 0, 0}, .half = {5, 0.5f, 5}});
  const dtQueryFilter everywhere = ToFilter({});
  const std::filesystem::path file = Folders::Cache() / "kept.ground";
  // Each call makes a new NavWork from the same input, so only the file can carry anything from
  // one call to the next.
  const auto takeHasGround = [&] {
    return bool(NavWork(ground, {}, file).Take()->Nearest({0, 0.5f, 0}, 1, everywhere));
  };
  EXPECT_TRUE(takeHasGround());
  EXPECT_TRUE(ReadNavTiles(file, HashOf(ground, {})));
  EXPECT_FALSE(ReadNavTiles(file, HashOf(ground, {.agentRadius = 0.5f})));

  // Somebody else's mesh under the right input shows that it is the file that counts.
  WriteNavTiles(file, HashOf(ground, {}), BuildNavTiles(other, {}));
  // The stored mesh lies around x 50, so nothing is within 1 of the probe; a mesh built from
  // `ground` would have been found.
  EXPECT_FALSE(takeHasGround());

  // Opening for both reading and writing keeps the old content, so a single byte changes. The
  // stream closes at the end of the statement, before the next take reads the file. A damaged file
  // must lead to a new build from `ground`, and so must the shortened one below.
  std::fstream(file, std::ios::in | std::ios::out | std::ios::binary).seekp(200).put('?');
  EXPECT_TRUE(takeHasGround());
  std::filesystem::resize_file(file, 100);
  EXPECT_TRUE(takeHasGround());
}

class Visitor : public Component {
 public:
  // Static, so that the test can read it without reaching for the component that the loaded scene
  // creates.
  static inline bool s_found;

 protected:
  void Begin() override { s_found = NavMesh::Nearest(Position(), 1).has_value(); }
};

// The visitor is created before the navigation and the ground, so the order of creation alone
// would not give it a mesh in its Begin.
SCENE(test_navigation) {
  Add<Visitor>("visitor");
  AddNavigation();
  AddBlock({0, 0, 0}, {10, 1, 10});
}

TEST(NavMesh, IsThereWhenALoadedSceneBegins) {
  TestScene scene;
  Visitor::s_found = false;
  Scenes::Load("test_navigation");
  scene.Frames(3);
  EXPECT_TRUE(Visitor::s_found);
  Scene::Replace(std::make_unique<Scene>("next"));
  EXPECT_FALSE(NavMesh::Exists());
}

}  // namespace
