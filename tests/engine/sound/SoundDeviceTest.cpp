#include "engine/sound/SoundDevice.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

namespace {

TEST(SoundDevice, LendsItsVoicesAndTakesThemBack) {
  setenv("ALSOFT_DRIVERS", "null", 1);  // a device that plays into the void
  const auto device = SoundDevice::Open();
  ASSERT_TRUE(device);
  const auto start = [&device] { return device->Start("wind", 0.5, {.loop = true}); };

  EXPECT_EQ(start(), -1) << "the clip is still being made";
  int first = -1;
  for (int i = 0; i < 1000 && first < 0; ++i) {
    std::this_thread::sleep_for(std::chrono::milliseconds(5));
    device->BeginFrame();
    first = start();
    device->EndFrame();
  }
  ASSERT_GE(first, 0);

  int lent = 1;
  while (lent < 1000 && start() >= 0) ++lent;
  EXPECT_GT(lent, 20);
  EXPECT_LT(lent, 1000);
  device->Stop(first);
  EXPECT_EQ(start(), first);
  EXPECT_EQ(start(), -1);
}

}  // namespace
