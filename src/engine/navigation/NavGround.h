#pragma once

#include "engine/navigation/NavBuilder.h"

#include <DetourNavMeshQuery.h>
#include <memory>
#include <span>
#include <unordered_map>

// A mesh in memory, ready to be asked. NavMesh, NavPath and NavAgent ask the one of the current scene.
class NavGround {
 public:
  explicit NavGround(NavTiles tiles);

  static NavGround* Current();
  static void SetCurrent(std::unique_ptr<NavGround> ground);  // until the scene is gone

  struct Spot {
    dtPolyRef polygon = 0;  // none: nothing was found
    Vec3 at{0};
    explicit operator bool() const { return polygon != 0; }
  };
  Spot Nearest(Vec3 point, float within, const dtQueryFilter& filter) const;
  NavArea AreaOf(const Spot& spot) const;

  // The way from polygon to polygon. A goal that can't be reached becomes the nearest spot that can.
  std::span<const dtPolyRef> Plan(const Spot& from, Spot& to, const dtQueryFilter& filter) const;

  dtNavMeshQuery& Query() const { return *m_query; }

 private:
  void FindIslands();

  NavTiles m_tiles;  // the mesh lies in these
  std::unique_ptr<dtNavMesh> m_mesh = std::make_unique<dtNavMesh>();
  std::unique_ptr<dtNavMeshQuery> m_query = std::make_unique<dtNavMeshQuery>();
  std::unordered_map<dtPolyRef, int> m_islands;  // of each polygon: from one to another there is no way
};

dtQueryFilter ToFilter(const NavFilter& filter);
