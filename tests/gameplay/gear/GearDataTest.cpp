/*
 * Starts a mode again and again to see which gears are still unlocked, and so tests what is
 * written to the save and read from it. StartMode makes a new manager that has to get its
 * knowledge from GamePrefs, and Unlocked lists the result as text. The last tests put their own
 * save text there first, including one that breaks off.
 */
#include "TestScene.h"
#include "core/saves/GamePrefs.h"
#include "gameplay/creatures/PlinthBrainrot_DataController.h"
#include "gameplay/gear/GearDataManager.h"

namespace {

const Asset<GearDataManager_SO> kGears("gears_obby_course");

// Follows the order of the entries, not of unlocking: speed-coil is unlocked first below, but
// gravity-coil is listed first.
std::string Unlocked() {
  std::string all;
  for (const GearEntry& entry : GearDataManager::GetEntries())
    if (entry.IsUnlocked) all += entry.Data->id + " ";
  return all;
}

// As a game with creatures does each time it starts.
void StartMode() {
  Ref<GearDataManager> data;
  {
    const Building building;
    data = Add<GearDataManager>("data");
    data->gearDataManager = kGears;
    Add<PlinthBrainrot_DataController>("creatures").m_gearDataController = data;
  }
  data->Reload();  // by the shop
}

TEST(GearSaves, KeepWhatWasUnlocked) {
  TestScene scene;
  StartMode();
  EXPECT_EQ(Unlocked(), "");
  GearDataManager::Unlock("speed-coil");
  StartMode();
  GearDataManager::Unlock("gravity-coil");
  // An unknown id must neither fail nor disturb the others.
  GearDataManager::Unlock("no such gear");
  GearDataManager::Save();
  StartMode();
  EXPECT_EQ(Unlocked(), "gravity-coil speed-coil ");

  GamePrefs::CurrentMinigame = 17;  // another game has its own
  StartMode();
  EXPECT_EQ(Unlocked(), "");
  // The number is shared by the whole program, so it is put back for the tests that follow.
  GamePrefs::CurrentMinigame = 0;
}

TEST(GearSaves, ReadWhatIsThere) {
  TestScene scene;
  // Only 1 counts as unlocked; 0 and 2 don't. An id that no entry has is passed over, and the one
  // after it is still read.
  const struct {
    const char *stored, *unlocked;
  } cases[] = {
      {R"({"vs":6,"gears":[{"id":"slap-hand","unlock":1},{"id":"speed-coil","unlock":0}]})", "slap-hand "},
      {R"({"vs":6,"gears":[{"id":"slap-hand","unlock":2}]})", ""},
      {R"({"vs":6,"gears":[]})", ""},
      {R"({"vs":6,"gears":[{"id":"gone","unlock":1},{"id":"sky-carpet","unlock":1}]})", "sky-carpet "},
  };
  for (const auto& one : cases) {
    GamePrefs::SetGearSaveJson(one.stored);
    StartMode();
    EXPECT_EQ(Unlocked(), one.unlocked) << one.stored;
    // Nothing calls Save here, yet the new gear is there after the next start, together with the
    // old ones.
    GearDataManager::Unlock("gravity-coil");
    StartMode();
    EXPECT_EQ(Unlocked(), "gravity-coil " + std::string(one.unlocked)) << one.stored;
  }
  EXPECT_NE(GamePrefs::GetGearSaveJson().find("gone"), std::string::npos) << "a gear may come back";
}

TEST(GearSaves, PutAsideWhatCannotBeRead) {
  TestScene scene;
  // Ends in the middle of an id, so it is no complete JSON.
  const std::string torn = R"({"vs":6,"gears":[{"id":"slap-ha)";
  GamePrefs::SetGearSaveJson(torn);
  // Counts the errors of this one start and announces them to the scene. Those logged by a later
  // start are not covered.
  const int errors = Log::ErrorCount();
  StartMode();
  scene.ExpectErrors(Log::ErrorCount() - errors);
  EXPECT_EQ(GamePrefs::GetDamagedGearSaveJson(), torn);
  GearDataManager::Unlock("slap-hand");
  StartMode();
  EXPECT_EQ(Unlocked(), "slap-hand ");
  // The second start reads a good save and must leave alone what was put aside.
  EXPECT_EQ(GamePrefs::GetDamagedGearSaveJson(), torn);
}

}  // namespace
