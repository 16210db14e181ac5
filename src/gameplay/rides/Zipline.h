#pragma once

#include "gameplay/doors/DoorOpeners.h"
#include "gameplay/rides/Seat.h"

// A handle on a rope. Its switch hangs the player on, and it carries him to the rope's end; then it comes back.
class Zipline : public Seat, public ISwitchTarget {
 public:
  float duration = 4;
  Ref<Switch> switchObj;  // works again once the handle is back; may be missing
  Ref<Transform> destination;
  Ref<Object> player;
  SoundClip m_sound = "rope-rides";

  void Activate() override;  // on the way, it starts anew from there

 protected:
  void Wake() override;

 private:
  void ComeBack();
  void EnableSwitch() const;
  void SetHeard(bool heard) const;

  Vec3 m_start{0};
  TweenHandle m_ride;
};
