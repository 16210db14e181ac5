#pragma once

#include "engine/maths/Maths.h"

class AudioSource;

// The player's end of the sound: the device, and the place that the player hears from.
class Sound {
 public:
  // For a program with somebody to hear it. Without a device it says so once, and the game goes on in silence.
  static void TurnOn();
  static void TurnOff();

  static void SetListener(Vec3 position, Quat rotation);

 private:
  friend class AudioSource;
  static void Join(AudioSource& source);
  static void Advance();
  static const bool s_joined;
};
