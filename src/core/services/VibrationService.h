#pragma once

#include "core/services/Service.h"

#include <cstdint>

// Shakes the device. A desktop has nothing to shake.
class VibrationService : public Service<VibrationService> {
 public:
  static std::unique_ptr<VibrationService> Own();
  virtual void Vibrate(int64_t milliseconds) = 0;
};
