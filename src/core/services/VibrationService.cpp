/*
 * Provides a vibration service that ignores each request, so callers need no check.
 */
#include "core/services/VibrationService.h"

namespace {

class NoVibration : public VibrationService {
 public:
  void Vibrate(int64_t) override {}
};

}  // namespace

std::unique_ptr<VibrationService> VibrationService::Own() { return std::make_unique<NoVibration>(); }
