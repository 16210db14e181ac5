/*
 * Tests how objects and components live, end, are copied, found and re-parented. Diary writes its
 * hooks to the global g_log as "name.hook", and Taken hands over that text and empties it, so a
 * comparison covers just what happened since the last one. Entries left behind would show up in a
 * later test, which is why several tests finish by destroying their objects, running a frame and
 * calling Taken. Ending has two halves that many expectations rest on: references go empty at
 * once, while hooks and destructors wait for the next frame.
 */
#include "TestScene.h"
#include "engine/events/Event.h"
#include "engine/time/Tween.h"

namespace {

std::string g_log;  // what happened, in order

class Diary : public Component {
 public:
  // Asks the object for its name, so the object must still be there while its components are
  // destroyed.
  ~Diary() override { g_log += Name() + "~ "; }
  std::string Name() const { return object().Name(); }

 protected:
  void Wake() override { Write("wake"); }
  void TurnedOn() override { Write("on"); }
  void Begin() override { Write("begin"); }
  void Frame() override { Write("frame"); }
  void TurnedOff() override { Write("off"); }
  void Destroyed() override { Write("end"); }
  void Write(const char* what) { g_log += Name() + "." + what + " "; }
};

std::string Taken() { return std::exchange(g_log, ""); }

class EarlyDiary : public Diary {
 public:
  // Puts its hooks before those of a plain Diary: in LivesInOrder "c" is added last, yet wakes,
  // begins and has its frame first.
  static constexpr int kPriority = WakeOrder::Owners;
};

class Greeter {
 public:
  virtual ~Greeter() = default;
  virtual int Greet() const = 0;
};

// Greeter is no Component, so finding or referring to a Polite by that interface means crossing
// from one base class to the other.
class Polite : public Component, public Greeter {
 public:
  int m_answer = 1;
  int Greet() const override { return m_answer; }
};

TEST(Object, LivesInOrder) {
  TestScene scene;
  {
    // Nothing wakes while this lives, so the log is still empty at the end of the block. Leaving
    // the block wakes all three, by priority first and then in the order they were added.
    const Building building;
    auto& parent = Add<Diary>("a");
    const Inside inside(parent);
    Add<Diary>("b");
    Add<EarlyDiary>("c");
    EXPECT_EQ(Taken(), "");
  }
  EXPECT_EQ(Taken(), "c.wake c.on a.wake a.on b.wake b.on ");
  scene.Frames(2);
  // All begin before any has its first frame, and the second frame brings no further begin.
  EXPECT_EQ(Taken(), "c.begin a.begin b.begin c.frame a.frame b.frame c.frame a.frame b.frame ");

  Object& a = FindInScene<Diary>()->object();
  a.SetActive(false);
  // Switching off reaches the whole tree at once and goes from the parent down, not by priority;
  // switching on goes by priority again.
  EXPECT_EQ(Taken(), "a.off b.off c.off ");
  scene.Frames();
  a.SetActive(true);
  // The frame in between left no trace, and coming back brings neither a second wake nor a second
  // begin.
  EXPECT_EQ(Taken(), "c.on a.on b.on ");

  const Ref<Object> kept = a.Child(0);
  // From here on references and searches no longer see the tree, but its hooks have not run yet.
  // They come with the next frame, parent first, and then the destructors, children first.
  a.Destroy();
  EXPECT_FALSE(kept);
  EXPECT_EQ(FindInScene<Diary>(), nullptr);
  EXPECT_EQ(Taken(), "");
  scene.Frames();
  EXPECT_EQ(Taken(), "a.off a.end b.off b.end c.off c.end b~ c~ a~ ");
}

TEST(Object, SleepsUntilFirstActive) {
  TestScene scene;
  Object& parent = AddObject("parent");
  parent.SetActive(false);
  const Inside inside(parent);
  auto& diary = Add<Diary>("a");
  diary.Enable(false);
  scene.Frames();
  EXPECT_EQ(Taken(), "");
  // Its own switch is on; it is the parent that keeps it inactive. The wake therefore waits for
  // the parent.
  EXPECT_TRUE(diary.object().ActiveSelf());
  EXPECT_FALSE(diary.object().Active());
  parent.SetActive(true);
  scene.Frames();
  EXPECT_EQ(Taken(), "a.wake ") << "disabled: it wakes, no more";
  diary.Enable();
  scene.Frames();
  EXPECT_EQ(Taken(), "a.on a.begin a.frame ");
  diary.Remove();
  scene.Frames();
  EXPECT_EQ(Taken(), "a.off a.end a~ ");
  EXPECT_TRUE(parent.Active());
}

TEST(Object, HidesItselfInItsWake) {
  class Shy : public Diary {
    void Wake() override {
      Diary::Wake();
      // This comes between the wake and the switching on, so neither "on" nor "off" is logged.
      // Once active again it goes on with "on"; a second wake would hide it once more.
      object().SetActive(false);
    }
  };
  TestScene scene;
  Object& shy = Add<Shy>("a").object();
  scene.Frames();
  EXPECT_EQ(Taken(), "a.wake ");
  shy.SetActive(true);
  scene.Frames();
  EXPECT_EQ(Taken(), "a.on a.begin a.frame ");
  shy.Destroy();
  scene.Frames();
  Taken();
}

TEST(Object, AFailingHookIsLoggedAndTheOthersGoOn) {
  class Broken : public Component {
    // The object has no Greeter, so Get fails in each of the two frames that the test runs. Those
    // are the two errors announced to the scene.
    void Frame() override { Get<Greeter>(); }
  };
  TestScene scene;
  scene.ExpectErrors(2);
  Add<Broken>("broken");
  auto& other = Add<Diary>("a");
  scene.Frames();
  EXPECT_EQ(Taken(), "a.wake a.on a.begin a.frame ");
  other.object().Destroy();
  scene.Frames();
  Taken();
}

// Points at other objects in several forms: by interface, by component, in a list, captured in a
// function and as a listener of an event. The copy test checks what becomes of each.
class Holder : public Component {
 public:
  Ref<Greeter> m_friend;
  Ref<Transform> m_place;
  std::vector<Ref<Object>> m_all;
  std::function<int()> m_ask;
  Event<int> OnAsked;
};

TEST(Object, CopiesPointIntoTheCopy) {
  TestScene scene;
  Object& outside = AddObject("outside");
  Holder* holder = nullptr;
  {
    const AsTemplate templates;
    holder = &Add<Holder>("root");
    const Inside inside(*holder);
    auto& polite = Add<Polite>("child");
    const Building wiring;
    holder->m_friend = polite;
    holder->m_place = polite.transform();
    // One target lies inside the tree that is copied and one outside. The copy must refer to its
    // own child for the first, but share the second with the original.
    holder->m_all = {polite.object(), outside};
    holder->m_ask = [kept = Ref<Polite>(polite)] { return kept->m_answer; };
    holder->OnAsked.Add(polite, [kept = Ref<Polite>(polite)](int answer) { kept->m_answer = answer; });
  }
  // Templates stay out of searches, even those that include what is inactive.
  EXPECT_EQ(FindInScene<Holder>(Search::All), nullptr);

  auto& copy = Copy(*holder, {.place = Place{.at = {1, 2, 3}}});
  EXPECT_TRUE(copy.object().Active());
  EXPECT_EQ(copy.Position(), Vec3(1, 2, 3));
  auto* polite = copy.object().Child(0).Find<Polite>();
  EXPECT_EQ(copy.m_friend, polite);
  EXPECT_EQ(copy.m_place, &polite->transform());
  EXPECT_EQ(copy.m_all[0], &polite->object());
  EXPECT_EQ(copy.m_all[1], &outside);
  // The listener and m_ask each captured a Ref to the template's child. In the copy both must lead
  // to the copied child: it takes the 7, while the template's child still answers 1.
  copy.OnAsked.Raise(7);
  EXPECT_EQ(copy.m_ask(), 7);
  EXPECT_EQ(holder->m_ask(), 1);

  copy.object().Destroy();
  // The copy may still be read here, because a destroyed object keeps its memory until the next
  // frame.
  EXPECT_FALSE(copy.m_friend);
  scene.Frames();
  EXPECT_FALSE(Copy(*holder, CopyTo{.inactive = true}).object().Active());
}

TEST(Object, KeepsItsWorldPlaceUnderANewParent) {
  TestScene scene;
  Object& parent = AddObject("parent", {.at = {5, 0, 0}, .turn = {0, 90, 0}, .scale = {2, 2, 2}});
  Object& child = AddObject("child", {.at = {1, 2, 3}});
  child.SetParent(&parent);
  EXPECT_LT(Distance(child.Position(), {1, 2, 3}), 1e-5f);
  EXPECT_LT(Distance(child.transform().Forward(), kForward), 1e-5f);
  // Without a parent its local place is its world place again, {1, 2, 3}, which the next line then
  // keeps as the local one.
  child.SetParent(nullptr);
  child.SetParent(&parent, Keep::LocalPlace);
  // Scaled by 2, {1, 2, 3} becomes {2, 4, 6}; the quarter turn makes that {6, 4, -2}, and the
  // parent's 5 along x gives {11, 4, -2}.
  EXPECT_LT(Distance(child.Position(), {11, 4, -2}), 1e-5f);
  parent.transform().Move({0, 1, 0});
  EXPECT_LT(Distance(child.Position(), {11, 5, -2}), 1e-5f);
}

TEST(Object, IsFoundByClassInterfaceTagAndName) {
  TestScene scene;
  Object& root = AddObject("root");
  const Inside inside(root);
  auto& hidden = Add<Polite>("hidden");
  hidden.object().SetActive(false);
  auto& first = Add<Polite>("first");
  // A second Polite on the same object, so both share its name, place and tag. That is why the tag
  // set through `second` finds the object of `first`.
  auto& second = first.With<Polite>();
  second.m_answer = 2;
  second.object().SetTag(Tag("polite"));

  EXPECT_EQ(root.FindBelow<Greeter>(), &first);
  EXPECT_EQ(root.FindBelow<Greeter>(Search::All), &hidden);
  EXPECT_EQ(root.FindAllBelow<Polite>(Search::All), (std::vector{&hidden, &first, &second}));
  EXPECT_EQ(first.object().FindAll<Polite>().size(), 2u);
  EXPECT_EQ(FindAllInScene<Polite>().size(), 2u);
  EXPECT_EQ(root.FindChild("first"), &first.object());
  EXPECT_EQ(FindTagged(Tag("polite")), &first.object());
  EXPECT_EQ(FindTagged(Tag("rude")), nullptr);
  Add<Polite>("child");
  EXPECT_EQ(root.Child(2).FindInParents<Diary>(), nullptr);

  const Ref<Greeter> none = Ref<Greeter>(nullptr);
  Ref<Greeter> greeter = second;
  EXPECT_EQ(greeter->Greet(), 2);
  second.Remove();
  // A reference whose target has ended equals one that was null from the start, even before the
  // next frame.
  EXPECT_EQ(greeter, none);
  EXPECT_EQ(first.object().Find<Greeter>(), &first);
}

TEST(Object, KeepsItsPlaceAmongSiblings) {
  TestScene scene;
  Object& parent = AddObject("parent");
  const Inside inside(parent);
  for (const char* name : {"a", "b", "c"}) AddObject(name);
  const auto order = [&parent] {
    std::string names;
    for (int i = 0; i < parent.ChildCount(); ++i) names += parent.Child(i).Name();
    return names;
  };
  parent.Child(2).MoveFirst();
  EXPECT_EQ(order(), "cab");
  // The index counts without the object itself: "c" leaves "ab" and goes in at 1, which makes
  // "acb".
  parent.Child(0).SetSiblingIndex(1);
  EXPECT_EQ(order(), "acb");
  parent.Child(0).MoveLast();
  EXPECT_EQ(order(), "cba");
  EXPECT_EQ(parent.Child(2).SiblingIndex(), 2);
}

// In its last hook one wants to be drawn above the rest; the next one is switched off all the same.
TEST(Object, ItsSiblingsEndWhateverItDoesInItsLastHook) {
  class Upstart : public Component {
   public:
    int* m_off = nullptr;

   protected:
    void TurnedOff() override {
      ++*m_off;
      // Reorders the siblings while they are being switched off. With "a" moved to the end the
      // order is "bca", and a plain walk by index would go on with "c" and miss "b". The count of
      // 3 shows that none is skipped or told twice.
      object().MoveLast();
    }
  };
  TestScene scene;
  int off = 0;
  Object& parent = AddObject("parent");
  {
    const Inside inside(parent);
    for (const char* name : {"a", "b", "c"}) Add<Upstart>(name).m_off = &off;
  }
  parent.Destroy();
  scene.Frames(2);
  EXPECT_EQ(off, 3);
}

TEST(Object, ACopyThatFailsLeavesNoTrace) {
  class Solid : public Component {};
  class Fragile : public Component {
   public:
    Fragile() = default;
    // Throws in the middle of a copy, when the new object already exists and Solid stands before
    // this one. The count of live objects shows whether that half-made copy is cleared away.
    Fragile(const Fragile& other) : Component(other) { throw std::runtime_error("broken in the post"); }
  };
  TestScene scene;
  Object& original = AddObject("original");
  original.With<Solid>();
  original.With<Fragile>();
  const int objects = Lifecycle::LiveObjects();
  EXPECT_THROW(Copy(original), std::runtime_error);
  EXPECT_EQ(Lifecycle::LiveObjects(), objects);
  // The flag must be reset on the way out through the exception too. Copying an ordinary reference
  // afterwards checks that it still points at its target.
  EXPECT_FALSE(life::copying);
  const Ref<Object> reference = original;
  EXPECT_TRUE(Ref<Object>(reference));
}

TEST(Object, ACopyKeepsWhatNobodyChanges) {
  TestScene scene;
  const Object& original = AddObject("original", {.at = {1, 0, 0}, .turn = {0, 70, 0}, .scale = Vec3(3)});
  // Both ways to give only a position: as part of a place, and as a bare vector. Turn and scale
  // must come from the original either way.
  for (const Object* copy : {&Copy(original, {.at = Vec3(0, 5, 0)}), &Copy(original, Vec3(0, 5, 0))}) {
    EXPECT_EQ(copy->Position(), Vec3(0, 5, 0));
    EXPECT_LT(Angle(copy->transform().Rotation(), Yaw(70)), 0.1f);
    EXPECT_EQ(copy->transform().LocalScale(), Vec3(3));
  }
}

TEST(Object, SecondOfItsKindEndsInItsWake) {
  // Static because a local class cannot use the ordinary variables of the function around it.
  static Ref<Component> instance;
  class Single : public Diary {
    void Wake() override {
      Diary::Wake();
      if (instance) return object().Destroy();
      instance = *this;
    }
  };
  TestScene scene;
  auto& first = Add<Single>("a");
  const Ref<Single> second = Add<Single>("b");
  EXPECT_FALSE(second);
  EXPECT_EQ(instance, &first);
  scene.Frames();
  // "b" ended during its wake, so it was never switched on and gets no "off" either, only its end.
  EXPECT_EQ(Taken(), "a.wake a.on b.wake a.begin a.frame b.end b~ ");
  first.object().Destroy();
  scene.Frames();
  Taken();
}

TEST(Object, NothingComesToLifeInWhatEnds) {
  class Clinging : public Component {
   public:
    Ref<Object> m_other;

   private:
    // Tries to bring life into a parent that is itself ending: by a new component, by switching
    // one on again and by hanging another object below it.
    void Destroyed() override {
      Object& parent = *object().Parent();
      parent.With<Diary>();
      parent.Get<Polite>().Enable(false);
      parent.Get<Polite>().Enable();
      EXPECT_FALSE(parent.Get<Polite>().Running());
      // Going under an ending parent means ending with it, so the reference is empty right after.
      m_other->SetParent(&parent);
      EXPECT_FALSE(m_other);
    }
  };
  TestScene scene;
  Object& parent = AddObject("parent");
  parent.With<Polite>();
  Object& other = Add<Diary>("other").object();
  const Inside inside(parent);
  Add<Clinging>("child").m_other = other;
  scene.Frames();
  Taken();
  parent.Destroy();
  scene.Frames(2);
  // The Diary added to the parent leaves only "parent~": it is destroyed without having woken.
  EXPECT_EQ(Taken(), "other.frame other.off other.end parent~ other~ ");
}

TEST(Object, TakesItsTurnWhateverHasEnded) {
  TestScene scene;
  auto& first = Add<Diary>("a");
  auto& second = Add<Diary>("b");
  scene.Frames();
  // "b" is removed but has not ended yet when "c" joins ahead of the others. Neither may cost "a"
  // its frame, and "b" gets no further one of its own.
  second.Remove();
  auto& early = Add<EarlyDiary>("c");
  Taken();
  scene.Frames();
  EXPECT_EQ(Taken(), "c.begin c.frame a.frame b.off b.end b~ ");
  first.object().Destroy();
  early.object().Destroy();
  scene.Frames();
  Taken();
}

TEST(Object, BeginsBeforeItsFirstPhysicsStep) {
  class Stepping : public Component {
   public:
    int m_steps = 0;

   private:
    void Begin() override { EXPECT_EQ(m_steps, 0); }
    void PhysicsStep() override { ++m_steps; }
  };
  TestScene scene;
  Object& object = AddObject("object");
  // Runs in the physics steps, so the component is added in the midst of them and must still begin
  // before its own first step. Later calls find the one that is there.
  Tween(object, 0, 1, [&object](float) { object.GetOrAdd<Stepping>(); }).InSteps().For(0.5f).Delay(0.1f);
  scene.Run(1);
  EXPECT_GT(object.Get<Stepping>().m_steps, 40);
}

}  // namespace
