/*
 * Checks the popups that stop the game, and the comparison of versions. The watch shows the
 * network popup once loading is complete and the network is gone; both it and the update popup
 * pause the game. Steps of 0.7 seconds let a popup come or go fully, while 0.3 catches it on its
 * way out.
 */
#include "TestScene.h"
#include "core/Utils_UIController.h"
#include "core/start/InitGame.h"
#include "engine/program/Device.h"

namespace {

TEST(SystemPopups, StopTheGameWhileThereIsNoNetwork) {
  TestScene scene;
  auto& watch = Add<Utils_UIController>("watch");
  NoInternetPopup& popup = *watch.noInternetPopup;
  Device::PretendOnline(false);
  scene.Run(1);
  EXPECT_FALSE(popup.isShow) << "while the game loads";
  InitGame::LoadCompleted = true;
  // Done twice, because a popup that has been closed must work again.
  for (int time : {1, 2}) {
    Device::PretendOnline(false);
    scene.Run(0.7f);
    EXPECT_TRUE(popup.isShow && Time::Paused()) << time;
    Device::PretendOnline(true);
    scene.Run(0.3f);
    Device::PretendOnline(false);  // a flicker: it comes back before it has gone
    scene.Run(0.7f);
    EXPECT_TRUE(popup.isShow && popup.object().Active() && Time::Paused()) << time;
    Device::PretendOnline(true);
    scene.Run(0.7f);
    EXPECT_FALSE(popup.object().Active() || Time::Paused()) << time;
  }

  // Two reasons to pause overlap. Releasing one leaves the other in force, and the update popup
  // keeps the game paused even after Hide.
  PauseReason consent;
  consent.Hold();
  watch.forceUpdatePopup->Show();
  consent.Release();
  watch.forceUpdatePopup->Hide();
  scene.Run(1);
  EXPECT_TRUE(Time::Paused()) << "nobody else's end of a pause ends this one";
  watch.object().Destroy();
  InitGame::LoadCompleted = false;
}

// Parts are compared as numbers, so 1.10 is newer than 1.9, and a missing part counts as 0. A part
// that isn't a number makes the answer false, even for 1.x against 2.
TEST(SystemPopups, CompareVersionsNumberByNumber) {
  const struct {
    const char *installed, *wanted;
    bool older;
  } cases[] = {{"1.10", "1.9", false}, {"1.9", "1.10", true}, {"1.0", "1", false}, {"1.2", "1.2.3", true},
               {"2", "1.9.9", false},  {"1.x", "2", false},   {"1", "soon", false}};
  for (const auto& one : cases) EXPECT_EQ(Utils_UIController::IsOlder(one.installed, one.wanted), one.older);
}

}  // namespace
