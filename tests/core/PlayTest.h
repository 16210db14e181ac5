/*
 * Plays the game as a person would, for tests that go through whole scenes. Enter loads a scene,
 * Do turns a line of tape into touches, and Until runs frames until a condition holds or the time
 * is up. Walk steers the character with held keys and is meant to be called once a frame, usually
 * as the condition given to Until. Keys stay down between frames, so whoever walks must end with
 * LetGo.
 */
#pragma once

#include "characters/Character.h"
#include "core/AppTest.h"
#include "engine/cameras/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/interface/Rect.h"
#include "engine/maths/Random.h"
#include "engine/motion/CharacterMotor.h"
#include "engine/program/Tape.h"
#include "engine/time/Date.h"

#include <sstream>

// Somebody who visits games, and plays with fingers and keys.
class VisitTest : public AppTest {
 protected:
  VisitTest() {
    // Fixed chance and a fixed date make each run go the same way.
    Random::Seed(1);
    Date::SetNow(Date(2026, 5, 4, 12));
  }
  ~VisitTest() override { LetGo(); }

  void Enter(const std::string& name) {
    const auto load = Scenes::Load(name);
    while (!load->Done()) Loop::Frame(0);
    scene.Frames(3);
  }
  void BeginAtHome() {
    Enter("home");
    scene.Run(0.5f);
  }

  void Do(const std::string& action, float seconds = 0) {  // drags take their time
    // The leading 0 is the moment at which the action is due on the tape. Without a duration the
    // tape is then played up to 1 at once; with one it advances frame by frame, so that a drag
    // moves gradually. Six more frames follow for the game to respond.
    std::istringstream stream("0 " + action);
    Tape tape = Tape::Read(stream, "test");
    tape.Play(0);
    for (int i = 1; i <= 6 + ToInt(seconds / Time::kFrame); ++i) {
      scene.Frames();
      tape.Play(seconds > 0 ? static_cast<float>(i) * Time::kFrame : 1);
    }
    EXPECT_FALSE(tape.HasFailed()) << action;
  }
  // The tape takes shares of the screen, not pixels.
  void Tap(Vec2 pixel) { Do(fmt::format("tap {:.4f} {:.4f}", pixel.x / Screen::Width(), pixel.y / Screen::Height())); }

  bool Until(float seconds, const std::function<bool()>& holds) {
    const double end = Time::Now() + seconds;
    while (!holds() && Time::Now() < end) scene.Frames();
    // Asked once more, so a condition that came true in the last frame still counts.
    return holds();
  }
  // Plays meanwhile, and then lets go of all keys.
  bool Until(float seconds, const std::function<bool()>& holds, const std::function<void()>& play) {
    // The condition is asked before each move, so no keys are pressed once it holds.
    const auto played = [&] {
      if (holds()) return true;
      play();
      return false;
    };
    Until(seconds, played);
    LetGo();
    return holds();
  }

  // Scrolls to it first.
  void ChooseAtHome(const std::string& title) {
    const auto height = [&title] {
      for (const Rect* element : FindAllInScene<Rect>())
        if (element->object().Name() == title) return element->Position().y / static_cast<float>(Screen::Height());
      // An element that isn't found counts as the bottom edge, so the list is dragged upwards in
      // search of it.
      return 0.0f;
    };
    for (int i = 0; i < 12; ++i) {
      const float at = height();
      // Within this band the element can be tapped. At 0.1 the list is dragged up by 0.15, at 0.7
      // down by as much. After twelve tries the tap is made anyway.
      if (at > 0.2f && at < 0.55f) break;
      Do(at < 0.5f ? "drag 0.3 0.5 0.4 -> +0 +0.15" : "drag 0.3 0.3 0.4 -> +0 -0.15", 0.5f);
      scene.Run(1.5f);  // it glides on
    }
    Do("tap " + title);
  }
  void EnterFromHome(const std::string& title, const std::string& name) {
    ChooseAtHome(title);
    // A failed ASSERT leaves just this method, and the calling test goes on.
    ASSERT_TRUE(Until(10, [&name] { return SceneName() == name; }));
    scene.Run(1);
  }
  void LeaveForHome() {
    Do("tap Menu");
    scene.Run(1);
    Do("tap Home");
    ASSERT_TRUE(Until(10, [] { return SceneName() == "home"; }));
    scene.Run(1.5f);
  }

  static CharacterMotor& Me() { return FindTagged(kPlayerTag)->Get<CharacterMotor>(); }
  // Goes on towards this place, over or around whatever is in the way; whether he is there.
  bool Walk(Vec3 to, float near = 0.6f) {
    const CharacterMotor& me = Me();
    if (const double now = Time::Now(); now > m_looks) {
      // Looks every 0.7 seconds whether he got anywhere. Less than half a unit since the last look
      // turns the way by another 75 degrees: 75, then 150. Progress, or a pause in the calls of
      // more than 0.1 seconds, sets him straight again.
      m_around = now < m_looks + 0.1 && FlatDistance(me.Position(), m_before) < 0.5f ? m_around + 75 : 0;
      m_before = me.Position();
      m_looks = now + 0.7;
    }
    // Turns the way from world directions into those of the camera, since the keys move him as the
    // camera sees it. Height is ignored.
    const Vec3 way =
        glm::conjugate(Yaw(Camera::Main()->transform().EulerAngles().y)) * Yaw(m_around) * Flat(to - me.Position());
    const bool there = Length(way) < near;
    // The smaller part of the way gets a key only above 0.35 of the larger. For (1, 0, 4) the
    // bound is 1.4 and W alone is held; for (2, 0, 4) D joins it. On arrival the bound is
    // infinite, which releases all four.
    const float dead = there ? kInfinity : 0.35f * std::max(std::abs(way.x), std::abs(way.z));
    Hold(Key::D, way.x > dead);
    Hold(Key::A, way.x < -dead);
    Hold(Key::W, way.z > dead);
    Hold(Key::S, way.z < -dead);
    Hold(Key::Space, !there && me.Walled() && me.StableOnGround());
    return there;
  }
  static void Hold(Key key, bool held) {
    // Passes on changes only, so a key held over many frames is pressed once.
    if (Input::Held(key) == held) return;
    held ? Input::KeyDown(key) : Input::KeyUp(key);
  }
  static void LetGo() {
    for (const Key key : {Key::D, Key::A, Key::W, Key::S, Key::Space}) Hold(key, false);
  }

 private:
  Vec3 m_before{0};
  double m_looks = 0;
  float m_around = 0;  // degrees from the straight way
};

// The same from the home screen on.
class PlayTest : public VisitTest {
 protected:
  PlayTest() { BeginAtHome(); }
};
