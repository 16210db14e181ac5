#pragma once

#include "engine/data/Store.h"
#include "engine/graphics/View.h"
#include "engine/input/Input.h"
#include "engine/maths/Random.h"
#include "engine/program/Log.h"
#include "engine/program/Loop.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"

#include <gtest/gtest.h>

// A real scene on a stepped clock, with nothing stored and nothing touched. What a test adds is there until the test
// ends; an error in the log fails it.
class TestScene {
 public:
  TestScene() {
    Store::Close();
    View::SetCurrent(View());
    Random::Seed(1);
    Scene::Replace(std::make_unique<Scene>("test"));
  }
  ~TestScene() {
    Input::Reset();
    Scene::Lasting().Clear();
    Scene::Replace(std::make_unique<Scene>("test"));
    EXPECT_EQ(Log::ErrorCount() - m_errors, m_expectedErrors);
  }
  TestScene(const TestScene&) = delete;

  void Run(float seconds) { Frames(static_cast<int>(std::lround(seconds / Time::kFrame))); }
  void Frames(int count = 1) {
    for (int i = 0; i < count; ++i) Loop::Frame(Time::kFrame);
  }
  void ExpectErrors(int count) { m_expectedErrors = count; }

 private:
  int m_errors = Log::ErrorCount();
  int m_expectedErrors = 0;
};
