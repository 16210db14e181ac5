/*
 * Loads tiles into a Detour mesh and answers where the nearest ground is and which polygons lead
 * from one spot to another. On construction the polygons are sorted into islands, groups joined by
 * links. Plan uses these to replace a goal on another island before it searches, instead of
 * letting the search run through all that can be reached.
 */
#include "engine/navigation/NavGround.h"

#include "engine/events/PerScene.h"

namespace {

PerScene<std::unique_ptr<NavGround>> g_current;

// The library's own search favours what lies below the point; this one takes what is nearest.
template <class Allowed>
class NearestSpot : public dtPolyQuery {
 public:
  // The search runs right here: queryPolygons calls process with batches of polygons, so all
  // members must be set before the body starts.
  NearestSpot(const dtNavMeshQuery& query, Vec3 point, float within, const dtQueryFilter& filter, Allowed allowed)
      : m_query(query), m_point(point), m_squaredDistance(within * within), m_allowed(allowed) {
    // This is a box, whose corners are further off than the distance allowed; process drops what
    // lies there.
    const Vec3 reach(within);
    query.queryPolygons(&point.x, &reach.x, &filter, this);
  }

  void process(const dtMeshTile*, dtPoly**, dtPolyRef* polygons, int count) override {
    for (int i = 0; i < count; ++i) {
      Vec3 closest;
      bool above;
      if (!m_allowed(polygons[i])) continue;
      if (dtStatusFailed(m_query.closestPointOnPoly(polygons[i], &m_point.x, &closest.x, &above))) continue;
      const float squaredDistance = SquaredLength(closest - m_point);
      // The limit shrinks with each find. From within = 2 it starts at 4; a spot at 1.5 lowers it
      // to 2.25, and one at 1.8 (3.24) is then passed over.
      if (squaredDistance > m_squaredDistance) continue;
      m_squaredDistance = squaredDistance;
      m_found = {polygons[i], closest};
    }
  }

  const NavGround::Spot& Found() const { return m_found; }

 private:
  const dtNavMeshQuery& m_query;
  Vec3 m_point;
  float m_squaredDistance;
  Allowed m_allowed;
  NavGround::Spot m_found;
};

}  // namespace

NavGround* NavGround::Current() { return g_current->get(); }
void NavGround::SetCurrent(std::unique_ptr<NavGround> ground) { *g_current = std::move(ground); }

NavGround::NavGround(NavTiles tiles) : m_tiles(std::move(tiles)) {
  m_mesh->init(&m_tiles.params);
  int polygons = 0;
  for (auto& tile : m_tiles.tiles) {
    // With no flags the mesh doesn't own the data but points into m_tiles, which must stay
    // unchanged for as long as the mesh lives.
    m_mesh->addTile(tile.data(), static_cast<int>(tile.size()), 0, 0, nullptr);
    polygons += reinterpret_cast<const dtMeshHeader*>(tile.data())->polyCount;
  }
  // Enough to look at the whole mesh, so that no way is missed.
  m_query->init(m_mesh.get(), std::clamp(2 * polygons, 64, 65535));
  // Needs all tiles added, since that is what links polygons across their borders.
  FindIslands();
}

void NavGround::FindIslands() {
  const dtNavMesh& mesh = *m_mesh;
  int count = 0;
  std::vector<dtPolyRef> open;
  for (int i = 0; i < mesh.getMaxTiles(); ++i) {
    const int polygonCount = mesh.getTile(i)->header ? mesh.getTile(i)->header->polyCount : 0;
    for (int j = 0; j < polygonCount; ++j) {
      const dtPolyRef first = mesh.getPolyRefBase(mesh.getTile(i)) | static_cast<dtPolyRef>(j);
      // Already numbered means it was reached from an earlier polygon, so a new island starts only
      // at one not seen yet.
      if (!m_islands.emplace(first, count).second) continue;
      for (open = {first}; !open.empty();) {
        const dtMeshTile* tile;
        const dtPoly* polygon;
        mesh.getTileAndPolyByRefUnsafe(open.back(), &tile, &polygon);
        open.pop_back();
        // Links are followed whatever their area. Sharing an island is therefore no promise of a
        // way under a given filter.
        for (unsigned link = polygon->firstLink; link != DT_NULL_LINK; link = tile->links[link].next)
          if (const dtPolyRef next = tile->links[link].ref; next && m_islands.emplace(next, count).second)
            open.push_back(next);
      }
      ++count;
    }
  }
}

NavGround::Spot NavGround::Nearest(Vec3 point, float within, const dtQueryFilter& filter) const {
  return NearestSpot(*m_query, point, within, filter, [](dtPolyRef) { return true; }).Found();
}

NavArea NavGround::AreaOf(const Spot& spot) const {
  NavArea area;
  m_mesh->getPolyArea(spot.polygon, &area.index);
  return area;
}

// Both spots must have been found, as at() throws for a polygon it doesn't know. `to` is changed
// when the way ends elsewhere.
std::span<const dtPolyRef> NavGround::Plan(const Spot& from, Spot& to, const dtQueryFilter& filter) const {
  const Vec3 wanted = to.at;
  const int island = m_islands.at(from.polygon);
  if (m_islands.at(to.polygon) != island) {
    const auto reachable = [=, this](dtPolyRef polygon) { return m_islands.at(polygon) == island; };
    to = {};
    // Looks 4, 16, 64 and so on around the goal. It ends because the start's own polygon is on the
    // island, provided that the filter allows it.
    for (float within = 4; !to; within *= 4) to = NearestSpot(*m_query, wanted, within, filter, reachable).Found();
  }

  // Shared by all calls: the span returned holds only until the next Plan, and two threads must
  // not plan at once.
  static std::vector<dtPolyRef> way(1024);
  int count = 0;
  m_query->findPath(from.polygon, to.polygon, &from.at.x, &to.at.x, &filter, way.data(), &count,
                    static_cast<int>(way.size()));
  const std::span<const dtPolyRef> found(way.data(), static_cast<std::size_t>(count));
  // findPath then leads to the polygon nearest the goal that it came to. A way too long for the
  // buffer ends up here as well.
  if (!found.empty() && found.back() != to.polygon) {
    to.polygon = found.back();  // the filter leaves no way
    m_query->closestPointOnPoly(to.polygon, &wanted.x, &to.at.x, nullptr);
  }
  return found;
}

dtQueryFilter ToFilter(const NavFilter& filter) {
  dtQueryFilter result;
  // A polygon is allowed when one of its flags is among these bits.
  result.setIncludeFlags(static_cast<uint16_t>(filter.areas.bits));
  for (int i = 0; i < NavArea::kCount; ++i) result.setAreaCost(i, filter.costs[static_cast<std::size_t>(i)]);
  return result;
}
