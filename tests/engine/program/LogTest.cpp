/*
 * Logs a line while standard error points to /dev/full, where each write fails, and expects no
 * exception.
 */
#include "engine/program/Log.h"

#include <fcntl.h>
#include <gtest/gtest.h>
#include <unistd.h>

namespace {

TEST(Log, IsNeverFatal) {
  // The copy of standard error is what brings it back afterwards.
  const int screen = dup(STDERR_FILENO), full = open("/dev/full", O_WRONLY);
  dup2(full, STDERR_FILENO);
  EXPECT_NO_THROW(Log::Info("nobody can read this"));
  dup2(screen, STDERR_FILENO);
  close(full);
  close(screen);
}

}  // namespace
