#pragma once

#include "engine/events/Event.h"

// A state that tells when it begins (true) and when it is over (false).
class IStateChangeSource {
 public:
  virtual ~IStateChangeSource() = default;
  virtual Event<bool>& OnStateChanged() = 0;
};
