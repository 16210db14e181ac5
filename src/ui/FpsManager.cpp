/*
 * Applies the frame limit once and refreshes the counter every second.
 */
#include "ui/FpsManager.h"

#include "engine/program/Program.h"
#include "engine/time/Time.h"

void FpsManager::Begin() {
  if (showFPS && fpsCounter) {
    fpsCounter->object().SetActive(true);
    Start(ShowFps());
  }
  if (limitFPS) Program::SetFrameRate(targetFPS);
}

Routine FpsManager::ShowFps() {
  while (true) {
    // Taken from a single frame, not an average: 0.02 seconds give 50.
    currentFps = ToInt(1 / Time::RealDelta());
    if (fpsCounter) fpsCounter->Format("FPS: {}", currentFps);
    co_await Seconds(1);
  }
}
