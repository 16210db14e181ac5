#pragma once

#include "characters/bots/WaypointNode.h"
#include "engine/events/Event.h"
#include "engine/sound/SoundClip.h"
#include "engine/time/Ease.h"
#include "gameplay/doors/ISwitchTarget.h"

// Leaves that turn or slide. Open, it frees the waypoint at which bots wait. What opens it is another component: a
// hand, a key, a switch (see DoorOpeners.h), a story.
class Door : public Component, public ISwitchTarget {
 public:
  struct Leaf {
    Ref<Transform> part;
    Vec3 turn{0};   // how far until it is open: Euler angles from where it hangs,
    Vec3 slide{0};  // and a way in its parent's space
  };

  std::vector<Leaf> leaves;
  bool isOpened = false;
  float m_seconds = 0.5f;
  Ease m_ease = Ease::Linear;
  SoundClip m_openSound = "door-opens", m_shutSound = "door-shuts";
  Ref<WaypointNode> waypointWait;  // may be missing
  Event<> OnOpened, OnClosed;      // as it begins to

  void OpenDoor() { Open(m_openSound); }
  void StandOpen() { Open({}); }  // silently: it was opened long ago
  void CloseDoor();
  void Activate() override { OpenDoor(); }

 protected:
  void Wake() override;

 private:
  struct Shut {
    Vec3 at;
    Quat rotation;
  };
  void Open(SoundClip sound);
  void Move(SoundClip sound);

  std::vector<Shut> m_shut;
};
