/*
 * Checks that sound and camera settings are stored when set, and read back by the first settings
 * object of a later scene.
 */
#include "TestScene.h"
#include "core/GlobalGameSettings.h"
#include "core/saves/GamePrefs.h"

namespace {

TEST(GlobalGameSettings, AreKeptAndTakenUpByTheNextScene) {
  TestScene scene;
  Object& first = Add<GlobalGameSettings>("settings").object();
  GlobalGameSettings::SetSoundEnabled(false);
  GlobalGameSettings::SetCameraSensitivity(0.05f);
  // Written past the setter, so the stored value remains false and can be told from this one.
  GlobalGameSettings::SoundEnabled = true;  // as when the program starts anew
  EXPECT_FALSE(Add<GlobalGameSettings>("second").Running()) << "the first one stays";
  EXPECT_TRUE(GlobalGameSettings::SoundEnabled);

  first.Destroy();
  scene.Frames();
  Add<GlobalGameSettings>("next scene's");
  EXPECT_FALSE(GlobalGameSettings::SoundEnabled);
  EXPECT_EQ(GlobalGameSettings::CameraSensitivity, 0.05f);
  // Turns the stored setting on again for whatever runs next.
  GlobalGameSettings::SetSoundEnabled(true);
}

}  // namespace
