/*
 * Checks that pools lend each copy to one borrower at a time, take it back once and reuse it
 * before they make another. A copy is made from a template, goes from the idle ones to the active
 * ones with Get and back with Return, and events tell of each step. The registry does this for
 * several pools and finds the right one for whatever is returned.
 */
#include "TestScene.h"

#include "ui/PoolItem.h"
#include "ui/PoolRegistry.h"

namespace {

class Bullet : public Component {};

class Pools : public PoolRegistry {
 public:
  Pool m_rocks;
  ComponentPool<Bullet> m_bullets;

 protected:
  void Wake() override {
    Register(m_rocks);
    Register(m_bullets);
  }
};

TEST(Pool, LendsCopiesAndTakesThemBackOnce) {
  TestScene scene;
  Bullet* original = nullptr;
  {
    // While this lives, what is added becomes a template. The block ends before the pool is built,
    // so the copies themselves are ordinary objects.
    const AsTemplate templates;
    original = &Add<Bullet>("bullet");
  }
  ComponentPool<Bullet> pool(*original, 2);
  std::string log;
  pool.OnSpawned.Add([&](Bullet&) { log += "+"; });
  pool.OnGet.Add([&](Bullet&) { log += "g"; });
  // The mark is r only if the copy is still active while listeners hear of its return, so it must
  // be switched off afterwards.
  pool.OnReturned.Add([&](Bullet& bullet) { log += bullet.object().Active() ? "r" : "?"; });
  pool.Prewarm();
  Bullet* first = &pool.Get();
  Bullet* second = &pool.Get();
  Bullet* third = &pool.Get();
  // Two are made in advance and lent without a new one. The third Get finds none idle and has to
  // make its copy first.
  EXPECT_EQ(log, "++gg+g");
  // The pool hands copies out inactive, and whoever borrows one switches it on.
  EXPECT_FALSE(third->object().Active());
  for (const Bullet* bullet : {first, second, third}) bullet->object().SetActive(true);

  pool.Return(*first);
  pool.Return(*first);
  EXPECT_EQ(log, "++gg+gr");
  EXPECT_EQ(&pool.Get(), first);
  EXPECT_NE(&pool.Get(), first) << "returned twice, it is still lent to one only";
  first->object().SetActive(true);
  // A lent copy may be destroyed by others. The pool must get past it when it takes back the rest.
  pool.FirstActive()->object().Destroy();
  pool.ReturnAllExcept({first});
  EXPECT_EQ(pool.FirstActive(), first);
}

TEST(PoolRegistry, KnowsWhereEachCopyBelongs) {
  TestScene scene;
  Object* rock = nullptr;
  Bullet* bullet = nullptr;
  {
    const AsTemplate templates;
    rock = &AddObject("rock", {.scale = {3, 3, 3}});
    bullet = &Add<Bullet>("bullet");
  }
  Pools& pools = Add<Pools>("pools");
  pools.m_rocks.Configure(*rock, 3);
  pools.m_bullets.Configure(*bullet, 0);
  scene.Frames();
  // Three rocks are made in advance and no bullet, as the bullets were configured with 0.
  EXPECT_EQ(pools.object().ChildCount(), 3);
  Object& lent = pools.Spawn(pools.m_rocks);
  // The template is scaled by 3, but a spawned copy starts at scale 1.
  EXPECT_EQ(lent.transform().LocalScale(), kOne);
  Bullet& shot = pools.Spawn(pools.m_bullets);
  EXPECT_EQ(shot.object().Parent(), &pools.object());
  pools.Return(lent);
  pools.Return(shot);
  // It belongs to neither pool, so the counts below must not include it.
  pools.Return(AddObject("stranger"));
  EXPECT_EQ(pools.m_rocks.Idle().size(), 3);
  EXPECT_EQ(pools.m_bullets.Idle().size(), 1);
  EXPECT_EQ(&pools.Spawn(pools.m_bullets), &shot);
}

TEST(PoolItem, HandsOutActiveOnes) {
  TestScene scene;
  Bullet& original = Add<Bullet>("bullet");
  PoolItem<Bullet> item;
  item.m_template = original;
  Bullet& bullet = item.Get();
  EXPECT_TRUE(bullet.object().Active());
  item.Return(bullet);
  EXPECT_FALSE(bullet.object().Active());
  EXPECT_EQ(&item.Get(), &bullet);
}

TEST(Pool, TakesBackOnceWhatAListenerReturnsAgain) {
  TestScene scene;
  ComponentPool<Bullet> pool(Add<Bullet>("bullet"));
  // This returns the copy from within its own return. The pool has to strike it off the active
  // ones before it tells anyone, or the calls would never end.
  pool.OnReturned.Add([&pool](Bullet& bullet) { pool.Return(bullet); });
  pool.Return(pool.Get());
  EXPECT_EQ(pool.Actives().size(), 0u);
  EXPECT_EQ(pool.Idle().size(), 1u);
}

}  // namespace
