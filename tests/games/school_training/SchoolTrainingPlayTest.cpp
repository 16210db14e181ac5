/*
 * Plays the school by keys and taps, from the first lesson to a rebirth and back home; a second
 * test sets speed and energy itself and tries each room at the speed its door asks for. RunTo
 * steers him: it looks at breath, floor, stamps and shelves around him, then decides whether he
 * waits, runs or jumps. Reach repeats it after a death, from the hall. The long test carries its
 * gems, speed and checkpoints from step to step, so its order can't be changed.
 */
#include "SchoolTrainingGame.h"
#include "collections/eggs/HatchEggPopup.h"
#include "collections/zones/EggZoneManager.h"
#include "engine/physics/Physics.h"
#include "games/school_training/School_Brick.h"
#include "games/school_training/School_InventoryPopup.h"

namespace {

// Plays with keys and fingers only.
class SchoolTrainingPlay : public SchoolGame {
 protected:
  SchoolTrainingPlay() { BeginAtHome(); }

  void EnterTheSchool() {
    EnterFromHome("School Training", "school_training");
    if (!HasFatalFailure()) LookAround();
  }
  double Gems() const { return wallet->gems->m_totalMoney; }
  // Walks up beside the machine, taps it, waits up to 300 seconds for enough, then holds S until
  // he has left it, so the next step finds him free to walk.
  void TrainOn(int machine, const std::function<bool()>& enough) {
    const School_BaseTraining& place =
        *FindInScene<School_MapController>()->m_machines[static_cast<std::size_t>(machine)];
    ASSERT_TRUE(GoTo(place.trainingPos->Position() - kRight * 0.9f));
    Use();
    ASSERT_EQ(player->Machine(), &place);
    ASSERT_TRUE(Until(300, enough));
    ASSERT_TRUE(Until(
        5, [this] { return !player->IsTraining(); }, [] { Hold(Key::S, true); }));
  }

  // The rubber stamps of his lane: how far ahead of him they are, and how high.
  static std::vector<std::pair<const School_HazardTrigger*, Vec3>> Stamps() {
    std::vector<std::pair<const School_HazardTrigger*, Vec3>> near;
    for (const School_HazardTrigger* hazard : FindAllInScene<School_HazardTrigger>())
      if (const Vec3 way = hazard->Position() - Me().Position();
          hazard->object().Name() == "Rubber" && std::abs(way.z) < 2 && way.x > -2 && way.x < 3.5f)
        near.emplace_back(hazard, way);
    return near;
  }
  // One ahead is down, or on its way.
  bool StampIsDown() {
    // The heights are relative to him, and that of each near stamp is stored for the next call.
    // One seen for the first time is compared with 9, so below that it counts as falling until a
    // second look.
    bool down = false;
    for (const auto& [stamp, way] : Stamps()) {
      const float before = std::exchange(m_stampWas.try_emplace(stamp, 9.0f).first->second, way.y);
      // At 3 above him it counts if it was at 3.2 before, but not if it was at 2.8; below 1.9 it
      // counts either way.
      down |= way.x > 1.2f && (way.y < 1.9f || way.y < before);
    }
    return down;
  }
  static bool ShelfComes() {
    constexpr float kFarAway = -3.5f;
    const Vec3 me = Me().Position();
    return std::ranges::any_of(FindAllInScene<Figure>(), [me](const Figure* thing) {
      const Vec3 at = thing->Position();
      return thing->object().Name() == "sliding-shelf" && at.x > me.x + 0.8f && at.x < me.x + 4.5f && at.z > kFarAway;
    });
  }
  // Not where he is hunted, on a tile or under a stamp.
  static bool MayRest() {
    const Vec3 me = Me().Position();
    const auto isIn = [me](int room, float from, float to) {
      return me.x > RoomAt(room) + from && me.x < RoomAt(room) + to;
    };
    // The height matters: from 0.5 up, on top of something, he isn't hunted even in these
    // stretches.
    const bool hunted = me.y < 0.5f && (isIn(4, 9.5f, 32) || isIn(5, 32, 42));
    const auto& floor = Me().Ground().collider;
    return !hunted && floor && !floor->Find<School_Brick>() &&
           std::ranges::none_of(Stamps(), [](const auto& stamp) { return stamp.second.x < 2; });
  }
  // The ray starts at 0.8 and ends at -0.4, so ground that lies deeper counts as a gap.
  static bool HasFloor(float x) { return Physics::Raycast({x, 0.8f, kLane}, -kUp, 1.2f).has_value(); }
  // Straight ahead along a lane. He jumps where the ground ends, and lets go over the place where he wants to land; he
  // rests before he has to, but on no tile.
  bool RunTo(float x, float seconds = 90) {
    bool rests = false;
    float landing = 0;
    const bool there = Until(
        seconds, [&] { return Me().Position().x > x || player->IsDead(); },
        [&] {
          const Vec3 me = Me().Position();
          const bool ground = Me().StableOnGround();
          const float breath = training->CurrentStamina() / data->Energy();
          const bool mayRest = ground && MayRest();
          // Without breath he has to stop wherever he is. Otherwise he rests early, below 0.6, or
          // below 0.9 from the fifth room on.
          if (breath <= 0 || (mayRest && breath < (me.x > RoomAt(4) ? 0.9f : 0.6f))) rests = true;
          // Where he may rest he does so up to 0.95, elsewhere only up to 0.3. Between the limits
          // rests keeps its value, so at 0.7 he may be resting or running.
          if (breath > 0.95f || (breath > 0.3f && !mayRest)) rests = false;
          const bool waits = ground && (rests || StampIsDown() || ShelfComes());
          const bool jumps = ground && !waits && !HasFloor(me.x + 0.9f);
          // From x 10 the search starts at 11.5. If ground begins again at 13.1, landing becomes
          // 13.25, and in the air W is held up to 14.25. The search gives up 20 ahead.
          if (jumps)
            for (landing = me.x + 1.5f; !HasFloor(landing) && landing < me.x + 20;) landing += 0.25f;
          const float aside = kLane - me.z;  // to his left
          Hold(Key::W, !waits && (ground || me.x < landing + 1));
          Hold(Key::A, !waits && aside > 0.3f);
          Hold(Key::D, !waits && aside < -0.3f);
          // A wall before him is jumped as well, though the floor goes on.
          Hold(Key::Space, jumps || (ground && !waits && Me().Walled()));
        });
    return there && !player->IsDead();
  }

  bool GoToTheDoor() { return GoTo({-9, 0, 0}, 2) && GoTo({-3, 0, kLane}, 2); }
  // Whoever dies on the way begins anew in the hall.
  bool Reach(float x) {
    // A run that only took too long goes back to the door, too; after a death he gets up to 3
    // seconds to come alive again.
    for (int tries = 0; tries < 5; ++tries) {
      if (RunTo(x)) return true;
      if (!Until(3, [this] { return !player->IsDead(); }) || !GoToTheDoor()) return false;
    }
    return false;
  }

  std::map<const School_HazardTrigger*, float> m_stampWas;
};

TEST_F(SchoolTrainingPlay, FromTheFirstLessonThroughAllRoomsAndHome) {
  EnterTheSchool();
  if (HasFatalFailure()) return;
  const auto& lessons = *game->tutorialController;
  EXPECT_EQ(data->GetMoveSpeed(), 2);
  TrainOn(0, [&] { return data->GetBaseMoveSpeed() >= 5; });
  EXPECT_EQ(lessons.CurrentStep(), School_TutorialController::GoTreadmill);
  TrainOn(1, [&] { return data->Energy() >= 1200; });
  EXPECT_EQ(lessons.CurrentStep(), School_TutorialController::GoCheckpoint);
  ASSERT_TRUE(GoToTheDoor());
  EXPECT_GT(lessons.direction->GetTarget()->Position().x, RoomAt(1)) << "the arrows lead him through the room";
  ASSERT_TRUE(RunTo(RoomAt(1) + 1));
  EXPECT_EQ(Gems(), 2);
  scene.Run(0.6f);
  EXPECT_FALSE(lessons.Runs());

  // A death.
  ASSERT_TRUE(Until(
      8, [this] { return player->IsDead(); }, [] { Hold(Key::W, true); }))
      << "into the ink";
  ASSERT_TRUE(Until(3, [this] { return !player->IsDead(); }));
  EXPECT_TRUE(IsAtStart());
  EXPECT_EQ(Gems(), 2);

  // All rooms. On the way he raises the flag of the third one.
  TrainOn(0, [&] { return data->GetBaseMoveSpeed() >= 12.3f; });
  TrainOn(1, [&] { return data->Energy() >= 1900; });
  Do("tap How fast");  // no faster than now: what he has learned to jump, he can jump
  scene.Run(0.6f);
  Do("tap School_LimitPopup/Speed", 0.1f);
  Do("type 12.3", 0.1f);
  Do("tap OK");
  scene.Run(0.6f);
  ASSERT_TRUE(GoToTheDoor());
  // Gems so far: 2 for the first room, which therefore adds 0 below. The other rooms bring it to
  // 11, 27, 47, 76 and 116, the cup to 146.
  double paid = 2;
  for (int room = 0; room < kRooms; ++room) {
    SCOPED_TRACE(room + 1);
    ASSERT_TRUE(Reach(RoomAt(room + 1) + 1)) << Me().Position().x << " " << data->GetMoveSpeed();
    constexpr double kRewards[] = {0, 4 + 5, 6 + 10, 10 + 10, 14 + 15, 20 + 20};  // for the room, and for its quest
    EXPECT_EQ(Gems(), paid += kRewards[room]);
    if (room == 1) {
      // The flag is raised by way of an advertisement, and the second lap starts from this
      // checkpoint.
      ASSERT_TRUE(GoTo({RoomAt(2) + 3, 0, -4}));
      Use();
      EXPECT_EQ(ads->asked, std::vector{where::rw_school_tranining});
      EXPECT_TRUE(data->IsCheckpointActivated(0, 2));
    }
  }
  ASSERT_TRUE(Reach(kCup.x));
  EXPECT_EQ(wallet->cups->m_totalMoney, 1);
  EXPECT_EQ(Gems(), paid += 30);
  ASSERT_TRUE(Until(
      9, [this] { return IsAtStart(); }, [this] { Walk(kPortal); }))
      << "through the portal";
  scene.Run(0.2f);
  EXPECT_TRUE(game->m_cup->IsThere());

  // What he has earned, he spends: an egg, and a rebirth.
  const Vec3 nest = FindInScene<HatchEggZone>()->Position();
  auto& hatching = *UIController::GetElement<HatchEggPopup>();
  ASSERT_TRUE(Until(
      20, [&] { return hatching.isShow; }, [&] { Walk(nest, 0.2f); }));
  scene.Run(0.6f);
  Do("tap Hatch");
  scene.Run(6);
  Do("tap Done");
  scene.Run(1);
  Do("tap HatchEggPopup/Close");
  scene.Run(0.5f);
  const float before = data->TrainedSpeed();
  training->TrainSpeed(10);
  EXPECT_GE(data->TrainedSpeed(), before + 20) << "his pet helps";
  Do("tap Rebirth");
  scene.Run(0.6f);
  Do("tap School_RebirthPopup/Rebirth");
  scene.Run(0.3f);
  EXPECT_EQ(data->RebirthCount(), 1);
  // Egg and rebirth together take 40, which leaves 106.
  EXPECT_EQ(Gems(), paid -= 40);
  EXPECT_EQ(data->TrainedSpeed(), 0);
  Do("tap School_RebirthPopup/Close");
  scene.Run(0.5f);

  // The second lap pays from a checkpoint on.
  TrainOn(0, [&] { return data->GetBaseMoveSpeed() >= 8; });
  ASSERT_TRUE(GoTo({-17, 0, -6}));
  Use();
  scene.Run(0.6f);
  Do("tap Room 3");
  scene.Run(0.3f);
  EXPECT_NEAR(Me().Position().x, RoomAt(2) + 3, 0.5f);
  ASSERT_TRUE(RunTo(RoomAt(3) + 1));
  // Only the 6 for the room come again; the 10 for its quest are paid once.
  EXPECT_EQ(Gems(), paid += 6);

  // After all that he finds everything as it was.
  const float speed = data->TrainedSpeed(), energy = data->Energy();
  LeaveForHome();
  EnterTheSchool();
  if (HasFatalFailure()) return;
  EXPECT_EQ(data->TrainedSpeed(), speed);
  EXPECT_EQ(data->Energy(), energy);
  EXPECT_EQ(data->RebirthCount(), 1);
  EXPECT_TRUE(data->IsCheckpointActivated(0, 2));
  EXPECT_EQ(Gems(), paid);
  EXPECT_EQ(UIController::GetElement<School_InventoryPopup>()->Pets().size(), 1u);
  EXPECT_FALSE(game->tutorialController->Runs());
}

// As fast as this, and with breath for four seconds.
class SchoolTrainingDoors : public SchoolTrainingPlay {
 protected:
  bool GetsThrough(int room, float speed) {
    const SO_SchoolPlayerData& rules = *kSchoolPlayer;
    // Turns the straight part of the speed curve around. In the rule tests 0 points give 2 m/s and
    // 400 give 21, so a speed of 21 leads back to 400 points.
    data->SetTrainedSpeed((speed - rules.limitSpeedMovement.x) / (rules.stableMoveSpeed - rules.limitSpeedMovement.x) *
                          static_cast<float>(rules.speedMoveNormal));
    // Comes after the points, on which the step depends: at 400 points it is 13, so 4 * 60 * 13 =
    // 3120.
    data->SetEnergy(4 * 60 * data->GetStaminaStep());
    School_DataController::SetSpeedLimit(speed);  // running makes him faster
    School_MapController::Instance->TeleportToCheckpoint(room);
    scene.Run(5);
    const bool through = RunTo(RoomAt(room + 1) + 1);
    // The next call needs him alive and with no key held.
    LetGo();
    Until(3, [this] { return !player->IsDead(); });
    return through;
  }
};

TEST_F(SchoolTrainingDoors, AskForTheSpeedThatTheirRoomTakes) {
  for (const int map : {0, 1}) {
    // The map is read on entering, so it has to be set before Enter.
    GamePrefs::SetSchoolCurrentMap(map);
    Enter();
    for (int room = 0; room < kRooms; ++room) {
      SCOPED_TRACE(fmt::format("map {} room {}", map, room + 1));
      const float asked = data->GetCurrentMapData().rwCheckpoints[static_cast<std::size_t>(room)].asked;
      // Stamps and shelves move, so it is enough if one of the first three runs gets through; at
      // half the speed a single run has to fail.
      int tries = 1;
      while (!GetsThrough(room, asked) && tries < 4) ++tries;
      EXPECT_LT(tries, 4);
      EXPECT_FALSE(GetsThrough(room, 0.5f * asked));
    }
  }
}

}  // namespace
