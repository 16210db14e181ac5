#pragma once

#include "characters/Character.h"
#include "engine/cameras/CameraRig.h"
#include "engine/data/NameId.h"
#include "engine/events/Event.h"

// Takes a character out of his own control, carries him, and lets go: ropes, trains, lifts that fall, an arm. Whoever
// dies or is brought to a checkpoint on the way is out of it. Triggers notice him all the same: no checkpoint, guard or
// trap belongs beside a ride.
//
//   seat.Take(character);  // he is where the seat is, wherever that moves
//   ...
//   seat.LetGo();
class Seat : public Component {
 public:
  Ref<Transform> m_place;          // where his feet are; none: here
  NameId m_pose = "hanging";       // the flag of his animator
  Ref<CameraRig> m_camera;         // shows the ride; may be missing
  Event<Object&> OnTaken, OnLeft;  // however it ended

  bool Take(Object& who);  // false: there is somebody already, or he is dead
  void LetGo();
  Object* Rider() const { return m_rider.Get(); }

 protected:
  void LateFrame() override;
  void TurnedOff() override { LetGo(); }

 private:
  void Carry(Object& who) const;

  Ref<Object> m_rider;
  bool m_diedOfFalls = false, m_diedStuck = false;  // as it was before: on a ride neither counts
};
