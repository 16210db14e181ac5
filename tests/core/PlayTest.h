#pragma once

#include "characters/Character.h"
#include "core/AppTest.h"
#include "engine/cameras/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/maths/Random.h"
#include "engine/motion/CharacterMotor.h"
#include "engine/program/Tape.h"
#include "engine/time/Date.h"

#include <sstream>

// Plays as somebody would, with fingers and keys, from the home screen on.
class PlayTest : public AppTest {
 protected:
  PlayTest() {
    Random::Seed(1);
    Date::SetNow(Date(2026, 5, 4, 12));
    const auto load = Scenes::Load("home");
    while (!load->Done()) Loop::Frame(0);
    scene.Run(0.5f);
  }
  ~PlayTest() override { LetGo(); }

  void Do(const std::string& action) {
    std::istringstream stream("0 " + action);
    Tape tape = Tape::Read(stream, "test");
    tape.Play(0);
    for (int i = 0; i < 6; ++i) {
      scene.Frames();
      tape.Play(1);
    }
    EXPECT_FALSE(tape.HasFailed()) << action;
  }
  void Tap(Vec2 pixel) { Do(fmt::format("tap {:.4f} {:.4f}", pixel.x / Screen::Width(), pixel.y / Screen::Height())); }

  bool Until(
      float seconds, const std::function<bool()>& holds, const std::function<void()>& play = [] {}) {
    const double end = Time::Now() + seconds;
    while (!holds() && Time::Now() < end) {
      play();
      scene.Frames();
    }
    LetGo();
    return holds();
  }

  void EnterFromHome(const std::string& title, const std::string& name) {
    Do("tap " + title);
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
      m_around = now < m_looks + 0.1 && FlatDistance(me.Position(), m_before) < 0.5f ? m_around + 75 : 0;
      m_before = me.Position();
      m_looks = now + 0.7;
    }
    const Vec3 way =
        glm::conjugate(Yaw(Camera::Main()->transform().EulerAngles().y)) * Yaw(m_around) * Flat(to - me.Position());
    const bool there = Length(way) < near;
    const float dead = there ? kInfinity : 0.35f * std::max(std::abs(way.x), std::abs(way.z));
    Hold(Key::D, way.x > dead);
    Hold(Key::A, way.x < -dead);
    Hold(Key::W, way.z > dead);
    Hold(Key::S, way.z < -dead);
    Hold(Key::Space, !there && me.Walled() && me.StableOnGround());
    return there;
  }
  void LetGo() {
    for (const Key key : {Key::D, Key::A, Key::W, Key::S, Key::Space}) Hold(key, false);
  }

 private:
  Vec3 m_before{0};
  double m_looks = 0;
  float m_around = 0;  // degrees from the straight way

  static void Hold(Key key, bool held) {
    if (Input::Held(key) == held) return;
    held ? Input::KeyDown(key) : Input::KeyUp(key);
  }
};
