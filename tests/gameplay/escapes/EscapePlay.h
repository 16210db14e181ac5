#pragma once

#include "core/PlayTest.h"
#include "engine/graphics/Screen.h"
#include "gameplay/CourseHub.h"
#include "props/course/CourseTasks.h"
#include "ui/markers/IndicatorController.h"
#include "ui/popups/BasePopup.h"

// Somebody who plays an escape with fingers and keys: he walks, taps the button over a thing, and aims by dragging.
class EscapePlay : public PlayTest {
 protected:
  static CheckpointManager& Course() { return *CourseHub::Instance->cpManager; }
  static bool IsAt(int checkpoint) { return Course().GetPlayerCheckpoint() >= checkpoint; }
  static bool IsDead() { return Me().Get<KillableFlag>().IsDead; }

  bool Go(Vec3 to, float seconds = 15, float near = 0.7f) {
    const bool there = Until(
        seconds, [&] { return FlatDistance(Me().Position(), to) < near; }, [&] { Walk(to, near); });
    EXPECT_TRUE(there) << "from " << Me().Position().x << " " << Me().Position().y << " " << Me().Position().z << " to "
                       << to.x << " " << to.y << " " << to.z;
    return there;
  }
  bool GoAll(const std::vector<Vec3>& way) {
    return std::ranges::all_of(way, [this](Vec3 to) { return Go(to); });
  }
  // Runs on past an edge, and jumps there.
  bool Leap(Vec3 edge, Vec3 to) {
    constexpr float kBefore = 0.7f;
    const Vec3 way = Normalized(Flat(to - edge));
    return Until(
        8, [&] { return FlatDistance(Me().Position(), to) < 1.5f && Me().StableOnGround(); },
        [&] {
          Walk(to);
          const float past = dot(Me().Position() - edge, way);
          Hold(Key::Space, past > -kBefore && past < kBefore);
        });
  }

  static const Transform* InReach() {
    const auto& controller = IndicatorController::Instance;
    return controller && controller->clickButtonIndicator->object().Active()
               ? controller->clickButtonIndicator->Followed()
               : nullptr;
  }
  // Goes there, and taps the button that shows.
  void Use(Vec3 at) {
    Go(at);
    scene.Run(0.5f);
    ASSERT_TRUE(InReach()) << "nothing to use at " << at.x << " " << at.z;
    Tap(Vec2(IndicatorController::Instance->GetIndicatorTransform().object().rect()->Middle()));
    scene.Run(0.3f);
  }

  // Goes where the pin hangs, taps what shows, declines what is offered, and never turns the view.
  bool FollowPin(int checkpoint, float seconds) {
    const Object& pin = FindInScene<CourseTasks>()->Pin();
    const bool there = Until(
        seconds, [checkpoint] { return IsAt(checkpoint); },
        [&] {
          if (auto* offer = BasePopup::FindOpen()) offer->Hide();
          if (InReach()) Tap(Vec2(IndicatorController::Instance->GetIndicatorTransform().object().rect()->Middle()));
          if (pin.Active()) Walk(pin.Position(), 0.2f);
        });
    EXPECT_TRUE(there) << "to flag " << checkpoint << ", at " << Me().Position().x << " " << Me().Position().y << " "
                       << Me().Position().z;
    return there;
  }

  // How far he would have to turn to look there: right, and up.
  static Vec2 Missing(Vec3 at) {
    const Transform& eyes = Camera::Main()->transform();
    const Vec3 way = EulerAngles(LookRotation(at - eyes.Position())), now = eyes.EulerAngles();
    return {AngleBetween(now.y, way.y), AngleBetween(way.x, now.x)};
  }
  static float AngleBetween(float from, float to) { return std::remainder(to - from, 360.0f); }
  // One drag by what is missing.
  void TurnTo(Vec3 at, float seconds = 0.4f) {
    constexpr float kDegreesAcross = 140;  // for a drag over the whole width
    const float shape = static_cast<float>(Screen::Width()) / static_cast<float>(Screen::Height());
    const Vec2 drag = glm::clamp(Missing(at) / kDegreesAcross, Vec2(-0.4f), Vec2(0.22f));
    Do(fmt::format("drag {:.2f} 0.75 0.6 -> {:+.4f} {:+.4f}", seconds, drag.x, drag.y * shape), seconds);
  }
  // Looks again after each.
  bool Aim(Vec3 at, float within = 1.5f) {
    const auto isThere = [&] {
      const Vec2 missing = Missing(at);
      return std::max(std::abs(missing.x), std::abs(missing.y)) < within;
    };
    for (int i = 0; i < 6 && !isThere(); ++i) TurnTo(at);
    return isThere();
  }
};
