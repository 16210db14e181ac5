#pragma once

#include "characters/bots/WaypointNode.h"
#include "characters/moving/CarMovementState.h"
#include "engine/interface/Text.h"

// Whoever touches it drives off: the player, or a bot that can. After a countdown another one stands there, for whoever
// waits on the spot, too. Who flies into it is only put at its place.
class ParkedCar : public Component {
 public:
  Ref<Object> carModel;
  Ref<Text> respawnText;           // the countdown over it
  float m_startSeconds = 0;        // until it drives, and the countdown begins
  Ref<WaypointNode> waypointWait;  // where bots wait until somebody has driven off; may be missing
  Ref<WaypointNode> m_botsDriveTo;  // those who have taken it; none: they follow their way

  bool IsThere() const { return carModel->ActiveSelf(); }

 protected:
  void Wake() override;
  void TriggerEntered(Collider& other) override;

 private:
  Routine Leave(Ref<CarMovementState> driver);
};
