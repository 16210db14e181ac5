/*
 * Fires a gun at the origin along z and counts hits on a toy and the darts still running. Range
 * sets up the gun and its dart template; each test shoots, lets time run and then reads both
 * counts. Hits arrive through the toy's OnShot listeners, so a test sees them only after enough
 * frames have run.
 */
#include "Escape.h"
#include "engine/physics/SphereCollider.h"
#include "gameplay/fights/Gun.h"
#include "gameplay/fights/Shootable.h"

namespace {

struct Range : TestScene {
  Range() {
    const Building building;
    gun = Add<Gun>("Gun");
    gun->shootPoints = {gun->transform()};
    // Characters are left out, so the shooter's own collider at z 2 stops no dart on its way to
    // the toy at 15.
    gun->m_meets = LayerMask::All().Without(kCharacterLayer);
    const AsTemplate kept;
    gun->m_bullets.m_template = Add<Bullet>("Dart");
  }
  int Flying() const {
    return static_cast<int>(
        std::ranges::count_if(FindAllInScene<Bullet>(), [](const Bullet* b) { return b->Running(); }));
  }
  Ref<Gun> gun;
};

}  // namespace

TEST(Gun, HitsThroughNoWallHoweverThin) {
  for (const float wall : {0.0f, 0.05f}) {
    Range scene;
    int hits = 0;
    const Ref friendly = Add<SphereCollider>("Shooter", {.at = {0, 0, 2}});
    friendly->object().SetLayer(kCharacterLayer);
    auto& toy = Add<SphereCollider>("Toy", {.at = {0, 0, 15}});
    toy.With<Shootable>().OnShot.Add([&hits] { ++hits; });
    if (wall > 0) Add<BoxCollider>("Wall", {.at = {0, 0, 9.7f}}).SetSize({4, 4, wall});
    scene.Frames(2);
    for (int i = 0; i < 20; ++i) {
      scene.gun->Shoot();
      // 0.17 seconds is just more than the gun's pause between shots, so each of the 20 calls
      // really fires.
      scene.Run(0.17f);
    }
    scene.Run(0.5f);
    EXPECT_EQ(hits, wall > 0 ? 0 : 20);
    EXPECT_EQ(scene.Flying(), 0);
  }
}

// A shot 0.1 seconds after the first is refused, one at 0.16 seconds goes off. The refused call
// must not start the pause anew, or the third would fail as well.
TEST(Gun, ShootsNoFasterThanItMay) {
  Range scene;
  scene.Frames();
  scene.gun->Shoot();
  scene.Run(0.1f);
  scene.gun->Shoot();
  EXPECT_EQ(scene.Flying(), 1);
  scene.Run(0.06f);
  scene.gun->Shoot();
  EXPECT_EQ(scene.Flying(), 2);
  scene.Run(3.2f);
  EXPECT_EQ(scene.Flying(), 0) << "what meets nothing ends, too";
  EXPECT_EQ(FindAllInScene<Bullet>(Search::All).size(), 2u);
}

// A listener may do what it likes with the one who was shot.
TEST(Gun, HitsOnceAlsoWhoIsGoneThen) {
  Range scene;
  int hits = 0;
  auto& toy = Add<SphereCollider>("Toy", {.at = {0, 0, 5}});
  toy.With<Shootable>().OnShot.Add([&hits, toy = Ref(toy)] {
    ++hits;
    toy->object().Destroy();
  });
  scene.Frames(2);
  // With no pause, three darts are under way before the first arrives. That one destroys the toy,
  // and the other two must not count.
  scene.gun->fireRate = 0;
  for (int i = 0; i < 3; ++i) scene.gun->ShootAt({0, 0, 5});
  scene.Run(0.5f);
  EXPECT_EQ(hits, 1);
}
