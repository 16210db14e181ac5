/*
 * Sends fingers, a mouse wheel and typed text through Input and checks which element answers. The
 * fixture's Down, Move and Up queue one event and run a frame, so a touch is worked out step by
 * step in the order of the calls. At 720 by 1280 the canvas scale is 1, and elements without a
 * given place lie around kMiddle, where they overlap and compete for the touch. Results are read
 * from click counters, from the state of the elements, or from the words an Ear has written down,
 * whose order is part of the check.
 */
#include "TestScene.h"
#include "engine/cameras/Camera.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "engine/interface/Button.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Group.h"
#include "engine/interface/ProgressBar.h"
#include "engine/interface/ScrollView.h"
#include "engine/interface/Slider.h"
#include "engine/interface/TextField.h"
#include "engine/interface/Toggle.h"
#include "engine/interface/TouchArea.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/physics/BoxCollider.h"

namespace {

// Writes down what it hears.
class Ear : public Component, public TouchReceiver, public DragReceiver {
 public:
  void TouchEntered(const Touch&) override { heard += "enter "; }
  void TouchLeft(const Touch&) override { heard += "leave "; }
  void Pressed(const Touch&) override { heard += "press "; }
  void Released(const Touch&) override { heard += "release "; }
  void Clicked(const Touch&) override { heard += "click "; }
  void DragBegan(const Touch&) override { heard += "begin "; }
  void Dragged(const Touch& touch) override {
    heard += "drag ";
    // Sums the movement over all drags, so that a step lost or counted twice between frames shows
    // up.
    way += touch.moved;
  }
  void DragEnded(const Touch&) override { heard += "end "; }
  std::string heard;
  Vec2 way{0};
};

class InterfaceTouch : public testing::Test {
 protected:
  InterfaceTouch() {
    // Input is static, so a finger left over from another test would still be down here.
    Input::Reset();
    Screen::SetSize(720, 1280);
  }
  ~InterfaceTouch() override {
    Input::Reset();
    Screen::SetSize(540, 960);
  }
  void Down(Vec2 at, int finger = 0) {
    Input::PointerDown(finger, at);
    // Without this frame the event would only wait in Input, and no element would hear of it.
    m_scene.Frames();
  }
  void Move(Vec2 at, int finger = 0) {
    Input::PointerMoved(finger, at);
    m_scene.Frames();
  }
  void Up(Vec2 at, int finger = 0) {
    Input::PointerUp(finger, at);
    m_scene.Frames();
  }
  void Tap(Vec2 at) {
    Down(at);
    Up(at);
  }
  TestScene m_scene;
};

constexpr Vec2 kMiddle{360, 640};

}  // namespace

TEST_F(InterfaceTouch, TheTopmostElementTakesTheTouch) {
  std::string clicked;
  // The buttons made here share one size and place, so their order alone decides who gets a tap,
  // and the string tells who it was.
  const auto add = [&clicked](const char* name) -> Button& {
    return Add<Button>(name, {.size = {200, 100}, .click = [&clicked, name] { clicked += name; }});
  };
  Canvas& canvas = Add<Canvas>("Canvas");
  const Inside inside(canvas);
  Button& a = add("a");
  Button& b = add("b");
  Tap(kMiddle);
  a.object().MoveLast();
  Tap(kMiddle);
  // b was made last and lay on top for the first tap, then a moved past it.
  EXPECT_EQ(clicked, "ba");

  {
    const Inside above(Add<Canvas>("Above", {.order = 1}));
    const Inside group(Add<Group>("Group"));
    Button& c = add("c");
    Tap(kMiddle);
    // A group that isn't interactable still catches the tap. Once it no longer blocks pointers
    // either, the tap falls through to a, so the three taps add c, nothing and a.
    c.object().Parent()->Get<Group>().SetInteractable(false);
    Tap(kMiddle);  // caught by c, for nothing
    c.object().Parent()->Get<Group>().BlockPointers(false);
    Tap(kMiddle);
    EXPECT_EQ(clicked, "baca");
    c.object().SetActive(false);
  }
  b.With<Canvas>().SetOrder(5);  // lifted above its siblings
  Tap(kMiddle);
  // Without a canvas of its own b falls back to its place among its siblings, which is below a.
  b.Find<Canvas>()->Remove();
  m_scene.Frames();
  Tap(kMiddle);
  EXPECT_EQ(clicked, "bacaba");
  // A button that is switched off still covers what lies below it, so b gets nothing and the place
  // still counts as interface.
  a.SetInteractable(false);
  Tap(kMiddle);
  EXPECT_EQ(clicked, "bacaba");
  EXPECT_TRUE(Touches::OverInterface(kMiddle));
  EXPECT_FALSE(Touches::OverInterface({10, 10}));
}

TEST_F(InterfaceTouch, TellsTheWholeStoryOfAFinger) {
  const Inside inside(Add<Canvas>("Canvas"));
  Image& image = Add<Image>("Image", {.size = {100, 100}, .catchesPointers = true});
  Ear& ear = image.With<Ear>();
  const Vec2 outside = kMiddle + Vec2(0, 300);
  Tap(kMiddle);
  EXPECT_EQ(std::exchange(ear.heard, ""), "enter press release click leave ");
  Down(kMiddle);
  // Both movements are handled in one frame, so Ear has to hear a single drag with the whole way
  // of 300.
  Input::PointerMoved(0, kMiddle + Vec2(0, 100));
  Move(outside);  // two movements in a frame
  EXPECT_EQ(ear.way, Vec2(0, 300));
  Move(kMiddle);
  Move(outside);
  Up(outside);
  // The finger goes up outside the image after a drag, so there is a release but no click.
  EXPECT_EQ(std::exchange(ear.heard, ""), "enter press leave begin drag enter drag leave drag release end ");
  EXPECT_EQ(ear.way, Vec2(0, 300));
}

TEST_F(InterfaceTouch, FingersDontGetInEachOthersWay) {
  const Inside inside(Add<Canvas>("Canvas"));
  Slider& left = Add<Slider>("Left", {.at = At::Top(100), .size = {400, 60}});
  Slider& right = Add<Slider>("Right", {.at = At::Bottom(100), .size = {400, 60}});
  const Vec2 top{360, 1280 - 130}, bottom{360, 130};
  Down(top, 0);
  Down(bottom, 1);
  EXPECT_NEAR(left.Value(), 0.5f, 0.01f);
  // The finger is 400 above the slider by now, but the slider it came down on keeps it and follows
  // its x alone.
  Move(top + Vec2(170, 400), 0);
  Move(bottom - Vec2(400, 0), 1);
  EXPECT_NEAR(left.Value(), 1, 0.01f);
  EXPECT_NEAR(right.Value(), 0, 0.01f);
  Up(top, 0);
  // Finger 0 has gone, and finger 1 still holds its own slider.
  Move(bottom, 1);
  EXPECT_NEAR(right.Value(), 0.5f, 0.01f);
}

TEST_F(InterfaceTouch, ScrollingIsNoClick) {
  int clicks = 0;
  const Inside inside(Add<Canvas>("Canvas"));
  ScrollView& view = Add<ScrollView>("View", {.size = {300, 400}, .gap = 0, .padding = 0});
  {
    const Inside list(view.Contents());
    for (int i = 0; i < 10; ++i) Add<Button>("Button", {.size = {300, 100}, .click = [&clicks] { ++clicks; }});
  }
  const Vec2 button = kMiddle + Vec2(0, 50);
  Down(button);
  Move(button + Vec2(0, 3));  // no finger keeps quite still
  Up(button + Vec2(0, 3));
  EXPECT_EQ(clicks, 1);
  EXPECT_EQ(view.Position(), 1);
  Down(button);
  Move(button + Vec2(0, 120));
  // Ten buttons of 100 in a window of 400 leave 600 to scroll, so 120 is a fifth of the way.
  EXPECT_NEAR(view.Position(), 1 - 120.0f / 600, 0.01f);
  Up(button + Vec2(0, 120));
  EXPECT_EQ(clicks, 1);
  Tap(kMiddle + Vec2(0, 230));  // a button is there, but not in the window
  EXPECT_EQ(clicks, 1);
  // The list may glide on after the release, but has to come to rest within its range.
  m_scene.Run(3);
  EXPECT_GE(view.Position(), 0);
}

TEST_F(InterfaceTouch, AWheelTurnsOnlyTheListUnderTheMouse) {
  const Inside inside(Add<Canvas>("Canvas"));
  const auto addList = [](ScrollView::Way way, float y) {
    auto& list = Add<ScrollView>({.at = {0, y}, .size = {300, 300}, .way = way, .gap = 0, .padding = 0});
    const Inside contents(list.Contents());
    for (int i = 0; i < 10; ++i) Add<Button>({.size = {200, 200}});
    return &list;
  };
  const ScrollView* lists[] = {addList(ScrollView::Way::Down, 200), addList(ScrollView::Way::Right, -200)};
  const auto turn = [this](float notches, Vec2 at) {
    // The two halves arrive in one frame and add up to the full number of notches.
    for (int i = 0; i < 2; ++i) Input::WheelTurned({notches / 50, notches / 2}, at);  // a touchpad's way is slanted
    m_scene.Frames();
    EXPECT_TRUE(Input::InUse());
    m_scene.Run(1);
  };
  for (const ScrollView* list : lists) {
    // The comparison gives 0 or 1 and so picks the other list of the two.
    const ScrollView* other = lists[list == lists[0]];
    const Vec2 middle(list->rect().Middle());
    turn(-1, middle);
    const float once = list->Position();
    // There are 2000 - 300 = 1700 to scroll, so one notch may move the list by 85 to 340.
    EXPECT_GT(once, 0.8f);
    EXPECT_LT(once, 0.95f);
    turn(1, middle);
    EXPECT_EQ(list->Position(), 1);
    turn(-100, middle);
    EXPECT_EQ(list->Position(), 0);
    EXPECT_EQ(other->Position(), 1);
    // The lists cover 690 to 990 and 290 to 590, so a mouse at 640 is over neither.
    turn(100, kMiddle);  // between them
    EXPECT_EQ(list->Position(), 0);
    // This list goes back to its start, as the next round and the last check expect to find it at
    // 1.
    turn(100, middle);
  }
  // The dialog keeps the wheel from the lists, though it has nothing to scroll itself.
  Add<Image>("Dialog", {.at = At::Fill(), .catchesPointers = true});
  turn(-1, Vec2(lists[0]->rect().Middle()));
  EXPECT_EQ(lists[0]->Position(), 1);
}

// A wheel is easily touched on the way to the button beside it.
TEST_F(InterfaceTouch, WhatAWheelHasJustMovedUnderTheMouseIsntTapped) {
  int clicks = 0;
  const Inside inside(Add<Canvas>("Canvas"));
  const Inside contents(Add<ScrollView>({.size = {300, 300}, .gap = 0, .padding = 0}).Contents());
  for (int i = 0; i < 10; ++i) Add<Button>({.size = {300, 100}, .click = [&clicks] { ++clicks; }});
  m_scene.Frames();
  Input::WheelTurned({0, -1}, kMiddle);
  m_scene.Run(0.1f);
  // The first tap so soon after the wheel is dropped, and the one after it counts again.
  Tap(kMiddle);
  EXPECT_EQ(clicks, 0);
  Tap(kMiddle);
  EXPECT_EQ(clicks, 1);
}

TEST_F(InterfaceTouch, AListLeavesADragThatItCantFollowToWhatLiesBelow) {
  const Vec2 up{0, 40}, left{-40, 0}, right{40, 0}, shortUp{0, 20};
  // Three buttons are 300 wide, just like the list, so nothing scrolls. Nine are 900 wide, but at
  // its start the list can only follow a finger to the left. A way of 20 is too short to be handed
  // to Below, yet long enough to be no click.
  const struct {
    int buttons;  // three fit
    bool inDialog;
    Vec2 way;
    bool scrolls, leaves;
  } cases[] = {{3, false, up, false, true},      {3, false, left, false, true},    {9, false, up, false, true},
               {9, false, right, false, true},   {9, false, left, true, false},    {3, true, up, false, false},
               {3, true, shortUp, false, false}, {3, false, shortUp, false, false}};
  for (const auto& each : cases) {
    int clicks = 0;
    Canvas& canvas = Add<Canvas>("Canvas");
    const Inside inside(canvas);
    Ear& below = Add<Image>("Below", {.at = At::Fill(), .catchesPointers = true}).With<Ear>();
    // The dialog lies between the list and Below, so a drag that the list can't follow ends there.
    if (each.inDialog) Add<Image>("Dialog", {.size = {400, 400}, .catchesPointers = true});
    auto& list = Add<ScrollView>({.size = {300, 100}, .way = ScrollView::Way::Right, .gap = 0, .padding = 0});
    {
      const Inside contents(list.Contents());
      for (int i = 0; i < each.buttons; ++i) Add<Button>({.size = {100, 100}, .click = [&clicks] { ++clicks; }});
    }
    m_scene.Frames();
    Down(kMiddle);
    Move(kMiddle + each.way);
    EXPECT_EQ(list.Position() < 1, each.scrolls);
    Up(kMiddle + each.way);
    EXPECT_EQ(below.heard, each.leaves ? "press begin drag release end " : "") << each.buttons;
    EXPECT_EQ(clicks, 0);
    Tap(kMiddle);
    EXPECT_EQ(clicks, each.scrolls ? 0 : 1) << "a list that glides stops";
    // The buttons hold a reference to this round's counter, so they have to go before it does. The
    // old elements would also lie beneath those of the next round.
    canvas.object().Destroy();
  }
}

TEST_F(InterfaceTouch, ADragGoesToTheNextListBelowThatCanFollow) {
  const Inside inside(Add<Canvas>("Canvas"));
  Ear& below = Add<Image>("Below", {.at = At::Fill(), .catchesPointers = true}).With<Ear>();
  auto& page = Add<ScrollView>({.size = {300, 200}, .gap = 0, .padding = 0});
  const Inside contents(page.Contents());
  Add<Image>("Title", {.size = {300, 100}});
  // The row is empty and runs sideways, so it can't follow a finger upwards. The drag belongs to
  // the page around it first, and to Below only after that.
  auto& row = Add<ScrollView>({.size = {300, 200}, .way = ScrollView::Way::Right, .gap = 0, .padding = 0});
  m_scene.Frames();
  const auto swipeUp = [&] {
    // Title and row are 300 high in a window of 200, which leaves 100 to scroll. The finger goes
    // 90 of it and the glide does the rest.
    Down(kMiddle - Vec2(0, 90));
    Move(kMiddle);
    Up(kMiddle);
    m_scene.Run(3);
  };
  swipeUp();
  EXPECT_EQ(page.Position(), 0);
  EXPECT_EQ(below.heard, "");
  // The page is at its end now, so the same swipe goes on to Below.
  swipeUp();
  EXPECT_EQ(below.heard, "press begin drag release end ");
  EXPECT_EQ(row.Position(), 1);
}

// The finger has come down before.
TEST_F(InterfaceTouch, WhatAppearsOverAToolIsntDraggedFromIt) {
  const Inside inside(Add<Canvas>("Canvas"));
  Ear& below = Add<Image>("Below", {.at = At::Fill(), .catchesPointers = true}).With<Ear>();
  Add<ScrollView>({.size = {300, 100}});
  m_scene.Frames();
  Down(kMiddle);
  // The list can't follow a drag upwards and would leave it to Below. The slider now lies over
  // both and stops that, but isn't dragged itself, as it wasn't there when the finger came down.
  const auto& slider = Add<Slider>({.size = {600, 100}});
  Move(kMiddle + Vec2(0, 40));
  Up(kMiddle + Vec2(0, 40));
  EXPECT_EQ(slider.Value(), 0);
  EXPECT_EQ(below.heard, "");
}

// A button beside a thing in the world, as he still runs.
TEST_F(InterfaceTouch, WhatMovesOnUnderAThumbStillLeavesItsPush) {
  struct Tool : Component, TapsOnly {};
  const Inside inside(Add<Canvas>("Canvas"));
  Ear& below = Add<Image>("Below", {.at = At::Fill(), .catchesPointers = true}).With<Ear>();
  auto& tool = Add<Image>("Tool", {.size = {100, 100}, .catchesPointers = true});
  tool.With<Tool>();
  m_scene.Frames();
  // The callback runs between the press and the movement with no frame of its own, so it changes
  // what lies under the finger in the middle of a touch.
  const auto push = [&](const std::function<void()>& meanwhile) {
    tool.rect().SetAnchoredPosition({0, 0});
    Down(kMiddle);
    // The tool is 100 wide, so 200 to the side takes it away from under the finger.
    tool.rect().SetAnchoredPosition({200, 0});
    meanwhile();
    Move(kMiddle + Vec2(0, 40));
    Up(kMiddle + Vec2(0, 40));
  };
  push([] {});
  // Below lies bare under the finger by now, so it hears enter, click and leave as well, which it
  // doesn't when a list hands it a drag.
  EXPECT_EQ(std::exchange(below.heard, ""), "enter press begin drag release click end leave ");
  const Slider* volume = nullptr;
  // The slider is added after the press, so neither it nor Below may take this push.
  push([&volume] {
    volume = &Add<Slider>({.size = {600, 200}});
    Touches::Cover(volume->object());
  });
  EXPECT_EQ(volume->Value(), 0) << "nobody has seen it yet";
  EXPECT_EQ(below.heard, "");
}

TEST_F(InterfaceTouch, AThumbsWayBeginsSlanted) {
  const Inside inside(Add<Canvas>("Canvas"));
  Ear& below = Add<Image>("Below", {.at = At::Fill(), .catchesPointers = true}).With<Ear>();
  auto& list = Add<ScrollView>({.size = {300, 100}, .way = ScrollView::Way::Right, .gap = 100, .padding = 0});
  {
    const Inside contents(list.Contents());
    for (int i = 0; i < 4; ++i) Add<Button>({.size = {100, 100}});
  }
  m_scene.Frames();
  Down(kMiddle);  // between two of them
  // This step leans to the left, where the list could follow, but it is too short to decide
  // anything. The next one makes it 5 to the left and 40 up, so the drag is left to Below.
  Move(kMiddle - Vec2(5, 2));
  Move(kMiddle + Vec2(-5, 40));
  EXPECT_EQ(list.Position(), 1);
  EXPECT_EQ(below.heard, "press begin drag ");
}

// One flick more, to see whether that was all, is no push on the stick. Further ones are.
TEST_F(InterfaceTouch, WhoLooksThroughAListGoesOnPastItsEnd) {
  const Inside inside(Add<Canvas>("Canvas"));
  Ear& below = Add<Image>("Below", {.at = At::Fill(), .catchesPointers = true}).With<Ear>();
  auto& list = Add<ScrollView>({.size = {300, 100}, .way = ScrollView::Way::Right, .gap = 0, .padding = 0});
  {
    const Inside contents(list.Contents());
    for (int i = 0; i < 4; ++i) Add<Button>({.size = {100, 100}});
  }
  m_scene.Frames();
  const auto flick = [&] {
    Down(kMiddle);
    // Four buttons of 100 leave 100 to scroll, so a way of 110 reaches the end at once. The second
    // flick is swallowed there, and the third is handed on.
    Move(kMiddle - Vec2(110, 0));
    Up(kMiddle - Vec2(110, 0));
    m_scene.Run(1);
  };
  flick();
  ASSERT_EQ(list.Position(), 0);
  flick();
  EXPECT_EQ(below.heard, "");
  flick();
  EXPECT_EQ(below.heard, "press begin drag release end ") << "a thumb that steers";
}

TEST_F(InterfaceTouch, ADragAreaLetsTapsThrough) {
  int clicks = 0;
  const Inside inside(Add<Canvas>("Canvas"));
  Add<Button>("Button", {.size = {100, 100}, .click = [&clicks] { ++clicks; }});
  auto& area = Add<DragArea>("Area");
  // The area is stretched over the whole canvas and was made after the button, so a tap on the
  // button has to pass through it.
  area.rect().Hang(At::Fill(), {});
  Ear& ear = area.With<Ear>();
  EXPECT_FALSE(Touches::OverInterface({10, 10}));
  Tap({10, 10});
  Tap(kMiddle);
  EXPECT_EQ(clicks, 1);
  EXPECT_EQ(ear.heard, "");
  for (const Vec2 from : {kMiddle, Vec2(10, 10)}) {
    Down(from);
    Move(from + Vec2(0, 40));
    Up(from + Vec2(0, 40));
    // The area passes on the drag alone: Ear could take a press and a release too, but hears
    // neither.
    EXPECT_EQ(std::exchange(ear.heard, ""), "begin drag end ");
  }
  EXPECT_EQ(clicks, 1) << "a drag that begins on a button is no click";
}

TEST_F(InterfaceTouch, AnElementMayEndWhileItIsTouched) {
  const Inside inside(Add<Canvas>("Canvas"));
  Image& image = Add<Image>("Image", {.size = {100, 100}, .catchesPointers = true});
  Button& button = Add<Button>("Button", {});
  button.OnClick.Add([&button] { button.object().Destroy(); });
  image.With<Ear>();
  // The button was made last and lies on top, so this tap destroys it from within its own click.
  // The next touch then reaches the image.
  Tap(kMiddle);
  Down(kMiddle);
  // The image goes while the finger is still down, so the release has to cope with a target that
  // no longer exists.
  image.object().Destroy();
  Up(kMiddle);
  EXPECT_FALSE(Touches::OverInterface(kMiddle));
}

TEST_F(InterfaceTouch, WhatIsSwitchedOffHearsOnlyTheEnd) {
  const Inside inside(Add<Canvas>("Canvas"));
  Ear& ear = Add<Image>("Image", {.size = {100, 100}, .catchesPointers = true}).With<Ear>();
  ear.Enable(false);
  Tap(kMiddle);
  EXPECT_EQ(ear.heard, "");
  ear.Enable();
  Down(kMiddle);
  ear.Enable(false);
  Move(kMiddle + Vec2(0, 20));
  Up(kMiddle);
  // The end is told although no begin was heard, so a receiver can't rely on DragBegan having come
  // before DragEnded.
  EXPECT_EQ(ear.heard, "enter press leave release end ");
}

TEST_F(InterfaceTouch, AClickThatFailsDoesNotEndTheGame) {
  const Inside inside(Add<Canvas>("Canvas"));
  Add<Button>("Button", {.click = [] { throw std::runtime_error("no such thing"); }});
  // The exception has to come out as one reported error instead of leaving the frame.
  m_scene.ExpectErrors(1);
  EXPECT_NO_THROW(Tap(kMiddle));
}

TEST_F(InterfaceTouch, TheWorldHearsWhatTheInterfaceLeaves) {
  Add<Camera>("Camera");  // at the origin, looking along +z
  auto& thing = Add<BoxCollider>("Thing", {.at = {0, 0, 5}});
  auto& behind = Add<BoxCollider>("Behind", {.at = {0, 0, 9}});
  Ear& ear = thing.With<Ear>();
  Ear& hidden = behind.With<Ear>();
  m_scene.Frames(3);
  Tap(kMiddle);
  EXPECT_EQ(std::exchange(ear.heard, ""), "enter press release click leave ");
  Tap({10, 10});
  // Behind stands on the same line from the camera, 4 further away, so the first tap went to the
  // nearer collider alone. The corner is clear of both.
  EXPECT_EQ(ear.heard + hidden.heard, "");

  Button* button = nullptr;
  // The button on the screen covers the thing, so the world hears nothing of this tap.
  Add<Canvas>({}, [&] { button = &Add<Button>({.text = "OK"}); });
  Tap(kMiddle);
  EXPECT_EQ(ear.heard, "");
  button->object().Destroy();

  // A button on a panel in the world.
  int clicks = 0;
  // The panel stands at 3, in front of the thing at 5, so its button is the first to be hit.
  Add<WorldCanvas>({.at = {0, 0, 3}, .unit = 0.001f}, [&] { Add<Button>({.click = [&clicks] { ++clicks; }}); });
  Tap(kMiddle);
  EXPECT_EQ(clicks, 1);
  Tap(kMiddle + Vec2(80, 0));  // the thing shows beside it
  EXPECT_EQ(ear.heard, "enter press release click leave ");
}

// As they are drawn: whatever was made last, the nearest is on top, and a wall hides what stands behind it.
TEST_F(InterfaceTouch, OfTwoPanelsInTheWorldTheNearestIsTouched) {
  Add<Camera>("Camera");
  std::string touched;
  const auto addPanel = [&touched](const char* name, float distance) {
    // The unit grows with the distance, 0.003 at 3 and 0.008 at 8, so both panels look equally
    // large and lie over each other on the screen.
    Add<WorldCanvas>({.at = {0, 0, distance}, .unit = 0.001f * distance},
                     [&] { Add<Button>({.click = [&touched, name] { touched += name; }}); });
  };
  addPanel("near ", 3);
  addPanel("far ", 8);
  // The far panel was made last, so an order by age would give it the tap.
  Tap(kMiddle);
  EXPECT_EQ(touched, "near ");
  auto& wall = Add<BoxCollider>("Wall", {.at = {0, 0, 1.5f}});
  m_scene.Frames(3);
  Tap(kMiddle);
  EXPECT_EQ(touched, "near ");
  // The collider stays where it is; the fade of its renderer is what lets the tap through.
  wall.With<MeshRenderer>().SetFade(0);
  Tap(kMiddle);
  EXPECT_EQ(touched, "near near ") << "it can't be seen";
  wall.object().Destroy();
  m_scene.Frames(3);
  Tap(kMiddle);
  EXPECT_EQ(touched, "near near near ");
}

TEST_F(InterfaceTouch, LiftedElementsGoWithTheirScreenAndLieAboveTheirPopup) {
  std::string touched;
  const auto add = [&touched](const char* name, int order) {
    auto& button = Add<Button>({.click = [&touched, name] { touched += name; }});
    button.With<Canvas>().SetOrder(order);
    return Ref<Button>(button);
  };
  Canvas& screen = Add<Canvas>("Screen");
  {
    const Inside inside(screen);
    const Ref<Button> popup = add("popup ", 5);
    const Inside insidePopup(*popup);
    // The order of 1 counts within the popup, so the tip lies above it although the popup itself
    // has 5.
    add("tip ", 1);
  }
  Tap(kMiddle);
  EXPECT_EQ(touched, "tip ");
  // The lifted buttons have canvases of their own, but still have to fall silent with the screen
  // they belong to.
  screen.Enable(false);
  Tap(kMiddle);
  EXPECT_EQ(touched, "tip ");
}

// A code that closes its dialog as soon as it is right.
TEST_F(InterfaceTouch, ATextFieldMayEndWhileItIsWrittenInto) {
  const Inside inside(Add<Canvas>("Canvas"));
  TextField& field = Add<TextField>("Field", {});
  field.OnChanged.Add([&field](const std::string& text) {
    // The field is destroyed from within its own callback, while the newline that was typed after
    // the word is still part of the input.
    if (text == "open") field.object().Destroy();
  });
  Tap(kMiddle);
  Input::Type("open\n");
  m_scene.Frames(2);
  EXPECT_FALSE(FindInScene<TextField>());
}

TEST_F(InterfaceTouch, WhatWasDestroyedMayStillBeSet) {
  const Inside inside(Add<Canvas>("Screen", {}));
  auto& slider = Add<Slider>({.value = 0.3f});
  auto& bar = Add<ProgressBar>({.value = 0.3f});
  auto& toggle = Add<Toggle>({});
  auto& field = Add<TextField>({});
  auto& list = Add<ScrollView>({.size = {100, 100}}, [] { Add<Image>({.size = {80, 300}}); });
  for (Component* element : std::initializer_list<Component*>{&slider, &bar, &toggle, &field, &list})
    element->object().Destroy();
  // No frame has run since the objects were destroyed, and the references are still used. Each
  // setter has to manage without the parts that went with its object.
  slider.SetValue(0.7f);
  bar.SetValue(bar.Value() + 0.2f);
  toggle.Switch(true);
  field.SetText("too late");
  field.Edit();
  field.EndEditing();
  list.SetPosition(list.Position() / 2);
  m_scene.Frames();
}

TEST_F(InterfaceTouch, TextFieldsAreWrittenInto) {
  std::string edited;
  const Inside inside(Add<Canvas>("Canvas"));
  TextField& field = Add<TextField>("Field", {.text = "1",
                                              .accepts = TextField::Accepts::WholeNumbers,
                                              .edited = [&edited](const std::string& text) { edited = text; }});
  Input::Type("9");
  m_scene.Frames();
  EXPECT_EQ(field.GetText(), "1");  // not asked for
  Tap(kMiddle);
  // The text goes from 1 to 12, the x is refused, the backspace takes the 2, and 34 makes it 134.
  // Had the x been let in, the backspace would have taken that and left 1234.
  Input::Type("2x\b34");
  m_scene.Frames();
  EXPECT_EQ(field.GetText(), "134");
  EXPECT_EQ(edited, "");
  // A touch elsewhere ends the editing, and that is when the edited callback is called.
  Tap({10, 10});
  EXPECT_EQ(edited, "134");

  const float narrow = field.object().FindBelow<Text>()->NeededSize().x;
  // Read as a tag this would show no letters at all and be narrower than 134.
  field.SetText("<wave>");  // players see what they write
  EXPECT_GT(field.object().FindBelow<Text>()->NeededSize().x, narrow);
}
