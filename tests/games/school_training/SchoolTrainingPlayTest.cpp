#include "SchoolTrainingGame.h"
#include "engine/physics/Physics.h"
#include "games/school_training/School_Brick.h"
#include "games/school_training/School_TeleportPopup.h"

namespace {

// Plays with keys and fingers only.
class SchoolTrainingPlay : public SchoolGame {
 protected:
  SchoolTrainingPlay() { BeginAtHome(); }

  void EnterTheSchool() {
    EnterFromHome("School Training", "school_training");
    if (!HasFatalFailure()) LookAround();
  }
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

  // Somewhere ahead of him a rubber stamp is down, or on its way.
  bool StampIsDown() const {
    const Vec3 me = Me().Position();
    bool down = false;
    for (const School_HazardTrigger* hazard : FindAllInScene<School_HazardTrigger>()) {
      const Vec3 way = hazard->Position() - me;
      if (hazard->object().Name() != "Rubber" || way.x < -1.5f || way.x > 3.5f || std::abs(way.z) > 2) continue;
      const float before = m_stampWas.contains(hazard) ? m_stampWas.at(hazard) : 9;
      m_stampWas[hazard] = hazard->Position().y;
      down |= way.x > 1.2f && (hazard->Position().y < 1.9f || hazard->Position().y < before);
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
  static bool IsHunted(Vec3 at) {
    const auto isIn = [at](int room, float from, float to) {
      return at.x > RoomAt(room) + from && at.x < RoomAt(room) + to;
    };
    return at.y < 0.5f && (isIn(4, -0.5f, 44) || isIn(5, 21, 42));
  }
  static bool HasFloor(float x) {
    const auto floor = Physics::Raycast({x, 0.8f, kLane}, -kUp, 1.2f);
    return floor.has_value();
  }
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
          const auto& floor = Me().Ground().collider;
          const bool hunted = IsHunted(me);
          const float breath = training->CurrentStamina() / data->Energy();
          if (breath < (me.x > RoomAt(4) - 3 ? 0.9f : 0.6f) && ground && !hunted && floor &&
              !floor->Find<School_Brick>())
            rests = true;
          if (breath > 0.95f) rests = false;
          const bool waits = ground && (rests || StampIsDown() || ShelfComes());
          const bool jumps = ground && !waits && !HasFloor(me.x + 0.9f);
          if (jumps)
            for (landing = me.x + 1.5f; !HasFloor(landing) && landing < me.x + 20;) landing += 0.25f;
          const float aside = kLane - me.z;  // to his left
          Hold(Key::W, !waits && (ground || me.x < landing + 1));
          Hold(Key::A, !waits && aside > 0.3f);
          Hold(Key::D, !waits && aside < -0.3f);
          Hold(Key::Space, jumps || (ground && !waits && Me().Walled()));
        });
    return there && !player->IsDead();
  }

  mutable std::map<const School_HazardTrigger*, float> m_stampWas;
};

TEST_F(SchoolTrainingPlay, FromTheFirstLessonThroughAllRoomsAndHome) {
  EnterTheSchool();
  if (HasFatalFailure()) return;
  const auto& lessons = *game->tutorialController;
  EXPECT_EQ(data->GetMoveSpeed(), 2);
  TrainOn(0, [&] { return data->GetBaseMoveSpeed() >= 5; });
  EXPECT_EQ(lessons.CurrentStep(), School_TutorialController::GoTreadmill);
  TrainOn(1, [&] { return data->Energy() >= 1020; });
  EXPECT_EQ(lessons.CurrentStep(), School_TutorialController::GoCheckpoint);

  ASSERT_TRUE(GoTo({-3, 0, kLane}));
  EXPECT_TRUE(RunTo(RoomAt(1) + 1));
  scene.Run(0.6f);
  EXPECT_FALSE(lessons.Runs());
  ASSERT_TRUE(Until(
      8, [this] { return player->IsDead(); }, [] { Hold(Key::W, true); }))
      << "into the ink";
  ASSERT_TRUE(Until(3, [this] { return !player->IsDead(); }));
  EXPECT_TRUE(IsAtStart());
  TrainOn(0, [&] { return data->GetBaseMoveSpeed() >= 12.3f; });
  TrainOn(1, [&] { return data->Energy() >= 1800; });
  ASSERT_TRUE(GoTo({-3, 0, kLane}));
  for (int room = 0; room < kRooms; ++room) {
    SCOPED_TRACE(room + 1);
    EXPECT_TRUE(RunTo(RoomAt(room + 1) + 1)) << Me().Position().x << " " << data->GetMoveSpeed();
  }
}

}  // namespace
