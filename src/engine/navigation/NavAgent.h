#pragma once

#include "engine/navigation/NavWalk.h"
#include "engine/objects/Component.h"
#include "engine/physics/MovesAsOne.h"

// Walks its object over the mesh to where it is sent, around the others. Disabled, its object is free to be placed;
// enabled again, it goes on from the mesh at the new place. Thrown off the mesh, or up, it first comes back by the
// straight way. While it is disabled or off the mesh it has no path, and its calls do nothing.
class NavAgent : public Component, public MovesAsOne {
 public:
  float m_speed = 3.5f;
  float m_acceleration = 8;
  float m_stoppingDistance = 0;  // near enough to have arrived
  bool m_brakes = true;          // off, for hunters: at full speed until it is there. Else who runs away stays ahead
  float m_radius = 0.4f;         // the room that the others leave it
  bool m_turns = true;           // to where it walks; standing, it leaves its rotation alone
  float m_turnSpeed = 360;       // degrees a second

  // To the mesh point nearest to this one; where there is no way, as near as it gets. The path is planned before the
  // call returns. Setting it every frame is cheap. False, and nothing changes, when no mesh is near the point.
  bool SetDestination(Vec3 point);
  void ClearPath();                        // and stand still
  void Stop() { m_stopped = FindMesh(); }  // keeps the path
  void GoOn() { m_stopped = false; }
  bool Stopped() const { return m_stopped; }
  // Puts it on the mesh near this point at once, without a path. False, and nothing changes, when none is near.
  bool Place(Vec3 point);

  bool OnMesh() const { return m_walk.OnMesh(); }
  bool HasPath() const { return m_walk.HasGoal(); }
  float RemainingDistance() const { return m_walk.Remaining(); }  // along the path; infinite without one
  bool Arrived() const { return RemainingDistance() <= m_stoppingDistance; }
  Vec3 Velocity() const { return m_velocity; }

 protected:
  void TurnedOn() override;
  void TurnedOff() override;

 private:
  friend class NavCrowd;
  bool FindMesh();
  void ComeBack();
  bool HasToGo() const { return !m_stopped && HasPath() && !Arrived(); }
  bool Stands() const { return !HasToGo() && m_velocity == kZero; }
  bool IsHeld() const { return HasToGo() && Length(m_velocity) < m_speed / 3; }
  void Choose();
  bool LosesPatience();
  void Walk(Vec3 push);
  void PutObject();

  NavWalk m_walk;
  Vec3 m_velocity{0};
  Vec3 m_wanted{0};     // the velocity that it chose in this frame
  Vec3 m_put{0};        // where it left its object
  float m_blocked = 0;  // seconds
  bool m_squeezes = false;
  bool m_stopped = false;
};
