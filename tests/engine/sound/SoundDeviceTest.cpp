/*
 * Opens a sound device on a driver without output and claims voices until none is left, to check
 * who gets one when they are scarce. Start hands out a voice number, or -1 when there is none to
 * give.
 */
#include "engine/sound/SoundDevice.h"

#include <chrono>
#include <gtest/gtest.h>
#include <thread>

namespace {

TEST(SoundDevice, LendsItsVoicesAndTakesThemBack) {
  setenv("ALSOFT_DRIVERS", "null", 1);  // a device that plays into the void
  const auto device = SoundDevice::Open();
  ASSERT_TRUE(device);
  const auto start = [&device](float volume = 0.5f, bool loop = true) {
    return device->Start("wind", 0.5, {.volume = volume, .loop = loop, .direction = {0, 0, 1}});
  };

  EXPECT_EQ(start(), -1) << "the clip is still being made";
  int first = -1;
  // Tries for about 5 s at most, 1000 times 5 ms.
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
  // Quieter than the other loops at 0.5, so it is the first to make way.
  const int second = start(0.3f);
  EXPECT_GE(second, 0);
  EXPECT_FALSE(device->Adjust(first, {})) << "it is another's now";
  EXPECT_EQ(start(), -1);

  // Wind everywhere must not keep a coin silent.
  EXPECT_GE(start(0.2f, false), 0);
  EXPECT_FALSE(device->Adjust(second, {})) << "the quietest has made way";
  EXPECT_GE(start(1.1f), 0) << "and so does one for a much louder loop";
}

}  // namespace
