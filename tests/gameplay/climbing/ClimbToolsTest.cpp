/*
 * Checks two small helpers: one that remembers the poses of a machine and its parts and puts them
 * back, and one that lets an animation clip play a sound by name.
 */
#include "TestScene.h"
#include "core/sound/AudioManager.h"
#include "engine/animation/ClipEvents.h"
#include "gameplay/AudioRelay.h"
#include "gameplay/machines/PoseSaver.h"

namespace {

TEST(PoseSaver, PutsBackAllThatHasMoved) {
  TestScene scene;
  auto& saver = Add<PoseSaver>("Machine", {.at = {1, 2, 3}});
  const Inside inside(saver);
  Object &arm = AddObject("Arm", {.at = {0, 1, 0}, .turn = {0, 40, 0}}),
         &hidden = AddObject("Hidden", {.at = {5, 0, 0}});
  // Switched off before saving, so this also checks that parts nobody sees are remembered.
  hidden.SetActive(false);
  saver.Save();
  for (Transform* part : {&saver.transform(), &arm.transform(), &hidden.transform()})
    part->Place(part->Position() + kUp, Yaw(70));
  saver.Restore();
  EXPECT_EQ(saver.Position(), Vec3(1, 2, 3));
  EXPECT_NEAR(arm.transform().LocalEulerAngles().y, 40, 0.01f);
  EXPECT_LT(Distance(hidden.transform().LocalPosition(), {5, 0, 0}), 0.001f);
}

TEST(AudioRelay, PlaysWhatAClipAsksFor) {
  TestScene scene;
  auto& audio = Add<AudioManager>("Audio", {});
  auto& relay = Add<AudioRelay>("Bell");
  relay.m_clip = "noon-bell";
  const auto calls = ClipEvents::Named("PlayAudio");
  // Exactly one handler may go by this name; with none, front() below would be undefined.
  ASSERT_EQ(calls.size(), 1u);
  calls.front()(relay.object());
  EXPECT_TRUE(audio.soundSources.front()->Playing());
}

}  // namespace
