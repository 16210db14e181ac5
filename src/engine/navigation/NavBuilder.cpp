/*
 * Turns the triangles of a NavGeometry into Detour tile data, one square of the ground plan at a
 * time. TileBuilder first fixes the cell sizes, the origin and the walker's size in cells for the
 * whole world, so that neighbouring tiles share one grid. For each tile, Build draws the parts
 * that reach it into a height field and has Recast reduce that to walkable polygons; Finish then
 * converts areas and heights back and packs them. A tile without ground gives no bytes and is left
 * out.
 */
#include "engine/navigation/NavBuilder.h"

#include <DetourAlloc.h>
#include <DetourNavMeshBuilder.h>
#include <Recast.h>
#include <bit>
#include <memory>

namespace {

constexpr float kCellsPerRadius = 3;
constexpr float kCellHeight = 0.05f;  // the unit of the scenes' heights, so that the mesh lies on their floors
constexpr float kHair = 0.02f;        // of a cell; the cells begin above whole units, or floors would be rounded up
constexpr float kMostCells = 4e6f;    // a bigger world is looked at less closely
constexpr int kTileCells = 128;
constexpr int kMostVertices = 6;  // of a polygon

template <class T, void (*Free)(T*)>
struct Freed {
  void operator()(T* made) const { Free(made); }
};
template <class T, void (*Free)(T*)>
using Owned = std::unique_ptr<T, Freed<T, Free>>;
using Heights = Owned<rcHeightfield, rcFreeHeightField>;
using OpenSpace = Owned<rcCompactHeightfield, rcFreeCompactHeightfield>;
using Contours = Owned<rcContourSet, rcFreeContourSet>;
using Polygons = Owned<rcPolyMesh, rcFreePolyMesh>;
using Detail = Owned<rcPolyMeshDetail, rcFreePolyMeshDetail>;

// The areas of the builder begin at 1; its 0 is nothing to walk on.
uint8_t BuilderArea(const NavGeometry::Part& part) {
  return part.area ? static_cast<uint8_t>(part.area->index + 1) : uint8_t{RC_NULL_AREA};
}

class TileBuilder {
 public:
  TileBuilder(const NavGeometry& geometry, const NavSettings& settings) : m_geometry(geometry), m_settings(settings) {
    m_min = m_max = geometry.Parts().front().min;
    for (const NavGeometry::Part& part : geometry.Parts()) {
      m_min = glm::min(m_min, part.min);
      m_max = glm::max(m_max, part.max);
    }
    const Vec3 size = m_max - m_min;
    // A radius of 0.4 asks for cells of 0.133 m, but a world of 1000 by 1000 m needs sqrt(1000000
    // / 4000000) = 0.5 m to stay within the limit, and the larger wins.
    m_cell = std::max(settings.agentRadius / kCellsPerRadius, std::sqrt(size.x * size.z / kMostCells));
    m_cellHeight = std::max(kCellHeight, size.y / (RC_SPAN_MAX_HEIGHT - 10));
    // With layers of 0.05 m and a lowest point at 0, the origin becomes -0.049. A floor at 0 then
    // lies 0.98 layers up and is rounded to 1.
    m_min.y = (std::floor(m_min.y / m_cellHeight) - 1 + kHair) * m_cellHeight;
    // Radius and height round up and the step rounds down, so the walker is never taken for more
    // able than it is. The 0.01 absorbs float noise, which could otherwise make 4 cells of a
    // radius of exactly 3.
    m_radius = static_cast<int>(std::ceil(settings.agentRadius / m_cell - 0.01f));
    m_height = static_cast<int>(std::ceil(settings.agentHeight / m_cellHeight - 0.01f));
    m_step = static_cast<int>(settings.highestStep / m_cellHeight + 0.01f);
    m_tileSize = kTileCells * m_cell;
    m_columns = static_cast<int>(size.x / m_tileSize) + 1;
    m_rows = static_cast<int>(size.z / m_tileSize) + 1;
  }

  int Columns() const { return m_columns; }
  int Rows() const { return m_rows; }

  dtNavMeshParams Params() const {
    // Both counts are powers of two that share these bits: 9 tiles are rounded up to 16, which
    // leaves 262144 polygons for each. More tiles mean fewer polygons in one.
    constexpr unsigned kBits = 22;  // for the numbers of a tile and of a polygon in it
    const unsigned tileCount = std::bit_ceil(static_cast<unsigned>(m_columns * m_rows));
    return {.orig = {m_min.x, m_min.y, m_min.z},
            .tileWidth = m_tileSize,
            .tileHeight = m_tileSize,
            .maxTiles = static_cast<int>(tileCount),
            .maxPolys = static_cast<int>((1u << kBits) / tileCount)};
  }

  // Nothing where there is no ground.
  std::vector<uint8_t> Build(int column, int row) {
    // A radius of 3 cells gives a border of 6 and a field of 140 cells a side; rcBuildRegions
    // leaves the border out again.
    const int border = m_radius + 3;  // what lies beyond the edge narrows the ground on this side too
    const int cells = kTileCells + 2 * border;
    const float margin = static_cast<float>(border) * m_cell;
    const Vec3 from = m_min + Vec3(static_cast<float>(column), 0, static_cast<float>(row)) * m_tileSize;
    const Vec3 min = from - Vec3(margin, 0, margin);
    const Vec3 max(from.x + m_tileSize + margin, m_max.y, from.z + m_tileSize + margin);

    const Heights solid(rcAllocHeightfield()), scratch(rcAllocHeightfield());
    // Both fields need the same grid, because AddFilled carries spans over by cell index.
    for (const Heights& heights : {std::cref(solid), std::cref(scratch)})
      rcCreateHeightfield(&m_context, *heights, cells, cells, &min.x, &max.x, m_cell, m_cellHeight);
    bool any = false;
    for (const NavGeometry::Part& part : m_geometry.Parts()) {
      if (part.min.x > max.x || part.max.x < min.x || part.min.z > max.z || part.max.z < min.z) continue;
      any = true;
      AddSurface(part, part.filled ? *scratch : *solid);
      if (part.filled) AddFilled(part, *scratch, *solid);
    }
    if (!any) return {};

    // The order matters: the first filter may make low obstacles walkable again, and the second
    // then takes away whatever lacks headroom.
    rcFilterLowHangingWalkableObstacles(&m_context, m_step, *solid);
    rcFilterWalkableLowHeightSpans(&m_context, m_height, *solid);
    const OpenSpace open(rcAllocCompactHeightfield());
    const Contours contours(rcAllocContourSet());
    const Polygons polygons(rcAllocPolyMesh());
    const Detail detail(rcAllocPolyMeshDetail());
    const float sampleDistance = 6 * m_cell;
    // Each stage reads what the one before it left in these objects, so the chain ends at the
    // first failure, and also when no contour or polygon remains.
    const bool built = rcBuildCompactHeightfield(&m_context, m_height, m_step, *solid, *open) &&
                       rcErodeWalkableArea(&m_context, m_radius, *open) && rcBuildDistanceField(&m_context, *open) &&
                       rcBuildRegions(&m_context, *open, border, 4, 400) &&
                       rcBuildContours(&m_context, *open, 1.3f, 0, *contours) && contours->nconts > 0 &&
                       rcBuildPolyMesh(&m_context, *contours, kMostVertices, *polygons) && polygons->npolys > 0 &&
                       rcBuildPolyMeshDetail(&m_context, *polygons, *open, sampleDistance, m_cellHeight, *detail);
    return built ? Finish(*polygons, *detail, column, row) : std::vector<uint8_t>();
  }

 private:
  void AddSurface(const NavGeometry::Part& part, rcHeightfield& heights) {
    // For 60 degrees this is 0.499, so a slope of exactly the limit still passes. Faces that look
    // down have a negative y and fail, as does a triangle without area, whose normal is NaN. They
    // are drawn all the same, as obstacles.
    const float leastUp = std::cos(m_settings.steepestSlope * kRadians) - 0.001f;
    const std::vector<Vec3>& vertices = m_geometry.Vertices();
    for (std::size_t i = part.firstIndex; i < part.endIndex; i += 3) {
      const uint32_t* corner = &m_geometry.Indices()[i];
      const Vec3 a = vertices[corner[0]], b = vertices[corner[1]], c = vertices[corner[2]];
      const bool walkable = glm::normalize(cross(b - a, c - a)).y >= leastUp;
      rcRasterizeTriangle(&m_context, &a.x, &b.x, &c.x, walkable ? BuilderArea(part) : uint8_t{RC_NULL_AREA}, heights,
                          m_step);
    }
  }

  // Moves a convex solid from the scratch field to the real one, with its inside.
  void AddFilled(const NavGeometry::Part& part, rcHeightfield& scratch, rcHeightfield& solid) {
    // A part may stick out of the tile, hence the clamp. The field is square, so its width serves
    // for z too.
    const auto cell = [&](float at, float min) {
      return std::clamp(static_cast<int>((at - min) / m_cell), 0, scratch.width - 1);
    };
    for (int z = cell(part.min.z, scratch.bmin[2]); z <= cell(part.max.z, scratch.bmin[2]); ++z)
      for (int x = cell(part.min.x, scratch.bmin[0]); x <= cell(part.max.x, scratch.bmin[0]); ++x) {
        rcSpan*& column = scratch.spans[x + z * scratch.width];
        if (!column) continue;
        rcSpan* top = column;
        while (top->next) top = top->next;
        // A closed box leaves only its shell: spans 0 to 1 and 40 to 41 become one from 0 to 41,
        // so that no ground is found inside. The area is that of the uppermost span.
        rcAddSpan(&m_context, solid, x, z, static_cast<uint16_t>(column->smin), static_cast<uint16_t>(top->smax),
                  static_cast<uint8_t>(top->area), m_step);
        // Gives the whole chain back for reuse and leaves the column empty, or the next filled
        // part would be joined with this one.
        top->next = scratch.freelist;
        scratch.freelist = column;
        column = nullptr;
      }
  }

  std::vector<uint8_t> Finish(rcPolyMesh& polygons, rcPolyMeshDetail& detail, int column, int row) const {
    for (int i = 0; i < polygons.npolys; ++i) {
      // Undoes the shift of BuilderArea: 4 becomes area 3 again, with flag 8, the same bit that
      // NavAreas uses. All 16 areas fit into the 16 bits.
      --polygons.areas[i];
      polygons.flags[i] = static_cast<uint16_t>(1u << polygons.areas[i]);
    }
    // In the example of the origin at -0.049, a floor at 0 arrives as 0.05 - 0.049 + 0.05 = 0.051,
    // and taking off 0.051 brings it back to 0.
    const float hair = kHair * m_cellHeight;
    for (int i = 0; i < detail.nverts; ++i) detail.verts[i * 3 + 1] -= m_cellHeight + hair;  // which the builder adds
    dtNavMeshCreateParams params{};
    params.verts = polygons.verts;
    params.vertCount = polygons.nverts;
    params.polys = polygons.polys;
    params.polyAreas = polygons.areas;
    params.polyFlags = polygons.flags;
    params.polyCount = polygons.npolys;
    params.nvp = polygons.nvp;
    params.detailMeshes = detail.meshes;
    params.detailVerts = detail.verts;
    params.detailVertsCount = detail.nverts;
    params.detailTris = detail.tris;
    params.detailTriCount = detail.ntris;
    params.walkableHeight = m_settings.agentHeight;
    params.walkableRadius = m_settings.agentRadius;
    params.walkableClimb = m_settings.highestStep;
    params.tileX = column;
    params.tileY = row;
    std::copy_n(polygons.bmin, 3, params.bmin);
    std::copy_n(polygons.bmax, 3, params.bmax);
    // The polygon vertices are whole cells counted from this corner and carry no added layer, so
    // only the hair comes off.
    params.bmin[1] -= hair;
    params.cs = m_cell;
    params.ch = m_cellHeight;
    params.buildBvTree = true;
    uint8_t* data = nullptr;
    int size = 0;
    if (!dtCreateNavMeshData(&params, &data, &size)) return {};
    const std::vector<uint8_t> tile(data, data + size);
    dtFree(data);
    return tile;
  }

  const NavGeometry& m_geometry;
  const NavSettings& m_settings;
  rcContext m_context{false};
  Vec3 m_min, m_max;
  float m_cell, m_cellHeight, m_tileSize;
  int m_radius, m_height, m_step;  // of who walks, in cells
  int m_columns, m_rows;
};

}  // namespace

// A stop is noticed between tiles; the result then holds those finished so far, with the
// parameters of the whole world.
NavTiles BuildNavTiles(const NavGeometry& geometry, const NavSettings& settings, std::stop_token stop) {
  if (geometry.Parts().empty()) return {};
  TileBuilder builder(geometry, settings);
  NavTiles result{builder.Params(), {}};
  for (int row = 0; row < builder.Rows(); ++row)
    for (int column = 0; column < builder.Columns() && !stop.stop_requested(); ++column)
      if (auto tile = builder.Build(column, row); !tile.empty()) result.tiles.push_back(std::move(tile));
  return result;
}
