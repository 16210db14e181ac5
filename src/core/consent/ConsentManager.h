#pragma once

#include "engine/objects/Component.h"
#include "engine/time/Time.h"

// Asks the player for his consent to advertisements, where that is needed. The game stands still while it asks.
class ConsentManager : public Component {
 public:
  static inline bool Initialized = false;  // asked and answered, or there was nothing to ask
  static inline bool RequireCmp = false;   // the settings have to offer the privacy options
  static inline bool Pause = false;        // the form is about to show, or none is needed

 protected:
  void Begin() override;

 private:
  Routine StandStill();

  bool validated = false;
  PauseReason m_pause;
};
