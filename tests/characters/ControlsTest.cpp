/*
 * Drives a complete player rig with simulated pointers and keys and checks what comes out of it:
 * the move vector and jump flag of the input holder, the look axes, the yaw of the view and the
 * fade of figures near the player. The tests build a Controls, send input events, run frames and
 * then read the result, because an event shows its effect only once frames have run. Drags are
 * given in canvas units and scaled to the screen, so the expected numbers don't hang on the screen
 * size.
 */
#include "TestScene.h"
#include "characters/player/OutOfTheWay.h"
#include "characters/player/ParkourJoystick.h"
#include "characters/player/PlayerRig.h"
#include "characters/player/PlinthDragLookInput.h"
#include "characters/player/PlinthPlayerBrain.h"
#include "core/sound/AudioManager.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Group.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "ui/popups/BasePopup.h"

namespace {

// Members are initialised in the order they are declared, so the player has to come first: the
// input holder is taken from it, and the look input is searched for in the scene. The constructor
// then runs a frame, so that tests start from a rig that was updated once.
struct Controls : TestScene {
  PlayerRig player = AddPlayer();
  PlinthInputHolder& input = *player.character.Get<PlinthBrain>().m_inputHolder;
  PlinthDragLookInput& look = *FindInScene<PlinthDragLookInput>();
  Vec2 screen = Canvas::ScreenSize();
  float unit = look.rect().Parent()->object().Get<Canvas>().ScaleFactor();
  Vec2 thumb = screen * Vec2(0.3f, 0.2f);

  Controls() { Frames(); }
  // Offsets count from where the thumb came down, not from the last push, so pushes don't add up:
  // {0, 200} at a scale factor of 2 puts the pointer 400 pixels above the start.
  void Push(Vec2 units) {
    Input::PointerMoved(1, thumb + units * unit);
    Frames();
  }
};

TEST(Stick, AppearsUnderTheThumbAndFollowsIt) {
  Controls controls;
  auto& stick = controls.player.stick;
  EXPECT_FALSE(stick.background->object().Active());
  Input::PointerDown(1, controls.thumb);
  controls.Frames();
  EXPECT_TRUE(stick.background->object().Active());
  EXPECT_LT(glm::length(Vec2(stick.background->Middle()) - controls.thumb), 0.01f);
  EXPECT_EQ(controls.input.Move, kZero);

  // The radius is in canvas units, as Push takes them, so half of it has to give half the speed.
  const float radius = stick.background->Width() / 2;
  controls.Push({0, radius / 2});
  EXPECT_LT(Distance(controls.input.Move, {0, 0, 0.5f}), 0.01f);
  Input::KeyDown(Key::D);
  // Three radii are cut to a full push of 1. With the key's 1 to the right that makes (1, 0, 1),
  // which is normalized to about 0.71 each way, so stick and key together aren't faster than one
  // alone.
  controls.Push({0, 3 * radius});
  EXPECT_LT(Distance(controls.input.Move, Normalized(Vec3(1, 0, 1))), 0.01f);
  Input::PointerDown(2, controls.thumb + Vec2(20));  // another finger there changes nothing
  controls.Frames();
  EXPECT_GT(controls.input.Move.z, 0.5f);
  Input::KeyUp(Key::D);

  // Pointer 1 stays down while the stick is switched off and on again, which is what the last
  // check is about.
  stick.object().SetActive(false);
  controls.Frames();
  EXPECT_EQ(controls.input.Move, kZero);
  stick.object().SetActive(true);
  controls.Push({0, radius});
  EXPECT_EQ(controls.input.Move, kZero) << "the thumb has to come down anew";
}

class Notice : public BasePopup {
 public:
  Notice() {
    const Inside inside(*this);
    main = Add<Group>("Body");
  }
};

TEST(Stick, APopupLetsGoOfItAndOfTheKeys) {
  Controls controls;
  Input::PointerDown(1, controls.thumb);
  controls.Frames();
  controls.Push({0, 200});
  Input::KeyDown(Key::D);
  controls.Frames();
  // The stick pushes forward and the key to the right, so each gets about 0.71 of the normalized
  // move.
  EXPECT_GT(controls.input.Move.x, 0.5f);
  auto& popup = Add<Notice>("Notice");
  popup.Show();
  // The thumb moves on under the open popup, so that it isn't just a lack of events that keeps the
  // move at zero.
  controls.Push({10, 200});
  EXPECT_EQ(controls.input.Move, kZero);
  popup.Hide();
  controls.Push({0, 200});
  // Compared exactly: the slightest push left over from the stick would add some z.
  EXPECT_EQ(controls.input.Move, kRight) << "the keys count again, but the thumb has to come down anew";
  Input::PointerUp(1, controls.thumb);
  Input::KeyUp(Key::D);
  controls.Frames();
  Input::PointerDown(1, controls.thumb);
  controls.Frames();
  controls.Push({0, 200});
  EXPECT_GT(controls.input.Move.z, 0.5f);
}

class Question : public BasePopup {
 public:
  void Build() {
    // The callback is empty because the test closes the popup itself, with Hide.
    AddDialog({.title = "Really?"}, [] {});
  }
};

// Children close a popup and run on, whatever still shows of it.
TEST(Stick, GetsAThumbThatComesDownWhileAPopupCloses) {
  // Popup left open, popup closing, and popup closing while the stick's group isn't interactable.
  // The thumb is to steer in the last two alike.
  struct {
    bool closes, inCutscene;
  } const cases[] = {{false, false}, {true, false}, {true, true}};
  for (const auto& [closes, inCutscene] : cases) {
    Controls controls;
    controls.player.stick.With<Group>().SetInteractable(!inCutscene);
    Add<BoxCollider>("ground", {.at = {0, -0.5f, 0}, .scale = {100, 1, 100}});
    const Inside canvas(Add<Canvas>("Popups", {.order = 50}));
    auto& popup = Add<Question>("Question");
    popup.Show();
    controls.Run(1);
    if (closes) popup.Hide();
    // Short on purpose: the thumb has to come down while the popup is still on its way out.
    controls.Run(0.1f);
    Input::PointerDown(1, controls.thumb);
    controls.Frames(2);
    controls.Push({0, 200});
    // The runs add up, so the move is read 0.05 s and 1.05 s after the push: during the closing
    // and well after it. The thumb doesn't move in between, so the stick must neither start late
    // nor let go.
    for (const float seconds : {0.05f, 1.0f}) {
      controls.Run(seconds);
      EXPECT_EQ(controls.input.Move.z > 0.5f, closes) << seconds << (inCutscene ? " in a cutscene" : "");
    }
    Input::PointerUp(1, controls.thumb);
    controls.Run(0.05f);
    EXPECT_EQ(controls.input.Move, kZero);
  }
}

TEST(Stick, SnapsToEightWaysOrTwo) {
  using Axes = Joystick::AxisOptions;
  // With one axis only the sign of that part counts: 110 degrees has a cosine of -0.34, beyond the
  // dead zone of 0.2, and becomes -1. Both parts of 225 degrees at half length are -0.35 and
  // become -1 too, while a length of 0.1 stays inside the dead zone.
  const struct {
    Axes axes;
    float degrees, length;  // from the right, anticlockwise
    Vec2 result;
  } cases[] = {
      {Axes::Both, 45, 1, {1, 1}},       {Axes::Both, 10, 1, {1, 0}},   {Axes::Both, 100, 1, {0, 1}},
      {Axes::Both, 225, 0.5f, {-1, -1}}, {Axes::Both, 0, 0.1f, {0, 0}}, {Axes::Horizontal, 110, 1, {-1, 0}},
      {Axes::Vertical, 340, 1, {0, -1}},
  };
  Controls controls;
  auto& stick = controls.player.stick;
  stick.deadZone = 0.2f;
  stick.snapX = stick.snapY = true;
  const float radius = stick.background->Width() / 2;
  Input::PointerDown(1, controls.thumb);
  controls.Frames();
  for (const auto& test : cases) {
    stick.axisOptions = test.axes;
    const float angle = test.degrees * kRadians;
    // One press serves for all cases, since each push is measured from the thumb's first place and
    // leaves nothing over for the next.
    controls.Push(Vec2(std::cos(angle), std::sin(angle)) * (radius * test.length));
    EXPECT_EQ(Vec2(stick.Horizontal(), stick.Vertical()), test.result) << test.degrees << " degrees";
  }
}

TEST(Stick, ShowsItsPlaceUntilThePlayerSteers) {
  for (const bool byKeys : {false, true}) {
    Controls controls;
    // Looks the child up anew at each call, since the point is whether it is still there.
    const auto place = [&] { return controls.player.stick.object().FindChild("Place"); };
    controls.Run(1);
    EXPECT_TRUE(place());
    if (byKeys)
      Input::KeyDown(Key::W);
    else
      Input::PointerDown(1, controls.thumb);
    controls.Frames(2);
    EXPECT_FALSE(place());
  }
}

// Whoever drags the mouse beside himself as he runs would run aside, and over the next edge. Some desks have a
// touchscreen, too.
TEST(Stick, LeavesTheMouseToWhoSteersWithKeys) {
  constexpr int kMouse = Pointer::kMouse, kThumb = 1;
  const struct {
    int before, finger;   // the one that was down last, and the one that drags now
    float steers, rests;  // seconds with a key, and since then
    // True if the drag turns the view and leaves the stick alone, false if it steers. Even 0.1 s
    // with a key is enough to keep the mouse off the stick; after 9 s of rest that still holds,
    // after 11 s no longer, however long the keys were used. A thumb gets the stick in any case.
    bool turns;
  } cases[] = {{kMouse, kMouse, 0.1f, 0, true},
               {kThumb, kMouse, 1, 9, true},
               {kMouse, kMouse, 20, 11, false},
               {kMouse, kThumb, 1, 0, false},
               {kThumb, kThumb, 1, 0, false}};
  for (const auto& [before, finger, steers, rests, turns] : cases) {
    SCOPED_TRACE(fmt::format("{} after {}, {} s and {} s", finger, before, steers, rests));
    Controls controls;
    const auto drag = [&](int id, Vec2 from) {
      Input::PointerDown(id, from);
      controls.Frames(2);
      Input::PointerMoved(id, from + Vec2(100, 0) * controls.unit);
      controls.Frames(2);
    };
    // Far from the stick, just to make this pointer the last one used. It may turn the view, so
    // the yaw to compare with is read only afterwards.
    drag(before, controls.screen * 0.8f);
    Input::PointerUp(before, controls.screen * 0.8f);
    Input::KeyDown(Key::W);
    controls.Run(steers);
    Input::KeyUp(Key::W);
    controls.Run(rests);
    const float yaw = controls.player.view.m_yaw;
    // Starts where a thumb would find the stick, so that stick and view both could claim it.
    drag(finger, controls.thumb);
    EXPECT_NEAR(controls.player.view.m_yaw, yaw + (turns ? 20 : 0), 0.1f);
    EXPECT_EQ(controls.input.Move == kZero, turns);
  }
}

// Thumbs that rest on it never keep quite still.
TEST(Stick, IsAtRestAfterAReturn) {
  Controls controls;
  const float radius = controls.player.stick.background->Width() / 2;
  Input::PointerDown(1, controls.thumb);
  controls.Frames();
  controls.Push({0, radius});
  EXPECT_GT(controls.input.Move.z, 0.9f);
  // The thumb stays down through the teleport, still a full radius from where it started.
  controls.player.Teleport({5, 0, 5}, 0);
  controls.Frames();
  EXPECT_EQ(controls.input.Move, kZero);
  controls.Push({0, radius + 3});
  EXPECT_EQ(controls.input.Move, kZero);
  // Counts from where the thumb rested: 1.5 radii + 3 less the radius + 3 is half a radius, hence
  // 0.5. Counted from the first touch it would be a full push.
  controls.Push({0, 1.5f * radius + 3});
  EXPECT_NEAR(controls.input.Move.z, 0.5f, 0.02f);
}

// What can be tapped, in the world.
struct Bell : Component, TouchReceiver {
  int rung = 0;
  void Clicked(const Touch& /*touch*/) override { ++rung; }
};

TEST(Look, LeavesTapsToTheWorld) {
  Controls controls;
  auto& bell = AddObject("bell", {.at = {0, 1, 4}}).With<Bell>();
  // The box is what a tap can hit. It is large, so that the chosen spot on the screen surely lies
  // over it.
  bell.With<BoxCollider>().SetSize({6, 6, 1});
  controls.Run(0.2f);
  const Vec2 there = controls.screen * Vec2(0.5f, 0.7f);
  // If some control covered this spot, the tap would never get to the bell and the test would
  // prove nothing.
  EXPECT_FALSE(Touches::OverInterface(there));
  Input::PointerDown(1, there);
  controls.Frames(2);
  Input::PointerUp(1, there);
  controls.Frames();
  EXPECT_EQ(bell.rung, 1);
  const float yaw = controls.player.view.m_yaw;
  // The same spot again, but now the finger travels before it lifts: that has to turn the view and
  // not ring.
  Input::PointerDown(1, there);
  controls.Frames();
  Input::PointerMoved(1, there + Vec2(100, 0) * controls.unit);
  controls.Frames(2);
  Input::PointerUp(1, there + Vec2(100, 0) * controls.unit);
  controls.Frames();
  EXPECT_EQ(bell.rung, 1);
  EXPECT_GT(controls.player.view.m_yaw, yaw + 5);
}

TEST(Look, GoesOnWithTheSecondFinger) {
  Controls controls;
  const Vec2 from = controls.screen * Vec2(0.5f, 0.8f);
  for (const int finger : {1, 2}) {
    Input::PointerDown(finger, from);
    controls.Frames();
    Input::PointerMoved(finger, from + Vec2(20, 0) * controls.unit);
    controls.Frames();
  }
  Input::PointerUp(1, from);
  controls.Frames();
  // The second finger goes from 20 to 60 units, and 40 units are 1 on the axis. The first finger's
  // lifting must neither stop it nor add a jump.
  Input::PointerMoved(2, from + Vec2(60, 0) * controls.unit);
  controls.Frames();
  EXPECT_NEAR(controls.look.GetAxis("look x"), 1, 0.01f);
}

TEST(Look, TurnsByTheLastDragOnly) {
  Controls controls;
  const Vec2 from = controls.screen * 0.8f;
  Input::PointerDown(1, from);
  controls.Frames(2);
  Input::PointerMoved(1, from + Vec2(40, -20) * controls.unit);
  controls.Frames();
  EXPECT_NEAR(controls.look.GetAxis("look x"), 1, 0.01f);  // at the usual sensitivity
  EXPECT_NEAR(controls.look.GetAxis("look y"), -0.5f, 0.01f);
  EXPECT_GT(controls.player.view.m_yaw, 1);
  // A frame without movement brings the axis back to 0, although the finger is still down.
  controls.Frames();
  EXPECT_EQ(controls.look.GetAxis("look x"), 0);

  controls.look.LockedY = true;
  // Back by (-40, 20) units: the x axis shows -1, and the y axis would show 0.5 if it weren't
  // locked.
  Input::PointerMoved(1, from);
  controls.Frames();
  EXPECT_NEAR(controls.look.GetAxis("look x"), -1, 0.01f);
  EXPECT_EQ(controls.look.GetAxis("look y"), 0);
  Input::PointerUp(1, from);
  controls.Frames();
  EXPECT_EQ(controls.look.GetAxis("look x"), 0);
}

TEST(JumpButton, WaitsForWhoCanJump) {
  Controls controls;
  Input::PointerDown(
      1, Vec2(FindInScene<ParkourJoystick>()->rect().Parent()->object().FindChild("Jump")->rect()->Middle()));
  // With the state controller off nobody uses up the press, so it has to wait. The pointer is
  // never lifted, which also shows that a held button doesn't set the flag again once it is used.
  controls.player.character.Get<PlinthStateController>().Enable(false);
  controls.Run(1);
  EXPECT_TRUE(controls.input.JumpPressed);
  controls.player.character.Get<PlinthStateController>().Enable();
  controls.Frames();
  EXPECT_FALSE(controls.input.JumpPressed);
}

TEST(Footsteps, AreHeardWhileThePlayerWalks) {
  Controls controls;
  auto& audio = Add<AudioManager>("audio");
  // Runs the scene for 0.2 s before it listens, so each call also moves the player on.
  const auto heard = [&] {
    controls.Run(0.2f);
    return std::ranges::any_of(audio.loopSources, [](const auto& source) { return source->Playing(); });
  };
  Add<BoxCollider>("ground", {.at = {0, -0.5f, 0}, .scale = {100, 1, 100}});
  EXPECT_FALSE(heard());
  Input::KeyDown(Key::W);
  EXPECT_TRUE(heard());
  // The key stays down through the jump: it is being in the air that silences the steps, and
  // landing that brings them back.
  controls.input.JumpPressed = true;
  EXPECT_FALSE(heard());
  controls.Run(1);
  EXPECT_TRUE(heard());
  controls.player.character.SetActive(false);
  EXPECT_FALSE(heard()) << "nobody is there";
}

TEST(View, SwingsUnlessAFingerTurnsIt) {
  for (const bool turned : {false, true}) {
    Controls controls;
    PlayerView& view = controls.player.view;
    view.SwingTo(90);
    controls.Run(0.3f);
    if (turned) {
      const Vec2 from = controls.screen * Vec2(0.5f, 0.8f);
      Input::PointerDown(1, from);
      controls.Frames();
      // Comes 0.3 s into the swing and drags against it. Had the swing gone on, the view would be
      // at 90 by the end, as in the other case.
      Input::PointerMoved(1, from + Vec2(-40, 0) * controls.unit);
    }
    controls.Run(0.5f);
    if (turned)
      EXPECT_LT(view.m_yaw, 45);
    else
      EXPECT_NEAR(view.m_yaw, 90, 0.1f);
  }
}

TEST(View, NobodyStandsBeforeThePlayer) {
  // The player stands at the origin and looks along z. Who is right behind him or stands in him
  // fades to 0.1; who is 2.5 m aside or ahead of him stays.
  const struct {
    Vec3 at;
    bool seen;
  } places[] = {{{0, 0, -3}, false}, {{0.2f, 0, 0.1f}, false}, {{2.5f, 0, -2}, true}, {{0, 0, 2}, true}};
  for (const auto& place : places) {
    Controls controls;
    Add<BoxCollider>("ground", {.at = {0, -0.5f, 0}, .scale = {100, 1, 100}});
    // Otherwise the one placed 0.2 m beside the player would push him away, and the distances
    // would no longer be those of the table.
    Physics::NeverTouch(kRunnerLayer, kCharacterLayer);
    Ref<Figure> figure;
    {
      const Building building;
      Object& other = AddCharacter("other", {.at = place.at});
      other.SetLayer(kRunnerLayer);
      other.With<PlinthBrain>();
      other.With<PlayerStateSwitcher>();
      figure = other.FindBelow<Figure>();
    }
    controls.Run(0.6f);
    const float fade = figure->Values().Float(Property::Fade, 1);
    EXPECT_NEAR(fade, place.seen ? 1 : 0.1f, 0.02f) << place.at.x << ", " << place.at.z;
    EXPECT_EQ(controls.player.character.FindBelow<Figure>()->Values().Float(Property::Fade, 1), 1);
  }
}

// Such things are few metres off, and swing: he has to see them also when he runs back.
TEST(View, WhatHarmsIsSeenUntilItIsBehindHim) {
  // Ahead it is fully seen, 2.5 m behind it fades to 0.1 like a character, but if the player has
  // turned back towards it, 0.35 remains.
  const struct {
    float at;
    bool turnsBack;
    float seen;
  } cases[] = {{0.4f, false, 1}, {-2.5f, false, 0.1f}, {-2.5f, true, 0.35f}};
  for (const auto& each : cases) {
    Controls controls;
    Add<BoxCollider>("ground", {.at = {0, -0.5f, 0}, .scale = {100, 1, 100}});
    auto& figure = Add<Figure>("glove", {.model = "trophy", .at = {0, 0, each.at}});
    figure.With<OutOfTheWay>().m_isDodged = true;
    controls.Run(0.3f);
    if (each.turnsBack) {
      // Just long enough to turn him round; 0.15 s of running doesn't carry him past the thing.
      Input::KeyDown(Key::S);
      controls.Run(0.15f);
      Input::KeyUp(Key::S);
    }
    controls.Run(0.6f);
    EXPECT_NEAR(figure.Values().Float(Property::Fade, 1), each.seen, 0.02f) << each.at << each.turnsBack;
  }
}

}  // namespace
