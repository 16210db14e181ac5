#pragma once

#include "characters/bots/BotFollowWaypointsState.h"
#include "characters/bots/CheckStuckComponent.h"
#include "engine/effects/Outline.h"
#include "gameplay/bots/Kestrin_BotAIBase.h"

// A place on the way of cellmates. Each place for a part of the day has a way out, which ends in the corridor before
// their cell: from there all other places begin.
class Dig_WaypointAI : public WaypointNode {
 public:
  bool dig = false;                        // here they dig
  bool crouch = false;                     // on from here they do
  Ref<Dig_WaypointAI> nextWaypointsBuy;    // where they go first, once in each visit; may be missing
  Ref<Dig_WaypointAI> nextWaypointsGoOut;  // the way out; none: it ends here
  bool detourTaken = false;

  void Reset() { detourTaken = false; }
};

// Walks where the part of the day wants it, and digs there where others do.
class Dig_FollowWaypointsAI : public BotFollowWaypointsState {
 public:
  Ref<Transform> eye;
  Ref<Dig_WaypointAI> pointMorning, pointLunch, pointAfternoon, pointNight;
  Ref<Dig_WaypointAI> m_start;  // what it sees first where it is put back

  void GoMorning() { GoTo(pointMorning); }
  void GoLunch() { GoTo(pointLunch); }
  void GoAfternoon() { GoTo(pointAfternoon); }
  void GoNight() { GoTo(pointNight); }
  void StartAnew();  // from its cell, and on to where it should be

  void OnTick(float dt) override;
  void AdvanceWaypoint() override;

 private:
  void GoTo(const Ref<Dig_WaypointAI>& point);
  void GoOn(Dig_WaypointAI& here);
  void Crouch(bool crouches);
  Routine DigAround();
  void Digging();

  Ref<Dig_WaypointAI> pendingPoint, m_dayPoint;
  bool crouching = false;
  bool settled = true;  // off: it is on a way out
  RoutineHandle m_digs;
};

// A cellmate: by day he strolls and eats, then he digs along. He shows through the fog.
class Dig_BotAI : public Kestrin_BotAIBase {
 public:
  Ref<Outline> outlinable;
  Ref<Dig_FollowWaypointsAI> followWaypoints;
  Ref<Object> modelShovel;

  void Setup() override;
  void ResetBot() override;

 protected:
  void Frame() override;
  void OnBotDeath() override { ResetBot(); }

 private:
  void Equip(bool digs);

  CheckStuckComponent m_stuck;  // who has fallen into the shaft doesn't get out by himself
};
