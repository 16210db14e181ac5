/*
 * Checks the computer's racers: that they finish, what sends them back to the terrace, and that an
 * interruption leaves no part of the old round running. Enter collects them anew for each scene,
 * and Touch then stands in for the things they meet by putting a tagged box around one of them.
 */
#include "FloorGame.h"
#include "engine/physics/BoxCollider.h"
#include "games/floor_race/Floor_AICharacter.h"

#include <map>

namespace {

class Racers : public FloorGame {
 protected:
  void Enter(const char* name) {
    FloorGame::Enter(name);
    racers = FindAllInScene<Floor_AICharacter>();
  }
  static bool IsOnTerrace(const Floor_AICharacter& racer) {
    return racer.Position().x < 0 && racer.Position().y > track::kTerrace - 0.5f;
  }
  // Something that passes through everybody on the floor.
  static void Touch(const Floor_AICharacter& racer, Tag tag) {
    // The tag is set before the next frame, so the first contact already sees it. The box stays
    // where it is afterwards.
    auto& box = Add<BoxCollider>("Thing", {.at = racer.Position()});
    box.SetTrigger();
    box.object().SetTag(tag);
  }

  std::vector<Floor_AICharacter*> racers;
};

TEST_F(Racers, AllOfThemFinishInTenMinutes) {
  for (const char* name : kFloorScenes) {
    SCOPED_TRACE(name);
    Enter(name);
    std::map<const Floor_AICharacter*, int> finished;
    for (Floor_AICharacter* racer : racers) racer->OnFinished.Add([&finished, racer] { ++finished[racer]; });
    scene.Run(60);
    const int objects = Lifecycle::LiveObjects();
    scene.Run(540);
    EXPECT_EQ(finished.size(), 5u);
    EXPECT_NEAR(Lifecycle::LiveObjects(), objects, 20);
  }
}

TEST_F(Racers, AreSentBackByWhatIsDeadlyToThem) {
  Enter("floor_tsunami");
  KeepDry();
  constexpr struct {
    float speed;
    const Tag& tag;
    bool returns;
  } kCases[] = {{10, kWaveTag, true}, {10.5f, kWaveTag, false}, {15, kLavaTag, true}};
  for (std::size_t i = 0; i < std::size(kCases); ++i) {
    Floor_AICharacter& racer = *racers[i];
    racer.Running();
    racer.m_moveSpeed = kCases[i].speed;
    // They stand at 60, 69.3 and 78.6, so a box left by one case doesn't touch the racer of the
    // next.
    racer.Get<CharacterMotor>().SetPosition({60 + 9.3f * static_cast<float>(i), 0, 0});
    scene.Run(0.1f);
    Touch(racer, kCases[i].tag);
    scene.Run(0.1f);
    EXPECT_EQ(IsOnTerrace(racer), kCases[i].returns) << i;
    EXPECT_EQ(racer.IsRunning(), !kCases[i].returns) << i;
  }
  racers[3]->Get<CharacterMotor>().SetPosition({50, -31, 40});  // has fallen out of the room
  // He touches nothing on his way down, so his height alone has to bring him back, within five
  // seconds.
  scene.Run(5.1f);
  EXPECT_TRUE(IsOnTerrace(*racers[3]));
}

// Whatever he is torn from, he lives one life only.
TEST_F(Racers, GoOnAfterEveryInterruption) {
  Enter("floor_lava");
  KeepDry();
  Floor_AICharacter& racer = *racers[0];
  ASSERT_TRUE(Until(200, [&racer] { return racer.IsTraining(); }));
  racer.ReturnToSafeZone();
  EXPECT_FALSE(racer.IsTraining());
  EXPECT_FALSE(racer.treadMill->object().Active());
  scene.Run(0.1f);
  Touch(racer, kRaceStartTag);
  scene.Run(0.1f);
  EXPECT_TRUE(racer.IsRunning());
  int trainings = 0;
  const bool came = Until(60, [&] {
    // A true counts as 1, so this sums the frames in which he trains during the run.
    trainings += racer.IsTraining();
    return !racer.IsRunning();
  });
  EXPECT_TRUE(came);
  EXPECT_EQ(trainings, 0) << "he runs and does nothing else";
}

}  // namespace
