#pragma once

#include "engine/maths/Maths.h"
#include "engine/navigation/NavArea.h"
#include "engine/navigation/NavSettings.h"

#include <optional>

struct NavPoint {
  Vec3 at;
  NavArea area;
};

// The ground of the current scene that can be walked on. Without a mesh nothing is found.
class NavMesh {
 public:
  static bool Exists();
  // The nearest point of the mesh, if there is one within this distance.
  static std::optional<NavPoint> Nearest(Vec3 point, float within, NavAreas areas = NavAreas::All());
};

// Gives the scene a mesh, made from the solid colliders that don't move. One a scene, from its builder:
//
//   AddNavigation({.agentRadius = 0.5f});
//
// It is there from the first frame on, in the first Begin as well.
void AddNavigation(const NavSettings& settings = {});
