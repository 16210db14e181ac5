#pragma once

#include "characters/Slappable.h"
#include "core/Vibration.h"

// The player feels it when his character is slapped.
class SlapVibration : public Component {
 protected:
  void Wake() override {
    Get<Slappable>().OnAttemptSlapped.Add(*this, [](Vec3) { Vibration::Vibrate(50); });
  }
};
