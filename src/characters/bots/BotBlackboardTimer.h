#pragma once

// A countdown that its owner keeps going.
struct BotBlackboardTimer {
  bool IsRunning = false;
  float Remaining = 0;  // seconds

  void StartCountdown(float seconds) {
    IsRunning = true;
    Remaining = seconds;
  }
  void Tick(float dt) {
    if (IsRunning) IsRunning = (Remaining -= dt) >= 0;
  }
};
