#pragma once

#include "engine/events/PerScene.h"
#include "engine/physics/BoxCollider.h"

// Where the player counts as being on the bridge, alive or dead; all such zones are one. It reaches down to the paint:
// a fall doesn't lead off the bridge.
class Bridge_PresenceZone : public Component {
 protected:
  void Frame() override;
  void TurnedOff() override { SetInside(false); }

 private:
  void SetInside(bool inside);

  static inline PerScene<int> s_count;  // of the zones that he is in
  static inline PerScene<bool> s_hasSwitchedOn;
  bool m_isInside = false;
};
