#pragma once

#include "characters/Visitors.h"
#include "characters/bots/WaypointNode.h"
#include "gameplay/doors/DoorOpeners.h"

// Takes characters from one place to another, and comes back as soon as it is empty there. Its switch calls it; then it
// waits for the player. A ferry leaves a second later, and comes back for him whatever bots do on it; once he has used
// it, bots that step on send it, too.
class Lift : public Component, public ISwitchTarget {
 public:
  Vec3 m_way{0, 6, 0};
  float moveDuration = 10;
  bool m_isFerry = false;
  float m_backAfter = 1;                 // seconds for which it was empty
  Ref<Visitors> m_inside;                // who is in it
  Ref<Door> m_door;                      // its own; may be missing
  Ref<Object> limit, limitThere;         // bar its two places while it is away; may be missing
  Ref<Switch> switcher;                  // may be missing
  Ref<WaypointNode> waypointWaitOn;      // for bots who get in, and
  Ref<WaypointNode> waypointWaitBefore;  // who get out; may be missing
  SoundClip m_sound = "lift", m_arrivedSound = "lift-arrives";

  void Activate() override;

 protected:
  void Wake() override;

 private:
  Routine Run();
  Routine Open(bool open);
  Routine LetOut();
  Routine Travel(Vec3 way);
  void PlaySound(SoundClip clip) const;
  void BotCame(Collider& who);
  void TakeBotsAlong();
  bool IsLeft() const { return m_isFerry ? !HasPlayer() : m_inside->Inside().empty(); }
  bool HasPlayer() const;

  RoutineHandle m_run;
  bool m_hasRun = false;
};
