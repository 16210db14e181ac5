/*
 * Drives TutorialRunner through a chain of fake lessons and checks the hands that point at
 * buttons. Tutorials builds the chain before the runner's first frame; a test then completes or
 * jumps over lessons and reads the current one, the stored checkpoint and the count of
 * OnFinishedEvent. The Hands tests move, cover, destroy and unlock buttons and let scene time
 * pass, then ask the gestures whether they show and where their tip is.
 */
#include "TestScene.h"
#include "core/lessons/TutorialProgress.h"
#include "core/lessons/TutorialRunner.h"
#include "core/saves/GamePrefs.h"
#include "ui/buttons/ButtonEffectLogic.h"
#include "ui/lessons/HintGesture.h"
#include "ui/lessons/TutorialHandPointer.h"

namespace {

class Lesson : public TutorialStep {
 public:
  bool done = false, begun = false;

  void BeginStep() override { begun = true; }
  void Finish() override { begun = false; }
  bool IsDone() override { return done; }
};

// Four lessons, of which the first and the third are checkpoints.
class Tutorials : public testing::Test {
 protected:
  Tutorials() {
    for (const bool checkpoint : {true, false, true, false}) {
      lessons.push_back(&runner.Then<Lesson>(fmt::format("lesson {}", lessons.size())));
      lessons.back()->IsCheckpoint = checkpoint;
    }
    runner.OnFinishedEvent.Add([this] { ++finished; });
  }
  int Current() const {
    const auto current = std::ranges::find(lessons, runner.m_currentTutorial.Get());
    return current == lessons.end() ? -1 : static_cast<int>(current - lessons.begin());
  }

  TestScene scene;
  TutorialRunner& runner = Add<TutorialRunner>("tutorial");
  std::vector<Lesson*> lessons;
  int finished = 0;
};

TEST_F(Tutorials, GoOnFromEachCheckpoint) {
  // The stored number counts checkpoints passed: 0 begins at lesson 0, 1 at the second checkpoint,
  // lesson 2. With 2 there is none left, so the runner finishes and stores -1; from -1 it stays
  // off and reports nothing.
  const struct { int stored, begins, finishes; } visits[] = {{0, 0, 0}, {1, 2, 0}, {2, -1, 1}, {-1, -1, 0}};
  for (const auto& visit : visits) {
    TutorialProgress::SetCheckpoint(visit.stored);
    // An earlier visit may have switched the runner off.
    runner.object().SetActive(true);
    finished = 0;
    runner.Init();
    EXPECT_EQ(Current(), visit.begins) << visit.stored;
    EXPECT_EQ(finished, visit.finishes);
    EXPECT_EQ(runner.object().Active(), visit.begins >= 0);
    EXPECT_EQ(GamePrefs::GetTutorialStep(), visit.begins >= 0 ? visit.stored : -1);
  }
}

TEST_F(Tutorials, LeadFromLessonToLessonPastWhatIsDone) {
  lessons[1]->done = true;
  lessons[2]->TutorialDetails = "{0} of {1}";
  lessons[2]->MaxAmount = 5;
  scene.Frames();
  EXPECT_EQ(runner.m_tutorialText->GetText(), "lesson 0");
  lessons[0]->Complete(true, 0);
  // Lesson 1 is done and skipped; reaching lesson 2, the second checkpoint, stores 1.
  EXPECT_EQ(Current(), 2);
  EXPECT_EQ(GamePrefs::GetTutorialStep(), 1);
  lessons[2]->CurrentAmount = 2;
  lessons[2]->OnTextUpdate.Raise();
  EXPECT_EQ(runner.m_tutorialText->GetText(), "2 of 5");
  lessons[2]->Complete(true, 0);
  lessons[3]->Complete(true, 1);  // an outcome that leads nowhere
  EXPECT_EQ(finished, 1);
  EXPECT_EQ(GamePrefs::GetTutorialStep(), -1);
}

TEST_F(Tutorials, JumpOnlyForwards) {
  scene.Frames();
  // Lessons 1 and 3 are turned down though they lie ahead; lesson 2, which is taken, is a
  // checkpoint.
  EXPECT_FALSE(runner.JumpTo(*lessons[1]));
  EXPECT_TRUE(runner.JumpTo(*lessons[2]));
  EXPECT_FALSE(lessons[0]->begun);
  EXPECT_FALSE(runner.JumpTo(*lessons[3]));
  lessons[0]->Complete(true, 0);  // what it waited for happens after all
  EXPECT_EQ(Current(), 2);
}

TEST_F(Tutorials, RestAlsoWhenThePlayerGetsAhead) {
  scene.Frames();
  runner.Rest();
  EXPECT_TRUE(runner.JumpTo(*lessons[2]));
  EXPECT_FALSE(lessons[2]->begun);
  runner.Resume();
  EXPECT_EQ(Current(), 2);
  EXPECT_TRUE(lessons[2]->begun);
}

TEST_F(Tutorials, ThatLeadRoundInARingOfDoneLessonsEnd) {
  for (Lesson* lesson : lessons) lesson->done = true;
  lessons[3]->NextTutorials = {lessons[0]};
  runner.m_repeatTutorial = lessons[1];
  // With -1 stored the runner starts from m_repeatTutorial, and the way 1, 2, 3, 0 leads back to
  // 1. It must notice the circle and finish once instead of skipping on for ever.
  TutorialProgress::SetCheckpoint(-1);
  scene.Frames();
  EXPECT_EQ(finished, 1);
}

// --- The hand ---

class Hands : public testing::Test {
 protected:
  static bool Shows() { return TutorialHandPointer::Instance->m_pointGesture->Shows(); }
  static Vec2 Tip() { return TutorialHandPointer::Instance->m_pointGesture->Tip(); }

  TestScene scene;
  Canvas& canvas = Add<Canvas>("canvas", {});
};

TEST_F(Hands, PointOnlyAtWhatCanBeTouchedAndOutliveIt) {
  const Inside inside(canvas);
  auto& button = Add<ButtonEffectLogic>("button", {.at = {100, -50}, .text = "Buy"});
  TutorialHandPointer::AttachPointGesture(button.transform());
  EXPECT_TRUE(Shows());
  button.rect().SetAnchoredPosition({0, 90});
  scene.Frames();
  EXPECT_EQ(Tip(), Vec2(button.rect().Middle()));

  // Fills the canvas and catches pointers, so a touch no longer reaches the button though nothing
  // about the button itself has changed.
  auto& popup = Add<Image>("popup", {.at = At::Fill(), .catchesPointers = true});
  scene.Frames();
  EXPECT_FALSE(Shows());
  popup.object().SetActive(false);
  scene.Frames();
  EXPECT_TRUE(Shows());

  button.object().Destroy();
  scene.Frames(2);
  EXPECT_FALSE(Shows());
  TutorialHandPointer::AttachPointGesture(Add<ButtonEffectLogic>("another", {.text = "Sell"}).transform());
  EXPECT_TRUE(Shows());
}

TEST_F(Hands, HintAtTheFirstThingThatCanBeAfforded) {
  const Inside inside(canvas);
  auto& rebirth = Add<ButtonEffectLogic>("rebirth", {.at = {0, 200}});
  auto& shop = Add<ButtonEffectLogic>("shop", {});
  auto& hints = Add<HintGesture>("hints");
  bool canRebirth = false;
  // Rows are in order of preference: the first whose condition holds gets the hand, after a
  // minute's wait. So the shop is pointed at by 60.5 s, and rebirth, once possible, takes its
  // place after another wait.
  hints.m_rows = {{[&] { return canRebirth; }, rebirth.transform()}, {[] { return true; }, shop.transform()}};
  scene.Run(59.5f);
  EXPECT_FALSE(hints.m_gesture->Shows());
  scene.Run(1);
  EXPECT_EQ(hints.m_gesture->Tip(), Vec2(shop.rect().Middle()));
  canRebirth = true;
  scene.Run(10);
  EXPECT_FALSE(hints.m_gesture->Shows());
  scene.Run(60);
  EXPECT_EQ(hints.m_gesture->Tip(), Vec2(rebirth.rect().Middle()));
  EXPECT_FALSE(hints.m_gesture2->Shows());

  hints.object().SetActive(false);  // the screen is hidden for a while
  hints.object().SetActive(true);
  EXPECT_FALSE(hints.m_gesture->Shows());
  // Hiding starts the wait afresh, so the hand needs a full minute again.
  scene.Run(60.5f);
  EXPECT_TRUE(hints.m_gesture->Shows());
}

}  // namespace
