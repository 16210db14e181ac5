#pragma once

#include "engine/objects/Component.h"

// Walks its object over the mesh to where it is sent, around the others. Off the mesh, or disabled, its object is
// free to be placed, and every call does nothing; enabled again, it goes on from the mesh at the new place.
class NavAgent : public Component {
 public:
  float m_speed = 3.5f;
  float m_acceleration = 8;
  float m_stoppingDistance = 0;  // arrived this far from the destination
  float m_radius = 0.4f;         // how far the others keep away
  bool m_turns = true;           // to where it walks; standing, it never turns
  float m_turnSpeed = 360;       // degrees a second

  // To the mesh point nearest to this one, however far that is; where there is no way, as near as it gets. The path
  // is planned before the call returns. Setting it every frame is cheap. False when there is no mesh to go by.
  bool SetDestination(Vec3 point);
  void ClearPath();  // and stand still
  void Stop() { m_stopped = true; }  // keeps the destination
  void GoOn() { m_stopped = false; }
  bool Stopped() const { return m_stopped; }
  // Puts it down at the nearest mesh point, without a path. False, and nothing happens, when that is too far.
  bool Place(Vec3 point);

  bool OnMesh() const;
  bool HasPath() const;
  float RemainingDistance() const;  // along the path; infinite without one
  bool Arrived() const { return RemainingDistance() <= m_stoppingDistance; }
  Vec3 Velocity() const;

 private:
  bool m_stopped = false;
};
