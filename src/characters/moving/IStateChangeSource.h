#pragma once

#include "engine/events/Event.h"

// A state that tells when it begins (true) and when it is over (false).
class IStateChangeSource {
 public:
  virtual ~IStateChangeSource() = default;
  Event<bool>& OnStateChanged() { return m_onStateChanged; }

 protected:
  Event<bool> m_onStateChanged;
};
