/*
 * Plays a small coin game through the engine's own scenes, input and time. The walker's tagged
 * collider enters a coin's trigger; the coin shrinks, raises its worth on the hub and destroys
 * itself, and the purse listening there adds it up. The source that laid the coin sees its
 * reference turn false and lays another. The purse stores its total when it's turned off and reads
 * it when it wakes, so the sum outlives a change of scenes.
 */
#include "TestScene.h"

#include "engine/events/Event.h"
#include "engine/events/PerScene.h"
#include "engine/physics/SphereCollider.h"
#include "engine/scenes/Scenes.h"
#include "engine/time/Tween.h"

// A whole little game, written as games are written here: walk over coins, and find them in the purse next time.
namespace {

const Tag kPlayerTag("player");

struct Hub {
  Event<int> OnCollected;
};
PerScene<Hub> g_hub;

class Coin : public Component {
 public:
  int m_worth = 1;

 protected:
  void TriggerEntered(Collider& other) override {
    if (!other.HasTag(kPlayerTag)) return;
    // Off before the shrinking begins, so that entering again within those 0.2 seconds can't count
    // the coin twice.
    Get<Collider>().Enable(false);
    Start(Vanish());
  }

 private:
  Routine Vanish() {
    co_await Tween(transform()).ScaleTo(0).For(0.2f);
    g_hub->OnCollected.Raise(m_worth);
    object().Destroy();
  }
};

// Lays down a coin, and a new one some time after each that is taken.
class CoinSource : public Component {
 public:
  Ref<Coin> m_template;
  float m_pause = 1;

 protected:
  void Begin() override { Start(Supply()); }

 private:
  Routine Supply() {
    while (true) {
      const Ref<Coin> coin = Copy(*m_template, {.parent = &object()});
      // True once the coin has destroyed itself, so the pause counts from the end of the
      // shrinking, not from the touch.
      co_await Until([coin] { return !coin; });
      co_await Seconds(m_pause);
    }
  }
};

class Purse : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;
  static inline Ref<Purse> Instance;
  int m_coins = 0;

 protected:
  void Wake() override {
    Instance = *this;
    m_coins = Store::GetInt("coins");
    g_hub->OnCollected.Add(*this, &Purse::Collect);
  }
  void TurnedOff() override { Store::SetInt("coins", m_coins); }

 private:
  void Collect(int worth) { m_coins += worth; }
};

class Walker : public Component {
 public:
  float m_speed = 4;

 protected:
  void Frame() override { transform().Move(kRight * (m_speed * Input::RawAxis("Horizontal") * Time::Delta())); }
};

SCENE(demo_course) {
  Ref<Coin> coin;
  {
    const AsTemplate templates;
    coin = Add<Coin>("Coin");
    coin->With<SphereCollider>().SetTrigger();
  }
  for (int i = 1; i <= 3; ++i) Add<CoinSource>("Source", {.at = {i * 3.0f, 0, 0}}).m_template = coin;
  Add<Purse>("Purse");
  auto& player = Add<Walker>("Player");
  player.With<SphereCollider>();
  player.object().SetTag(kPlayerTag);
}
SCENE(demo_home) { AddObject("Sofa"); }

TEST(Demo, APlayerCollectsCoinsAndFindsThemAgain) {
  TestScene scene;
  Scenes::Load("demo_course");
  scene.Frames(2);
  Input::KeyDown(Key::D);
  // At 4 m/s the walker gets to about x = 12, past the sources at 3, 6 and 9.
  scene.Run(3);
  Input::KeyUp(Key::D);
  EXPECT_EQ(Purse::Instance->m_coins, 3);
  EXPECT_EQ(FindAllInScene<Coin>().size(), 2u) << "the third is not back yet";

  Input::KeyDown(Key::A);
  // Back by 6 m to about x = 6, over the coins at 9 and 6: 3 + 2 = 5.
  scene.Run(1.5f);
  EXPECT_EQ(Purse::Instance->m_coins, 5);
  PauseReason advertisement;
  // A is still down, so it's the pause that must keep the walker where he is.
  advertisement.Hold();
  const Vec3 before = FindTagged(kPlayerTag)->Position();
  scene.Run(1);
  EXPECT_EQ(FindTagged(kPlayerTag)->Position(), before);
  advertisement.Release();

  Scenes::Load("demo_home");
  scene.Frames(2);
  EXPECT_FALSE(Purse::Instance);
  EXPECT_EQ(Store::GetInt("coins"), 5);
  Scenes::Load("demo_course");
  scene.Frames(2);
  EXPECT_EQ(Purse::Instance->m_coins, 5);
}

}  // namespace
