/*
 * Covers popups from their springing open to the taps and keys that reach them. The first tests
 * use bare popups under a UIController and look at their animation, their order and the queue that
 * lets one follow another. The rest put a real dialog on a canvas and send pointer and key events
 * through Input, with frames in between so that they are handled. These depend on timing: a button
 * that has just appeared ignores taps which were meant for something else.
 */
#include "TestScene.h"
#include "engine/input/Input.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/TextField.h"
#include "ui/UIController.h"
#include "ui/buttons/TappedByKey.h"
#include "ui/popups/BasePopup.h"

namespace {

class PlainPopup : public BasePopup {
 public:
  PlainPopup() {
    // Whatever is added while an Inside lives goes below its object. The second one thus puts the
    // close button into main, which is the part that springs.
    const Inside inside(*this);
    main = Add<Group>("main");
    const Inside body(*main);
    btnClose = Add<ButtonEffectLogic>("close");
  }
  float Scale() const { return main->transform().LocalScale().x; }
  float CloseButtonScale() const { return btnClose->transform().LocalScale().x; }
  bool Seen() const { return object().Active(); }
};
// Popups are looked up by their type, so the tests need three different ones.
class A : public PlainPopup {};
class B : public PlainPopup {};
class C : public PlainPopup {};

class Popups : public testing::Test {
 protected:
  Popups() {
    const Building building;
    a = &ui.AddPopup<A>();
    b = &ui.AddPopup<B>();
    c = &ui.AddPopup<C>();
    // An empty entry in the list must not trouble the controller.
    ui.uis.emplace_back(nullptr);
  }
  TestScene scene;
  UIController& ui = Add<UIController>("ui");
  A* a;
  B* b;
  C* c;
};

TEST_F(Popups, SpringInAndOut) {
  scene.Frames();
  EXPECT_EQ(UIController::GetElement<A>(), a);
  // Only the exact type counts. All three popups derive from PlainPopup, yet none is found by it.
  EXPECT_EQ(UIController::GetElement<PlainPopup>(), nullptr);

  UIController::ShowElement<A>();
  EXPECT_TRUE(a->Seen());
  EXPECT_FLOAT_EQ(a->Scale(), 0.1f);
  EXPECT_EQ(a->CloseButtonScale(), 0);
  scene.Run(0.3f);
  EXPECT_EQ(a->Scale(), 1);
  // The popup is at full size after 0.3 seconds, but its close button comes later and is there
  // only at the second look, after 0.8.
  EXPECT_EQ(a->CloseButtonScale(), 0);
  scene.Run(0.5f);
  EXPECT_EQ(a->CloseButtonScale(), 1);

  a->Hide();
  // isShow falls at once, while the object stays active until it has shrunk away.
  EXPECT_FALSE(a->isShow);
  EXPECT_FALSE(a->btnClose->CanBeUsed()) << "a second tap has nothing to close";
  scene.Run(0.1f);
  a->Show();  // again, while it is on its way out
  // Long enough for the interrupted way out to have ended. If it still ran, it would switch the
  // popup off in this time.
  scene.Run(1);
  EXPECT_TRUE(a->Seen());
  EXPECT_TRUE(a->btnClose->CanBeUsed());
  a->Hide();
  scene.Run(0.3f);
  EXPECT_FALSE(a->Seen());
  a->Show();
  a->CloseImmediate();
  EXPECT_FALSE(a->Seen());
  EXPECT_FALSE(a->isShow);
}

TEST_F(Popups, OpenWhileTheGameIsPausedButCannotBeClosedByHabit) {
  PauseReason pause;
  pause.Hold();
  a->Show();
  scene.Run(1);
  EXPECT_EQ(a->Scale(), 1);
  // The popup itself springs open in spite of the pause, but the button that would close it stays
  // at size 0.
  EXPECT_EQ(a->CloseButtonScale(), 0);
}

TEST_F(Popups, TheOneThatOpensComesBeforeAllOthers) {
  scene.Frames();
  c->Show();
  a->Show();
  // A later sibling is drawn over the earlier ones.
  EXPECT_GT(a->object().SiblingIndex(), c->object().SiblingIndex());
  b->Show();
  a->Hide();
  EXPECT_EQ(BasePopup::FindOpen(), b);
  b->CloseImmediate();
  EXPECT_EQ(BasePopup::FindOpen(), c) << "it is still there, below both";
  c->Hide();
  EXPECT_EQ(BasePopup::FindOpen(), nullptr);
}

TEST_F(Popups, QueueOneAfterAnother) {
  scene.Frames();
  ui.ShowPopup(*a);
  ui.ShowPopup(*b);
  // Waiting already, b must not be queued twice. Otherwise it would come back in place of c once
  // it is closed.
  ui.ShowPopup(*b);
  ui.ShowPopup(*c);
  EXPECT_TRUE(a->isShow && !b->isShow && !c->isShow);
  ui.HidePopup(*a);
  EXPECT_TRUE(!a->isShow && b->isShow && !c->isShow);
  b->Hide();  // by its own button
  // Here b closes without the controller, which notices it in the next frame. HidePopup above
  // brings the next one at once.
  scene.Frames();
  EXPECT_TRUE(!b->isShow && c->isShow);
  // With true the popup doesn't wait for its turn and opens over c.
  ui.ShowPopup(*a, true);
  EXPECT_TRUE(a->isShow && c->isShow);
  c->object().Destroy();
  scene.Frames();
  // Neither the destroyed c nor a, which was shown past the queue, may keep b waiting.
  ui.ShowPopup(*b);
  EXPECT_TRUE(b->isShow);
}

class Question : public BasePopup {
 public:
  Ref<ButtonEffectLogic> yes;
  void Build() {
    AddDialog({.title = "For an advertisement?"}, [this] { yes = Add<ButtonEffectLogic>({.text = "Yes"}); });
  }
};

// One thing after another: what he writes, the dialog, and only then the menu behind it.
TEST(EscapeAtADesk, TapsWhatAFingerCould) {
  TestScene scene;
  const Inside inside(Add<Canvas>("Screen"));
  int menus = 0;
  auto& number = Add<TextField>({});
  Add<Button>("Menu", {.at = At::TopLeft(), .click = [&menus] { ++menus; }}).With<TappedByKey>();
  auto& question = Add<Question>("Question");
  const Inside contents(question.dialog->Contents());
  auto& answer = Add<TextField>({});
  question.Show();
  scene.Run(1);
  answer.Edit();
  const auto press = [&scene] {
    // The rest before each press lets the dialog settle, so that the press isn't ignored as one
    // that was meant for something earlier.
    scene.Run(1);
    Input::KeyDown(Key::Escape);
    scene.Frames();
    Input::KeyUp(Key::Escape);
    scene.Frames(2);
  };
  // Each press does one thing, the foremost: it ends the writing, then closes the dialog, then
  // reaches the menu.
  press();
  EXPECT_TRUE(question.isShow && !answer.Editing());
  press();
  EXPECT_FALSE(question.isShow);
  EXPECT_EQ(menus, 0);
  press();
  EXPECT_EQ(menus, 1);
  number.Edit();
  press();
  EXPECT_FALSE(number.Editing());
  // The press that ended the writing must not go through to the menu as well.
  EXPECT_EQ(menus, 1);
}

// He has pressed it for something else, and hasn't seen yet what it would answer now.
TEST(EscapeAtADesk, AnswersNothingThatAppearsWhileHePressesOn) {
  for (const bool pressesOn : {false, true}) {
    TestScene scene;
    const Inside inside(Add<Canvas>("Screen"));
    Add<Button>("Menu", {.at = At::TopLeft()}).With<TappedByKey>();
    auto& question = Add<Question>("Question");
    // Without its close button the question can answer Escape only through yes.
    question.btnClose->object().SetActive(false);
    question.yes->With<TappedByKey>();
    question.object().SetActive(false);
    int answers = 0;
    question.yes->OnClick.Add([&answers] { ++answers; });
    const auto press = [&scene] {
      Input::KeyDown(Key::Escape);
      scene.Run(0.1f);
      Input::KeyUp(Key::Escape);
      scene.Run(0.1f);
    };
    scene.Run(1);
    // This press ends only 0.1 seconds before the question appears, so the next one counts as a
    // continuation.
    if (pressesOn) press();
    question.Show();
    press();
    EXPECT_EQ(answers, !pressesOn);
    // After a second of rest even he is heard.
    scene.Run(1);
    press();
    EXPECT_GT(answers, 0);
  }
}

// Whoever jumps and jumps hasn't read yet what appears under his thumb. Whoever means it is always heard.
TEST(ThumbsThatTapOn, AnswerNothing) {
  // The table asks for a pause to be judged by the rhythm before it. After taps 0.2 apart, 0.4 is
  // a pause and the tap at 0.6 counts. After a gap of 0.9, the tap 0.5 later doesn't. Whoever
  // never pauses is heard from about a second on: 0.95 is too early, 1.05 is not. Taps in another
  // place don't count against him.
  const struct {
    const char* who;
    std::vector<double> taps;  // seconds after it has appeared
    int answers;
    bool there = true;  // where the answer appears
  } cases[] = {{"jumps over one gap after another", {-1, -0.1, 0.4}, 0},
               {"jumps now and then", {-1.1, 0.1}, 0},
               {"taps as fast as he can", {-0.4, -0.2, 0, 0.2, 0.4, 0.6, 0.8, 0.95}, 0},
               {"taps until something happens", {-0.2, 0, 0.2, 0.4, 0.6, 0.8, 1.05}, 1},
               {"has looked, and buys two", {-0.2, 0, 0.2, 0.6, 0.75}, 2},
               {"did something elsewhere", {-0.2, 0, 0.3, 0.45}, 2, false}};
  for (const auto& each : cases) {
    TestScene scene;
    const Inside inside(Add<Canvas>("Screen"));
    auto& question = Add<Question>("Question");
    question.Show();
    // The question is opened once to learn where yes lies at full size. Then it is closed, and
    // three seconds pass so that this opening has no bearing on the taps.
    scene.Run(1);
    const Vec2 yes = question.yes->rect().Middle();
    question.CloseImmediate();
    scene.Run(3);
    int answers = 0, clicks = 0;
    question.yes->OnClick.Add([&answers] { ++answers; });
    question.yes->onDown.Add([&clicks] { ++clicks; });
    // Two seconds ahead, which leaves room for the earliest tap at -1.1.
    const double appears = Time::RealNow() + 2;
    const auto runUntil = [&scene](double when) {
      while (Time::RealNow() < when) scene.Frames();
    };
    for (const double when : each.taps) {
      // The popup opens before the first tap with a time above 0. A tap at 0 therefore still lands
      // on the bare screen.
      if (when > 0 && !question.isShow) {
        runUntil(appears);
        question.Show();
      }
      runUntil(appears + when);
      const Vec2 at = each.there || when > 0 ? yes : Vec2(10);
      Input::PointerDown(1, at);
      scene.Frames(3);
      Input::PointerUp(1, at);
      scene.Frames();
    }
    EXPECT_EQ(answers, each.answers) << "who " << each.who;
    EXPECT_EQ(clicks, each.answers) << "a button that answers nothing doesn't click either";
  }
}

TEST(ThumbsThatTapOn, WhoOpensAPopupHimselfIsHeardAsSoonAsHeLooks) {
  for (const bool opensByChance : {false, true}) {
    TestScene scene;
    const Inside inside(Add<Canvas>("Screen"));
    auto& question = Add<Question>("Question");
    question.Show();
    scene.Run(1);
    const Vec2 yes = question.yes->rect().Middle(), elsewhere(50);
    question.CloseImmediate();
    int answers = 0, taps = 0;
    question.yes->OnClick.Add([&answers] { ++answers; });
    // It fills the screen and gets the taps while the question is closed. The third one opens the
    // question.
    Add<Button>({.at = At::Fill(), .click = [&] {
                   if (++taps == 3) question.Show();
                 }});
    const auto tap = [&scene](Vec2 at) {
      Input::PointerDown(1, at);
      scene.Frames(3);
      Input::PointerUp(1, at);
      scene.Run(0.35f);
    };
    scene.Run(3);
    // The last tap decides. Made where yes then appears, it leaves the next tap there unanswered,
    // and only the one after counts. Made elsewhere, both are heard.
    for (const Vec2 at : {yes, yes, opensByChance ? yes : elsewhere}) tap(at);
    ASSERT_TRUE(question.isShow);
    tap(yes);
    EXPECT_EQ(answers, opensByChance ? 0 : 1);
    tap(yes);
    EXPECT_EQ(answers, opensByChance ? 1 : 2);
  }
}

}  // namespace
