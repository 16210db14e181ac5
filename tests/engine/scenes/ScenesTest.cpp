/*
 * Loads small scenes by name and steps the frames by hand, to check when one scene gives way to
 * the next, what outlives the change and what a failed load leaves behind. Each registered scene
 * adds a Root, and the static Root::Instance with its m_from tells which scene is current. Objects
 * that are kept across scenes gather in Scene::Lasting, so the tests that make them clear it at
 * the end, or the next test would find them.
 */
#include "TestScene.h"
#include "engine/events/PerScene.h"
#include "engine/scenes/Scenes.h"

namespace {

class Root : public Component {
 public:
  static inline Ref<Root> Instance;
  std::string m_from;

 protected:
  void Wake() override {
    // Nothing here resets Instance by hand: the Ref turns false once the old Root is destroyed, so
    // this fails if two scenes overlap.
    EXPECT_FALSE(Instance) << "the old scene must be gone by now";
    Instance = *this;
  }
};

PerScene<int> g_count;

SCENE(test_first) { Add<Root>("root").m_from = "first"; }
SCENE(test_second) { Add<Root>("root").m_from = "second"; }
SCENE(test_broken) {
  Add<Root>("root");
  throw std::runtime_error("no such table");
}

TEST(Scenes, ChangeOnceTheNextIsReadyAndAllowed) {
  TestScene scene;
  Scenes::Load("test_first");
  scene.Frames(2);
  ASSERT_TRUE(Root::Instance);
  AddObject("kept").KeepAcrossScenes();
  *g_count = 5;

  const auto load = Scenes::LoadInBackground("test_second");
  EXPECT_EQ(load->Progress(), 0);
  scene.Frames(5);
  // Without Allow the load stops at 0.9 however many frames pass, and the old scene stays current.
  EXPECT_EQ(load->Progress(), 0.9f);
  EXPECT_EQ(Root::Instance->m_from, "first");
  load->Allow();
  scene.Frames();
  EXPECT_TRUE(load->Done());
  EXPECT_EQ(Root::Instance->m_from, "second");
  // The 5 belonged to the first scene; the second starts with a fresh value.
  EXPECT_EQ(*g_count, 0);
  EXPECT_EQ(Scene::Lasting().Roots().size(), 1u);
  Scene::Lasting().Clear();
}

TEST(Scenes, AFailedLoadLeavesTheCurrentScene) {
  TestScene scene;
  // One error for the scene that throws, one for the name that no scene has.
  scene.ExpectErrors(2);
  Scenes::Load("test_first");
  scene.Frames(2);
  for (const char* name : {"test_broken", "test_missing"}) {
    const auto load = Scenes::Load(name);
    scene.Frames(3);
    EXPECT_TRUE(load->Failed());
    EXPECT_FALSE(load->Done());
    EXPECT_EQ(Root::Instance->m_from, "first");
  }
}

// What a game does when it is left: it asks its other parts, and stores what they say.
class Leaver : public Component {
 public:
  static inline std::string Left;
  Ref<Root> m_root;

 protected:
  // Runs while the scene is being left: m_root must still answer, and the Root added here must not
  // reach the next scene, which is why the test counts exactly one.
  void TurnedOff() override {
    Left = m_root ? m_root->m_from : "nobody";
    Add<Root>("too late");
  }
};
SCENE(test_leaving) {
  auto& leaver = Add<Leaver>("leaver");
  leaver.m_root = Add<Root>("root");
  leaver.m_root->m_from = "here";
}

TEST(Scenes, AreStillWholeWhenTheyAreSwitchedOff) {
  TestScene scene;
  Scenes::Load("test_leaving");
  scene.Frames(2);
  Scenes::Load("test_first");
  scene.Frames(2);
  EXPECT_EQ(Leaver::Left, "here");
  EXPECT_EQ(Root::Instance->m_from, "first");
  EXPECT_EQ(FindAllInScene<Root>().size(), 1u);
}

SCENE(test_lasting) {
  auto& root = Add<Root>("root");
  root.m_from = "start";
  root.object().KeepAcrossScenes();
}

TEST(Scenes, ALastingObjectWakesWithItsScene) {
  TestScene scene;
  Scenes::Load("test_first");
  scene.Frames(2);
  const auto load = Scenes::LoadInBackground("test_lasting");
  scene.Frames(3);
  EXPECT_EQ(Root::Instance->m_from, "first");
  load->Allow();
  scene.Frames();
  EXPECT_EQ(Root::Instance->m_from, "start");
  Scene::Replace(std::make_unique<Scene>("next"));
  EXPECT_TRUE(Root::Instance);
  Scene::Lasting().Clear();
}

PerScene<Event<>> g_bell;

// What outlives a scene hears of the next one, and still of what happens in it.
TEST(Scenes, ALastingObjectKeepsInTouch) {
  class Steward : public Component {
   public:
    int m_scenes = 0, m_bells = 0;
    void Count() { ++m_bells; }

   protected:
    void Wake() override {
      object().KeepAcrossScenes();
      // Naming an owner ties the handler to that object's life, so the steward's outlasts the
      // scene while the one of local goes with it.
      g_bell->Add(*this, &Steward::Count);
      Scenes::OnOpened.Add(*this, [this](const Scene& next) { m_scenes += next.Name() == "next"; });
    }
  };
  TestScene scene;
  auto& steward = Add<Steward>("steward");
  auto& local = Add<Root>("local");
  g_bell->Add(local, [] { ADD_FAILURE() << "its scene is gone"; });
  g_bell->Add([] { ADD_FAILURE() << "nobody's, so the scene's"; });
  Scene::Replace(std::make_unique<Scene>("next"));
  g_bell->Raise();
  EXPECT_EQ(steward.m_scenes, 1);
  EXPECT_EQ(steward.m_bells, 1);
  Scene::Lasting().Clear();
}

TEST(Scenes, ASecondLoadReplacesOneThatWaits) {
  class Impatient : public Component {
    void Frame() override {
      // Destroying itself first keeps this from asking again in the next frame.
      object().Destroy();
      m_load = Scenes::Load("test_second");
      EXPECT_FALSE(m_load->Done());
    }
    std::shared_ptr<SceneLoad> m_load;
  };
  TestScene scene;
  const auto first = Scenes::LoadInBackground("test_first");
  scene.Frames(2);
  EXPECT_EQ(first->Progress(), 0.9f);
  Add<Impatient>("impatient");
  scene.Frames(3);
  // The load that was still waiting to be allowed ends as failed once another takes its place.
  EXPECT_TRUE(first->Failed());
  EXPECT_EQ(Root::Instance->m_from, "second");
}

TEST(Scenes, OneThatIsAskedForInEveryFrameComes) {
  TestScene scene;
  Scenes::Load("test_first");
  scene.Frames(2);
  // A new request in each frame must not put the change off again and again.
  for (int i = 0; i < 3; ++i) {
    Scenes::Load("test_second");
    scene.Frames();
  }
  EXPECT_EQ(Root::Instance->m_from, "second");
  scene.Frames(2);
}

}  // namespace
