/*
 * Covers what can go wrong in the house: coming back to a saved game, an open popup during the
 * chase, catches in awkward corners, leaving the course, and skipping out of a car. Begin stores a
 * checkpoint and enters the scene from it, after which the tests move the player and wait for his
 * death or return.
 */
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/moving/CarMovementState.h"
#include "engine/interface/Group.h"
#include "engine/physics/Physics.h"
#include "gameplay/chases/CameraSystem.h"
#include "gameplay/escapes/EscapePlay.h"
#include "games/house_escape/G3_Manager.h"
#include "ui/popups/BasePopup.h"

namespace {

class HouseMishaps : public EscapePlay {
 protected:
  void Begin(int checkpoint) {
    // This comes before Enter, because the scene places him by the saved checkpoint as it loads.
    GamePrefs::SetSavedCheckpoint("house_escape", checkpoint);
    Enter("house_escape");
    scene.Run(1);
  }
};

TEST_F(HouseMishaps, WhoComesBackToASavedGameMayLookAroundFirst) {
  for (const int flag : {1, 2}) {
    Begin(flag);
    scene.Run(15);
    EXPECT_FALSE(IsDead()) << flag;
    // The same place is deadly once he holds a key, so the quiet 15 seconds came from his standing
    // still.
    EXPECT_TRUE(Until(40, IsDead, [] { Hold(Key::S, true); })) << "she comes when he sets off, from flag " << flag;
  }
}

// He may read what it offers him after two deaths.
TEST_F(HouseMishaps, NobodyIsCaughtBehindAPopup) {
  Begin(1);
  Go({-7.5f, 0, 1.5f});
  Do("tap Menu");
  scene.Run(20);
  EXPECT_FALSE(IsDead());
  ASSERT_TRUE(BasePopup::FindOpen());
  BasePopup::FindOpen()->Hide();
  // Once the popup is closed she does catch him, so it only held her back.
  EXPECT_TRUE(Until(15, IsDead));
}

// Wherever she catches him one sees her, and nothing lies over it.
TEST_F(HouseMishaps, EachCatchIsSeen) {
  Begin(1);
  const auto& story = static_cast<const G3_Manager&>(*CourseHub::Instance);
  for (const float x : {-9.3f, -5.6f, 5.6f, 9.3f})
    for (const float z : {-4.2f, 1.5f, 3.0f, 4.3f}) {
      SCOPED_TRACE(testing::Message() << x << " " << z);
      if (BasePopup::FindOpen()) BasePopup::FindOpen()->Hide();  // offers to skip this
      Me().SetPosition({x, 0, z});
      ASSERT_TRUE(Until(25, [] { return CameraSystem::Instance->IsCloseUp(); }));
      scene.Run(0.6f);
      const Vec3 eye = Camera::Main()->Position(), face = story.bot->Position() + kUp * 1.3f;
      // The line runs from her face, 1.3 metres up, to the camera. Anything of the default layer
      // on it would hide her.
      EXPECT_FALSE(Physics::Linecast(face, eye, kDefaultLayer));
      EXPECT_GT(Distance(face, eye), 1.5f);
      EXPECT_EQ(FindTagged(kMarkerCanvas)->Get<Group>().Alpha(), 0);
      // The next spot has to wait for both: the close-up must be over and he must be alive, or the
      // old catch would be taken for the new one.
      ASSERT_TRUE(Until(6, [] { return !CameraSystem::Instance->IsCloseUp() && !IsDead(); }));
      EXPECT_EQ(FindTagged(kMarkerCanvas)->Get<Group>().Alpha(), 1);
    }
}

TEST_F(HouseMishaps, WhoGetsOutOfTheCourseComesBack) {
  Begin(6);
  for (const Vec3 outside : {Vec3(14, 0.4f, 240), {-25, 0.4f, 171}, {0, -0.3f, -31}, {13, -0.3f, 3}}) {
    Me().SetPosition(outside);
    EXPECT_TRUE(Until(1, IsDead)) << outside.x << " " << outside.z;
    ASSERT_TRUE(Until(4, [] { return !IsDead(); }));
    scene.Run(0.5f);
    // Half a second later he must still be alive, so the place he returns to doesn't count as
    // outside.
    EXPECT_FALSE(IsDead());
  }
}

TEST_F(HouseMishaps, WhoSkipsFromHisCarIntoTheFightGetsOutAndMayDieAtOnce) {
  Begin(9);
  Me().Get<CarMovementState>().IsOnCar = true;
  scene.Run(0.2f);
  // The fight starts while he still counts as driving, so it has to take him out of the car
  // itself.
  static_cast<G3_Manager&>(*CourseHub::Instance).StartCombat();
  Me().Get<Parkour_DeathEvent>().Kill();  // the first toy has only just come
  scene.Run(2.5f);
  EXPECT_FALSE(IsDead());
  EXPECT_FALSE(Me().Get<CarMovementState>().IsOnCar);
  // The fight is played through his eyes, and the view must still be so after his death.
  EXPECT_TRUE(CameraSystem::Instance->LooksThroughEyes());
}

}  // namespace
