/*
 * Puts the object system under random strain: components end, move, copy, create and switch one
 * another from inside their own hooks. Hooks, timers, tweens, routines and events all lead to
 * Rowdy::Act, which picks a target from g_all and one deed from a table. A deed often sets off
 * more hooks and so more calls of Act, which g_depth keeps from nesting without end, while g_made
 * limits the growth. The test repeats this for 40 fixed seeds.
 */
#include "TestScene.h"
#include "engine/animation/Animator.h"
#include "engine/events/Event.h"
#include "engine/interface/Button.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Lists.h"
#include "engine/interface/TextField.h"
#include "engine/maths/Random.h"
#include "engine/scenes/Scenes.h"
#include "engine/time/Sequence.h"

#include <iterator>

namespace {

std::vector<Ref<Object>> g_all;
int g_made = 0;
int g_depth = 0;

Object* Anybody() {
  // Null if the list is empty and also if the chosen object has ended, as dead entries stay in
  // g_all until the next seed. Act then turns to its own object.
  const Ref<Object>* any = Random::Pick(g_all);
  return any ? any->Get() : nullptr;
}

// Does something at random to itself or another, from whatever calls it.
class Rowdy : public Component {
 public:
  ~Rowdy() override { m_whole = false; }

  void Act() {
    EXPECT_TRUE(m_whole);
    // At most five calls work inside one another, with g_depth from 0 to 4; a deeper one returns
    // at once. Without this limit deeds could set each other off until the stack runs out.
    if (g_depth > 4 || Random::Chance(0.3f)) return;
    ++g_depth;
    Object* other = Anybody();
    if (!other) other = &object();
    // Make and Show stand here twice and so come up twice as often as the other deeds.
    static constexpr void (Rowdy::*kDeeds[])(Object&) = {
        &Rowdy::End,  &Rowdy::Switch, &Rowdy::SwitchOne, &Rowdy::Move,  &Rowdy::Make,
        &Rowdy::Make, &Rowdy::Clone,  &Rowdy::Toil,      &Rowdy::Defer, &Rowdy::Call,
        &Rowdy::Push, &Rowdy::Show,   &Rowdy::Show,      &Rowdy::Strip, &Rowdy::Rest,
    };
    (this->*kDeeds[Random::Below(0, std::size(kDeeds))])(*other);
    --g_depth;
  }

 protected:
  void Wake() override { Act(); }
  void TurnedOn() override { Act(); }
  void Begin() override { Act(); }
  void Frame() override { Act(); }
  void LateFrame() override { Act(); }
  void PhysicsStep() override { Act(); }
  void TurnedOff() override { Act(); }
  void Destroyed() override { Act(); }

 private:
  void End(Object& other) { Random::Chance(0.5f) ? Remove() : other.Destroy(); }
  void Switch(Object& other) { other.SetActive(Random::Chance(0.6f)); }
  void SwitchOne(Object& other) {
    if (auto* rowdy = other.Find<Rowdy>()) rowdy->Enable(Random::Chance(0.6f));
  }
  void Move(Object& other) {
    // Going below one's own descendant would close the tree to a ring.
    if (!other.IsUnder(object())) object().SetParent(Random::Chance(0.7f) ? &other : nullptr);
  }
  void Make(Object& other) {
    if (++g_made > 1000) return;
    const Inside inside(other);
    g_all.emplace_back(Add<Rowdy>("made").object());
    // The target gets one more Rowdy of its own, so an object can carry several that act on each
    // other.
    other.With<Rowdy>();
  }
  void Clone(Object& other) {
    // A copy brings along the whole tree below it but counts as one in g_made, so the number of
    // children is limited as well.
    if (other.ChildCount() < 3 && ++g_made < 1000) g_all.emplace_back(Copy(other, {.parent = Anybody()}));
  }
  void Push(Object& other) { other.SetSiblingIndex(Random::Below(0, 5)); }
  void Show(Object& other) {
    if (++g_made > 1000) return;
    const Inside inside(other);
    switch (Random::Below(0, 5)) {
      case 0: g_all.emplace_back(Add<Text>({.text = "some words"}).object()); break;
      case 1:
        g_all.emplace_back(Add<Column>({}, [] { Add<Rowdy>("listed"), Add<Button>({.text = "OK"}); }).object());
        break;
      case 2: g_all.emplace_back(Add<TextField>({}).object()); break;
      case 3: g_all.emplace_back(Add<Canvas>({}).object()); break;
      default: Add<Figure>({.model = "hero"}).With<Animator>().Use("character");
    }
  }
  void Strip(Object& other) {
    if (auto* text = other.FindBelow<Text>(Search::All)) text->Remove();
    if (auto* list = other.Find<List>()) list->Remove();
    if (Rect* rect = other.rect()) rect->SetSize({Random::Between(0.0f, 300.0f), 50});
    if (auto* text = other.Find<Text>()) text->SetText("something else");
  }
  void Rest(Object& other) { other.StopAll(); }
  void Toil(Object&) {
    if (object().Active()) m_life = Start(Live());
  }
  // Leaves calls of Act for later, when this component or `other` may have ended. The tween moves
  // `other` but belongs to this one, so either of the two may go first.
  void Defer(Object& other) {
    After(0.02f, &Rowdy::Act);
    Tween(other.transform()).MoveBy(kUp).For(0.05f).OwnedBy(*this).OnStep([this] { Act(); });
    Sequence(*this).Wait(0.02f).Then([this] { Act(); }).With([this] { Act(); });
  }
  void Call(Object& other) {
    // Listeners pile up with each call, and one of them may come back here and add to the event
    // while it is being raised.
    if (auto* rowdy = other.Find<Rowdy>()) OnCalled.Add(*rowdy, &Rowdy::Act);
    OnCalled.Raise();
    m_life.Stop();
  }
  Routine Live() {
    co_await NextFrame();
    Act();
    // Each level waits a frame before it acts, so the nesting grows over several frames and the
    // component can end with a chain of routines still waiting.
    if (Random::Chance(0.5f)) co_await Live();
    Act();
  }

  Event<> OnCalled;
  RoutineHandle m_life;
  // Only the destructor clears it, so that Act can notice a call to a component that is already
  // destroyed.
  bool m_whole = true;
};

SCENE(test_rough) {
  for (int i = 0; i < 20; ++i) g_all.emplace_back(Add<Rowdy>("rowdy").object());
}

// The sanitizers watch this one.
TEST(RoughLife, HarmsNobodyElse) {
  TestScene scene;
  for (int seed = 1; seed <= 40; ++seed) {
    Random::Seed(static_cast<uint64_t>(seed));
    // Each seed gets the full allowance of new objects, whatever the one before has used up.
    g_made = 0;
    g_all.clear();
    Scenes::Load("test_rough");
    scene.Frames(40);
  }
  Scene::Replace(std::make_unique<Scene>("quiet"));
  // Rowdies act in their last hooks too, and may create others there; none of those may outlive
  // the scene.
  EXPECT_EQ(FindAllInScene<Rowdy>(Search::All).size(), 0u);
}

}  // namespace
