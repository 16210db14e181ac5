#pragma once

#include "characters/Visitors.h"
#include "characters/checkpoints/CheckpointManager.h"
#include "engine/sound/SoundClip.h"
#include "gameplay/rides/Seat.h"

class BasePopup;
class Particles;

// Takes whoever steps into its station, and comes back for the next one soon after. Who leaves on the way, dead or
// alive, leaves it empty: then it is back at once.
class Escape_Ride : public Seat {
 public:
  Ref<CheckpointManager> m_checkPointManager;
  Ref<Visitors> m_station;
  Ref<Transform> m_vehicle;
  std::vector<Vec3> m_way;  // through the world, from where it stands
  float m_seconds = 7;
  SoundClip m_sound = "ghost-train";

 protected:
  void Wake() override;
  virtual TweenHandle Go();
  void SetHeard(bool heard) const;
  virtual void Arrive() = 0;  // he is on his own feet again
  bool HasArrived() const { return m_arrived; }

 private:
  Routine Run(Ref<Object> who);
  void PutBack();

  Vec3 m_startPosition{0};
  Quat m_startRotation = kNoRotation;
  bool m_arrived = false;
  RoutineHandle m_run;
};

// Tips over, and falls down to a later checkpoint.
class Escape_Elevator : public Escape_Ride {
 public:
  Ref<Transform> _elevator;  // tips over, on what falls
  int m_checkpoint = 9;
  Ref<Particles> Effect;  // while it is fast; may be missing
  SoundClip m_tipsSound = "lift-falls";

 protected:
  void Wake() override;
  TweenHandle Go() override;
  void Arrive() override;
};

// Ends in front of a harder part of the course, and offers to skip it.
class Escape_CarryRide : public Escape_Ride {
 public:
  Ref<BasePopup> m_offer;

 protected:
  void Arrive() override;
};

// The last one: over all that he has come through.
class Escape_WinRide : public Escape_Ride {
 public:
  Ref<BasePopup> m_winPopup;
  Ref<Object> m_trophy;  // is there from the flight on

 protected:
  void Wake() override;
  void Arrive() override;
};
