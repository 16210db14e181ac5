/*
 * Drives the punch wall game through its input, for tests that train and punch as a player would.
 * Train is built from the smaller steps: StepOn finds a machine, Drum taps until the strength is
 * reached, Lift ends the tapping, and Go returns him to the middle of the alley. Drum and PunchOn
 * do one small step a call, so they belong in a loop such as Until.
 */
#pragma once

#include "core/PlayTest.h"
#include "core/ads/WatchedAds.h"
#include "games/punch_wall/Gym.h"
#include "games/punch_wall/PunchModeStateInitializer.h"
#include "games/punch_wall/PunchWallController.h"
#include "games/punch_wall/PunchWallManager.h"
#include "games/punch_wall/TrainerAI.h"
#include "ui/UIController.h"

// Somebody in the gym, who plays with fingers and keys.
class PunchVisit : public VisitTest {
 protected:
  static PunchWallController& Fists() { return *FindInScene<PunchWallController>(); }
  static PunchModeStateInitializer& States() { return *FindInScene<PunchModeStateInitializer>(); }
  static PunchWallManager& Walls() { return *PunchWallManager::Instance; }
  static AscendDataManager& Data() { return *AscendDataManager::Instance; }
  static MoneyController& Coins() { return *Fists().m_coins; }

  // A finger that drums on the screen.
  void Drum(Vec2 share = {0.5f, 0.55f}) {
    m_drums = share * Vec2(Screen::Width(), Screen::Height());
    // Eight calls make one tap: down on beat 0, up on beat 3, then a pause until beat 8 counts as
    // 0 again.
    const int beat = m_beat++ % 8;
    if (beat == 0) Input::PointerDown(1, m_drums);
    if (beat == 3) Input::PointerUp(1, m_drums);
  }
  void Lift() {
    // m_beat is already the next beat, so 1 to 3 means that the finger is still down.
    if (const int beat = m_beat % 8; beat > 0 && beat <= 3) Input::PointerUp(1, m_drums);
    m_beat = 0;
  }

  bool Go(Vec3 to, float near = 0.8f, float seconds = 30) {
    return Until(
        seconds, [&] { return FlatDistance(Me().Position(), to) < near; }, [&] { Walk(to, near); });
  }
  static TrainingMachineGroup& Machines(int bodypart) {
    for (TrainingMachineGroup* group : FindAllInScene<TrainingMachineGroup>())
      if (group->TraningId == bodypart) return *group;
    throw std::runtime_error("no machines");
  }
  // On the nearest free one: a trainee may be quicker.
  void StepOn(int bodypart) {
    ASSERT_TRUE(Until(
        40, [] { return States().IsTraining(); },
        [&] {
          const Vec3 machine = Machines(bodypart).m_unOccupiedMachines.front()->Position();
          const bool beside = std::abs(Me().Position().x - machine.x) < 0.8f;
          // He walks along the middle, z = 0, until he is beside the machine, and only then turns
          // in to it.
          Walk({machine.x, 0, beside ? machine.z : 0}, 0.1f);
        }));
  }
  // On a free machine, until he is so strong.
  void Train(int bodypart, double strength) {
    if (Data().m_bodypartStrength[bodypart] >= strength) return;
    StepOn(bodypart);
    const float x = Me().Position().x;
    ASSERT_TRUE(Until(
        900, [&] { return Data().m_bodypartStrength[bodypart] >= strength; }, [&] { Drum(); }));
    Lift();
    scene.Run(0.2f);
    Do("tap Leave");
    ASSERT_FALSE(States().IsTraining());
    EXPECT_TRUE(Me().StableOnGround());
    ASSERT_TRUE(Go({x, 0, 0}));
  }
  // Straight along the alley, with a finger on the key all the time.
  void PunchOn() {
    // Flips the key at each call, so that it is pressed anew at every second one.
    Hold(Key::F, !Input::Held(Key::F));
    Walk({Me().Position().x - 4, 0, 0}, 0.1f);
  }

 private:
  int m_beat = 0;
  Vec2 m_drums{0};
};
