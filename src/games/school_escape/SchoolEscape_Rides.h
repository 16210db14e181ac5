#pragma once

#include "characters/Visitors.h"
#include "characters/bots/BotFollowWaypointsState.h"
#include "characters/moving/CarMovementState.h"
#include "gameplay/doors/ISwitchTarget.h"
#include "gameplay/using/InteractObj.h"

// Once switched on, it goes up and down for ever.
class SchoolEscape_Elevator : public Component, public ISwitchTarget {
 public:
  Ref<Transform> startPoint, endPoint;
  float moveSpeed = 3;
  float waitTime = 3;                 // at each end
  Ref<WaypointNode> m_boardWaypoint;  // free while it is below, and
  Ref<WaypointNode> targetWaypoint;   // while it is above; may be missing

  void Activate() override;
  bool IsOn() const { return m_shuttle.Running(); }

 protected:
  void Begin() override { transform().SetPosition(startPoint->Position()); }

 private:
  Routine Shuttle();
  RoutineHandle m_shuttle;
};

// A fan that stands still until it is switched on.
class SchoolEscape_BigFan : public Component, public ISwitchTarget {
 public:
  std::vector<Ref<Object>> fanColliders;  // the winds
  Ref<Object> m_still;                    // as it looks before
  Ref<WaypointNode> m_waypoint;           // bots wait for it; may be missing

  void Activate() override;
  bool IsOn() const { return !m_still->ActiveSelf(); }
};

// Its drink makes him faster, once and for good.
class SchoolEscape_VendingMachine : public InteractObj {
 public:
  Ref<Object> player;
  float speedMultiplier = 2;

  void Interact() override;
  bool IsEmpty() const { return !_triggerBox->object().ActiveSelf(); }

 private:
  Routine Drink();
};

// Cars are faster here.
class SchoolEscape_SpeedZone : public Visitors {
 public:
  SchoolEscape_SpeedZone() { m_tags = {kPlayerTag, kBotTag}; }
  float speedMultiplier = 2;

 protected:
  void Came(Collider& who) override;
  void Went(Collider& who) override;

 private:
  std::vector<std::pair<Ref<CarMovementState>, float>> m_added;  // to whom, and how much
};

// Puts a bot and its car back to the start of their race.
class SchoolEscape_CarBotReset : public Component {
 public:
  Ref<CarMovementState> m_driver, m_player;
  Ref<BotFollowWaypointsState> carBotAI;
  Ref<WaypointNode> waypointWait;  // opens as soon as the player drives off

  void ResetBot();

 protected:
  void Begin() override;

 private:
  Vec3 m_start{0};
};

// What bumps into the one throws the other away from it.
class SchoolEscape_KnockbackReceiver : public Component {
 public:
  float force = 12;  // metres a second

  void Knock(Vec3 from) const;
};
class SchoolEscape_KnockbackSource : public Component {
 protected:
  void TriggerEntered(Collider& other) override;
};
