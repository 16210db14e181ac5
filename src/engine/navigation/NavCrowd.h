#pragma once

#include "engine/maths/Maths.h"

class NavAgent;

// All agents that are switched on. Moves them once a frame, around each other.
class NavCrowd {
 public:
  static void Join(NavAgent& agent);
  static void Leave(NavAgent& agent);

  static void Advance();
  static void LoseMesh();  // with its scene

 private:
  static void FindNeighbours(const NavAgent& agent);
  static bool IsTaken(const NavAgent& agent);
  static void Avoid(NavAgent& agent);
  static Vec3 PushOn(const NavAgent& agent);
};
