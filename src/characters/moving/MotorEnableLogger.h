#pragma once

#include "engine/motion/CharacterMotor.h"
#include "ui/DebugLog.h"

// For the search after who switches a motor on or off: says when it happens.
class MotorEnableLogger : public Component {
 public:
  Ref<CharacterMotor> Motor;

 protected:
  void Frame() override {
    const bool enabled = Motor->Enabled();
    if (std::exchange(m_enabled, enabled) != enabled)
      DebugLog::Log(*this, "the motor of '{}' is {} now", Motor->object().Name(), enabled ? "on" : "off");
  }

 private:
  bool m_enabled = true;
};
